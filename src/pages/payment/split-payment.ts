/*
 * Divides a payment by its plan: into basic and risk amounts, over stages, or into an empty list.
 * It subtracts in cents, so fractions don't drift.
 */
import type { ReceivableCaseRow } from '@/api/application-record'
import { TYPE_AND_PAY_TYPE } from '@/api/case-enums'
import type { Amount } from '@/api/case-form-record'
import type { PaymentParts } from '@/api/payment-record'
import { cents } from '@/utils/money'

const { TotalRisk, HalfRisk, Phase } = TYPE_AND_PAY_TYPE
export const hasRisk = (pay_type: number) => pay_type === TotalRisk || pay_type === HalfRisk

/** Fills what is still due, part by part; the last one takes the rest. */
export function splitPayment(
  paid: Amount,
  { pay_type, unreceipt_basic_amount, unreceipt_list }: ReceivableCaseRow,
): PaymentParts {
  const whole = cents(paid)
  if (hasRisk(pay_type)) {
    // Capped by what was paid: 500 against 600 due gives 500 basic and 0 risk.
    const basic = Math.min(cents(unreceipt_basic_amount), whole)
    return { basic_amount: basic / 100, risk_amount: (whole - basic) / 100, receive_list: [] }
  }
  if (pay_type !== Phase) return { receive_list: [] }
  let rest = whole
  const receive_list = unreceipt_list.map((stage, index) => {
    // Three stages of 300 share 1000 as 300, 300 and 400.
    const part = index === unreceipt_list.length - 1 ? rest : Math.min(cents(stage.amount), rest)
    rest -= part
    return { ...stage, amount: part / 100 }
  })
  return { receive_list }
}
