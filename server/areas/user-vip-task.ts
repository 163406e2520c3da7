import { rowOf, type Calls } from '../area.ts'
import { openCase } from '../rules/cases.ts'
import { commentCalls } from '../rules/task-comments.ts'

const comments = commentCalls('serviceTasks', (firm, me, id) => {
  const task = rowOf(firm.serviceTasks, id)
  openCase(firm, me, rowOf(firm.memberships, task.membership_id).project_id)
  return task
})

export const calls: Calls = {
  '/v1/user/app/user_vip_task/get_comment_list': comments.list,
  '/v1/user/app/user_vip_task/get_reply_list': comments.replies,
  '/v1/user/app/user_vip_task/add_comment': comments.add,
  '/v1/user/app/user_vip_task/del_comment': comments.del,
}
