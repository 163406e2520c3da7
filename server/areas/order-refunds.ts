/*
 * Fills in the form for ending a case whose client has asked for a refund, from the last refund of
 * one of the caller's own orders and from that order's books.
 */
import type { CaseRefundInfo } from '../../src/api/case-changes-record.ts'
import { TYPE_LIST_ENUM } from '../../src/api/case-enums.ts'
import { sum } from '../../src/utils/money.ts'
import { refuse } from '../answer.ts'
import { rowOf, type Calls } from '../area.ts'
import { booksOf } from '../rules/books.ts'
import { lastRefund } from '../rules/order-refunds.ts'
import { ownOrders } from '../rules/orders.ts'
import { orderRefundWay } from '../records/order-refunds.ts'

export const calls: Calls = {
  '/v1/user/app/order/get_case_refund_info'({ order_id }, { firm, me }): CaseRefundInfo {
    const order = rowOf(ownOrders(firm, me), order_id)
    const refund = lastRefund(firm, order)
    const { id, amount: wanted, remark } = refund ?? refuse('该订单没有退款申请')
    // With 1000 asked, 700 received and 200 wanted back, the sum is 500: a fee cut to 500 leaves
    // 200 of the 700 to return. A negative sum becomes 0.
    const { asked, received } = booksOf(firm, order)
    // Released from this much of the fee, the client gets back what he wants.
    const amount = Math.max(sum([wanted, asked, -received]), 0)
    return {
      type: TYPE_LIST_ENUM.Unwind,
      unwind_reason_type: 3,
      amount,
      refund_amount: wanted,
      remark,
      ...orderRefundWay,
      order_refund_id: id,
      order_id: order.id,
    }
  },
}
