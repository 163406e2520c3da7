import { app, BaseApi } from './base'

export class UserVipTaskApi extends BaseApi {
  constructor() {
    super('user_vip_task', app)
  }

  addComment = this.call('v1/user/app/user_vip_task/add_comment')
  getCommentList = this.call('v1/user/app/user_vip_task/get_comment_list')
  deleteComment = this.call('v1/user/app/user_vip_task/del_comment')
  commentInfo = this.call('v1/user/app/user_vip_task/comment_info')
  getReplyList = this.call('v1/user/app/user_vip_task/get_reply_list')
}
