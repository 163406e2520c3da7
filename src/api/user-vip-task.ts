/*
 * Lists, writes and deletes the comments on membership tasks. New comments and answers both go
 * through `addComment`, told apart by `pid`; comments come in pages, whereas `getReplyList`
 * returns one plain array.
 */
import { app, BaseApi, type Id, type Page } from './base'
import type { CommentQuery, NewComment, TaskComment } from './task-comment-record'

export class UserVipTaskApi extends BaseApi {
  constructor() {
    super('user_vip_task', app)
  }

  addComment = this.call<unknown, NewComment>()('v1/user/app/user_vip_task/add_comment')
  getCommentList = this.call<Page<TaskComment>, CommentQuery>()('v1/user/app/user_vip_task/get_comment_list')
  deleteComment = this.call<unknown, { id: Id }>()('v1/user/app/user_vip_task/del_comment')
  commentInfo = this.call()('v1/user/app/user_vip_task/comment_info')
  getReplyList = this.call<TaskComment[], { id: Id }>()('v1/user/app/user_vip_task/get_reply_list')
}
