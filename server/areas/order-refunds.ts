import type { CaseRefundInfo } from '../../src/api/case-changes-record.ts'
import { TYPE_LIST_ENUM } from '../../src/api/case-enums.ts'
import { refuse } from '../answer.ts'
import { rowOf, type Calls } from '../area.ts'
import { lastRefund } from '../rules/order-refunds.ts'
import { orderRefundWay } from '../seed/order-refunds.ts'

export const calls: Calls = {
  '/v1/user/app/order/get_case_refund_info'({ order_id }, { firm, me }): CaseRefundInfo {
    const order = rowOf(firm.orders, order_id)
    if (order.taker_id !== me.id) refuse('您不是该订单的承办律师')
    const refund = lastRefund(firm, order)
    const { id, amount, remark } = refund ?? refuse('该订单没有退款申请')
    return {
      type: TYPE_LIST_ENUM.Unwind,
      unwind_reason_type: 3,
      amount,
      refund_amount: amount,
      remark,
      ...orderRefundWay,
      order_refund_id: id,
      order_id: order.id,
    }
  },
}
