/*
 * Handles the applications that end a case, end a stage of it, archive it or renew it. Calls come
 * mostly in pairs: the one named apply_ fills the form, and its partner sends the form through
 * applyForCase under the status that stands for the application. Both fetch the case by caseFor
 * with the name of the action, so form and application ask for the same permission. A renewal also
 * has to carry its reminder along, and giving one up finishes that reminder.
 */
import { endDocuments } from '../rules/approval-forms/case-ends.ts'
import { cardOf } from '../rules/approval-forms/cases.ts'
import { text } from '../rules/approval-forms/form.ts'
import { ownApplication } from '../rules/approvals.ts'
import { records, rowOf, type Calls } from '../area.ts'
import { refuse } from '../answer.ts'
import { applyForCase } from '../rules/case-applications.ts'
import { editInfo } from '../rules/case-edit-info.ts'
import { caseFor, openCase } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import { remindOfRenewal } from '../rules/renewals.ts'
import { decisions } from '../records/approvals.ts'
import type { Case } from '../records/cases.ts'
import { finishTodos } from '../rules/todos.ts'
import { CASE_STATUS_ENUM, TYPE_AND_PAY_TYPE } from '../../src/api/case-enums.ts'

/**
 * These are the statuses of a case whose application is waiting. They also serve as keys into
 * decisions, where head finds the approve_type, so a status passed to head needs an entry there.
 */
const { Ending, EndingStep, Archiving, Renewing } = CASE_STATUS_ENUM
/**
 * With either of these two ways of paying, the form for the end shows the field for a planned
 * reduction.
 */
const { TotalRisk, HalfRisk } = TYPE_AND_PAY_TYPE

/** What an application about a case begins with. */
const head = (firm: Firm, each: Case, status: number) => ({
  ...cardOf(firm, each),
  approve_type: decisions[status]!.approve_type,
})

/** A fee that depends on success is settled by what was collected. */
const endHead = (firm: Firm, each: Case) => ({
  ...head(firm, each, Ending),
  show_plan_reduce_amount: [TotalRisk, HalfRisk].some((way) => way === editInfo(firm, each).pay_type),
  digest: each.digest,
})

export const calls: Calls = {
  '/api/project/apply_end': ({ id }, { firm, me }) => endHead(firm, caseFor(firm, me, id, 'end')),
  '/api/project/end'({ id, ...sent }, caller) {
    const each = caseFor(caller.firm, caller.me, id, 'end')
    // This stands before applyForCase, so an end without a document leaves no application and no
    // changed status behind.
    if (!records(sent.attachments).length) refuse('请上传司法文书')
    applyForCase(caller, each, Ending, sent)
  },
  '/api/project/detail_end'({ id }, { firm, me }) {
    // The application leads to the case here. Asking caseFor for the right to end it would be the
    // wrong question, as the case is already in the middle of ending.
    const { sent, project_id } = ownApplication(firm, me, id, 'project_approve_end')
    return {
      ...endHead(firm, rowOf(firm.cases, project_id)),
      project_id,
      finish_digest: text(sent.finish_digest),
      end_exp: text(sent.end_exp),
      plan_reduce_amount: text(sent.plan_reduce_amount),
      remark: text(sent.remark),
      attachments_info: endDocuments(firm, sent),
    }
  },

  '/api/project/apply_end_step_for_app': ({ id }, { firm, me }) =>
    head(firm, caseFor(firm, me, id, 'end_step'), EndingStep),
  '/api/project/end_step_for_app': ({ id, ...sent }, caller) =>
    void applyForCase(caller, caseFor(caller.firm, caller.me, id, 'end_step'), EndingStep, sent),

  '/api/project/apply_archive': ({ id }, { firm, me }) =>
    head(firm, caseFor(firm, me, id, 'archive'), Archiving),
  '/api/project/archive'({ id, ...sent }, caller) {
    const { firm, me } = caller
    const each = caseFor(firm, me, id, 'archive')
    // The row found is not used. The lookup is there so that attachments, here a single file id,
    // is resolved among the stored files before the application goes out.
    rowOf(firm.files, sent.attachments)
    applyForCase(caller, each, Archiving, sent)
  },

  '/api/project/apply_renewal'({ id }, { firm, me }) {
    const each = caseFor(firm, me, id, 'renewal')
    // category_id is kept out of the terms, and head is spread after them, so its fields win where
    // names meet. The remark starts empty.
    const { category_id, ...terms } = editInfo(firm, each)
    return { ...terms, ...head(firm, each, Renewing), remark: '' }
  },
  '/api/project/renewal'({ id, ...sent }, caller) {
    const { firm, me } = caller
    const each = caseFor(firm, me, id, 'renewal')
    // The inner call runs first: the application is filed, and its result is handed on so that the
    // reminder can be tied to it.
    remindOfRenewal(firm, each, applyForCase(caller, each, Renewing, sent))
  },
  '/api/project/renewal_giveup_for_app': ({ id }, { firm, me }) =>
    finishTodos(firm, openCase(firm, me, id), 'todo_contract_apply'),
}
