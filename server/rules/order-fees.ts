import { ORDER_STATUS_ENUM } from '../../src/api/order-record.ts'
import { sum } from '../../src/utils/money.ts'
import { receivedFor } from './case-finance.ts'
import type { Firm } from '../firm.ts'
import { caseOfOrder, isUnpaid } from './orders.ts'
import type { Order } from '../seed/business.ts'
import type { Case } from '../seed/cases.ts'

const { DaiZhiFu, FuWuZhong } = ORDER_STATUS_ENUM

/** The case that was registered for an order. One that was there before has a fee of its own. */
export function ownCase(firm: Firm, order: Order): Case | undefined {
  const each = caseOfOrder(firm, order)
  return each?.form?.order_id === order.id ? each : undefined
}

/** Who pays for a case pays the order that it was registered for. The amount has just come in, or went when below 0. */
export function settleOrder(firm: Firm, each: Case, amount: number) {
  const order = firm.orders.find((one) => ownCase(firm, one) === each)
  if (!order) return
  const received = receivedFor(firm, each)
  const [wasPaid, isPaid] = [sum([received, -amount]), received].map((total) => total >= order.price)
  if (isPaid && isUnpaid(order)) order.status = FuWuZhong
  if (wasPaid && !isPaid && order.status === FuWuZhong) order.status = DaiZhiFu
}
