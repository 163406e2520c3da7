/*
 * Declares the calls that carry a work order through its life: choosing people and orders for it,
 * adding it, then accepting, handing over, following up, closing and restarting it. The app
 * service is set once in the constructor, and the paths therefore spell out their full route from
 * v1 on. The option, member and lawyer calls supply the choices for the forms, and the order's id
 * ties the later steps together.
 */
import { app, BaseApi, type Page, type Id, type PageQuery } from './base'
import type {
  FollowForm,
  GroupMemberNode,
  LawyerOption,
  OrderOption,
  WorkOrderDetail,
  WorkOrderForm,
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
  /**
   * The law firm is required here, while getLawyerOption also works without one by its type.
   */
  getGroupMemberTree = this.call<GroupMemberNode[], { lawfirm_id: Id }>()(
    'v1/user/api/kf_work_order/get_group_member_tree',
  )
  getOrderOption = this.call<Page<OrderOption>, Partial<PageQuery> & { search: string }>()(
    'v1/user/api/kf_work_order/get_order_option',
  )
  getLawyerOption = this.call<LawyerOption[], { lawfirm_id?: Id; search: string }>()(
    'v1/user/api/kf_work_order/get_lawyer_option',
  )
  /**
   * The filters are optional, and status, type and priority also accept an empty string, so a form
   * can pass its unset fields as they are.
   */
  getMyList = this.call<
    Page<WorkOrderRecord>,
    Partial<PageQuery> & {
      start_end_time?: string[]
      status?: number | ''
      type?: number | ''
      priority?: number | ''
      lawfirm_id?: Id
      tab?: string
      id?: Id
    }
  >()('v1/user/api/kf_work_order/get_my_list')
  detail = this.call<WorkOrderDetail, { id?: Id }>()('v1/user/api/kf_work_order/detail')
  add = this.call<unknown, Partial<WorkOrderForm>>()('v1/user/api/kf_work_order/add')
  /**
   * Takes the fields of add without the law firm, but needs an entrance_id, so a form built for
   * add can't be sent unchanged.
   */
  record = this.call<unknown, Partial<Omit<WorkOrderForm, 'lawfirm_id'>> & { entrance_id: Id }>()(
    'v1/user/api/kf_work_order/record',
  )
  accept = this.call<unknown, { id: Id }>()('v1/user/api/kf_work_order/accept')
  change = this.call<unknown, { id: Id; member_id: Id }>()('v1/user/api/kf_work_order/change')
  follow = this.call<unknown, Partial<FollowForm> & { id?: Id }>()('v1/user/api/kf_work_order/follow')
  restart = this.call<unknown, { id?: Id; content: string }>()('v1/user/api/kf_work_order/restart')
  close = this.call<unknown, { id: Id }>()('v1/user/api/kf_work_order/close')
}
