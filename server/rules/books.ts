import { RISK_TYPE_ENUM, TYPE_AND_PAY_TYPE } from '../../src/api/case-enums.ts'
import { ORDER_STATUS_ENUM } from '../../src/api/order-record.ts'
import { sum, sumAmounts } from '../../src/utils/money.ts'
import { rowOf } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Order } from '../records/orders.ts'
import type { Case } from '../records/cases.ts'

const { FuWuZhong, YiWanJie, YiGuanBi } = ORDER_STATUS_ENUM
const { TotalRisk, HalfRisk } = TYPE_AND_PAY_TYPE

/** A client's account of a case or an order. */
export interface Books {
  /** The fee, with what is left to pay of earlier terms. */
  asked: number
  /** What came in for it and has not gone back. */
  received: number
  owed: number
  isCleared: boolean
}

export const excess = (whole: unknown, part: unknown) => Math.max(sum([whole, -Number(part)]), 0)

export const paymentsOf = ({ receivedPayments }: Firm, { id }: Case) =>
  receivedPayments.filter(({ project_id }) => project_id === id)

/** Over all terms of a contract. */
export const receivedInAll = (firm: Firm, each: Case) => sumAmounts(paymentsOf(firm, each))

export const caseOfOrder = ({ cases }: Firm, { project_id }: Order) =>
  project_id ? rowOf(cases, project_id) : undefined

export const refundsOf = ({ orderRefunds }: Firm, { id }: Order) =>
  orderRefunds.filter(({ order_id }) => order_id === id)

export function isByPercentage({ form }: Case) {
  const isRisky = form?.pay_type === TotalRisk || form?.pay_type === HalfRisk
  return isRisky && form.risk_type === RISK_TYPE_ENUM.Percent
}

/** A share of the outcome may come in parts; with the archive, nothing more is due. */
export const awaitsShare = (each: Case) => isByPercentage(each) && !each.archive_time

/** What came in pays earlier terms first. */
function booksOfCase(firm: Firm, each: Case): Books {
  const inAll = receivedInAll(firm, each)
  const settled = Math.min(inAll, each.former_fees)
  const asked = sum([each.amount, each.former_fees, -settled])
  const received = sum([inAll, -settled])
  const owed = excess(asked, received)
  return { asked, received, owed, isCleared: !owed && !awaitsShare(each) }
}

/** An order that has no case yet was either paid at once or not at all, and asks for nothing once it is cancelled. */
function booksOfPurchase(firm: Firm, order: Order): Books {
  const back = sum(refundsOf(firm, order).map(({ refunded }) => refunded))
  const isCancelled = order.status === YiGuanBi && !back
  const asked = isCancelled ? 0 : sum([order.price, -back])
  const isCleared = order.status === FuWuZhong || order.status === YiWanJie || back > 0
  return { asked, received: isCleared ? asked : 0, owed: isCleared ? 0 : asked, isCleared }
}

/** The one account of what a client is asked for and has paid: an order with a case has none of its own. */
export function booksOf(firm: Firm, record: Case | Order): Books {
  if (!('order_no' in record)) return booksOfCase(firm, record)
  const each = caseOfOrder(firm, record)
  return each ? booksOfCase(firm, each) : booksOfPurchase(firm, record)
}
