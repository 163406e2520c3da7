import { rowOf, type Calls } from '../area.ts'
import { take } from '../business.ts'

export const calls: Calls = {
  '/v1/user/app/order/get_order': ({ order_id }, { firm, me }) => take(rowOf(firm.orders, order_id), me),
}
