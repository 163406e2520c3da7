import { app, BaseApi, type Page } from './base'
import type {
  GroupMemberNode,
  LawyerOption,
  OrderOption,
  WorkOrderDetail,
  WorkOrderOptions,
  WorkOrderRecord,
} from './work-order-record'

/** The work orders that are addressed to the user. */
export interface WorkOrderSummary {
  count: number
  /** Whether the user deals with work orders at all. */
  has_card: boolean
  /** Of the newest, as it is shown. */
  time: string
}

export class KfWorkOrderApi extends BaseApi {
  constructor() {
    super('kf_work_order', app)
  }

  getToMeCount = this.call<WorkOrderSummary>()('v1/user/api/kf_work_order/get_to_me_count')
  getOptionList = this.call<WorkOrderOptions>()('v1/user/api/kf_work_order/get_option_list')
  getGroupMemberTree = this.call<GroupMemberNode[]>()('v1/user/api/kf_work_order/get_group_member_tree')
  getOrderOption = this.call<Page<OrderOption>>()('v1/user/api/kf_work_order/get_order_option')
  getLawyerOption = this.call<LawyerOption[]>()('v1/user/api/kf_work_order/get_lawyer_option')
  getMyList = this.call<Page<WorkOrderRecord>>()('v1/user/api/kf_work_order/get_my_list')
  detail = this.call<WorkOrderDetail>()('v1/user/api/kf_work_order/detail')
  add = this.call()('v1/user/api/kf_work_order/add')
  record = this.call()('v1/user/api/kf_work_order/record')
  accept = this.call()('v1/user/api/kf_work_order/accept')
  change = this.call()('v1/user/api/kf_work_order/change')
  follow = this.call()('v1/user/api/kf_work_order/follow')
  restart = this.call()('v1/user/api/kf_work_order/restart')
  close = this.call()('v1/user/api/kf_work_order/close')
}
