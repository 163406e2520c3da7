import { ORDER_STATUS_ENUM, type ServiceOrderRecord } from '../../src/api/order-record.ts'
import { CASE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import { refuse } from '../answer.ts'
import { listOf, paged, rowOf, type Calls } from '../area.ts'
import { orderRecord, take } from '../rules/business.ts'
import { caseRow } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import type { Order } from '../seed/business.ts'
import type { Person } from '../seed/people.ts'

const { DaiXiaDan, DaiZhiFu, FuWuZhong, YiWanJie, YiGuanBi } = ORDER_STATUS_ENUM
const { Registered, Accepted } = CASE_STATUS_ENUM

const statusTexts: Record<number, string> = {
  [DaiXiaDan]: '待下单',
  [DaiZhiFu]: '待支付',
  [FuWuZhong]: '服务中',
  [YiWanJie]: '已完结',
  [YiGuanBi]: '已关闭',
}

function projectOf(firm: Firm, me: Person, { project_id }: Order): ServiceOrderRecord['project'] {
  if (!project_id) return {}
  const { id, status, status_text, approve_id, approve_type } = caseRow(
    firm,
    me,
    rowOf(firm.cases, project_id),
  )
  return {
    id,
    project_status_text: status_text,
    // A consultation needs no approval and is accepted as soon as it is registered.
    origin_project_status: status === Registered ? Accepted : status,
    approve_id,
    approve_type,
  }
}

function listedOrder(firm: Firm, me: Person, order: Order): ServiceOrderRecord {
  const { order_id, order_no, service_info, user } = orderRecord(firm, order)
  const { status, send_count, price } = order
  const project = projectOf(firm, me, order)
  const isOpen = status === DaiXiaDan || status === DaiZhiFu
  const canSend = isOpen && Number(project.origin_project_status) >= Accepted
  return {
    order_id,
    order_no,
    status,
    status_text: statusTexts[status],
    pay_price: price.toFixed(2),
    send_count,
    user: { id: user.user_id, name: user.name, avatar: user.avatar },
    project,
    service_info: {
      ...service_info,
      unit: rowOf(firm.serviceCatalogue, order.service_id).unit,
      refund_status: 0,
      refund_status_text: '',
    },
    button_option: { send: canSend && !send_count, again_send: canSend && send_count > 0, cancel: isOpen },
  }
}

const ownOrders = ({ orders }: Firm, me: Person) => orders.filter(({ taker_id }) => taker_id === me.id)

export const calls: Calls = {
  '/v1/user/app/order/get_order': ({ order_id }, { firm, me }) => take(rowOf(firm.orders, order_id), me),

  '/v1/user/app/order/list'({ user_id, order_status, ...body }, { firm, me }) {
    const wanted = listOf(order_status).map(Number)
    const rows = ownOrders(firm, me).filter(
      ({ client_id, status }) =>
        (!user_id || client_id === Number(user_id)) && (!wanted.length || wanted.includes(status)),
    )
    return paged(rows.toReversed(), body, (order) => listedOrder(firm, me, order))
  },
  '/v1/user/app/order/record_send'({ order_id, user_id }, { firm, me }) {
    const order = rowOf(ownOrders(firm, me), order_id)
    const { send, again_send } = listedOrder(firm, me, order).button_option
    if (order.client_id !== Number(user_id) || !(send || again_send)) refuse('该订单当前不能发送给用户')
    order.send_count++
  },
  '/v1/user/app/order/cancel'({ order_id }, { firm, me }) {
    const order = rowOf(ownOrders(firm, me), order_id)
    const { button_option, project } = listedOrder(firm, me, order)
    if (!button_option.cancel) refuse('该订单当前不能取消')
    if (project.approve_id) refuse('请先撤回案件的审批')
    order.status = YiGuanBi
  },
}
