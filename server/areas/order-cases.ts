/*
 * Serves the case form that an order fills in and the sending of that form. Reading it takes fee
 * and terms from the order and its books, unless the id is that of a payment by code. Sending it
 * writes order and case in one call: an order that has a case is edited together with it, and
 * otherwise a case is added and its id is put on the order. Checks on price and fee come before
 * either is written.
 */
import type { OrderCaseInfo } from '../../src/api/case-form-record.ts'
import {
  CHARGE_TYPE,
  ENTRUST_TYPE_ENUM,
  PAY_MODE_TYPE_ENUM,
  TYPE_AND_PAY_TYPE,
} from '../../src/api/case-enums.ts'
import type { SentOrder } from '../../src/api/order.ts'
import { refuse } from '../answer.ts'
import { ownRows, rowOf, type Calls, type Unchecked } from '../area.ts'
import { booksOf, caseOfOrder } from '../rules/books.ts'
import type { SentCase } from '../rules/case-edit-info.ts'
import { addCase, checkFee, editCase } from '../rules/case-form.ts'
import { caseFor, isInsider } from '../rules/cases.ts'
import { clientRow, knownClients } from '../rules/clients.ts'
import { addOrder, orderFor } from '../rules/orders.ts'

export const calls: Calls = {
  '/v1/user/app/order/get_case_info'({ order_id }, { firm, me }): OrderCaseInfo {
    // A case can come from a payment by code, too, which fixes nothing.
    if (firm.codePayments.some(({ id }) => id === Number(order_id))) return {}
    const order = rowOf(firm.orders, Number(order_id))
    // With a case, whoever is an insider of it may read this; without one, nobody but the lawyer
    // who took the order.
    const each = caseOfOrder(firm, order)
    if (each ? !isInsider(firm, each, me) : order.taker_id !== me.id) refuse('您不是该订单的承办律师')
    const { name, category_id } = rowOf(firm.serviceCatalogue, order.service_id)
    // Terms already agreed on the order are spread over these defaults, so a stored fee wins over
    // the sum in the books.
    return {
      category_id,
      bid_type: ENTRUST_TYPE_ENUM.Entrust,
      pay_mode_type: PAY_MODE_TYPE_ENUM.Scan,
      charge_type: CHARGE_TYPE.Quota,
      pay_type: TYPE_AND_PAY_TYPE.Disposable,
      amount: booksOf(firm, order).asked,
      is_vip: 0,
      ...order.terms,
      content: order.terms.content || `${name}（${order.item_name}）`,
      mandator_client_list: [clientRow(firm, rowOf(firm.clients, order.client_id))],
    }
  },

  /** Registers an order together with its case, or writes over both. */
  '/v1/user/app/order/create_order'(body, caller) {
    const { firm, me } = caller
    const { order_id, service_id, item_id, price }: Unchecked<SentOrder> = Object(body.order)
    const product = rowOf(ownRows(firm.serviceProducts, me), service_id)
    const service = rowOf(firm.serviceCatalogue, product.service_id)
    const bought = {
      client_id: rowOf(knownClients(firm, me, 1), body.user_id).id,
      service_id: service.id,
      item_name: service.specs.find((spec) => spec.id === Number(item_id))?.name ?? '',
      price: Number(price) || 0,
    }
    // Stays undefined for a new order, so the checks on received money below are passed over.
    const order = order_id ? orderFor(firm, me, order_id, 'edit') : undefined
    const books = order && booksOf(firm, order)
    if (books?.received && order!.price !== bought.price) refuse('用户已付款，不能修改价格')
    const form: SentCase = Object(body.case)
    // Once money has come in, the form is held against the sum the books ask for, not against the
    // price just sent.
    checkFee(books?.received ? books.asked : bought.price, form)
    // The case is edited first, so a refusal there leaves the order as it was.
    if (order?.project_id) {
      editCase(caller, caseFor(firm, me, order.project_id, 'edit'), form)
      Object.assign(order, bought)
      return { id: order.id, project_id: order.project_id }
    }
    const { id: project_id } = addCase(caller, form, order)
    const { id } = Object.assign(order ?? addOrder(firm, me, bought), bought, { project_id })
    return { id, project_id }
  },
}
