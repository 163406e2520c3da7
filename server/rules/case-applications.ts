import { apply, formOf } from './approvals.ts'
import type { Body } from '../area.ts'
import { logActivity } from './cases.ts'
import type { Firm } from '../firm.ts'
import { decisions, type Approval } from '../seed/approvals.ts'
import type { Case } from '../seed/cases.ts'
import type { Person } from '../seed/people.ts'

type Kind = Pick<Approval, 'todo_type' | 'approve_type' | 'type_text'>

/** While its application is decided, the case stands in a state of its own. */
export function applyForCase(
  firm: Firm,
  me: Person,
  each: Case,
  status: Case['status'],
  sent: Body,
  kind: Partial<Kind> = {},
  hasNewClash = false,
): Approval {
  const application = {
    ...decisions[status]!,
    ...kind,
    sent,
    title: each.name,
    project_id: each.id,
    project_status: each.status,
  }
  const approval = apply(firm, me, application, hasNewClash)
  // Shows the case as it stands now, whatever becomes of it.
  formOf(firm, approval)
  each.status = status
  logActivity(firm, me, each.id, { title: `提交了${approval.type_text}申请` })
  return approval
}
