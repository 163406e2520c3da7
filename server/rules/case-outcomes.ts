import dayjs from 'dayjs'
import { CASE_STATUS_ENUM, TYPE_LIST_ENUM } from '../../src/api/case-enums.ts'
import { receive } from './allotments.ts'
import { amend } from './amendments.ts'
import { sentOf } from './approval-forms/case-changes.ts'
import { formOf } from './approvals.ts'
import { listOf, rowOf, today, type Body } from '../area.ts'
import { refundFigures, refundTotal, remainingFee, remainingTerms } from './case-changes.ts'
import { editInfo, formerForm } from './case-edit-info.ts'
import { paymentsOf, settleFee } from './case-finance.ts'
import { feeOf, fill } from './case-form.ts'
import type { Firm } from '../firm.ts'
import { ownCase } from './order-fees.ts'
import { payRefund } from './order-refunds.ts'
import type { Approval } from '../seed/approvals.ts'
import type { Case, StoredCaseForm } from '../seed/cases.ts'
import { refundStatus, type OrderRefund } from '../seed/order-refunds.ts'

/** What goes back is a payment below 0, of which the team bears its shares. */
function payBack(firm: Firm, each: Case, total: number) {
  for (const payment of paymentsOf(firm, each)) payment.isFormer = true
  if (!total) return
  const { name: payer } = rowOf(firm.clients, each.client_ids[0])
  receive(firm, { project_id: each.id, payer, amount: -total, time: dayjs().unix() })
}

/** Releases the client from a part of the fee. */
function lowerFee(firm: Firm, each: Case, released: Body) {
  const fee = remainingFee(firm, each, released)
  each.form = { ...(each.form ?? formerForm(firm, each)), ...fee } as StoredCaseForm
  each.amount = feeOf({ ...fee })
  settleFee(firm, each)
}

/** Takes an approved change over. Its remark is the application's, and no new contract leaves the old one. */
export function changeCase(each: Case, approval: Approval, firm: Firm) {
  // The approval goes on showing the case as it was.
  formOf(firm, approval)
  const sent = sentOf(firm, approval)
  payBack(firm, each, refundTotal(refundFigures(firm, each, sent)))
  const { is_norm, paper_copies, contract, attachments } = editInfo(firm, each)
  const isNewContract = Number(sent.is_norm) === 1 || listOf(sent.new_contract).length > 0
  const form = {
    ...sent,
    remark: each.contract_remark,
    ...(isNewContract ? { contract: sent.new_contract } : { is_norm, paper_copies, contract }),
    attachments: listOf(sent.attachments).length ? sent.attachments : attachments,
  }
  amend(firm, each, () => fill(firm, rowOf(firm.people, approval.admin_id), each, form))
  settleFee(firm, each)
}

const { Unwound, Revoked } = CASE_STATUS_ENUM
const endings: Record<number, number | undefined> = {
  [TYPE_LIST_ENUM.Unwind]: Unwound,
  [TYPE_LIST_ENUM.Revoke]: Revoked,
}

/** Ends or voids a case, or only reduces its fee. Invoices that come back are void. */
export function unwindCase(each: Case, approval: Approval, firm: Firm) {
  formOf(firm, approval)
  const sent = sentOf(firm, approval)
  payBack(firm, each, refundTotal(refundFigures(firm, each, remainingTerms(firm, each, sent))))
  lowerFee(firm, each, sent)
  const returned = listOf(sent.return_invoice_ids).map(Number)
  firm.invoices = firm.invoices.filter(({ id }) => !returned.includes(id))
  const refund = firm.orderRefunds.find(({ id }) => id === Number(sent.order_refund_id))
  if (refund?.status === refundStatus.asked) payRefund(firm, refund)
  const status = endings[Number(sent.type)]
  if (status) Object.assign(each, { status, end_case_time: today() })
}

/** Pays back what was agreed on for an order. The case that was registered for it gives it, and is owed it no more. */
export function refundOrder(firm: Firm, refund: OrderRefund, agreed?: Body) {
  payRefund(firm, refund, agreed)
  const each = ownCase(firm, rowOf(firm.orders, refund.order_id))
  if (!each) return
  payBack(firm, each, refund.refunded)
  lowerFee(firm, each, { amount: refund.refunded })
}
