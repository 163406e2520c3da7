/*
 * Follows money through the local service from the payment page to wallets, invoices, orders and
 * salaries. Most steps go through the app's own API, payments are posted straight to the service
 * as a client would send them, and the records of the firm are read or changed directly where a
 * test needs a certain state. The tests share the service variable, which is set anew before each
 * one, and the signed-in user, which several of them switch on the way. Since new approvals and
 * payments are picked up by their position as the newest, the order of calls within a test
 * matters.
 */
import dayjs from 'dayjs'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { RISK_TYPE_ENUM, TYPE_AND_PAY_TYPE, TYPE_LIST_ENUM } from '@/api/case-enums'
import { answerOf, type ApiCallResult } from '@/api/request'
import { sum } from '@/utils/money'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

const { cases, finance, financial, order, paymentAccount, project } = $api
const password = '20270101'
const [branch_id, ownDepartment] = [100, 102]

let service: Service
// Started anew for each test, so one may empty lists or rewrite cases in the firm without spoiling
// the next.
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

// One test fakes the date; without this the ones after it would go on living in that month.
afterEach(() => void vi.useRealTimers())

const refused = (call: Promise<unknown>, msg: string) => expect(call).rejects.toMatchObject({ msg })

/** What a client does who has scanned a code. */
async function pay(link: string, payment: object) {
  // The link leads to a page for people; the same code under the data path is where that page's
  // payment is posted.
  const address = link.replace('pay.html?code=', 'data/payment-codes/')
  const answer = await service.app.request(address, { method: 'POST', body: JSON.stringify(payment) })
  return (await answer.json()) as { code: number; msg: string }
}
const client = { name: '李望舒', mobile: '13911220001' }

/** Sends an application, to which the head of the firm agrees. */
async function pass(application: Promise<ApiCallResult>) {
  await answerOf(application)
  // Reads the newest approval right after the application, before anything else can add one.
  // Whoever calls this is left signed in as the head of the firm and has to sign in again to go on
  // as somebody else.
  const { id, approve_type } = service.firm.approvals.at(-1)!
  await signIn('13800000005')
  await answerOf($api.flow.pass({ id, approve_type, comment: '阅' }))
}

const newestPayment = async () =>
  (await answerOf(order.getLawyerPaymentList({ page: 1, page_size: 10 }))).rows[0]
const water = () => answerOf(financial.water({ operate: 3, branch_id, page: 1, page_size: 100 }))
const total = async () => (await answerOf(financial.getMineInfo())).branchList[0].total_money

// One sum goes the whole way: paid by code, tied to a case, untied, tied again, shared out, and at
// last moved on until the wallet is back where it started.
test('what a client pays by a code reaches the wallets to the cent, and goes on from there', async () => {
  const set = { project_id: '', price: '1234.56', project_type: 1 }
  const { h5_url } = await answerOf(paymentAccount.setGeneratePaymentCode(set))
  expect(await pay(h5_url, { ...client, way: 'cash' })).toMatchObject({ code: 0, msg: '请选择支付方式' })
  // The code was made for 1234.56, so the 1 sent here is ignored, as the newest payment shows
  // below.
  expect(await pay(h5_url, { ...client, amount: 1 })).toMatchObject({ code: 1 })
  const payment = await newestPayment()
  expect(payment).toMatchObject({ total_pay_price: 1234.56, project_type: 1, contact_name: client.name })
  expect(service.firm.notifications.at(-1)).toMatchObject({
    type_code: 'lawfirm_online_receive',
    relate_id: payment.id,
  })

  const query = { page: 1, page_size: 15, order_id: payment.id }
  const [row] = (await answerOf(finance.getReceiveListForProject(query))).rows
  const relation = { id: payment.id, relate_id: row.id, receive_list: [] }
  // One cent short of the 1234.56 paid, which is enough to be refused.
  await refused(
    answerOf(financial.incomeAndPayProjectRelateProject({ ...relation, risk_amount: 1234.55 })),
    '各项金额之和与交易金额不一致',
  )
  await answerOf(financial.incomeAndPayProjectRelateProject(relation))
  // Untying has to take the booked payment away again, or tying it a second time would count the
  // money twice.
  await answerOf(financial.cancelProjectRelateProject({ id: payment.id }))
  expect(
    service.firm.receivedPayments.some(({ amount, payer }) => amount === 1234.56 && payer === client.name),
  ).toBe(false)
  await answerOf(financial.incomeAndPayProjectRelateProject(relation))

  const received = service.firm.receivedPayments.at(-1)!
  const { member_list, can_allot_amount } = await answerOf(cases.getAllotDataRequest({ id: received.id }))
  // The first member gets 500 and each further one 100.01, so the shares stay well below the sum
  // and leave a rest for the department.
  const shares = member_list.map(({ relate_id }, index) => ({
    relate_id,
    rate: 0,
    amount: index ? 100.01 : 500,
  }))
  const before = await total()
  const list = [{ id: received.id, department_id: ownDepartment, member_list: shares }]
  await answerOf(cases.allotRequest({ list, transaction_password: password }))
  // The caller's wallet grows by the first share alone. Rounding to cents keeps the float sum
  // comparable.
  expect(await total()).toBe(Math.round((before + 500) * 100) / 100)
  // What no member was given must turn up as the newest movement of the department's wallet.
  const rest = Number(can_allot_amount) - shares.reduce((sum, { amount }) => sum + amount, 0)
  const departmentFlow = await answerOf(
    financial.water({ operate: 2, depart_id: ownDepartment, page: 1, page_size: 1 }),
  )
  expect(departmentFlow.rows[0].money).toBeCloseTo(rest, 6)
  // With the shares already in wallets, the tie between payment and case can no longer be undone.
  await refused(
    answerOf(financial.cancelProjectRelateProject({ id: payment.id })),
    '该款项已分配，不能取消关联',
  )

  // A transfer of 200.25 and a withdrawal of 299.75 add up to the 500 that came in, so the total
  // must end exactly at its former value.
  const transfer = { operate: 3, branch_id, password, remark: '', type: 1 }
  const { id } = await answerOf(financial.transfer({ ...transfer, admin: [{ id: 1009, money: '200.25' }] }))
  expect((await water()).rows[0]).toMatchObject({ id, type: 3, money: -200.25 })
  const receiver = service.firm.wallets.find(({ holder_id }) => holder_id === 1009)!
  // The other side of the transfer: the receiver's wallet shows the sum as positive and names the
  // sender.
  expect(receiver.movements.at(-1)).toMatchObject({ type: 2, money: 200.25, other_id: 1001 })
  const paid = await answerOf(financial.applyWithdraw({ money: '299.75', branch_id, password }))
  expect(await answerOf(financial.detailWithdraw({ id: paid.id }))).toMatchObject({ status: 1 })
  expect(await total()).toBe(before)
})

// Each row holds a case, the parts typed, the entries they are booked as, and what is still open.
// In the first, 300.5 off a basic fee of 5000 leaves 4699.5, and the 500 for risk doesn't lower
// it. In the second, the stage with 0 gets no entry, and 800.5 off 8000 leaves 7199.5, which with
// the untouched 10000 makes 17199.5.
test.each([
  [
    5023,
    { basic_amount: 300.5, risk_amount: 500 },
    ['基础收费 300.5', '风险收费 500'],
    { basic: 4699.5, stages: [] },
  ],
  [
    5015,
    {
      receive_list: [
        { step_id: 11, step_name: '一审', amount: 0 },
        { step_id: 12, step_name: '二审', amount: '800.5' },
      ],
    },
    ['审级 800.5'],
    { basic: 17_199.5, stages: [10_000, 7199.5] },
  ],
])(
  'a payment is booked for the parts of the fee of case %i that were typed',
  async (id, parts, booked, left) => {
    // Found by its sum, which is also what the parts in both rows add up to: 300.5 and 500, or 0
    // and 800.5.
    const payment = service.firm.codePayments.find(({ amount }) => amount === 800.5)!
    const open = async () => {
      const query = { page: 1, page_size: 99, order_id: payment.id }
      const { rows } = await answerOf(finance.getReceiveListForProject(query))
      const { unreceipt_basic_amount, unreceipt_list } = rows.find((row) => row.id === id)!
      return { basic: unreceipt_basic_amount, stages: unreceipt_list.map(({ amount }) => amount) }
    }
    // Earlier payments of the case are removed so that the whole fee is open and the numbers
    // expected below depend on this booking alone.
    service.firm.receivedPayments = service.firm.receivedPayments.filter(
      ({ project_id }) => project_id !== id,
    )
    const relation = { id: payment.id, relate_id: id, receive_list: [], ...parts }
    // 1000.5 less 200 makes the right sum of 800.5, so this is refused for the negative part and
    // not for the total.
    const negative = { ...relation, basic_amount: 1000.5, risk_amount: -200, receive_list: [] }
    await refused(
      answerOf(financial.incomeAndPayProjectRelateProject(negative)),
      '各项金额之和与交易金额不一致',
    )
    await answerOf(financial.incomeAndPayProjectRelateProject(relation))
    const { list } = await answerOf(project.getReceiptAmountDetailRequest({ id, amount_type: 'total' }))
    expect(list.map(({ relate_name, amount }) => `${relate_name} ${amount}`)).toEqual(booked)
    expect(await open()).toEqual(left)
  },
)

test('what is taken out by itself goes at the end of the month, when somebody looks', async () => {
  // The moment at which the withdrawal falls due: 19:59:59 on the last day of the month.
  const due = dayjs().endOf('month').hour(19).minute(59).second(59).millisecond(0)
  // Faking nothing but the date leaves real timers running, so awaited calls still finish. The
  // clock starts a day before the due moment.
  vi.useFakeTimers({ toFake: ['Date'], now: due.subtract(1, 'day').toDate() })
  const withdrawal = { branch_id, is_auto: 2, is_all: 2, money: '100.25' }
  await refused(answerOf(financial.setAutoAllot({ ...withdrawal, money: '' })), '请输入有效的金额')
  await answerOf(financial.setAutoAllot(withdrawal))
  const before = await total()
  // One second early, looking at the wallet must not set anything off.
  vi.setSystemTime(due.subtract(1, 'second').toDate())
  expect(await total()).toBe(before)
  // The end of the following month lies past two due moments, so a single look has to catch up on
  // both: twice 100.25 makes 200.5. Taking the end of the month again is needed because adding a
  // month to 28 February gives 28 March, before the second one is due.
  vi.setSystemTime(due.add(1, 'month').endOf('month').toDate())
  expect(await total()).toBe(sum([before, -200.5]))
  // The newest movement comes first, so this second row is the earlier withdrawal. It bears the
  // time at which it fell due, not the time at which somebody looked.
  expect((await water()).rows[1]).toMatchObject({
    money: -100.25,
    create_time_text: due.format('YYYY-MM-DD HH:mm'),
  })

  // Now everything goes instead of a fixed sum, and what stays in the wallet is exactly the frozen
  // part.
  await answerOf(financial.setAutoAllot({ ...withdrawal, is_all: 1 }))
  vi.setSystemTime(due.add(3, 'month').toDate())
  const [{ total_money, freeze_total_money }] = (await answerOf(financial.getMineInfo())).branchList
  expect(total_money).toBe(freeze_total_money)
  await answerOf(financial.setAutoAllot({ ...withdrawal, is_auto: 1 }))
})

test('no payment takes parts of a cent, more than is free, or a wrong password', async () => {
  const { total_money, freeze_total_money } = await answerOf(financial.getWithdrawForm({ branch_id }))
  const free = Math.round((total_money - freeze_total_money) * 100) / 100
  // Makes sure that some money is frozen; otherwise the limit tested below would be no different
  // from the whole total.
  expect(free).toBeLessThan(total_money)
  const withdraw = (money: string, given = password) =>
    answerOf(financial.applyWithdraw({ money, branch_id, password: given }))
  await refused(withdraw('0.001'), '金额最多两位小数')
  await refused(withdraw('-5'), '请输入有效的金额')
  // A single cent above the free sum, although the total in the wallet would still cover it.
  await refused(withdraw((free + 0.01).toFixed(2)), '可用余额不足')
  await refused(withdraw('1', '11111111'), '交易密码错误')
  // Each of the two transfers would fit by itself; together they ask for twice the free sum, so
  // the check has to be made on all receivers at once.
  const admin = [1007, 1009].map((id) => ({ id, money: free }))
  await refused(answerOf(financial.transfer({ operate: 3, branch_id, password, admin })), '可用余额不足')
  // None of the refused calls may have moved anything, and the exact free sum must still go
  // through afterwards.
  expect(await total()).toBe(total_money)
  await withdraw(String(free))
  expect(await answerOf(financial.transferForm({ operate: 3, branch_id }))).toEqual({ total: 0 })
})

test('a code keeps what it showed, and that of a case brings its payments to whoever leads it', async () => {
  const body = { price: '', project_type: '', project_id: '' }
  // The first code is made for 500 and the settings are then emptied. The link of the former code
  // must go on asking for 500, whatever amount is sent with the payment.
  const former = await answerOf(paymentAccount.setGeneratePaymentCode({ ...body, price: '500' }))
  await answerOf(paymentAccount.setGeneratePaymentCode(body))
  expect(await answerOf(paymentAccount.lawyerPaymentAccount())).toMatchObject({ status: 0, price: '' })
  const count = service.firm.codePayments.length
  // The same key is sent twice, as by a page that repeats its request, and must leave one payment
  // and not two.
  for (let send = 1; send <= 2; send++) await pay(former.h5_url, { ...client, amount: 1, key: 'one' })
  expect(await newestPayment()).toMatchObject({ total_pay_price: 500, project_id: 0 })
  expect(service.firm.codePayments).toHaveLength(count + 1)

  // Needs a case led by the default user, 1001, with 1009 second in the team, so that both of them
  // can open its code.
  const { id: project_id } = service.firm.cases.find(
    ({ team: [lead, colleague] }) => lead.admin_id === 1001 && colleague.admin_id === 1009,
  )!
  // The colleague opens the code of the case before the lead does. The payment must still show up
  // in the list of the lead, who is signed in when it is read.
  await signIn('13800000009')
  await answerOf(paymentAccount.caseViewAccount({ project_id }))
  await signIn()
  const { h5_url } = await answerOf(paymentAccount.caseViewAccount({ project_id }))
  expect((await pay(h5_url, { ...client, amount: '0.001' })).msg).toBe('请输入有效的金额')
  await pay(h5_url, { ...client, amount: '88.8' })
  const related = await newestPayment()
  expect(related).toMatchObject({ total_pay_price: 88.8, project_id })
  // Counted before the refused call, to show that no case was left behind by an order id whose
  // payment already belongs to one.
  const before = service.firm.cases.length
  await refused(
    answerOf(project.add({ commit: 'save', order_id: related.id })),
    '该款项已关联案件，请刷新后重试',
  )
  expect(service.firm.cases).toHaveLength(before)

  // An obstacle set for the lawyer turns the status to 1 and withholds the picture of the code.
  service.firm.codeObstacles.set(1001, 1)
  expect(await answerOf(paymentAccount.lawyerPaymentAccount())).toMatchObject({ status: 1, qr_url: '' })
})

test('who has left collects nothing, though a payment that was made before stays one', async () => {
  // Taken down before the new payment and before the account is closed: these are the payments not
  // yet tied to a case, which somebody else has to find later.
  const open = service.firm.codePayments.filter((each) => each.lawyer_id === 1001 && !each.received_id)
  const { h5_url } = await answerOf(paymentAccount.lawyerPaymentAccount())
  const paid = { ...client, amount: 88, key: 'one' }
  await pay(h5_url, paid)
  await answerOf($api.admin.cancelAccount('13800000001'))
  // Repeating the key of a payment already made is still answered as a success, while a new key
  // meets the closed code.
  expect(await pay(h5_url, paid)).toMatchObject({ code: 1 })
  const closed = { code: 0, msg: '该收款码已停用，请联系律所' }
  expect(await pay(h5_url, { ...paid, key: 'two' })).toMatchObject(closed)

  await signIn('13800000007')
  const { rows } = await answerOf(order.getLawyerPaymentList({ page: 1, page_size: 99 }))
  // The colleague's list may hold more than this, in another order; what counts is that each open
  // payment of the one who left can be tied by somebody who is still there.
  const toRelate = rows.filter(({ button_option }) => button_option.relation).map(({ id }) => id)
  expect(toRelate).toEqual(expect.arrayContaining(open.map(({ id }) => id)))
})

// Ends the case by an approved unwinding with 4000 given back, then checks its code three times:
// with nothing owed, with 500 owed, and after those are paid.
test('a case that is over takes what is owed, and nothing once that is paid', async () => {
  const id = 5004
  await signIn('13800000021')
  const { h5_url } = await answerOf(paymentAccount.caseViewAccount({ project_id: id }))
  const { client_ids } = service.firm.cases.find((each) => each.id === id)!
  const applied = { id, client_id: client_ids[0], title: '甲公司', tax_num: '9133', invoice_type: 2 }
  // Two invoices, 11000 together, are there before the money goes back, so that the refund has
  // something to cut down.
  for (const current_amount of [6000, 5000])
    await answerOf(
      project.applyInvoiceRequest({ ...applied, invoice_receive_list: [{ id, current_amount }] }),
    )
  await pass(
    project.unwindRefundRevoke({
      id,
      type: TYPE_LIST_ENUM.Unwind,
      unwind_reason_type: 1,
      amount: 4000,
      attachments: [],
      return_invoice_ids: [],
    }),
  )
  // The approval left the head of the firm signed in, hence the return to the lawyer of the case.
  await signIn('13800000021')
  const invoices = await answerOf(project.getInvoiceListRequest({ id }))
  // The 5000 comes down to 2000 and the 6000 stays, which leaves invoices for 8000.
  expect(invoices.map(({ amount }) => amount)).toEqual([2000, 6000])
  const closed = { code: 0, msg: '该收款码已停用，请联系律所' }
  expect(await pay(h5_url, { ...client, amount: 500 })).toMatchObject(closed)
  // Raised directly in the records to make 500 owed on a case that is already over. A payment of
  // 5000 is then too much, 500 fits, and a second 500 finds the code closed again.
  service.firm.cases.find((each) => each.id === id)!.amount += 500
  const surplus = { code: 0, msg: '付款金额不能超过剩余待付的500元' }
  expect(await pay(h5_url, { ...client, amount: 5000 })).toMatchObject(surplus)
  expect(await pay(h5_url, { ...client, amount: 500 })).toMatchObject({ code: 1 })
  expect(await pay(h5_url, { ...client, amount: 500 })).toMatchObject(closed)
})

test('a share of the outcome comes in parts until the archive', async () => {
  const id = 5004
  await signIn('13800000021')
  const { h5_url } = await answerOf(paymentAccount.caseViewAccount({ project_id: id }))
  const each = service.firm.cases.find((one) => one.id === id)!
  const form = {
    pay_type: TYPE_AND_PAY_TYPE.TotalRisk,
    risk_type: RISK_TYPE_ENUM.Percent,
  } as typeof each.form
  // A fee that is a pure percentage has no sum to count down, so the amount is 0 although the case
  // has ended and money is still to come.
  Object.assign(each, { form, amount: 0, end_case_time: '2027-01-02' })
  const isOffered = async () => {
    const { rows } = await answerOf(finance.getReceiveListForProject({ page: 1, page_size: 99 }))
    return rows.some((row) => row.id === id)
  }
  // Two parts in turn, with the case still on offer before each: the first must not close it,
  // since nothing tells how much will follow.
  for (const amount of [30_000, 70_000]) {
    expect(await isOffered()).toBe(true)
    expect(await pay(h5_url, { ...client, amount })).toMatchObject({ code: 1 })
  }
  // The archive is what ends it: the case leaves the list of those a payment can be tied to, and
  // its code refuses even 1.
  each.archive_time = '2027-01-03'
  expect(await isOffered()).toBe(false)
  expect(await pay(h5_url, { ...client, amount: 1 })).toMatchObject({ code: 0 })
})

test('no invoice waits over a payment that was taken off its case', async () => {
  const id = 5015
  const { id: payment } = service.firm.codePayments.find(({ amount }) => amount === 800.5)!
  // Invoices and earlier payments are cleared away, so the invoice below rests on the one payment
  // of 800.5 and nothing else.
  service.firm.invoices.length = 0
  service.firm.receivedPayments = service.firm.receivedPayments.filter(({ project_id }) => project_id !== id)
  await answerOf(financial.incomeAndPayProjectRelateProject({ id: payment, relate_id: id, receive_list: [] }))
  const { client_ids } = service.firm.cases.find((each) => each.id === id)!
  await answerOf(
    project.applyInvoiceRequest({
      id,
      client_id: client_ids[0],
      title: '甲公司',
      tax_num: '9133',
      invoice_type: 2,
      invoice_receive_list: [{ id, current_amount: 800.5 }],
    }),
  )
  // With that payment untied, nothing is left to invoice, and the waiting request has to vanish
  // with it.
  await answerOf(financial.cancelProjectRelateProject({ id: payment }))
  expect(await answerOf(project.getInvoiceListRequest({ id }))).toEqual([])
})

test('the fee of a service that ended without a case reaches the wallet by way of one', async () => {
  const order_id = 7006
  // Finished with no documents and no case, the order must still offer to register one, because
  // its fee can't be shared out otherwise.
  await answerOf(order.finish_order({ order_id, doc_list: [] }))
  expect((await answerOf(order.info({ order_id }))).button_option.register).toBe(true)
  const { client_id } = service.firm.orders.find(({ id }) => id === order_id)!
  await answerOf(
    project.add({
      commit: 'accept',
      order_id,
      category_id: 33,
      pay_type: 1,
      amount: 169,
      client_list: [{ id: client_id }],
      admin_list: [{ admin_id: 1001, project_role_ids: [6] }],
    }),
  )
  const before = await total()
  // Nobody paid in this test: the newest entry is the fee of the order, booked on the case just
  // registered.
  const { id, project_id } = service.firm.receivedPayments.at(-1)!
  const { button_option } = await answerOf(project.getDetail({ id: project_id }))
  expect(button_option).toMatchObject({ end: true, cancel_case: false })
  // 80 percent of the fee of 169 is 135.2, the sum by which the wallet must grow.
  const member_list = [{ relate_id: 1001, rate: 80, amount: 135.2 }]
  const list = [{ id, department_id: ownDepartment, member_list }]
  await answerOf(cases.allotRequest({ list, transaction_password: password }))
  expect(await total()).toBe(sum([before, 135.2]))
  expect((await answerOf(order.info({ order_id }))).button_option.register).toBe(false)
})

test('who pays for the case of an order pays the order, for as long as the payment stays there', async () => {
  // Picks an order that 1001 has taken, with no case yet, so that registering one below is what
  // ties the two together.
  const unpaid = service.firm.orders.find(
    ({ status, project_id, taker_id }) => status === 1 && !project_id && taker_id === 1001,
  )!
  const { id: order_id } = unpaid
  const detail = () => answerOf(order.info({ order_id }))
  const statusOf = async () => (await detail()).status_text
  // The price is sent back unchanged, so this call alters the terms and not the sum.
  const terms = { order_id, price: unpaid.price, content: '租房纠纷', range: [], category: [], step: '' }
  await answerOf(order.editOrderOrCreateService(terms))
  expect(await answerOf(order.getCaseInfo({ order_id }))).toMatchObject({ content: '租房纠纷' })
  const form = {
    commit: 'save' as const,
    order_id,
    category_id: 31,
    client_list: [{ id: unpaid.client_id }],
    admin_list: [{ admin_id: 1001, project_role_ids: [6] }],
    pay_type: 1,
    amount: unpaid.price,
  }
  const { id: project_id } = (await answerOf(project.add(form))) as { id: number }
  const { h5_url } = await answerOf(paymentAccount.caseViewAccount({ project_id }))
  // One short of the price: the order goes on waiting for payment with 1 left over, and since
  // money has come in it can be refunded but no longer cancelled.
  await pay(h5_url, { ...client, amount: unpaid.price - 1 })
  expect(await detail()).toMatchObject({
    status_text: '待支付',
    pay_info: { total_pay_price: unpaid.price - 1, surplus_pay_price: 1 },
    order_info: { pay_record: [{ pay_price: unpaid.price - 1 }] },
    button_option: { begin_refund: true, cancel: false },
  })
  await pay(h5_url, { ...client, amount: 1 })
  expect(await statusOf()).toBe('服务中')
  // Unties the newest payment, the 1 that completed the sum, and the order must fall back to
  // waiting.
  await answerOf(financial.cancelProjectRelateProject({ id: (await newestPayment()).id }))
  expect(await statusOf()).toBe('待支付')
  // What he pays too much keeps nobody from changing the rest.
  await pay(h5_url, { ...client, amount: 5 })
  // With 5 paid where 1 was owed, the books hold 4 more than the price. The unchanged price lets
  // the new content through all the same.
  await answerOf(order.editOrderOrCreateService({ ...terms, content: '租房押金' }))

  await answerOf(project.delProject({ id: project_id }))
  // The two newest payments are the 5 and the 1 untied before. With the case deleted, neither may
  // still show its name.
  const { rows } = await answerOf(order.getLawyerPaymentList({ page: 1, page_size: 2 }))
  expect(rows).toMatchObject([{ project_name: '' }, { project_name: '' }])
})

test('a month of salaries is worked out anew, confirmed and taken back until somebody decides', async () => {
  // The task names the department and month to work on, and its finish time shows below whether
  // the month counts as confirmed.
  const todo = service.firm.todos.find(({ type_code }) => type_code === 'todo_finance_wages')!
  const { department_id, source_date } = await answerOf(financial.getDepartmentTodoInfo({ id: todo.id }))
  const month = { department_id, source_date }
  const load = () => answerOf(financial.listDepart({ ...month, page: 1, pageSize: 100 }))
  const { rows } = await load()
  const { id, gross_wage, merit_wage, subsidy_wage } = rows[0]
  // 1000.5 more in merit pay must raise the gross wage by exactly as much, and the sum paid out is
  // then the new gross wage less the costs.
  const edit = { department_id, id, merit_wage: Number(merit_wage) + 1000.5, subsidy_wage }
  await answerOf(financial.departmentStaffEdit(edit))
  const [edited] = (await load()).rows
  expect(edited.gross_wage).toBe(gross_wage + 1000.5)
  expect(edited.real_wage_cost_pay).toBeCloseTo(edited.gross_wage - edited.cost_total, 6)

  await answerOf(financial.confirmDepartmentMange(month))
  expect(todo.finish_time).not.toBe('')
  // Once confirmed, the month can be taken back but not edited. Taking it back opens the task
  // again.
  expect((await load()).button_option).toEqual({ edit: false, confirm: false, cancel: true })
  await refused(answerOf(financial.departmentStaffEdit(edit)), '该月工资已确认，不可再编辑')
  await answerOf(financial.cancelDepartmentMange(month))
  expect(todo.finish_time).toBe('')

  // Confirms the month first, since that is what puts the approval at the end of the list, then
  // decides as the head and signs in again as the default user.
  const decide = async (how: 'pass' | 'refuse') => {
    await answerOf(financial.confirmDepartmentMange(month))
    const approval = service.firm.approvals.at(-1)!
    await signIn('13800000005')
    await answerOf($api.flow[how]({ id: approval.id, approve_type: approval.approve_type, comment: '阅' }))
    await signIn()
    return answerOf(financial.confirmApproveDetail({ id: approval.id }))
  }
  // A refusal opens the month again, which is why the next edit can put the former merit pay back.
  await decide('refuse')
  expect(todo.finish_time).toBe('')
  await answerOf(financial.departmentStaffEdit({ ...edit, merit_wage }))
  const agreed = await decide('pass')
  const total = (await load()).rows.reduce((sum, row) => sum + row.real_wage_cost_pay, 0)
  // The approval gives its sum as text with commas between thousands, which Number would turn into
  // NaN if they stayed.
  expect(Number(String(agreed.real_wage_cost_pay).replaceAll(',', ''))).toBeCloseTo(total, 6)
  expect((await load()).button_option).toEqual({ edit: false, confirm: false, cancel: false })
  // After the approval even taking back is over, and a department that isn't the caller's stays
  // out of reach throughout.
  await refused(answerOf(financial.cancelDepartmentMange(month)), '该月工资状态已变更，请刷新后重试')
  await refused(answerOf(financial.listDepart({ ...month, department_id: 104 })), '您无权查看该部门的钱包')
})
