import { app, BaseApi, type Page } from './base'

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

export class ConsultApi extends BaseApi {
  constructor() {
    super('consult', app)
  }

  tabList = this.call()('v1/user/app/consult/tab_list')
  waitTotal = this.call<{ wait_total: number }>()('v1/user/app/consult/wait_total')
  list = this.call()('v1/user/app/consult/list')
  info = this.call()('v1/user/app/consult/info')
  cancelConsultOrder = this.call()('v1/user/app/consult/cancel_consult_order')
  getConsultOrder = this.call()('v1/user/app/consult/get_consult_order')
  wait_index = this.call<Page<DemandRecord>>()('v1/user/app/consult/wait_index')
  waitList = this.call()('v1/im/api/consult/wait_list')
  change = this.call()('v1/im/api/consult/change')
  get = this.call()('v1/im/api/consult/get')
  userHistoryList = this.call()('v1/im/api/consult/user_history_list')
}
