import { rowOf, type Calls } from '../area.ts'
import { openCase } from '../cases.ts'
import { commentCalls } from '../task-comments.ts'

export const calls: Calls = commentCalls('user_vip_task', 'serviceTasks', (firm, me, id) => {
  const task = rowOf(firm.serviceTasks, id)
  openCase(firm, me, rowOf(firm.memberships, task.membership_id).project_id)
  return task
})
