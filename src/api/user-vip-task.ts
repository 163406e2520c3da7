import { app, BaseApi, type Page } from './base'
import type { TaskComment } from './task-comment-record'

export class UserVipTaskApi extends BaseApi {
  constructor() {
    super('user_vip_task', app)
  }

  addComment = this.call()('v1/user/app/user_vip_task/add_comment')
  getCommentList = this.call<Page<TaskComment>>()('v1/user/app/user_vip_task/get_comment_list')
  deleteComment = this.call()('v1/user/app/user_vip_task/del_comment')
  commentInfo = this.call()('v1/user/app/user_vip_task/comment_info')
  getReplyList = this.call<TaskComment[]>()('v1/user/app/user_vip_task/get_reply_list')
}
