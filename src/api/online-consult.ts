/*
 * Describes a client being advised and the agent's own availability, and binds the calls that read
 * and change them. The fields are set up after `super` returns, which is why they can use
 * `this.call`.
 */
import { app, BaseApi, type Id } from './base'
import type { WorkOrderRecord } from './work-order-record'

export interface OnlineAgentStatus {
  /** 2 online, 1 offline. */
  online_status: number
  /** 2 takes calls, 1 does not. */
  call_status: number
}

export interface UserAction {
  create_time_text: string
  /** 3: the client used something; else he chose to ask. */
  source: number
  content: string
  from_type_text: string
}

export interface ClientMembership {
  id: number
  name: string
  /** 1 a person's. */
  type: number
  /** 0 pending, 1 in progress, 2 completed. */
  status: number
  status_text: string
  start_to_end: string
}

/**
 * Each part may be absent, and `user_action` may also be null, so check before reading into one.
 */
export interface ServedClient {
  userinfo?: {
    nickname: string
    mobile: string
    /** With its middle hidden. */
    pass_mobile: string
    lawfirm_source_text?: string
  }
  user_action?: UserAction | null
  uservip?: ClientMembership[]
}

export class OnlineConsultApi extends BaseApi {
  constructor() {
    super('online_consult', app)
  }

  /**
   * Can answer null, as `serviceVipUserInfo` can; this one also accepts `id`.
   */
  serviceUserInfo = this.call<ServedClient | null, { user_id?: Id; id?: Id }>()(
    'v1/user/api/online_consult/service_user_info',
  )
  serviceVipUserInfo = this.call<ServedClient | null, { user_id?: Id }>()(
    'v1/user/api/online_consult/get_user_info',
  )
  /**
   * Despite the name it gives work orders, not agents.
   */
  getOnlineListForOption = this.call<WorkOrderRecord[], { user_id?: Id }>()(
    'v1/user/api/online_consult/get_user_work',
  )
  updateResult = this.call<unknown, { id?: Id; type: string | null; solve_status: number; remark: string }>()(
    'v1/user/api/online_consult/update_result',
  )
  /**
   * Both states are optional, so `{ online_status: 2 }` alone is a valid request. The codes are
   * those of `OnlineAgentStatus`.
   */
  setOnlineStatus = this.call<unknown, { online_status?: number; call_status?: number; user_id?: Id }>()(
    'v1/user/api/online_consult/set_online_status',
  )
  getInfo = this.call<OnlineAgentStatus>()('v1/user/api/online_consult/get_info')
}
