/*
 * Files an approval about a case, moves the case to the status asked for and logs the step. The
 * entry of `decisions` for that status supplies the approval's defaults, which `kind` can
 * override.
 */
import { apply } from './approvals.ts'
import type { Body, Caller } from '../area.ts'
import { checkedTeam } from './case-teams.ts'
import { logActivity } from './cases.ts'
import { decisions, type Approval } from '../records/approvals.ts'
import type { Case } from '../records/cases.ts'

/** While its application is decided, the case stands in a state of its own. */
export function applyForCase(
  caller: Caller,
  each: Case,
  status: Case['status'],
  sent: Body,
  kind: Partial<Pick<Approval, 'approve_type' | 'type_text'>> = {},
  hasNewClash = false,
): Approval {
  if (sent.admin_list) checkedTeam(caller.firm, caller.me, sent.admin_list)
  // `project_status` holds the status from before the application, so this object has to be built
  // before `each.status` is overwritten below.
  const application = {
    ...decisions[status]!,
    ...kind,
    sent,
    title: each.name,
    project_id: each.id,
    project_status: each.status,
  }
  const approval = apply(caller, application, hasNewClash)
  each.status = status
  logActivity(caller.firm, caller.me, each.id, { title: `提交了${approval.type_text}申请` })
  return approval
}
