import type { NoticeApproval } from './approval-affairs-record'
import { BaseApi } from './base'
import type { IncomingNotice, NoticeRestart } from './notice-record'

export class NoticeApi extends BaseApi {
  constructor() {
    super('notice')
  }

  detailComeForApp = this.call<IncomingNotice>()('notice/detail_come_for_app')
  approveCome = this.call()('notice/approve_come')
  /** What the law firm publishes to its members, or wants to. */
  detailForApp = this.call<NoticeApproval>()('notice/detail_for_app')
  getCategoryList = this.call<{ list: { id: number; name: string }[] }>()('notice/get_category_list')
  detail = this.call<NoticeRestart>()('notice/detail')
  add = this.call()('notice/add')
  edit = this.call()('notice/edit')
  detailCome = this.call()('notice/detail_come')
  addCome = this.call()('notice/add_come')
  transactCome = this.call()('notice/transact_come')
}
