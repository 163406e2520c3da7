/*
 * Serves the comments under a membership task by handing `vipTasks` and `openVipTask` to the
 * shared comment handlers and routing four paths to them.
 */
import type { Calls } from '../area.ts'
import { openVipTask } from '../rules/membership-tasks.ts'
import { commentCalls } from '../rules/comments.ts'

const comments = commentCalls('vipTasks', openVipTask)

export const calls: Calls = {
  '/v1/user/app/user_vip_task/get_comment_list': comments.list,
  '/v1/user/app/user_vip_task/get_reply_list': comments.replies,
  '/v1/user/app/user_vip_task/add_comment': comments.add,
  '/v1/user/app/user_vip_task/del_comment': comments.del,
}
