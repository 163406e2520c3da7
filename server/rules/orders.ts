import dayjs from 'dayjs'
import {
  ORDER_STATUS_ENUM,
  type OrderAction,
  type OrderActions,
  type ServiceOrderRecord,
} from '../../src/api/order-record.ts'
import { CASE_STATUS_ENUM, CATEGORY_ENUM } from '../../src/api/case-enums.ts'
import { refuse } from '../answer.ts'
import { nextId, rowOf, timeText } from '../area.ts'
import { booksOf, caseOfOrder, receivedInAll } from './books.ts'
import { categoryOf, lawyerOf, orderRecord } from './requests.ts'
import { actionsOf as caseActionsOf, caseRow, pendingApproval } from './cases.ts'
import type { Firm } from '../firm.ts'
import { lastRefund, refundTexts } from './order-refunds.ts'
import type { Order } from '../records/orders.ts'
import { isConcernedWith } from './work-orders.ts'
import type { Case } from '../records/cases.ts'
import { refundStatus } from '../records/order-refunds.ts'
import type { Person } from '../records/people.ts'

const { DaiXiaDan, DaiZhiFu, FuWuZhong, YiWanJie, YiGuanBi } = ORDER_STATUS_ENUM
const { Unaccepted, Registered, Accepting, Accepted, Unwound, Revoked } = CASE_STATUS_ENUM

export const orderStatuses: Record<number, string> = {
  [DaiXiaDan]: '待下单',
  [DaiZhiFu]: '待支付',
  [FuWuZhong]: '服务中',
  [YiWanJie]: '已完结',
  [YiGuanBi]: '已关闭',
}

/** Where an order stands by now: it is served once it is paid, and closed when its case is given up. */
export function statusOf(firm: Firm, order: Order): Order['status'] {
  const each = caseOfOrder(firm, order)
  if (each?.status === Unwound || each?.status === Revoked) return YiGuanBi
  if (order.status === YiWanJie || order.status === YiGuanBi) return order.status
  const { received, owed } = booksOf(firm, order)
  if (!owed) return FuWuZhong
  return order.status === DaiXiaDan && !received ? DaiXiaDan : DaiZhiFu
}

export const statusText = (firm: Firm, order: Order) =>
  order.taker_id ? orderStatuses[statusOf(firm, order)] : '待接单'

/** What stands in a lawyer's list. */
export const ownOrders = (firm: Firm, me: Pick<Person, 'id'>) =>
  firm.orders.filter((order) => lawyerOf(firm, order) === me.id && !order.is_deleted)

/** Whether somebody serves an order of a client that is not over. */
export const isServing = (firm: Firm, me: Pick<Person, 'id'>, client: number) =>
  ownOrders(firm, me).some((order) => order.client_id === client && statusOf(firm, order) < YiWanJie)

/** An order that the caller serves, served before he passed it on, may still take, or has a work order about. */
export function openOrder(firm: Firm, me: Person, id: unknown): Order {
  const order = rowOf(firm.orders, Number(id))
  const isOpen = order.taker_id
    ? [lawyerOf(firm, order), order.taker_id, ...order.former_ids].includes(me.id)
    : me.is_lawyer && order.status === FuWuZhong
  const isConcerned = firm.workOrders.some(
    (each) => each.order_id === order.id && isConcernedWith(firm, me, each),
  )
  return isOpen || isConcerned ? order : refuse('该订单已由其他律师承接')
}

/** Another lawyer serves it from now on; the former one can still read it. */
export function passOrder(order: Order, lawyer: number) {
  order.former_ids.push(order.taker_id)
  order.taker_id = lawyer
}

type NewOrder = Pick<Order, 'client_id' | 'service_id' | 'price'> & Partial<Order>

/** What a lawyer puts together for a client, who has yet to agree. */
export function addOrder({ orders }: Firm, me: Person, given: NewOrder): Order {
  const id = nextId()
  const order: Order = {
    id,
    createtime: dayjs().unix(),
    taker_id: me.id,
    order_no: `DD${dayjs().format('YYYYMMDD')}${id}`,
    item_name: '',
    status: DaiXiaDan,
    project_id: 0,
    send_count: 0,
    former_ids: [],
    files: [],
    finish_time: 0,
    terms: {},
    is_deleted: false,
    ...given,
  }
  orders.push(order)
  return order
}

/** Whoever pays for a document gets one before the service ends. */
export const needsDeliverable = (firm: Firm, order: Order) =>
  ![CATEGORY_ENUM.Consult, CATEGORY_ENUM.PerennialConsultant].includes(categoryOf(firm, order) as never)

export const isUnpaid = (status: Order['status']) => status === DaiXiaDan || status === DaiZhiFu

/** Whether a case's form can be opened again, at the latest once its registration has been withdrawn. */
function canEditCase(firm: Firm, me: Person, order: Order) {
  const each = caseOfOrder(firm, order)
  if (!each) return isUnpaid(statusOf(firm, order))
  const approval = pendingApproval(firm, each)
  const isRegistering = approval?.approve_type === 'project_approve_accept' && approval.admin_id === me.id
  return !!caseActionsOf(firm, me, each).edit || isRegistering
}

/** What the caller may do now. A phone call needs no case, and can be given back or ended as it is. */
export function actionsOf(firm: Firm, me: Person, order: Order): OrderActions {
  if (!order.taker_id) return { get: me.is_lawyer }
  if (lawyerOf(firm, order) !== me.id) return {}
  const { send_count } = order
  const status = statusOf(firm, order)
  const isWaiting = isUnpaid(status)
  const { received, owed } = booksOf(firm, order)
  const each = caseOfOrder(firm, order)
  const refund = lastRefund(firm, order)
  const isAsked = refund?.status === refundStatus.asked
  const unwinding =
    each && pendingApproval(firm, each)?.approve_type === 'project_approve_unwind_refund_revoke'
  const isSettled = !isAsked && !unwinding
  const isServing = status === FuWuZhong && isSettled
  const needsCase = isServing && !each && categoryOf(firm, order) !== CATEGORY_ENUM.Consult
  // Its lawyer gets his share through a case alone.
  const holdsFee = status >= YiWanJie && !each && received > 0 && isSettled
  const isAccepted = !!each && originStatus(each) >= Accepted
  const canSend = isWaiting && isAccepted
  const canEnd = isServing && !needsCase && (!each || isAccepted)
  const decides = isAsked && !refund.is_lawyers && !unwinding
  return {
    send: canSend && !send_count,
    again_send: canSend && send_count > 0,
    register: needsCase || holdsFee,
    appoint: needsCase,
    create_project: !each && !needsCase && (isServing || isWaiting),
    edit: (isWaiting || isServing) && canEditCase(firm, me, order),
    cancel: isWaiting && !(each ? receivedInAll(firm, each) : received),
    cancel_get: isServing && !each,
    consult: status !== YiGuanBi,
    contact_user: status === YiGuanBi,
    view_project: !!each,
    refund_schedule: !!unwinding,
    agree_refund: decides,
    reject_refund: decides,
    deal_refund: decides,
    refund: !!refund,
    begin_refund: (isServing || (isWaiting && isSettled)) && !needsCase && received > 0,
    end_service: canEnd && !needsDeliverable(firm, order),
    end: canEnd,
    del_order: status === YiGuanBi && !holdsFee,
    service: !isWaiting,
    pay: owed > 0,
  }
}

/** One with which the caller may do what is asked. */
export function orderFor(firm: Firm, me: Person, id: unknown, action: OrderAction): Order {
  const order = openOrder(firm, me, id)
  return actionsOf(firm, me, order)[action] ? order : refuse('该订单当前不能进行此操作，请刷新后重试')
}

/** A consultation needs no approval and is accepted as soon as it is registered. */
const originStatus = ({ status }: Pick<Case, 'status'>) => (status === Registered ? Accepted : status)

/** How far the case of an order is, as the list of orders is searched by it. */
export const projectStatuses: Record<number, string> = {
  '-1': '未受理',
  0: '受理中',
  1: '办理中',
  2: '已结束',
}

export function projectStatus(firm: Firm, order: Order) {
  const each = caseOfOrder(firm, order)
  if (!each) return undefined
  if (each.end_case_time) return 2
  const early: Record<number, number> = { [Unaccepted]: -1, [Accepting]: 0 }
  return early[each.status] ?? 1
}

function projectOf(firm: Firm, me: Person, order: Order): ServiceOrderRecord['project'] {
  const each = caseOfOrder(firm, order)
  if (!each) return {}
  const { id, status, status_text, approve_id, approve_type } = caseRow(firm, me, each)
  return {
    id,
    project_status: projectStatus(firm, order),
    project_status_text: status_text,
    origin_project_status: originStatus({ status }),
    approve_id,
    approve_type,
  }
}

/** What the lawyer still owes the case; the second of two levels is urgent. */
function advice(firm: Firm, order: Order): [text: string, level: number] | [] {
  const each = caseOfOrder(firm, order)
  const status = statusOf(firm, order)
  if (!each) return status === FuWuZhong && needsDeliverable(firm, order) ? ['请及时登记案件', 1] : []
  if (each.status === Unaccepted) return ['案件尚未提交受理', 2]
  const isOver = status === YiWanJie || status === YiGuanBi
  return isOver && !each.end_case_time && each.status < Unwound ? ['订单已结束，请及时办理结案', 2] : []
}

const serviceDays = 7

/** When the document is due. */
const deliveryTime = (firm: Firm, order: Order) =>
  needsDeliverable(firm, order) ? dayjs.unix(order.createtime).add(serviceDays, 'day').unix() : 0

export function listedOrder(firm: Firm, me: Person, order: Order): ServiceOrderRecord {
  const { order_id, order_no, service_info, user } = orderRecord(firm, order)
  const { send_count, project_id, finish_time } = order
  const [project_status_msg, project_status_level] = advice(firm, order)
  const refund_status = lastRefund(firm, order)?.status ?? 0
  const due = deliveryTime(firm, order)
  const project = projectOf(firm, me, order)
  const actions = actionsOf(firm, me, order)
  const { asked } = booksOf(firm, order)
  return {
    order_id,
    order_no,
    status: statusOf(firm, order),
    status_text: statusText(firm, order),
    pay_price: asked.toFixed(2),
    send_count,
    user: { id: user.user_id, name: user.name, avatar: user.avatar },
    project_id,
    project,
    project_status_msg,
    project_status_level,
    service_info: {
      ...service_info,
      // What it was sold for, if it was cancelled.
      price: asked || order.price,
      unit: rowOf(firm.serviceCatalogue, order.service_id).unit,
      refund_status,
      refund_status_text: refundTexts[refund_status] ?? '',
    },
    plan_delivery_time: timeText(due),
    endtime: timeText(finish_time),
    over_delivery: due > 0 && finish_time > due,
    // The list does not offer to withdraw an approval first.
    button_option: { ...actions, edit: actions.edit && !project.approve_id },
  }
}
