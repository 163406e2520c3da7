/*
 * Checks that the money shown for a case agrees from page to page: the totals with their entries,
 * the shares with what was received, an expense with its approval, and an invoice with the limit
 * it uses up. The expected figures are mostly taken from another call, not written down, so the
 * tests hold the pages to one another. Each test starts with a new local service and the default
 * user.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import type { Amount } from '@/api/case-form-record'
import { answerOf } from '@/api/request'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

const { approve, project } = $api

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * Amounts may come as text or numbers. Each is rounded to whole cents before adding, so 0.1 and
 * 0.2 give 30 / 100 = 0.3 and can be compared exactly.
 */
const sum = (rows: { amount: unknown }[]) =>
  rows.reduce((total, { amount }) => total + Math.round(Number(amount) * 100), 0) / 100

test.each([5001, 5002])('the figures of case %i are those of the pages behind them', async (id) => {
  const info = await answerOf(project.getFinanceInfo({ id }))
  const [due, received] = await Promise.all([
    answerOf(project.getAmountDetailRequest({ id, amount_type: 'total' })),
    answerOf(project.getReceiptAmountDetailRequest({ id, amount_type: 'total' })),
  ])
  expect([sum(due.list), sum(received.list)]).toEqual([info.amount, info.receipt_amount])
  expect(Number(info.receipt_amount) + Number(info.unreceipt_amount)).toBeCloseTo(Number(info.amount))
  const invoices = await answerOf(project.getInvoiceListRequest({ id }))
  // Status 1 is an invoice that was applied for but not issued, and it does not count as invoiced.
  expect(sum(invoices.filter(({ invoice_status }) => invoice_status !== 1))).toBe(info.invoice_amount)

  const { allot_list, allot_total } = await answerOf(project.getAllotInfoRequest({ id }))
  expect(sum(allot_list.map(({ receipt_amount: amount }) => ({ amount })))).toBe(info.receipt_amount)
  // A receipt that nobody has shared out yet has no members. It is left out here, since it can
  // neither match its shares nor appear in the totals per person.
  const shared = allot_list.filter(({ member_list }) => member_list!.length)
  for (const { receipt_amount, member_list } of shared) expect(sum(member_list!)).toBe(receipt_amount)
  expect(sum(allot_total)).toBe(sum(shared.map(({ receipt_amount: amount }) => ({ amount }))))
  // The rates are percentages and may be rounded, hence the comparison by closeness.
  expect(allot_total.reduce((total, { rate }) => total + Number(rate), 0)).toBeCloseTo(100)
})

test('a fee by success is called one', async () => {
  const info = await answerOf(project.getFinanceInfo({ id: 5023 }))
  expect(info).toMatchObject({ charge_type_text: '风险收费', pay_type_text: '半风险' })
})

test('an expense opens its approval, which names the case', async () => {
  const expenses = await answerOf(project.getReimburseListRequest({ id: 5001 }))
  // The numeric comparison is needed, as sort would otherwise compare text and put 10 before 2.
  expect(expenses.map(({ type }) => type).sort((one, other) => one - other)).toEqual([2, 3, 10, 10, 11])
  const { id, amount } = expenses.find(({ type }) => type === 2)!
  const { body } = await answerOf(approve.detailReimburseForApp({ id }))
  // The approval lists its parts by what they relate to, so the part of case 5001 is picked out
  // before its fees are added up.
  const part = body.info!.find(({ relate_info }) => relate_info?.id === 5001)!
  expect(sum(part.fee_info)).toBe(amount)
})

test('an invoice is applied for up to what was received, and then stands in the list', async () => {
  const id = 5002
  const limit = async () =>
    Number((await answerOf(project.getApplyInvoiceInfoRequest({ id }))).receive_list![0].max_amount)
  // The limit is read before anything is sent, so the application below can ask for exactly all of
  // it.
  const most = await limit()
  const [client_id] = service.firm.cases.find((each) => each.id === id)!.client_ids
  const application = { id, client_id, title: '甲公司', tax_num: '9133', invoice_type: 2 }
  const send = (change: object, current_amount: Amount = most) =>
    project.applyInvoiceRequest({ ...application, invoice_receive_list: [{ id, current_amount }], ...change })
  // Each row spoils one field of a valid application, so the message shows which check refused it.
  // The last asks for one cent more than the limit.
  for (const [change, amount, reason] of [
    [{ client_id: 0 }, most, '请选择客户'],
    [{ title: ' ' }, most, '请输入发票抬头'],
    [{ tax_num: '' }, most, '请输入纳税人识别号'],
    [{}, '', '请输入开票金额'],
    [{}, most + 0.01, '开票金额不能大于可开票金额'],
  ] as const) {
    // The response is read without answerOf, which would throw on a refusal, so that code and
    // message can be compared.
    const [, response] = await send(change, amount)
    expect(response!.data).toMatchObject({ code: 0, msg: reason })
  }
  expect((await send({}))[1]!.data.code).toBe(1)
  // The invoice is not issued yet, but its amount is already taken off the limit, so the same
  // money cannot be applied for twice.
  expect(await limit()).toBe(0)
  const [newest] = await answerOf(project.getInvoiceListRequest({ id }))
  expect(newest).toMatchObject({ title: '甲公司', invoice_type: 2, invoice_status: 1, amount: most })
})
