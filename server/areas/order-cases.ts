import dayjs from 'dayjs'
import type { OrderCaseInfo } from '../../src/api/case-form-record.ts'
import { ORDER_STATUS_ENUM } from '../../src/api/order-record.ts'
import {
  CHARGE_TYPE,
  ENTRUST_TYPE_ENUM,
  PAY_MODE_TYPE_ENUM,
  TYPE_AND_PAY_TYPE,
} from '../../src/api/case-enums.ts'
import { refuse } from '../answer.ts'
import { nextId, ownRows, rowOf, type Body, type Calls } from '../area.ts'
import { addCase } from '../rules/case-form.ts'
import { clientRow, knownClients } from '../rules/clients.ts'

export const calls: Calls = {
  '/v1/user/app/order/get_case_info'({ order_id }, { firm, me }): OrderCaseInfo {
    // A case can come from a received payment, too, which fixes nothing.
    if (firm.receivedPayments.some(({ id }) => id === Number(order_id))) return {}
    const order = rowOf(firm.orders, order_id)
    if (order.taker_id !== me.id) refuse('您不是该订单的承办律师')
    const { name, category_id } = rowOf(firm.serviceCatalogue, order.service_id)
    return {
      category_id,
      bid_type: ENTRUST_TYPE_ENUM.Entrust,
      pay_mode_type: PAY_MODE_TYPE_ENUM.Scan,
      charge_type: CHARGE_TYPE.Quota,
      pay_type: TYPE_AND_PAY_TYPE.Disposable,
      amount: order.price,
      is_vip: 0,
      content: `${name}（${order.item_name}）`,
      mandator_client_list: [clientRow(firm, rowOf(firm.clients, order.client_id))],
    }
  },

  '/v1/user/app/order/create_order'(body, { firm, me }) {
    const { service_id, item_id, price } = Object(body.order) as Body
    const product = rowOf(ownRows(firm.serviceProducts, me), service_id)
    const service = rowOf(firm.serviceCatalogue, product.service_id)
    const client = rowOf(knownClients(firm, me, 1), body.user_id)
    const id = nextId(firm.orders)
    const each = addCase(firm, me, { ...Object(body.case), order_id: id })
    firm.orders.push({
      id,
      client_id: client.id,
      createtime: dayjs().unix(),
      taker_id: me.id,
      order_no: `DD${dayjs().format('YYYYMMDD')}${id}`,
      service_id: service.id,
      item_name: service.specs.find((spec) => spec.id === Number(item_id))?.name ?? '',
      price: Number(price) || 0,
      status: ORDER_STATUS_ENUM.DaiXiaDan,
      project_id: each.id,
      send_count: 0,
    })
    return { id, project_id: each.id }
  },
}
