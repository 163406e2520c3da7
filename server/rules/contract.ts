/*
 * Turns what a case form has sent into the text lines of a contract, makes a file of them and
 * keeps it for the firm. makeContract sets the order of the lines and takes the fee lines from
 * feeLines, which words them by the kind of payment. Names, sums and a business type that the form
 * does not hold yet become a row of underscores.
 */
import dayjs from 'dayjs'
import type { TeamMemberData } from '../../src/api/case-form-record.ts'
import { PROJECT_ROLE_TYPE_ENUM, RISK_TYPE_ENUM, TYPE_AND_PAY_TYPE } from '../../src/api/case-enums.ts'
import { yuan } from '../../src/utils/money.ts'
import { listOf, records, type Unchecked } from '../area.ts'
import { feePart, type SentCase } from './case-edit-info.ts'
import { feeOf, feeTerms } from './case-fees.ts'
import { optionName } from './cases.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../records/people.ts'

const { TotalRisk, HalfRisk, Staging, Phase } = TYPE_AND_PAY_TYPE
/**
 * Also serves as a signal: makeContract compares names() with it to tell that no client is
 * entered.
 */
const blank = '________'

/**
 * Object() lets a null entry yield undefined instead of throwing, and the filter then drops it. So
 * [{ name: 'A' }, null, { name: '' }] gives 'A', and a list without a single name gives the blank.
 */
const names = (list: unknown, field: string) =>
  listOf(list)
    .map((entry) => Object(entry)[field])
    .filter(Boolean)
    .join('、') || blank

/**
 * Zero, an empty value and text that is no number all print as the blank, not as a sum of nothing.
 */
const sumOf = (amount: unknown) => (Number(amount) ? yuan(String(amount)) : blank)

/** What the client pays, in words. */
function feeLines(firm: Firm, body: SentCase): string[] {
  const fee = feeTerms(firm, feePart(body))
  if (fee.pay_type !== TotalRisk && fee.pay_type !== HalfRisk) {
    // Only these two kinds of payment read receive_list, so it must be there for them.
    const isInParts = fee.pay_type === Staging || fee.pay_type === Phase
    const parts = (isInParts ? fee.receive_list! : []).map(
      ({ step_name, amount }, index) => `${step_name || `第${index + 1}期`}${sumOf(amount)}`,
    )
    // The total comes first and is taken from feeOf, not added up from the parts. A second part
    // with neither name nor amount reads 第2期________.
    return [`律师费：${[sumOf(feeOf(body)), ...parts].join('，')}`]
  }
  // A band with an empty or zero percentage is left out of the contract.
  const bands = (fee.risk_percent_info ?? []).filter(({ percent }) => Number(percent))
  const shares = bands.map(({ risk_value_type_text, percent }) => `${risk_value_type_text}收取${percent}%`)
  // HalfRisk gives two lines, the basic fee and the risk fee; TotalRisk gives just the second.
  // That one lists the bands when the risk is a percentage, otherwise a fixed sum.
  return [
    ...(fee.pay_type === HalfRisk ? [`基础收费：${sumOf(fee.amount)}`] : []),
    fee.risk_type === RISK_TYPE_ENUM.Percent
      ? `风险收费：${[fee.refer_obj_text, ...shares].join('，')}`
      : `风险收费：${sumOf(fee.risk_amount)}`,
  ]
}

/** Whoever only brought the case in is no party to it. */
const worksOnCase = ({ project_role_ids }: Unchecked<TeamMemberData>) =>
  listOf(project_role_ids).some((role) => Number(role) !== PROJECT_ROLE_TYPE_ENUM.Contractor)

/** The firm's standard contract, filled in with what the form of a case holds so far. */
export function makeContract(firm: Firm, { lawfirm_id }: Person, body: SentCase) {
  // The person's law firm must be among the firm's own, or taking the name out of undefined
  // throws.
  const { name } = firm.lawfirms.find(({ id }) => id === lawfirm_id)!
  const mandators = names(body.mandator_client_list, 'name')
  const clients = names(body.client_list, 'name')
  const lines = [
    '委托代理合同',
    `委托人：${mandators}`,
    // Relatives engage the firm for whoever cannot do it himself.
    ...(clients === blank || clients === mandators ? [] : [`当事人：${clients}`]),
    `受托人：${name}`,
    `业务类型：${optionName(firm, 'case_type', Number(body.category_id)) || blank}`,
    `对方当事人：${names(body.opposite_client_list, 'name')}`,
    `承办律师：${names(records<TeamMemberData>(body.admin_list).filter(worksOnCase), 'admin_name')}`,
    ...feeLines(firm, body),
    `日期：${dayjs().format('YYYY年M月D日')}`,
  ]
  return keep(firm, makeFile('委托代理合同.pdf', lines, 1), '委托代理合同.pdf')
}
