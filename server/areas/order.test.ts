/*
 * Runs the order calls of the front end's $api against a local service and checks their answers. A
 * test moves its order along through calls, as the signed-in lawyer would, and writes to
 * service.firm directly where a step is only a starting point, such as a client's refund request.
 * The helpers read orders back through the info and list calls, so a changed record is checked as
 * the lawyer sees it. Two tests sign in with another account midway, and later calls then answer
 * for that account.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { CASE_STATUS_ENUM, TYPE_LIST_ENUM } from '@/api/case-enums'
import { booksOf, caseOfOrder } from '../rules/books.ts'
import { askRefund, periodOf } from '../rules/order-refunds.ts'
import { ownOrders } from '../rules/orders.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
// The tests alter orders, cases and approvals in place, so each one starts its own service and
// signs in on it rather than build on what an earlier test left.
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const clientId = (name: string) => service.firm.clients.find((client) => client.name === name)!.id
/**
 * Asks for two status codes at once, which the list call takes as either one. A closed order
 * therefore drops out of the answer, which the cancelling test relies on.
 */
const waitingOrders = async (user_id: number) => {
  const { rows } = await answerOf($api.order.list({ page: 1, pageSize: 50, order_status: [1, 2], user_id }))
  return rows
}

test('an order is sent to its own client, and sent again', async () => {
  const user_id = clientId('李望舒')
  const [{ order_id, button_option }] = await waitingOrders(user_id)
  expect(button_option).toMatchObject({ send: true, again_send: false })
  // Another client's id must be refused before the count goes up; otherwise send_count below would
  // be 2 after the proper sending.
  await expect(answerOf($api.order.recordSend({ user_id: clientId('王思砚'), order_id }))).rejects.toThrow()
  await answerOf($api.order.recordSend({ user_id, order_id }))
  expect(await waitingOrders(user_id)).toMatchObject([
    { send_count: 1, button_option: { send: false, again_send: true } },
  ])
})

// The cancel button stays on while the approval runs, and it is the call itself that refuses. The
// test therefore checks the button and the call separately, and then that withdrawing the approval
// is enough to let the same call through.
test('an order whose case waits for its approval is neither sent nor cancelled before that is withdrawn', async () => {
  const user_id = clientId('冯知微')
  const [product] = await answerOf($api.service.getUpInfo())
  const { default_info } = await answerOf($api.service.getSpecsInfo({ id: product.id }))
  const order = { service_id: product.id, item_id: default_info.id, price: default_info.price }
  const { category_id } = await answerOf($api.service.getDetail({ id: product.id }))
  const form = {
    commit: 'accept' as const,
    category_id,
    pay_type: 1,
    amount: default_info.price!,
    client_list: [{ id: user_id }],
    admin_list: [{ admin_id: 1001, project_role_ids: [6] }],
  }
  // Order and case are made in one call, and the accept commit puts the case up for approval. That
  // gives the project in the list the approve_id needed to withdraw it.
  await answerOf($api.order.createOrder({ user_id, order, case: form }))

  const [{ order_id, project, button_option }] = await waitingOrders(user_id)
  expect(button_option).toMatchObject({ send: false, again_send: false, cancel: true })
  await expect(answerOf($api.order.cancel({ order_id }))).rejects.toThrow('请先撤回案件的审批')
  const { approve_id, approve_type } = project
  await answerOf($api.flow.cancel({ id: approve_id, approve_type }))
  await answerOf($api.order.cancel({ order_id }))
  expect(await waitingOrders(user_id)).toEqual([])
})

test('the shelf holds a service at one price, and one whose last combination is not offered', async () => {
  const products = await answerOf($api.service.getUpInfo())
  const named = (name: string) => products.find((product) => product.name === name)!
  const single = await answerOf($api.service.getDetail({ id: named('遗嘱起草与见证').id }))
  expect(single).toMatchObject({ has_specs: 1, no_specs_price: '1200' })

  const { specs_list, specs_price_list, default_info } = await answerOf(
    $api.service.getSpecsInfo({ id: named('诉讼文书代写').id }),
  )
  // Two specifications with two choices each make four possible combinations. The code of one is
  // its choice ids joined with a hyphen, so taking the second choice of both gives the last, which
  // must have no price row.
  expect(specs_list.map(({ son_list }) => son_list.length)).toEqual([2, 2])
  const last = specs_list.map(({ son_list }) => son_list[1].id).join('-')
  expect(specs_price_list.map(({ code }) => code)).not.toContain(last)
  // The combination offered by default has to be the first price row, with its id and its code
  // both agreeing.
  expect(specs_price_list[0]).toMatchObject({ id: default_info.id, code: default_info.specs_ids.join('-') })
})

/**
 * Leaves out the fee, so that a test adds pay_type and amount itself. One call below goes without
 * them on purpose, as it is refused for its order anyway.
 */
const form = (client: number) => ({
  commit: 'accept' as const,
  category_id: 31,
  content: '民间借贷合同审查',
  client_list: [{ id: client }],
  admin_list: [{ admin_id: 1001, project_role_ids: [6] }],
})

/**
 * Turns the button flags into the names of those that are on: get true and end false gives just
 * get. An order with nothing allowed gives an empty array.
 */
async function allowed(order_id: number) {
  const { button_option } = await answerOf($api.order.info({ order_id }))
  return Object.entries(button_option).flatMap(([action, isOn]) => (isOn ? action : []))
}

/**
 * The empty status is the code for all, so closed and finished orders are found too. The result is
 * undefined when the order is not among the caller's rows, and tests use that to show it has left
 * his sight.
 */
const inList = async (order_id: number) => {
  const { rows } = await answerOf($api.order.list({ page: 1, page_size: 50, order_status: '' }))
  return rows.find((row) => row.order_id === order_id)
}

test('an order goes over its case, a refused and an agreed refund to its end, and every place tells the same', async () => {
  const { firm } = service
  const [order] = firm.orders
  const { id: order_id, client_id, price } = order
  // Nobody has taken the order yet, so taking it is all that is allowed, and it is not in the
  // caller's own list.
  expect(await allowed(order_id)).toEqual(['get'])
  expect(await inList(order_id)).toBeUndefined()

  await answerOf($api.order.getOrder({ order_id }))
  expect(await allowed(order_id)).toEqual(expect.arrayContaining(['register', 'appoint']))
  const fee = { pay_type: 1, amount: price }
  const { id } = (await answerOf($api.project.add({ ...form(client_id), ...fee, order_id }))) as {
    id: number
  }
  // A function rather than a value, because the books are read again after the refund to see that
  // they moved.
  const books = () => answerOf($api.project.getFinanceInfo({ id }))
  expect(await books()).toMatchObject({ amount: price, receipt_amount: price, unreceipt_amount: 0 })
  expect(await inList(order_id)).toMatchObject({ project_id: id, project: { id, project_status: 0 } })
  expect(await allowed(order_id)).not.toContain('end')
  // An order carries one case at a time. The second registration is refused although its form is
  // otherwise the same.
  await expect(answerOf($api.project.add({ ...form(client_id), order_id }))).rejects.toThrow('已登记案件')

  // Stands in for an approver passing the case. Approval and case are both set, since ending the
  // order and starting a refund open up only once the case is accepted.
  firm.approvals.at(-1)!.status = 2
  firm.cases.at(-1)!.status = CASE_STATUS_ENUM.Accepted
  expect(await allowed(order_id)).toEqual(expect.arrayContaining(['end', 'begin_refund', 'view_project']))

  const request = { type: 1, reason: 1, money: price / 2 }
  askRefund(firm, order, request, false)
  expect(await allowed(order_id)).toContain('deal_refund')
  // An open refund request blocks the finishing of the order. Rejecting it settles the request, so
  // dealing with it afterwards is refused in the same words.
  await expect(answerOf($api.order.finish_order({ order_id, doc_list: [] }))).rejects.toThrow('当前不能')
  await answerOf($api.refund.rejectRefund({ order_id, reason: '审查意见已交付', file: [] }))
  await expect(answerOf($api.refund.dealRefund({ order_id }))).rejects.toThrow('当前不能')

  // A new request is needed, as the rejected one is closed. Both remain in the history, which
  // comes newest first.
  askRefund(firm, order, request, false)
  await expect(answerOf($api.refund.dealRefund({ order_id, money: price + 1 }))).rejects.toThrow('不能超过')
  // The lawyer may grant another sum than was asked: 100 goes back here, not half the price.
  await answerOf($api.refund.dealRefund({ order_id, money: 100, start_end_time: [] }))
  const { list, pay_info } = await answerOf($api.refund.info({ order_id, show_history: true }))
  expect(list.map(({ status_remark }) => status_remark.header)).toEqual(['退款成功', '已拒绝退款'])
  expect(pay_info.total_pay_price).toBe(price - 100)
  // A refund lowers the fee and the receipts by the same 100, so nothing becomes owed through it.
  const left = { amount: price - 100, receipt_amount: price - 100, unreceipt_amount: 0 }
  expect(await books()).toMatchObject(left)

  // This order needs a deliverable, so an empty list of files is refused, and the order stays open
  // for the second call.
  await expect(answerOf($api.order.finish_order({ order_id, doc_list: [] }))).rejects.toThrow('交付物')
  await answerOf($api.order.finish_order({ order_id, doc_list: [firm.files[0].id] }))
  expect(await inList(order_id)).toMatchObject({
    status_text: '已完结',
    service_info: { refund_status_text: '已退款' },
  })
  expect(await answerOf($api.order.writList({ order_id }))).toHaveLength(1)
})

test('a refund that ends the service closes its order, however little goes back', async () => {
  const { firm } = service
  // An order in service that the signed-in lawyer has taken; with someone else's, the refund call
  // and the list would not find it.
  const order = firm.orders.find(({ taker_id, status }) => taker_id === 1001 && status === 3)!
  // Type 2 ends the service. The sum of 1 shows that the closing follows from the type and not
  // from how much is returned, while the partial refunds elsewhere use type 1.
  askRefund(firm, order, { type: 2, reason: 1, money: 1 }, false)
  await answerOf($api.refund.dealRefund({ order_id: order.id }))
  expect(await inList(order.id)).toMatchObject({ status_text: '已关闭' })
})

// The price sold for stays readable as 299 while the sum to pay drops to 0.00. Cancelling also
// releases the case, so its books ask for nothing and count as cleared.
test('a cancelled order and its case ask for nothing, whatever they were sold for', async () => {
  const [order_id, id] = [7010, 5081]
  await answerOf($api.order.cancel({ order_id }))
  expect(await inList(order_id)).toMatchObject({ pay_price: '0.00', service_info: { price: 299 } })
  expect(await answerOf($api.project.getFinanceInfo({ id }))).toMatchObject({
    amount: 0,
    unreceipt_amount: 0,
  })
  expect(await answerOf($api.project.getDetail({ id }))).toMatchObject({ is_cleared_text: '已结清' })
})

test('an order whose part payment goes back waits for the rest', async () => {
  const { firm } = service
  // The order must have a case and owe nothing, so that whatever is owed at the end comes from the
  // 500 added below.
  const order = ownOrders(firm, { id: 1001 }).find(
    (each) => caseOfOrder(firm, each) && !booksOf(firm, each).owed,
  )!
  // Say 1000 was asked and paid. The fee rises to 1500, then the refund takes 1000 off both fee
  // and receipts, which leaves 0 received and 500 owed.
  caseOfOrder(firm, order)!.amount += 500
  askRefund(firm, order, { type: 1, reason: 1, money: booksOf(firm, order).received }, false)
  await answerOf($api.refund.dealRefund({ order_id: order.id }))
  expect(booksOf(firm, order)).toMatchObject({ received: 0, owed: 500 })
  expect(await inList(order.id)).toMatchObject({ status_text: '待支付' })
})

test('a case that is given up pays what its client had asked for', async () => {
  const { firm } = service
  const order = firm.orders.find(({ project_id, status }) => project_id && status === 3)!
  askRefund(firm, order, { type: 1, reason: 1, money: 200 }, false)
  const ending = {
    type: TYPE_LIST_ENUM.Unwind,
    unwind_reason_type: 1,
    attachments: [],
    return_invoice_ids: [],
  }
  // The case is ended for the full price, yet the client's open request for 200 has to be settled
  // along with it, without a separate call to deal with the refund.
  await answerOf($api.project.unwindRefundRevoke({ id: order.project_id, ...ending, amount: order.price }))
  // The approval made by the call above is the last one in the list, so it has to be read before
  // anything else applies for one.
  const { id, approve_type } = firm.approvals.at(-1)!
  await signIn('13800000005')
  await answerOf($api.flow.pass({ id, approve_type, comment: '' }))

  // Back to the lawyer's account, because buttons and list are answered for the order's own lawyer
  // and not for the approver.
  await signIn()
  expect(await allowed(order.id)).not.toContain('deal_refund')
  expect(await inList(order.id)).toMatchObject({
    status_text: '已关闭',
    service_info: { refund_status_text: '已退款' },
  })
})

test('an order outlives its case, and stays in sight of who passed it on', async () => {
  const { firm } = service
  // Picks an order whose case is not accepted, and deletes that case next. The order survives with
  // project_id 0 and can then be passed on by itself.
  const order = firm.orders.find(({ project_id }) =>
    firm.cases.some(({ id, status }) => id === project_id && status === CASE_STATUS_ENUM.Unaccepted),
  )!
  await answerOf($api.project.delProject({ id: order.project_id }))
  expect(await inList(order.id)).toMatchObject({ project_id: 0, project: {} })

  await answerOf($api.order.appoint({ id: order.id, admin_id: 1009 }))
  expect(await inList(order.id)).toBeUndefined()
  // The former lawyer can still open the order, but with no action left, and finishing it is
  // refused.
  expect(await allowed(order.id)).toEqual([])
  // His client has the new lawyer's card.
  expect(firm.messages.at(-1)).toMatchObject({
    from: '1009',
    to: String(order.client_id),
    payload: { data: 'personal' },
  })
  await expect(answerOf($api.order.finish_order({ order_id: order.id }))).rejects.toThrow('当前不能')
})

test('an order goes to another lawyer together with its case, and keeps its period there', async () => {
  const { firm } = service
  const order = firm.orders.find(({ price }) => price === 19_800)!
  const [, end] = periodOf(firm, order)
  // The period shrinks to its last day, so that the one agreed with the refund cannot be mistaken
  // for the one the case had before.
  const period = [end, end]
  askRefund(firm, order, { type: 1, reason: 1, money: 9000, start_end_time: period }, false)
  await answerOf($api.refund.dealRefund({ order_id: order.id }))
  expect(await answerOf($api.project.getDetail({ id: order.project_id }))).toMatchObject({
    start_end_time: period,
  })

  const admin_list = [{ admin_id: 1009, project_role_ids: [6], mandate: 2 }]
  // Changing the members of the case moves the order too: the only member is now the colleague,
  // and the caller loses both the buttons and the row.
  await answerOf($api.project.editMemberForApp({ id: order.project_id, admin_list }))
  expect([await allowed(order.id), await inList(order.id)]).toEqual([[], undefined])
  await signIn('13800000009')
  expect(await allowed(order.id)).toContain('begin_refund')
  // 19800 less the 9000 refunded is 10800, and the new lawyer sees that sum as both the price and
  // the amount to pay.
  expect(await inList(order.id)).toMatchObject({ pay_price: '10800.00', service_info: { price: 10_800 } })
})

test('a registered order is written over with its case instead of being made again', async () => {
  const { firm } = service
  const order = firm.orders.find(({ status, project_id }) => status === 1 && !project_id)!
  const [product] = await answerOf($api.service.getUpInfo())
  const { default_info } = await answerOf($api.service.getSpecsInfo({ id: product.id }))
  // Giving the order_id is what makes the call write over this order instead of adding one.
  const bought = { order_id: order.id, service_id: product.id, item_id: default_info.id, price: 350 }
  const save = (commit: 'save' | 'accept') =>
    answerOf(
      $api.order.createOrder({
        user_id: order.client_id,
        order: bought,
        case: { ...form(order.client_id), pay_type: 1, amount: 350, commit },
      }),
    )
  // Counts are taken before and after both saves. Draft and acceptance together may add one case
  // and no order.
  const counts = () => [firm.orders.length, firm.cases.length]
  const [orders, cases] = counts()
  await save('save')
  await save('accept')
  expect(counts()).toEqual([orders, cases + 1])
  // The record found at the start shows the new price, so it was changed in place.
  expect(order).toMatchObject({ price: 350, project_id: firm.cases.at(-1)!.id })
})
