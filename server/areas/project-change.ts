/*
 * Answers requests to change a case and to unwind, revoke or derate it, from filling in the form
 * to reading back what was applied for. Handlers look up the case or approval for the caller
 * first, then leave figures, contracts and attachments to the rule modules. No handler writes to
 * the firm's records itself: the two submitting calls pass the sent form and a case status to
 * applyForCase. The two detail calls take the id of an approval, not of a case, and build their
 * answer from its sent data.
 */
import type {
  ChangeApprovalDetail,
  UnwindApplyOptions,
  UnwindRestartRecord,
} from '../../src/api/case-changes-record.ts'
import { CASE_STATUS_ENUM, TYPE_LIST_ENUM } from '../../src/api/case-enums.ts'
import { refuse } from '../answer.ts'
import { filesOfUnwinding } from '../rules/approval-forms/case-changes.ts'
import { text } from '../rules/approval-forms/form.ts'
import { refused } from '../rules/approval-decisions.ts'
import { ownApplication } from '../rules/approvals.ts'
import { rowOf, type Body, type Calls } from '../area.ts'
import {
  attachmentsOf,
  changeData,
  changedForm,
  changeInfo,
  contractsOf,
  refundFigures,
} from '../rules/case-changes.ts'
import { applyForCase } from '../rules/case-applications.ts'
import { editInfo } from '../rules/case-edit-info.ts'
import { partiesOf } from '../rules/case-form.ts'
import { invoicedFor, invoicesOf } from '../rules/case-finance.ts'
import { teamOf } from '../rules/case-teams.ts'
import { caseFor, openCase, optionName, pendingApproval } from '../rules/cases.ts'
import { hasClash } from '../rules/clashes.ts'
import type { Firm } from '../firm.ts'
import type { Case } from '../records/cases.ts'

const { Changing, Refunding, Derating, Unwinding } = CASE_STATUS_ENUM
const { Unwind, Revoke, Derate } = TYPE_LIST_ENUM

/**
 * The value type includes undefined because the key comes from the request. A type that is not
 * listed, or one that became NaN, finds nothing here, and the submitting call refuses it.
 */
const underWay: Record<number, Case['status'] | undefined> = {
  [Unwind]: Unwinding,
  [Revoke]: Refunding,
  [Derate]: Derating,
}

/** Whether the case's last change was turned down. */
const wasRefused = ({ approvals }: Firm, { id }: Case) =>
  approvals.findLast(
    ({ project_id, approve_type }) => project_id === id && approve_type === 'project_approve_change',
  )?.status === refused

export const calls: Calls = {
  '/api/project/apply_change'({ id }, { firm, me }) {
    // The refusal flag looks at the last matching approval in list order, so a refused change
    // followed by a later one that was not refused gives false, as does a case with no change at
    // all.
    const each = caseFor(firm, me, id, 'change')
    return {
      ...changeData(firm, each),
      was_refused: wasRefused(firm, each),
      button_option: { basicInfo: true, unwind_refund_revoke: true },
    }
  },
  '/api/project/edit_change_info': (body, { firm, me }) =>
    refundFigures(firm, openCase(firm, me, body.id), body),
  '/api/project/get_change_info'(body, { firm, me }) {
    // Only people whom the caller may know are named.
    partiesOf(firm, me, body)
    // The results of partiesOf and teamOf are dropped; both run only as checks on the ids in the
    // body, so they must stay ahead of changeInfo, which answers from that same body.
    teamOf(firm, me, body.admin_list)
    return changeInfo(firm, openCase(firm, me, body.id), body)
  },

  '/api/project/change'({ id, ...sent }, caller) {
    const { firm, me } = caller
    const each = caseFor(firm, me, id, 'change')
    // New conflicts come with new parties, or while a change was put right.
    const known = wasRefused(firm, each) ? {} : partiesOf(firm, me, editInfo(firm, each))
    // After a refused change the known parties are empty, so hasClash has nothing to set the sent
    // parties against. Otherwise it also gets the parties the case has now.
    const hasNewClash = hasClash(firm, me, partiesOf(firm, me, sent), each.id, known)
    // The empty object sets no approve_type or type_text, unlike the unwinding call below. The
    // clash result goes along with the application and does not stop it here.
    applyForCase(caller, each, Changing, sent, {}, hasNewClash)
  },
  '/api/project/detail_change'({ id }, { firm, me }): ChangeApprovalDetail {
    const approval = ownApplication(firm, me, id, 'project_approve_change')
    const { sent } = approval
    const each = rowOf(firm.cases, approval.project_id)
    // The applicant's remark is taken out because change_data has its own remark, filled from the
    // case's contract_remark. The typed one is returned at the top level instead.
    const { remark, extra_paper_copies, ...change } = changedForm(firm, each, approval) as Body &
      ChangeApprovalDetail['change_data']
    const { category_id, category_ids, client_list, mandator_client_list, opposite_client_list } = change
    const { bank_name, bank_account, phone, refund_remark } = change
    // The bank fields and party lists appear twice, inside change_data through the spread and
    // again beside it. The key extra_paper_copies is left out when the value is missing or empty,
    // while "2" is returned as the number 2.
    return {
      project_id: each.id,
      change_data: {
        ...change,
        remark: each.contract_remark,
        new_contract_info: contractsOf(firm, sent),
        new_attachments_info: attachmentsOf(firm, sent),
      },
      refund_info: { bank_name, bank_account, phone, refund_remark },
      remark: text(remark),
      ...(extra_paper_copies ? { extra_paper_copies: Number(extra_paper_copies) } : {}),
      category_id: Number(category_id),
      category_ids: category_ids ?? [],
      client_list: client_list as { id: number }[],
      mandator_client_list,
      opposite_client_list: opposite_client_list as { id: number }[],
    }
  },

  '/api/project/apply_unwind_refund_revoke'({ id }, { firm, me }): UnwindApplyOptions {
    const each = openCase(firm, me, id)
    // The invoiced total is a single row holding text with two decimals, so 1200 becomes
    // "1200.00". Invoices without issued data are dropped by the empty array in flatMap, since
    // they have no time or number to show.
    return {
      type_list: firm.options.unwind_type,
      unwind_reason_type_list: firm.options.unwind_reason_type,
      receive_list: [{ invoice_amount: invoicedFor(firm, each).toFixed(2) }],
      invoice_list: invoicesOf(firm, each).flatMap(({ id, type, issued, amount }) =>
        issued
          ? {
              id,
              invoice_type_text: type === 1 ? '普通发票' : '专用发票',
              invoice_time: issued.time,
              number: issued.number,
              amount,
            }
          : [],
      ),
    }
  },
  '/api/project/unwind_refund_revoke'({ id, ...sent }, caller) {
    const { firm, me } = caller
    const type = Number(sent.type)
    // The type is checked before the case is looked up, so a request without a valid type ends
    // here and no application is started.
    const status = underWay[type] ?? refuse('请选择申请类型')
    // The approve_type given here is the one that get_unwinding_approve and
    // detail_unwind_refund_revoke look for, so the three must change together.
    applyForCase(caller, caseFor(firm, me, id, 'change'), status, sent, {
      approve_type: 'project_approve_unwind_refund_revoke',
      type_text: `案件${optionName(firm, 'unwind_type', type)}`,
    })
  },
  '/v1/user/app/project/get_unwinding_approve'({ id }, { firm, me }) {
    const approval = pendingApproval(firm, openCase(firm, me, id))
    // A case may have no pending approval or one of another kind; both lead to the refusal. As a
    // const, this test also lets TypeScript treat approval as present when its id is read.
    const isUnwinding = approval?.approve_type === 'project_approve_unwind_refund_revoke'
    return isUnwinding ? { id: approval.id } : refuse('该案件没有正在审批的解约退款申请')
  },
  '/api/project/detail_unwind_refund_revoke'({ id }, { firm, me }) {
    const { sent } = ownApplication(firm, me, id, 'project_approve_unwind_refund_revoke')
    const { name: refund_name, return_invoice_ids, ...record } = sent
    // Without an order_refund_id the number is NaN, which equals no id. Then order is undefined
    // and the spread below adds no order_id.
    const order = firm.orderRefunds.find((refund) => refund.id === Number(sent.order_refund_id))
    return {
      ...record,
      refund_name,
      attachments_info: filesOfUnwinding(firm, sent),
      invoice_list: (return_invoice_ids as number[]).map((invoice) => ({ id: invoice })),
      ...(order && { order_id: order.order_id }),
    } as unknown as UnwindRestartRecord
  },
}
