/*
 * Shows a client's request for an invoice and lets the lawyer of the order pass or refuse it. Each
 * call finds the request first and then opens its order for the caller, who needs access to that
 * order to get any further. The same test decides which buttons are shown and whether a decision
 * is taken. A decision changes the status, which closes the request to a second one.
 */
import { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import type { InvoiceApplyRecord } from '../../src/api/order-record.ts'
import { refuse } from '../answer.ts'
import { rowOf, textOf, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { booksOf } from '../rules/books.ts'
import { openOrder } from '../rules/orders.ts'
import { lawyerOf } from '../rules/requests.ts'
import type { Order } from '../records/orders.ts'
import type { InvoiceRequest } from '../records/invoice-requests.ts'
import type { Person } from '../records/people.ts'

const { DaiShenPi, YiTongGuo, YiTuiHui } = APPROVE_STATUS_ENUM

function requestOf(firm: Firm, me: Person, id: unknown) {
  const request = rowOf(firm.invoiceRequests, Number(id))
  return { request, order: openOrder(firm, me, request.order_id) }
}

/**
 * Being able to see the order is not enough: the request must still be waiting and the caller must
 * be the order's lawyer.
 */
const mayDecide = (firm: Firm, me: Person, { status }: InvoiceRequest, order: Order) =>
  status === DaiShenPi && lawyerOf(firm, order) === me.id

export const calls: Calls = {
  '/v1/user/app/order/invoice_info'({ id }, { firm, me }): InvoiceApplyRecord {
    const { request, order } = requestOf(firm, me, id)
    const client = rowOf(firm.clients, order.client_id)
    const contact = firm.clientContacts.find(({ client_id }) => client_id === client.id)
    // Refusing needs no payment, but passing does, so with nothing received just the refuse button
    // is offered.
    const decides = mayDecide(firm, me, request, order)
    const { received } = booksOf(firm, order)
    const { header_type, invoice_type, invoice_method, company_name, company_tax, is_paper } = request
    return {
      header: {
        approve_type_full_text: '开票申请',
        originator_name: client.name,
        originator_dept_name: '用户',
        approve_create_time: request.create_time,
        approve_status: request.status,
      },
      body: {
        price: `${received}元`,
        header_type,
        invoice_type,
        invoice_method,
        company_name,
        company_tax,
        opening_bank: request.opening_bank,
        bank_no: request.bank_no,
        invoice_name: company_name ? '' : client.name,
        client_name: contact?.name ?? client.name,
        client_mobile: contact?.mobile ?? client.phone,
        client_address: is_paper ? (contact?.address ?? '') : '',
        client_email: request.email,
      },
      button_option: { pass: decides && received > 0, refuse: decides },
    }
  },
  '/v1/user/app/order/deal_invoice'({ id, operate, comment }, { firm, me }) {
    const { request, order } = requestOf(firm, me, id)
    if (!mayDecide(firm, me, request, order)) refuse('该申请已处理，请刷新后查看')
    const reason = textOf(comment)
    // Whatever is not 'refuse' counts as passing. A refusal needs a reason, and passing needs
    // money received, which is checked here again because the books may have changed since the
    // buttons were shown.
    if (operate === 'refuse' && !reason) refuse('请输入拒绝理由')
    if (operate !== 'refuse' && !booksOf(firm, order).received) refuse('用户没有已付金额，不能开票')
    Object.assign(request, { status: operate === 'refuse' ? YiTuiHui : YiTongGuo, comment: reason })
  },
}
