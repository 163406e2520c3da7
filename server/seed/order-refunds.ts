import type { Seed } from '../firm.ts'

/** A client wants money for a service order back. */
export interface OrderRefund {
  id: number
  order_id: number
  /** Can be a part. */
  amount: number
  reason: string
}

declare module '../firm.ts' {
  interface Firm {
    orderRefunds: OrderRefund[]
  }
}

/** The money takes the way on which the client paid for the order. */
export const orderRefundWay = { refund_mode: 1, refund_mode_text: '原路退回' }

const seed: Seed = {
  /** Half the price of an order whose case is under way. */
  orderRefunds({ orders }) {
    const { id, price } = orders.findLast(({ project_id }) => project_id)!
    return [{ id: 7601, order_id: id, amount: price / 2, reason: '对方已主动退款，不再需要继续服务' }]
  },
}
export default seed
