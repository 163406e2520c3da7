import { BaseApi } from './base'

export class FlowApi extends BaseApi {
  constructor() {
    super('flow')
  }

  pass = this.call('flow/pass')
  refuse = this.call('flow/refuse')
  waiver = this.call('flow/waiver')
  cancel = this.call('flow/cancel')
  getAtAdminList = this.call('flow/get_at_admin_list')
  getFlowContent = this.call('flow/get_flow_content')
  getCommentList = this.call('flow/get_comment_list')
  getReplyList = this.call('flow/get_reply_list')
  delComment = this.call('flow/del_comment')
  addComment = this.call('flow/add_comment')
}
