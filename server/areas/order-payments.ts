/*
 * Answers the lawyer's payment calls by handing them to the payment rules with the caller's firm
 * and person. The list is reversed before paging, so the first page starts with the last entry of
 * ownPayments.
 */
import { paged, type Calls } from '../area.ts'
import { ownPayments, passPayment, paymentRecord, shownPayment } from '../rules/code-payments.ts'

export const calls: Calls = {
  '/v1/user/api/order/get_lawyer_payment_list': (body, { firm, me }) =>
    paged(ownPayments(firm, me).toReversed(), body, (payment) => paymentRecord(firm, me, payment)),
  '/v1/user/api/order/get_payment_details': ({ id }, { firm, me }) =>
    paymentRecord(firm, me, shownPayment(firm, me, id)),
  '/v1/user/api/order/change_lawyer': (body, visitor) => passPayment(visitor, visitor.me, body),
}
