import dayjs from 'dayjs'
import { nextId } from './area.ts'
import type { Firm } from './firm.ts'
import type { Approval } from './seed/approvals.ts'
import type { Person } from './seed/people.ts'
import { todosOf } from './seed/todos.ts'

/** Who decides on what a colleague applies for: the head of the law firm, or for the head a partner. */
export const approverOf = ({ people }: Firm, me: Person): Person =>
  people
    .filter(({ id, lawfirm_id }) => lawfirm_id === me.lawfirm_id && id !== me.id)
    .toSorted((one, other) => one.duty_level - other.duty_level)[0]

type Application = Pick<Approval, 'todo_type' | 'approve_type' | 'type_text' | 'title'> &
  Partial<Pick<Approval, 'project_id' | 'project_status'>>

/** Starts an approval, which its approver then has to do. */
export function apply(firm: Firm, me: Person, application: Application): Approval {
  const approval: Approval = {
    id: nextId(firm.approvals),
    project_id: 0,
    project_status: 0,
    ...application,
    admin_id: me.id,
    create_time: dayjs().format('YYYY-MM-DD HH:mm'),
    status: 1,
    received: [approverOf(firm, me).id],
    copied: [],
  }
  // Read before the new one is among them, since the to-dos of the start come from the approvals.
  const { todos } = firm
  firm.approvals.push(approval)
  for (const todo of todosOf(approval)) todos.push({ id: nextId(todos), is_read: false, ...todo })
  return approval
}
