import dayjs from 'dayjs'
import type { CaseChangeBody } from '../../src/api/approval-case-record.ts'
import type { ApprovalWith } from '../../src/api/approval-record.ts'
import type { FeeSectionData } from '../../src/api/case-form-record.ts'
import { CASE_STATUS_ENUM, TYPE_LIST_ENUM } from '../../src/api/case-enums.ts'
import { ORDER_STATUS_ENUM } from '../../src/api/order-record.ts'
import { receive } from './allotments.ts'
import { amend } from './amendments.ts'
import { refundTerms } from './approvals.ts'
import { sentOf } from './approval-forms/case-changes.ts'
import { listOf, numbersOf, rowOf, type SentTo, type Caller } from '../area.ts'
import { booksOf, caseOfOrder, excess, paymentsOf, receivedInAll } from './books.ts'
import { changedForm, refundFigures, refundTotal, remainingFee, remainingTerms } from './case-changes.ts'
import { editInfo, payerOf } from './case-edit-info.ts'
import { cutInvoices } from './case-finance.ts'
import { fill, setFee } from './case-form.ts'
import { endCase } from './case-teams.ts'
import { fileEngagement } from './engagements.ts'
import type { Firm } from '../firm.ts'
import { cancelHearings } from './hearings.ts'
import { checkedRefund, lastRefund, recordRefund } from './order-refunds.ts'
import type { Approval, SentFor } from '../records/approvals.ts'
import type { Case } from '../records/cases.ts'
import { refundStatus, type OrderRefund } from '../records/order-refunds.ts'

/** What goes back is a payment below 0, of which the team bears its shares. */
function bookRefund(firm: Firm, each: Case, amount: number, payer = payerOf(firm, each)) {
  if (!amount) return
  for (const payment of paymentsOf(firm, each)) payment.isFormer = true
  receive(firm, { project_id: each.id, payer, amount: -amount, time: dayjs().unix() })
  cutInvoices(firm, each)
}

/** Lets a client off what he has not paid. */
export function release(firm: Firm, each: Case) {
  each.former_fees = Math.min(each.former_fees, receivedInAll(firm, each))
  // First a percentage becomes an amount, since it would stay open.
  setFee(firm, each, remainingTerms(firm, each, {}))
  setFee(firm, each, remainingFee(firm, each, { amount: booksOf(firm, each).owed }))
}

interface Repayment {
  each?: Case
  fee?: Partial<FeeSectionData>
  payee?: string
  refund?: OrderRefund
}

/** The one way back for money: the case that received it pays, is owed it no more, and the client's request tells it. */
function payBack(firm: Firm, amount: number, { each, fee, payee, refund }: Repayment) {
  if (each) {
    bookRefund(firm, each, amount, payee)
    setFee(firm, each, fee!)
  }
  if (refund && amount) recordRefund(firm, refund, amount)
}

/** Pays back what was asked for about an order, or what was agreed on instead. */
export function refundOrder(
  firm: Firm,
  refund: OrderRefund,
  agreed: SentTo<'/v1/user/app/refund/deal_refund'> = {},
) {
  const order = rowOf(firm.orders, refund.order_id)
  const { amount, start_end_time } = checkedRefund(firm, order, {
    money: agreed.money ?? refund.amount,
    start_end_time: agreed.start_end_time ?? refund.start_end_time,
  })
  const each = caseOfOrder(firm, order)
  if (start_end_time.length) {
    refund.start_end_time = start_end_time
    if (each) amend(firm, each, () => Object.assign(each, { start_end_time }))
    else Object.assign(order.terms, { start_end_time })
  }
  if (!each) return payBack(firm, amount, { refund })
  const { asked, received } = booksOf(firm, each)
  const released = excess(amount, excess(received, asked))
  payBack(firm, amount, { each, fee: remainingFee(firm, each, { amount: released }), refund })
  if (order.status === ORDER_STATUS_ENUM.YiGuanBi) release(firm, each)
}

/** Takes an approved change over. Its remark is the application's, and no new contract leaves the old one. */
export function changeCase(each: Case, approval: Approval, caller: Caller) {
  const { firm } = caller
  const terms = changedForm(firm, each, approval)
  const refund = refundTotal(refundFigures(firm, each, terms))
  const { is_norm, paper_copies, contract, attachments } = editInfo(firm, each)
  const isNewContract = Number(terms.is_norm) === 1 || listOf(terms.new_contract).length > 0
  const form = {
    ...terms,
    remark: each.contract_remark,
    ...(isNewContract ? { contract: terms.new_contract } : { is_norm, paper_copies, contract }),
    attachments: listOf(terms.attachments).length ? terms.attachments : attachments,
  }
  const applicant = rowOf(firm.people, approval.admin_id)
  amend(firm, each, () => fill({ ...caller, me: applicant }, each, form))
  bookRefund(firm, each, refund, refundTerms(firm, approval).client_name)
  const { body } = approval.form as ApprovalWith<CaseChangeBody>
  const { new_contract_info: contract_info, new_attachments_info: attachments_info } = body
  fileEngagement(firm, each, { contract_info, attachments_info })
}

const { Unwound, Revoked } = CASE_STATUS_ENUM
const endings: Record<number, Case['status'] | undefined> = {
  [TYPE_LIST_ENUM.Unwind]: Unwound,
  [TYPE_LIST_ENUM.Revoke]: Revoked,
}

type SentUnwinding = SentFor<'project_approve_unwind_refund_revoke'>

/** The client's open request that a payment answers: the end of the case does, and else what was applied for about it. */
function answeredRefund(firm: Firm, each: Case, sent: SentUnwinding, isOver: boolean) {
  const order = firm.orders.find(({ project_id }) => project_id === each.id)
  const refund = order && lastRefund(firm, order)
  if (refund?.status !== refundStatus.asked) return undefined
  return isOver || refund.id === Number(sent.order_refund_id) ? refund : undefined
}

/** Ends or voids a case, or only reduces its fee. Invoices that come back are void. */
export function unwindCase(each: Case, approval: Approval, caller: Caller) {
  const { firm } = caller
  const sent: SentUnwinding = sentOf(firm, approval)
  const terms = remainingTerms(firm, each, sent)
  const status = endings[Number(sent.type)]
  const returned = numbersOf(sent.return_invoice_ids)
  firm.invoices = firm.invoices.filter(({ id }) => !returned.includes(id))
  payBack(firm, refundTotal(refundFigures(firm, each, terms)), {
    each,
    // What success is worth stays open only while the case goes on.
    fee: status ? terms : remainingFee(firm, each, sent),
    payee: refundTerms(firm, approval).client_name,
    refund: answeredRefund(firm, each, sent, !!status),
  })
  if (!status) return
  endCase(firm, each, status)
  cancelHearings(caller, each)
}
