/*
 * Builds evidence groups and deadlines for the cases whose category counts as a lawsuit. Evidence
 * comes from one of two templates, chosen by category, and each listed file is created and stored
 * along the way. Deadlines come from a single table and are dated from today or from the
 * registration. Cases must be seeded first, and ids are given after flattening, so they run on
 * from case to case.
 */
import dayjs from 'dayjs'
import { CATEGORY_ENUM, lawsuits } from '../../src/api/case-enums.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Firm, Seed } from '../firm.ts'
import { type Limitation, type Testimony } from '../records/case-evidence.ts'
import type { Case } from '../records/cases.ts'

/** The distance is in days from today; what is done counts from the registration. */
const limitations: [
  kind: string,
  title: string,
  time_type: string,
  distance: number | null,
  done?: boolean,
][] = [
  ['保全期限', '申请续行财产保全', '保全到期日', 26],
  ['诉讼时效', '向保证人主张权利', '时效届满日', 210],
  ['法定期限', '缴纳案件受理费', '缴费截止日', 7, true],
  ['法定期限', '提出管辖权异议', '异议截止日', 15, true],
  ['法定期限', '向法院提交证据材料', '举证期限', 1],
  ['法定期限', '申请证人出庭作证', '申请截止日', -2],
  ['法定期限', '申请司法鉴定', '申请截止日', 1],
  ['法定期限', '提出反诉', '反诉截止日', 1],
  ['法定期限', '提交代理词', '提交截止日', 12],
  ['法定期限', '提起上诉', '上诉截止日', null],
  ['法定期限', '申请强制执行', '申请截止日', null],
  ['诉讼时效', '就余下货款另行起诉', '时效届满日', 540],
]

/**
 * A group may list no files, as the one for payment reminders does, and then ends up with an empty
 * files array.
 */
type Group = [type: number, name: string, ...files: [filename: string, proves: string][]]

const civil: Group[] = [
  [
    1,
    '合同的订立与履行',
    ['合同原件扫描件.pdf', '双方之间存在合同关系，以及约定的金额与期限'],
    ['送货单与签收记录.pdf', '客户已经按约履行'],
    ['验收单.pdf', '对方验收时没有提出异议'],
  ],
  [1, '付款情况', ['银行流水.xlsx', '对方仅支付了部分款项']],
  [1, '催款记录'],
  [2, '对方提交的材料', ['质量异议函.pdf', '对方主张货物存在质量问题']],
  [3, '法院调取的材料', ['工商登记档案.pdf', '对方的股东与注册资本情况']],
]

const criminal: Group[] = [
  [1, '家属提供的材料', ['工作证明.pdf', '当事人有固定工作和住所']],
  [3, '阅卷取得的材料', ['讯问笔录摘录.txt', '当事人的供述前后一致'], ['鉴定意见.pdf', '涉案金额的计算依据']],
]

function makeTestimonies(firm: Firm, { id, name, category_id }: Case): Omit<Testimony, 'id'>[] {
  // Every category but the criminal one uses the civil template, arbitration included if lawsuits
  // contains it.
  const groups = category_id === CATEGORY_ENUM.Criminal ? criminal : civil
  // The generated file holds its own name, the case name and what it proves, so the copies for
  // different cases differ in content.
  return groups.map(([type, title, ...files]) => ({
    project_id: id,
    type,
    name: title,
    files: files.map(([filename, proves]) => ({
      file: keep(firm, makeFile(filename, [filename, name, `证明内容：${proves}`], id), filename),
      proves,
    })),
  }))
}

/** The first case has them all. */
const makeLimitations = ({ id, register_time }: Case): Omit<Limitation, 'id'>[] =>
  limitations
    .slice(0, id === 5001 ? limitations.length : id % 5)
    .map(([kind, title, time_type, distance, is_done = false]) => ({
      project_id: id,
      kind,
      title,
      time_type,
      date:
        distance === null
          ? ''
          : dayjs(is_done ? register_time : undefined)
              .add(distance, 'day')
              .format('YYYY-MM-DD'),
      is_done,
    }))

const lawsuitsOf = ({ cases }: Firm) => cases.filter(({ category_id }) => lawsuits.includes(category_id))

const seed: Seed = {
  testimonies: (firm) =>
    lawsuitsOf(firm)
      .flatMap((each) => makeTestimonies(firm, each))
      .map((testimony, index) => ({ id: 5701 + index, ...testimony })),
  // Completed deadlines are counted from register_time, so unregistered cases are left out, as are
  // closed and criminal ones. Case 5001 gets all twelve rows; others get the first id % 5, so 5002
  // gets two and 5005 none. A null distance leaves the date empty.
  limitations: (firm) =>
    lawsuitsOf(firm)
      .filter(({ register_time, end_case_time }) => register_time && !end_case_time)
      .filter(({ category_id }) => category_id !== CATEGORY_ENUM.Criminal)
      .flatMap(makeLimitations)
      .map((limitation, index) => ({ id: 5901 + index, ...limitation })),
}
export default seed
