import { BaseApi, im, type Page, type Id, type PageQuery } from './base'
import type { ConversationQuery, ConversationRecord, PeerProfile } from './chat-record'

/** One row of the messages tab that stands for all conversations of a kind. */
export interface CustomerListEntry {
  user_profile: { avatar: string; nick: string }
  last_message: { nick: string; message_for_show: string; msg: string; last_time: number } | null
  unread_count: number
}

type CustomerKind = 'service' | 'consult' | 'online' | 'vip'
export type CustomerGroups = Record<CustomerKind, CustomerListEntry | null>

/** Which conversations a list shows: the lawyer's own, or those with one kind of client. */
export interface ConversationFilter {
  filter_customer: 'lawyer' | CustomerKind
  /** Both for "service": 0 in service, 1 ended; 0 everybody, 1 persons, 2 organisations. */
  service_status?: 0 | 1
  user_type?: 0 | 1 | 2
}

/** A one-to-one conversation or a group that matches a search, with what the chat page opens it by. */
export interface ConversationSearchRow {
  id: number
  conversation_id: string
  name: string
  avatar: string
  /** Both of groups only. */
  member_num?: number
  matched_member_list?: string[]
}

/** A conversation that something can be shared to. */
export interface ShareTarget {
  id: number
  conversation_id: string
  type: 'C2C' | 'GROUP'
  name: string
  avatar: string
  is_pinned: 0 | 1
}

/** A client's visit to the online desk. */
export interface VisitRecord {
  id: number
  dialog_id: number
  user_profile: PeerProfile
  /** Where he came from. */
  source: string
  /** The last one; its time is in seconds. */
  message?: { msg: string; last_time: number } | null
  unread_count: number
  /** Seconds; the end is 0 until then. */
  start_time_int: number
  end_time_int: number
}

/** A question that somebody asked, as all lawyers see it. */
export interface CustomerConsultRow {
  id: number
  /** 0 not taken, 1 in consultation, 2 ended. */
  state: number
  state_text: string
  avatar: string
  nickname: string
  question_message: string
  category: string
  createtime_text: string
  /** Who has taken it. */
  admin_name: string
}

/** One that the user has taken. */
export interface MyConsultRow {
  id: number
  user?: { avatar: string; nick: string } | null
  /** 1 while it goes on. */
  state: number
  state_text: string
  question_message: string
  category: string
  /** Seconds. */
  first_send_time: number
}

export interface ConsultMatchInfo {
  nickname: string
  category: string
  question_message: string
  createtime_text: string
  is_received: boolean
  can_receive: boolean
}

export class DialogApi extends BaseApi {
  constructor() {
    super('dialog', im)
  }

  getConversationList = this.call<unknown, Partial<PageQuery & ConversationFilter>>()('dialog/list')
  topping = this.call<unknown, { conversation_id: Id; is_pinned: number }>()('dialog/top')
  del = this.call<unknown, { id: Id; conversation_id: Id }>()('dialog/del')
  hidden = this.call<unknown, { conversation_id: Id }>()('dialog/hidden')
  getInfo = this.call<ConversationRecord, ConversationQuery>()('dialog/info')
  initUnreadNum = this.call<unknown, { id: Id; force?: 1 }>()('dialog/init_unread_num')
  searchConversationList = this.call<
    Page<ConversationSearchRow>,
    Partial<PageQuery> & { type: string; keyword: string }
  >()('dialog/search')
  endService = this.call<unknown, { id: Id; type?: number | string }>()('dialog/end_service')
  shareList = this.call<ShareTarget[]>()('dialog/share_list')
  getServiceInfo = this.call()('dialog/service_info')
  serviceDialogList = this.call<Page<MyConsultRow>, Partial<PageQuery> & { type: string }>()(
    'dialog/service_dialog_list',
  )
  getConsultConversationList = this.call<Page<ConversationRecord>, Partial<PageQuery> & { type: string[] }>()(
    'dialog/dialog_list',
  )
  getServiceInfoForReceive = this.call()('dialog/service_info_for_receive')
  serviceDetail = this.call<ConsultMatchInfo, { id: Id }>()('dialog/service_detail')
  customerServiceListTotal = this.call<Record<string, number>, { source: string }>()(
    'dialog/customer_service_list_total',
  )
  customerServiceList = this.call<
    Page<CustomerConsultRow>,
    Partial<PageQuery> & { state: string; source?: string }
  >()('dialog/customer_service_list')
  serviceDialogListTotal = this.call<Record<string, number>>()('dialog/service_dialog_list_total')
  customer_list = this.call<CustomerGroups>()('dialog/customer_list')
  dialog_user = this.call()('dialog/user')
  get_dialog_list = this.call<Page<ConversationRecord>, Partial<PageQuery & ConversationFilter>>()(
    'dialog/list',
  )
  caseGetDialog = this.call<{ dialog_id: number }, { project_id: Id }>()('dialog/case_get_dialog')
  serviceConsultList = this.call<Page<VisitRecord>, Partial<PageQuery> & { status: number }>()(
    'dialog/service_consult_list',
  )
  serviceConsultTotal = this.call<{ ing: number; finish: number; wait: number }>()(
    'dialog/service_consult_total',
  )
}
