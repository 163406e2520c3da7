/*
 * Turns a table of changes to case 5001 into amendment records, each with the value before and
 * after. The kind of a row goes with the shape of its values: text rows hold strings or lists of
 * strings, lawyer and client rows hold lists of objects.
 */
import { ago } from '../day-time.ts'
import type { Seed } from '../firm.ts'
import type { CaseAmendment, Value } from '../records/amendments.ts'

/**
 * Used on both sides of the client change, so that only the position in the lawsuit differs.
 */
const client = '杭州青檐建材有限公司'

/** Of the first case; the age is in hours. */
const rows: [
  type: CaseAmendment['type'],
  label: string,
  kind: CaseAmendment['kind'],
  age: number,
  before: Value,
  after: Value,
][] = [
  ['base', '服务范围', 'text', 190, ['一审'], ['一审', '二审']],
  ['base', '备注', 'text', 166, '', '差旅费、鉴定费由客户另行承担'],
  [
    'base',
    '承办律师',
    'lawyer',
    120,
    [
      { name: '沈亦舟（主办律师、承揽人）', mandate_text: '一般授权' },
      { name: '罗景行（协办律师）', mandate_text: '一般授权' },
    ],
    [
      { name: '沈亦舟（主办律师、承揽人）', mandate_text: '特别授权' },
      { name: '宋知夏（协办律师）', mandate_text: '一般授权' },
    ],
  ],
  [
    'client',
    '当事人',
    'client',
    95,
    [{ name: client, lawsuit_position_text: '第三人' }],
    [{ name: client, lawsuit_position_text: '原告' }],
  ],
  ['client', '联系人', 'text', 60, ['钱若岚（主联系人） 13900003001'], ['钱若芸（主联系人） 13900003001']],
]

const seed: Seed = {
  caseAmendments: () =>
    rows.map(([type, label, kind, age, before, after]) => ({
      project_id: 5001,
      type,
      label,
      kind,
      before,
      after,
      createtime: ago(age, 'hour').unix(),
    })),
}
export default seed
