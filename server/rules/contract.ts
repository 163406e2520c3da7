import dayjs from 'dayjs'
import { listOf, type Body } from '../area.ts'
import { feeOf } from './case-form.ts'
import { optionName } from './cases.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../seed/people.ts'

const names = (list: unknown, field: string) =>
  listOf(list)
    .map((entry) => Object(entry)[field])
    .filter(Boolean)
    .join('、') || '________'

/** The firm's standard contract, filled in with what the form of a case holds so far. */
export function makeContract(firm: Firm, { lawfirm_id }: Person, body: Body) {
  const { name } = firm.lawfirms.find(({ id }) => id === lawfirm_id)!
  const lines = [
    '委托代理合同',
    `委托人：${names(body.mandator_client_list, 'name')}`,
    `受托人：${name}`,
    `业务类型：${optionName(firm, 'case_type', Number(body.category_id)) || '________'}`,
    `对方当事人：${names(body.opposite_client_list, 'name')}`,
    `承办律师：${names(body.admin_list, 'admin_name')}`,
    `律师费：${feeOf(body) || '________'} 元`,
    `日期：${dayjs().format('YYYY年M月D日')}`,
  ]
  return keep(firm, makeFile('委托代理合同.pdf', lines, 1), '委托代理合同.pdf')
}
