import type { ChangeApplyData, RefundFigures, UnwindForm } from '@/api/case-changes-record'
import type { Amount, FeeSectionData } from '@/api/case-form-record'
import { RISK_TYPE_ENUM, TYPE_AND_PAY_TYPE } from '@/api/case-enums'
import { sum, sumAmounts } from '@/utils/money'
import { $isEmpty } from '@/utils/plain'

/** What goes back to the client, beside what was received. */
export interface RefundRow {
  label: string
  refund: number
  received: number
}

type Due = Amount | null | undefined

const { Disposable, Staging, TotalRisk, HalfRisk, Phase } = TYPE_AND_PAY_TYPE

const row = (label: string, received: number, due: Due): RefundRow => ({
  label,
  received,
  refund: sum([received, -Number(due)]),
})

/** An amount that is not typed yet lowers nothing. */
const isLowered = (received: number, due: Due) => !$isEmpty(due) && Number(due) < received

/** What the client has paid beyond the new terms, while the way of payment stays. */
export function refundRows(paid: ChangeApplyData, terms: Partial<FeeSectionData>): RefundRow[] {
  const { receipt_amount, receipt_list, basic_amount, risk_amount, pay_type } = paid
  const { receive_list = [], risk_type = paid.risk_type } = terms
  const isFixedRisk = risk_type === RISK_TYPE_ENUM.Solid
  const risk = isFixedRisk ? [row('风险收费', risk_amount, terms.risk_amount)] : []
  const isRiskLowered = isFixedRisk && isLowered(risk_amount, terms.risk_amount)

  const rows: Record<number, () => RefundRow[]> = {
    [Disposable]: () => [row('退款金额', receipt_amount, terms.amount)],
    [Staging]: () => [row('退款金额', receipt_amount, sumAmounts(receive_list))],
    [Phase]: () =>
      receipt_list.flatMap(({ step_id, step_name, amount }) => {
        // Nothing is due for a stage that was dropped.
        const { amount: due } = receive_list.find((stage) => stage.step_id === step_id) ?? { amount: 0 }
        return isLowered(amount, due) ? row(step_name, amount, due) : []
      }),
    [TotalRisk]: () => (isRiskLowered ? risk : []),
    [HalfRisk]: () =>
      isRiskLowered || isLowered(basic_amount, terms.amount)
        ? [row('基础收费', basic_amount, terms.amount), ...risk]
        : [],
  }
  return rows[pay_type]?.().filter(({ refund }) => refund > 0) ?? []
}

/** What an application releases the client from. */
type Released = Pick<UnwindForm, 'amount' | 'risk_amount' | 'receive_list'>

const less = (due: Due, released: Due) => sum([due, -Number(released)])

/** The fee that is still due then. */
export const remainingTerms = (
  { amount, should_risk_amount, receive_list = [] }: ChangeApplyData,
  released: Released,
) => ({
  amount: less(amount, released.amount),
  risk_amount: less(should_risk_amount, released.risk_amount),
  receive_list: receive_list.map((stage) => {
    const part = released.receive_list.find(({ step_id }) => step_id === stage.step_id)
    return { ...stage, amount: less(stage.amount, part?.amount) }
  }),
})

/** What the client has paid beyond that. Instalments are released as one sum, and every success fee is known by now. */
export const releaseRows = (paid: ChangeApplyData, released: Released) =>
  refundRows(
    {
      ...paid,
      pay_type: paid.pay_type === Staging ? Disposable : paid.pay_type,
      risk_type: RISK_TYPE_ENUM.Solid,
    },
    remainingTerms(paid, released),
  )

/** What the server reckons for another way of payment. */
export function figureRows(way: number | null | undefined, figures: RefundFigures): RefundRow[] {
  const { amount, receipt_amount, risk_amount, receipt_risk_amount, receipt_basic_amount } = figures
  const risk = { label: '风险收费', refund: risk_amount, received: receipt_risk_amount }
  const basic = { label: '基础收费', refund: amount, received: receipt_basic_amount }
  if (way === TotalRisk || way === HalfRisk) {
    return [...(way === HalfRisk ? [basic] : []), risk].filter(({ refund }) => refund > 0)
  }
  if (way !== Phase) return [{ label: '退款金额', refund: amount, received: receipt_amount }]
  return figures.receipt_list.map((stage) => ({
    label: stage.step_name,
    refund: stage.amount,
    received: stage.receipt_amount,
  }))
}
