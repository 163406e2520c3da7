import { BaseApi, type Code, type Page, type Id, type PageQuery } from './base'
import type { APPROVE_STATUS_ENUM } from './case-enums'

export const remindCategories = {
  personal: '其他动态',
  business: '业务动态',
  place: '所务动态',
  party: '党务动态',
}

/** What the firm has told somebody. */
export interface RemindRecord {
  id: number
  /** The record that it is about. */
  relate_id: number
  /** A key of `MessageTypeConfig`, or a kind that this version does not know. */
  type_code: string
  type_name: string
  title: string
  /** 1 unread, 2 read. */
  status: number
  /** "YYYY-MM-DD HH:mm:ss". */
  remind_time: string
  /** 0 where it is not about an approval. */
  approve_status: Code<typeof APPROVE_STATUS_ENUM> | 0
  category: keyof typeof remindCategories
}

export class RemindApi extends BaseApi {
  constructor() {
    super('remind')
  }

  getSubTotalForApp = this.call()('remind/get_sub_total_for_app')
  getListForApp = this.call<
    Page<RemindRecord>,
    Partial<PageQuery> & {
      category?: RemindRecord['category']
      time: string
      is_new?: number
    }
  >()('remind/get_list_for_app')
  searchListForApp = this.call()('remind/search_list_for_app')
  getInfoForApp = this.call<RemindRecord, { id: Id }>()('remind/get_info_for_app')
  countAdminUnread = this.call<{ wait_todo: number }>()('remind/count_admin_unread')
}
