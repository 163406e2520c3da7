/*
 * Plays the user's side of a refund on the orders of the first lawyer online, or of 1001 when
 * nobody is. Two of the steps pick an order that may be refunded and ask for half of what was
 * received; the third agrees to a refund that the lawyer began. Both paths notify the lawyer's
 * account, or return a text when no order fits.
 */
import dayjs from 'dayjs'
import { rowOf } from '../area.ts'
import type { Action } from '../console.ts'
import { refundOrder } from '../rules/case-outcomes.ts'
import { booksOf } from '../rules/books.ts'
import { askRefund, lastRefund, periodOf } from '../rules/order-refunds.ts'
import { actionsOf, ownOrders } from '../rules/orders.ts'
import { refundStatus, type OrderRefund } from '../records/order-refunds.ts'

const action: Action = {
  group: '聊天',
  title: '用户退款',
  note: '关于登录律师最近一笔可以退款的订单',
  fields: {
    step: {
      label: '用户',
      options: { ask: '申请退还一半', leave: '申请退还一半会员费', agree: '同意律师发起的退款' },
    },
  },
  run({ firm, messaging }, { step }) {
    const account = messaging.online()[0] ?? '1001'
    const me = rowOf(firm.people, Number(account))
    // Newest first, so that `find` gives the latest order that fits.
    const orders = ownOrders(firm, me).sort((one, other) => other.createtime - one.createtime)
    const tell = (title: string, order_no: string) =>
      messaging.notify(account, 'system-notification', '[系统通知]', {
        type: 'noButton',
        title,
        content: `订单${order_no}，请在“服务订单”中查看`,
      })

    if (step !== 'agree') {
      // `>` binds before `===`: with `leave` the order must have a period, with `ask` it must have
      // none.
      const order = orders.find(
        (each) =>
          actionsOf(firm, me, each).begin_refund && periodOf(firm, each).length > 0 === (step === 'leave'),
      )
      if (!order) return '没有可以退款的订单'
      const [, end] = periodOf(firm, order)
      const start_end_time = end ? [dayjs().format('YYYY-MM-DD'), end] : []
      askRefund(
        firm,
        order,
        { type: 1, reason: 1, money: booksOf(firm, order).received / 2, start_end_time },
        false,
      )
      return tell('用户申请退款', order.order_no)
    }
    const isAsked = (refund?: OrderRefund) => refund?.status === refundStatus.asked && refund.is_lawyers
    const order = orders.find((each) => isAsked(lastRefund(firm, each)))
    if (!order) return '没有律师发起的退款'
    // The `!` holds because `isAsked` is false for an order without a refund.
    refundOrder(firm, lastRefund(firm, order)!)
    tell('用户已同意退款', order.order_no)
  },
}
export default action
