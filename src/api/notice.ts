/*
 * Binds the calls for notices to their paths, with the answer's type first and what is sent
 * second.
 */
import type { NoticeApproval } from './approval-affairs-record'
import { BaseApi, type Id } from './base'
import type { IncomingNotice, NoticeRestart, SentIncomingNotice, SentNotice } from './notice-record'

export class NoticeApi extends BaseApi {
  constructor() {
    super('notice')
  }

  detailComeForApp = this.call<IncomingNotice, { id: Id }>()('notice/detail_come_for_app')
  approveCome = this.call<unknown, { id: Id; approve_comment: string }>()('notice/approve_come')
  /** What the law firm publishes to its members, or wants to. */
  detailForApp = this.call<NoticeApproval, { id: Id }>()('notice/detail_for_app')
  getCategoryList = this.call<{ list: { id: number; name: string }[] }>()('notice/get_category_list')
  detail = this.call<NoticeRestart, { id: Id }>()('notice/detail')
  /**
   * Shares its type with `edit`, where `id` is optional too, so the compiler does not notice an
   * edit without one.
   */
  add = this.call<unknown, SentNotice>()('notice/add')
  edit = this.call<unknown, SentNotice>()('notice/edit')
  detailCome = this.call()('notice/detail_come')
  addCome = this.call<unknown, SentIncomingNotice>()('notice/add_come')
  /**
   * `transact_result` goes out as numbers, though `IncomingNoticeBody` gives it back as file
   * records.
   */
  transactCome = this.call<
    unknown,
    { id: Id; undertake_department_id: Id; transact_result: (number | undefined)[] }
  >()('notice/transact_come')
}
