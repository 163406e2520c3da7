/*
 * Carries a cooperation through its approvals, from the application to its outcome.
 * applyForCooperation stores the cooperation's id as project_id, and settleCooperation finds the
 * cooperation by it again. What then happens is looked up in outcomes by approve_type.
 */
import type { Body } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Approval } from '../seed/approvals.ts'
import type { Cooperation } from '../seed/cooperations.ts'
import type { Person } from '../seed/people.ts'
import { text } from './approval-forms/form.ts'
import { apply, formOf } from './approvals.ts'
import { fillCooperation } from './cooperations.ts'

/** Starts an approval about a cooperation, which shows it as it stands now. */
export function applyForCooperation(
  firm: Firm,
  me: Person,
  { id, name }: Cooperation,
  kind: Pick<Approval, 'todo_type' | 'approve_type' | 'type_text'>,
  sent: Body,
  hasClash = false,
) {
  formOf(firm, apply(firm, me, { ...kind, title: name, project_id: id, sent }, hasClash))
}

type Outcome = (cooperation: Cooperation, sent: Body, firm: Firm) => unknown

/**
 * A type without an entry here changes nothing when it passes.
 */
const outcomes: Record<string, Outcome | undefined> = {
  // The remark is the application's.
  project_approve_consociation_change: (cooperation, sent, firm) =>
    fillCooperation(firm, cooperation, { ...sent, remark: cooperation.remark }),
  // The term keeps its start and gets a new end: [A, B] with end_time C becomes [A, C].
  project_approve_consociation_renewal(cooperation, { end_time, new_contract }) {
    cooperation.start_end_time = [cooperation.start_end_time[0], text(end_time)]
    cooperation.contract = new_contract as Cooperation['contract']
  },
  // Only marks the cooperation, which stays in the firm's list.
  project_approve_consociation_end: (cooperation) => (cooperation.isOver = true),
}

/** What becomes of a cooperation when its approval passes. */
export function settleCooperation(firm: Firm, approval: Approval) {
  const cooperation = firm.cooperations.find(({ id }) => id === approval.project_id)
  if (!cooperation) return
  // Comes before the outcome, which alters the very cooperation that the form is about.
  formOf(firm, approval)
  outcomes[approval.approve_type]?.(cooperation, approval.sent!, firm)
}
