/*
 * Builds the approver's forms for three applications on a case: new terms, an early end and a fee
 * reduction. sentOf supplies the application body: it takes approval.sent or builds a sample from
 * the case and keeps it there, so later reads of the same approval see the same body. The fillers
 * hand that body to the shared rules in ../case-changes.ts and lay out the old terms, the new
 * terms and the files. The two fee releases go through feeCut, and all three fillers reach
 * refundOf and remarkOf, so an edit there shows in all of them.
 */
import type {
  CaseChangeBody,
  DerateApproval,
  FeeCut,
  RefundTerms,
  TerminationBody,
} from '../../../src/api/approval-case-record.ts'
import type { ApprovalWith } from '../../../src/api/approval-record.ts'
import type { ReceiveItem } from '../../../src/api/case-form-record.ts'
import {
  CASE_STATUS_ENUM,
  PROJECT_ROLE_TYPE_ENUM,
  TYPE_AND_PAY_TYPE,
  TYPE_LIST_ENUM,
} from '../../../src/api/case-enums.ts'
import { sumAmounts, yuan } from '../../../src/utils/money.ts'
import { listOf, records, rowOf, type Body } from '../../area.ts'
import {
  changeData,
  changedForm,
  changeInfo,
  refundFigures,
  refundTotal,
  remainingFee,
  remainingTerms,
} from '../case-changes.ts'
import { editInfo, memberData, payerOf } from '../case-edit-info.ts'
import { invoicesOf } from '../case-finance.ts'
import { clientIdsOf, optionName } from '../cases.ts'
import { clientOf } from '../clients.ts'
import { storedFile } from '../../files.ts'
import type { Firm } from '../../firm.ts'
import type { Approval, SentFor } from '../../records/approvals.ts'
import type { Case } from '../../records/cases.ts'
import { orderRefundWay } from '../../records/order-refunds.ts'
import { cardOf, caseOf, contractOf } from './cases.ts'
import { attach, type Filler } from './form.ts'

const { Unwind, Revoke, Derate } = TYPE_LIST_ENUM
const { CoCounseL } = PROJECT_ROLE_TYPE_ENUM
const { Staging, Phase, TotalRisk, HalfRisk } = TYPE_AND_PAY_TYPE

type SentChange = SentFor<'project_approve_change'>
type SentUnwinding = SentFor<'project_approve_unwind_refund_revoke'>

/**
 * The payee is the first client of the case. The keys are those refundOf reads from a sent body,
 * and the account number loses its spaces, so '12 34 56' becomes '123456'.
 */
function payeeOf(firm: Firm, each: Case) {
  const { id, name, bank_account, deposit_bank, phone } = rowOf(firm.clients, clientIdsOf(each)[0])
  return {
    client_id: id,
    name,
    bank_name: deposit_bank,
    bank_account: bank_account.replaceAll(' ', ''),
    phone,
  }
}

/** A tenth less for a client who has paid already, and one more colleague. */
function seededChange(firm: Firm, each: Case): SentChange {
  // The present contract and attachments are kept out of the copied form, since the sample brings
  // its own new_contract.
  const { contract_info, attachments_info, contract, attachments, ...form } = editInfo(firm, each)
  const { admin_list = [] } = form
  // Takes the first person from the same office as the case's first team member who is not on the
  // team yet. The sample data must hold such a person: with none, helper is undefined and
  // helper.id throws.
  const helper = firm.people.find(
    ({ id, lawfirm_id }) =>
      lawfirm_id === rowOf(firm.people, each.team[0].admin_id).lawfirm_id &&
      !each.team.some(({ admin_id }) => admin_id === id),
  )!
  // Later entries win here. For a fee of 48005 the cut passed to remainingFee is
  // Math.round(4800.5), so 4801; the terms it returns replace those copied from the form, and
  // admin_list follows so that the longer list stands.
  return {
    ...form,
    ...remainingFee(firm, each, { amount: Math.round(each.amount / 10) }),
    ...payeeOf(firm, each),
    admin_list: [...admin_list, memberData(firm, { admin_id: helper.id, roles: [CoCounseL], mandate: 1 })],
    is_norm: 0,
    new_contract: [{ url: attach(firm, '补充协议.pdf', each.name).url, paper_copies: 2 }],
    remark: '已与客户沟通',
  }
}

function seededUnwinding(firm: Firm, each: Case): SentUnwinding {
  // Status Refunding leads to a revocation, and every other status to an unwinding.
  const isUnwinding = each.status !== CASE_STATUS_ENUM.Refunding
  const agreement = attach(firm, isUnwinding ? '解除委托协议.pdf' : '作废说明.pdf', each.name)
  // An unwinding sends its file as a plain url, a revocation as a list of ids. filesOfUnwinding
  // tells them apart by typeof, so a new shape must be handled there too. Both reasons are sent,
  // and termination picks the one that fits the type. A fee of 30000 gives an amount of 12000, and
  // invoices not yet issued are left out of those to return.
  return {
    type: isUnwinding ? Unwind : Revoke,
    unwind_reason_type: 1,
    revoke_reason: '客户与对方达成和解，不再需要代理',
    amount: Math.round(each.amount * 0.4),
    attachments: isUnwinding ? agreement.url : [{ id: agreement.id }],
    paper_copies: 2,
    return_invoice_ids: invoicesOf(firm, each)
      .filter(({ issued }) => issued)
      .map(({ id }) => id),
    remark: '已交接全部材料',
    ...payeeOf(firm, each),
  }
}

/**
 * A fee of 30000 gives a reduction of 6000. The file goes as a list of ids, which filesOfUnwinding
 * looks up in firm.files.
 */
const seededReduction = (firm: Firm, each: Case): SentUnwinding => ({
  type: Derate,
  derate_reason: '客户经营困难，提供了近三个月的财务报表',
  amount: Math.round(each.amount * 0.2),
  attachments: [{ id: attach(firm, '减免申请书.pdf', each.name).id }],
  ...payeeOf(firm, each),
})

/**
 * Keyed by approve_type. sentOf calls the entry without a check, so an approval that has no body
 * yet must have its type listed here.
 */
const seeded: Record<string, (firm: Firm, each: Case) => Body> = {
  project_approve_change: seededChange,
  project_approve_unwind_refund_revoke: seededUnwinding,
  project_approve_derate: seededReduction,
}

/** What was applied for, as the app sends it. */
export const sentOf = (firm: Firm, approval: Approval): Body =>
  (approval.sent ??= seeded[approval.approve_type](firm, caseOf(firm, approval)))

/** What goes back to the client by new terms. */
function refundOf(
  firm: Firm,
  each: Case,
  terms: SentChange,
  { client_id, name, bank_name, bank_account, phone, order_refund_id }: SentUnwinding,
): RefundTerms | undefined {
  // A total of zero gives undefined, which leaves refund_info without a value on the form.
  const figures = refundFigures(firm, each, terms)
  if (!refundTotal(figures)) return undefined
  const lead = rowOf(firm.people, each.team[0].admin_id)
  // A refund tied to an order goes back by the fixed orderRefundWay; without an order id the way
  // comes from the case's own data.
  const { refund_mode, refund_mode_text } = order_refund_id ? orderRefundWay : changeData(firm, each)
  // Stages with nothing to return are dropped, so amounts of 0 and 3000 leave one row. When the
  // application names a client, the name is looked up on behalf of the case's first team member;
  // otherwise payerOf supplies it. Missing bank details become empty text.
  return {
    amount: figures.amount,
    risk_amount: figures.risk_amount,
    receive_list: figures.receipt_list.filter(({ amount }) => amount > 0),
    refund_mode,
    refund_mode_text,
    client_name: client_id ? clientOf(firm, lead, client_id).name : payerOf(firm, each),
    name: String(name ?? ''),
    bank_name: String(bank_name ?? ''),
    bank_account: String(bank_account ?? ''),
    phone: String(phone ?? ''),
  }
}

/** What is said about the refund reaches the approver with all else. */
const remarkOf = ({ remark, refund_remark }: SentChange | SentUnwinding) =>
  [remark, refund_remark && `退款说明：${refund_remark}`].filter(Boolean).join('；')

const change: Filler<ApprovalWith<CaseChangeBody>> = (firm, approval, applicant) => {
  const each = caseOf(firm, approval)
  // Read before changedForm, which is handed the approval itself: by then approval.sent is filled,
  // even where it had to come from a sample.
  const sent: SentChange = sentOf(firm, approval)
  const form = changedForm(firm, each, approval)
  // These two are held back from info because they need treatment of their own: the contract files
  // pass through contractOf, which may put the firm's standard contract in their place, and
  // change_list is left off the form when the list is empty.
  const { list, new_contract_info, ...info } = changeInfo(firm, each, form)
  return {
    body: {
      ...info,
      ...(new_contract_info && {
        new_contract_info: contractOf(firm, applicant, form, new_contract_info, approval),
      }),
      case_info: cardOf(firm, each),
      ...(list.length && { change_list: list }),
      is_norm: info.is_norm ?? 0,
      pay_type: Number(form.pay_type),
      refund_info: refundOf(firm, each, form, sent),
      remark: remarkOf(sent),
    },
  }
}

const documents: Record<number, string> = {
  [Unwind]: '解约协议',
  [Revoke]: '作废说明',
  [Derate]: '减免申请书',
}

/** An early end has the address of its agreement, everything else a list of files. */
export const filesOfUnwinding = (firm: Firm, { attachments }: SentUnwinding) =>
  typeof attachments === 'string'
    ? [storedFile(firm, attachments)].flatMap((file) => file ?? [])
    : records(attachments).map(({ id }) => rowOf(firm.files, id))

/** What is released of a fee, what that leaves, and what the client gets back of it. */
function feeCut(firm: Firm, each: Case, sent: SentUnwinding) {
  // changeData gives the terms before the release and remainingTerms those after it; what is
  // released is read from sent.
  const { pay_type, amount, receive_list = [], amount_info, should_risk_amount } = changeData(firm, each)
  const isPhased = pay_type === Phase
  const isRisky = pay_type === TotalRisk || pay_type === HalfRisk
  const left = remainingTerms(firm, each, sent)
  const stages = left.receive_list ?? []
  // Released amounts are matched to the case's stages by step_id, and a stage the application does
  // not mention counts as 0. With phases of 10000 and 20000 and 3000 released from the second, the
  // rows are 0 and 3000; if 10000 and 17000 remain, the basic fee goes from 30000 to 27000.
  // Staging also sums its remaining stages but shows no list, and the risk amounts appear for the
  // two risk types alone.
  return {
    pay_type,
    amount: Number(sent.amount) || 0,
    risk_amount: Number(sent.risk_amount) || 0,
    receive_list: receive_list.map(({ step_id, step_name }) => ({
      step_name,
      amount:
        Number(records<ReceiveItem>(sent.receive_list).find((stage) => stage.step_id === step_id)?.amount) ||
        0,
    })),
    amount_info,
    old_basic_amount: isPhased ? { amount: sumAmounts(receive_list), receive_list } : { amount: amount ?? 0 },
    new_basic_amount: isPhased
      ? { amount: sumAmounts(stages), receive_list: stages }
      : { amount: pay_type === Staging ? sumAmounts(stages) : (left.amount ?? 0) },
    ...(isRisky && {
      old_risk_amount: { amount: should_risk_amount ?? 0 },
      new_risk_amount: { amount: left.risk_amount ?? 0 },
    }),
    refund_info: refundOf(firm, each, left, sent),
    remark: remarkOf(sent),
  } satisfies FeeCut
}

const termination: Filler<ApprovalWith<TerminationBody>> = (firm, approval) => {
  const each = caseOf(firm, approval)
  const sent: SentUnwinding = sentOf(firm, approval)
  // Made a number once, because the comparison with Unwind below is strict and would miss a type
  // sent as text.
  const type = Number(sent.type)
  const reasons: Record<number, unknown> = {
    [Unwind]: optionName(firm, 'unwind_reason_type', Number(sent.unwind_reason_type)),
    [Revoke]: sent.revoke_reason,
    [Derate]: sent.derate_reason,
  }
  // The label serves as the field name too. A missing value becomes empty text, as for the number
  // of an invoice that has not been issued.
  const item = (label: string, value: unknown) => ({ field: label, label, value: String(value ?? '') })
  // Paper copies count for an unwinding alone, and there 0 or an unreadable number becomes null.
  return {
    body: {
      ...feeCut(firm, each, sent),
      case_info: cardOf(firm, each),
      approve_info: [item('类型', optionName(firm, 'unwind_type', type)), item('原因', reasons[type])],
      type,
      attachment_label: documents[type],
      attachment_info: filesOfUnwinding(firm, sent),
      paper_copies: type === Unwind ? Number(sent.paper_copies) || null : null,
      invoice_info: listOf(sent.return_invoice_ids).flatMap((id) => {
        // This type belongs to the invoice and hides the application's type within the callback.
        // An invoice yields three rows in one flat list, so two returned invoices give six.
        const { type, issued, amount: billed } = rowOf(invoicesOf(firm, each), id)
        return [
          item('发票类型', type === 1 ? '普通发票' : '专用发票'),
          item('发票号码', issued?.number),
          item('发票金额', yuan(billed)),
        ]
      }),
    },
  }
}

/**
 * Lays its fields out at the top level, where termination wraps them in body, though both take the
 * figures from feeCut.
 */
const reduction: Filler<DerateApproval> = (firm, approval) => {
  const each = caseOf(firm, approval)
  const sent: SentUnwinding = sentOf(firm, approval)
  return {
    ...cardOf(firm, each),
    ...feeCut(firm, each, sent),
    derate_reason: String(sent.derate_reason),
    type_text: '减免',
    attachments_info: filesOfUnwinding(firm, sent),
    refund_attachments_info: '',
  }
}

/**
 * The keys are the same approve_type values as in seeded; a filler added here that calls sentOf
 * needs a sample there as well.
 */
export const caseChanges = {
  project_approve_change: change,
  project_approve_unwind_refund_revoke: termination,
  project_approve_derate: reduction,
}
