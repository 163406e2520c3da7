/*
 * Takes a refund of an order from request to decision. `askRefund` checks the request and stores
 * it as asked; `recordRefund`, `refuseRefund` or `withdrawRefund` then settles it through
 * `decide`, which stamps the time. Amounts are compared with the order's books, and a paid refund
 * can close the order.
 */
import dayjs from 'dayjs'
import { ORDER_STATUS_ENUM } from '../../src/api/order-record.ts'
import { toCent } from '../../src/utils/money.ts'
import { refuse } from '../answer.ts'
import { listOf, nextId, rowOf, textOf, type SentTo } from '../area.ts'
import { booksOf, caseOfOrder, refundsOf } from './books.ts'
import { filesById } from '../files.ts'
import type { Firm } from '../firm.ts'
import { categoryOf } from './requests.ts'
import type { Order } from '../records/orders.ts'
import { yearly } from '../records/cases.ts'
import {
  endingRefund,
  refundReasons,
  refundStatus,
  refundTypes,
  type OrderRefund,
} from '../records/order-refunds.ts'

const { asked, paid, failed, refused, withdrawn } = refundStatus
const { YiGuanBi } = ORDER_STATUS_ENUM

/**
 * A withdrawn refund has no text here, so looking one up gives undefined.
 */
export const refundTexts: Record<number, string> = {
  [asked]: '退款中',
  [paid]: '已退款',
  [failed]: '退款失败',
  [refused]: '已拒绝退款',
}

/**
 * New refunds are pushed to the end; an order without one gives undefined.
 */
export const lastRefund = (firm: Firm, order: Order) => refundsOf(firm, order).at(-1)

/** The period of a service by the year, which a case holds as soon as there is one. */
export function periodOf(firm: Firm, order: Order): string[] {
  // Until a case exists, the order's own terms supply the period.
  const { start_end_time = [] } = caseOfOrder(firm, order) ?? order.terms
  return yearly.includes(categoryOf(firm, order)) ? start_end_time : []
}

/** The rest of it; other services have none. */
function remainingPeriod(period: string[], value: unknown) {
  const rest = listOf(value).map(String)
  // An order without a period ignores any dates sent, and sending none is allowed.
  if (!period.length || !rest.length) return []
  const [from, to] = rest
  const isWithin = to <= period[1] && from <= to
  return rest.length === 2 && isWithin ? rest : refuse('请选择订单服务期内的退款后服务期')
}

/** What may go back is what came in and has not gone back. */
export function checkedRefund(
  firm: Firm,
  order: Order,
  { money, start_end_time }: Pick<SentTo<'/v1/user/app/refund/apply'>, 'money' | 'start_end_time'>,
) {
  const amount = toCent(money)
  // Written as a negation so that NaN, which fails every comparison, is refused too.
  if (!(amount > 0)) refuse('请输入退款金额')
  if (amount > booksOf(firm, order).received) refuse('退款金额不能超过用户已付金额')
  return { amount, start_end_time: remainingPeriod(periodOf(firm, order), start_end_time) }
}

export function askRefund(
  firm: Firm,
  order: Order,
  body: SentTo<'/v1/user/app/refund/apply'>,
  is_lawyers: boolean,
): OrderRefund {
  // A missing value becomes NaN, which is no key of either table, and is refused below.
  const [type, reason] = [Number(body.type), Number(body.reason)]
  if (!refundTypes[type]) refuse('请选择退款类型')
  if (!refundReasons[reason]) refuse('请选择退款原因')
  // `checkedRefund` runs while this object is built, so a refused amount or period leaves nothing
  // in `orderRefunds`.
  const refund: OrderRefund = {
    id: nextId(),
    order_id: order.id,
    is_lawyers,
    type,
    reason,
    other_reason: String(body.other_reason ?? ''),
    remark: String(body.remark ?? ''),
    files: filesById(firm, body.imgs),
    agreed: 0,
    refunded: 0,
    status: asked,
    createtime: dayjs().unix(),
    decide_time: 0,
    answer: '',
    answer_files: [],
    ...checkedRefund(firm, order, body),
  }
  firm.orderRefunds.push(refund)
  return refund
}

const decide = (refund: OrderRefund, status: number, more: Partial<OrderRefund> = {}) =>
  Object.assign(refund, { status, decide_time: dayjs().unix(), ...more })

/** Tells that money has gone back. An order without any left to pay or to give back is over. */
export function recordRefund(firm: Firm, refund: OrderRefund, amount: number) {
  // Marked as paid before the books are read, so that they are drawn up with this refund in place.
  // The amount is the one passed in, which may differ from the one asked for.
  decide(refund, paid, { agreed: amount, refunded: amount })
  const order = rowOf(firm.orders, refund.order_id)
  const { received, owed } = booksOf(firm, order)
  // An ending refund closes the order whatever the books say. Otherwise 0 received with 300 owed
  // keeps it open, and 0 with 0 closes it.
  if (refund.type === endingRefund || (!received && !owed)) order.status = YiGuanBi
}

export function refuseRefund(
  firm: Firm,
  refund: OrderRefund,
  { reason, file }: SentTo<'/v1/user/app/refund/reject_refund'>,
) {
  const answer = textOf(reason)
  if (!answer) refuse('请输入您拒绝的理由')
  // `agreed` and `refunded` keep the 0 they began with.
  decide(refund, refused, { answer, answer_files: filesById(firm, file) })
}

export const withdrawRefund = (refund: OrderRefund) => decide(refund, withdrawn)
