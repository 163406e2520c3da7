/*
 * Works out the total of a fee from its terms and puts those terms into words. feeOf gives the
 * number that case-form.ts stores as a case's amount and compares with an order, while chargeNames
 * and feeTerms serve display. The codes are turned into labels by means of the firm's form
 * options.
 */
import type { FeeInfo } from '../../src/api/approval-case-record.ts'
import { CHARGE_TYPE, TYPE_AND_PAY_TYPE } from '../../src/api/case-enums.ts'
import type { FeeSectionData, ReceiveItem } from '../../src/api/case-form-record.ts'
import { sum, sumAmounts } from '../../src/utils/money.ts'
import { records } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { SentCase } from './case-edit-info.ts'
import { labelOf, nameOf } from './options.ts'

/** What the client is to pay, as far as it is known before the outcome. */
export function feeOf({ pay_type, amount, receive_list, risk_amount }: SentCase): number {
  const { Staging, Phase, TotalRisk, HalfRisk } = TYPE_AND_PAY_TYPE
  const way = Number(pay_type)
  // Payment by instalments or by phases is the sum of its list. The separate amount field is
  // ignored here, even if the form still carries one.
  if (way === Staging || way === Phase) return sumAmounts(records<ReceiveItem>(receive_list))
  // With 5,000 as amount and 20,000 as risk_amount, HalfRisk gives 25,000, TotalRisk 20,000 and
  // any other way 5,000.
  const parts = [way === TotalRisk ? 0 : amount, way === TotalRisk || way === HalfRisk ? risk_amount : 0]
  return sum(parts)
}

type FeeForm = Partial<FeeSectionData>

/** The kind of charge and its way of payment, whose codes overlap. */
export function chargeNames({ caseFormOptions }: Firm, { charge_type, pay_type }: FeeForm) {
  const charges = caseFormOptions.charge_type_to_pay_type_list
  // The kind is sought only among the top entries and the way of payment only among their
  // children, so a code that occurs on both levels is not mistaken for the other.
  const ways = charges.flatMap(({ children = [] }) => children)
  const kind = charges.find(({ value }) => value === Number(charge_type))
  return [kind?.label ?? '', labelOf(ways, Number(pay_type))]
}

/** The terms as their form keeps them, in words. */
export function feeTerms(firm: Firm, form: FeeForm): FeeInfo {
  const { charge_type, pay_type, amount, receive_list, risk_type, risk_amount, refer_obj } = form
  const { caseFormOptions } = firm
  // A risk bracket with an upper value reads as a range, so 50 and 100 give 50至100万元. An upper
  // value of 0 or none makes it open-ended: 50万元以上.
  return {
    charge_type_text: chargeNames(firm, form).join(' · '),
    risk_type_text: charge_type === CHARGE_TYPE.Risk ? nameOf(caseFormOptions.risk_type, risk_type) : '',
    pay_type: pay_type ?? undefined,
    amount,
    receive_list,
    risk_type: risk_type ?? undefined,
    risk_amount,
    refer_obj_text: nameOf(caseFormOptions.refer_obj_list, refer_obj),
    risk_percent_info: form.risk_percent_info?.map(({ min_value, max_value, percent }) => ({
      risk_value_type_text: Number(max_value) ? `${min_value}至${max_value}万元` : `${min_value}万元以上`,
      percent,
    })),
  }
}
