import dayjs from 'dayjs'
import { ORDER_STATUS_ENUM } from '../../src/api/order-record.ts'
import { refuse } from '../answer.ts'
import { listOf, nextId, rowOf, type Body } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Order } from '../seed/business.ts'
import {
  endingRefund,
  refundReasons,
  refundStatus,
  refundTypes,
  type OrderRefund,
} from '../seed/order-refunds.ts'

const { asked, paid, failed, refused, withdrawn } = refundStatus
const { FuWuZhong, YiWanJie, YiGuanBi } = ORDER_STATUS_ENUM

export const refundTexts: Record<number, string> = {
  [asked]: '退款中',
  [paid]: '已退款',
  [failed]: '退款失败',
  [refused]: '已拒绝退款',
}

export const refundsOf = ({ orderRefunds }: Firm, { id }: Order) =>
  orderRefunds.filter(({ order_id }) => order_id === id)

export const lastRefund = (firm: Firm, order: Order) => refundsOf(firm, order).at(-1)

const cents = (amount: number) => Math.round(amount * 100)

/** What the client has paid and not got back. */
export function paidFor(firm: Firm, order: Order) {
  const refunds = refundsOf(firm, order)
  const wasPaid = order.status === FuWuZhong || order.status === YiWanJie || refunds.length > 0
  return wasPaid
    ? refunds.reduce((left, { refunded }) => left - cents(refunded), cents(order.price)) / 100
    : 0
}

/** An amount that can go back. */
function refundable(firm: Firm, order: Order, money: unknown) {
  const amount = cents(Number(money)) / 100
  if (!(amount > 0)) refuse('请输入退款金额')
  if (amount > paidFor(firm, order)) refuse('退款金额不能超过用户已付金额')
  return amount
}

/** The rest of a membership's period; other services have none. */
function remainingPeriod({ start_end_time: period }: Order, value: unknown) {
  const rest = listOf(value).map(String)
  if (!period.length || !rest.length) return []
  const [from, to] = rest
  const isWithin = to <= period[1] && from <= to
  return rest.length === 2 && isWithin ? rest : refuse('请选择订单服务期内的退款后服务期')
}

export function askRefund(firm: Firm, order: Order, body: Body, is_lawyers: boolean): OrderRefund {
  const [type, reason] = [Number(body.type), Number(body.reason)]
  if (!refundTypes[type]) refuse('请选择退款类型')
  if (!refundReasons[reason]) refuse('请选择退款原因')
  const wanted = listOf(body.imgs).map(Number)
  const refund: OrderRefund = {
    id: nextId(),
    order_id: order.id,
    is_lawyers,
    type,
    reason,
    other_reason: String(body.other_reason ?? ''),
    remark: String(body.remark ?? ''),
    files: firm.files.filter(({ id }) => wanted.includes(id)),
    amount: refundable(firm, order, body.money),
    agreed: 0,
    refunded: 0,
    status: asked,
    createtime: dayjs().unix(),
    decide_time: 0,
    answer: '',
    answer_files: [],
    start_end_time: remainingPeriod(order, body.start_end_time),
  }
  firm.orderRefunds.push(refund)
  return refund
}

const decide = (refund: OrderRefund, status: number, more: Partial<OrderRefund> = {}) =>
  Object.assign(refund, { status, decide_time: dayjs().unix(), ...more })

/** Pays back what was asked for, or what was agreed on instead. Then an order may be over. */
export function payRefund(
  firm: Firm,
  refund: OrderRefund,
  { money = refund.amount, start_end_time }: Body = {},
) {
  const order = rowOf(firm.orders, refund.order_id)
  const amount = refundable(firm, order, money)
  const rest = remainingPeriod(order, start_end_time ?? refund.start_end_time)
  decide(refund, paid, { agreed: amount, refunded: amount, start_end_time: rest })
  if (rest.length) order.start_end_time = rest
  if (refund.type === endingRefund || !paidFor(firm, order)) order.status = YiGuanBi
}

export function refuseRefund(firm: Firm, refund: OrderRefund, { reason, file }: Body) {
  const answer = String(reason ?? '').trim()
  if (!answer) refuse('请输入您拒绝的理由')
  const wanted = listOf(file).map(Number)
  decide(refund, refused, { answer, answer_files: firm.files.filter(({ id }) => wanted.includes(id)) })
}

export const withdrawRefund = (refund: OrderRefund) => decide(refund, withdrawn)
