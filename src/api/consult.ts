import { app, BaseApi, type Page, type Id, type PageQuery } from './base'
import type { VisitRecord } from './dialog'

/** Somebody looks for a lawyer. */
export interface DemandRecord {
  id: number
  no: string
  /** The field of law. */
  category: string
  remark: string
  province: string
  city: string
  area: string
  user: { user_id: number; name: string; avatar: string }
  /** Seconds. */
  createtime: number
}

/** A consultation that somebody has ordered. */
export interface ConsultOrderRecord {
  id: number
  /** 0 waits for a lawyer, 1 in service, 2 finished. */
  status: number
  /** Seconds that are left to take it. */
  endtime: number
  createtime: string
  no: string
  image: string
  title: string
  category: string[]
  user_id: number
  is_change_lawyer: number
  button_option: { cancel?: boolean; confirm?: boolean; chat?: boolean }
}

/** One of a client's earlier visits to the online desk. */
export interface EarlierVisit {
  id: number
  dialog_id: number
  /** Seconds. */
  create_time: number
  end_time: number
  /** Who served him. */
  service_profile?: { nick: string }
  /** How it began. */
  message: { id: number; nickname: string; msg: string }[]
}

export class ConsultApi extends BaseApi {
  constructor() {
    super('consult', app)
  }

  tabList = this.call<{ name: string; code: string }[]>()('v1/user/app/consult/tab_list')
  waitTotal = this.call<{ wait_total: number }>()('v1/user/app/consult/wait_total')
  list = this.call<Page<ConsultOrderRecord>, Partial<PageQuery> & { type?: string }>()(
    'v1/user/app/consult/list',
  )
  info = this.call()('v1/user/app/consult/info')
  cancelConsultOrder = this.call<unknown, { consult_id: Id }>()('v1/user/app/consult/cancel_consult_order')
  getConsultOrder = this.call<unknown, { consult_id: Id; is_change_lawyer?: number }>()(
    'v1/user/app/consult/get_consult_order',
  )
  wait_index = this.call<Page<DemandRecord>, { already?: number; page?: number; pageSize: number }>()(
    'v1/user/app/consult/wait_index',
  )
  waitList = this.call<Page<VisitRecord>, Partial<PageQuery>>()('v1/im/api/consult/wait_list')
  change = this.call<unknown, { id: Id; member_id: Id }>()('v1/im/api/consult/change')
  get = this.call<unknown, { id?: Id }>()('v1/im/api/consult/get')
  userHistoryList = this.call<Page<EarlierVisit>, Partial<PageQuery> & { user_id?: Id }>()(
    'v1/im/api/consult/user_history_list',
  )
}
