import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { setupRequestInterceptor } from '@/api/interceptor'
import { answerOf } from '@/api/request'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

setupRequestInterceptor(() => {})

const { cases, finance, financial, order, paymentAccount } = $api
const password = '20270101'
const [branch_id, ownDepartment] = [100, 102]

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const refused = (call: Promise<unknown>, msg: string) => expect(call).rejects.toMatchObject({ msg })

/** What a client does who has scanned a code. */
async function pay(link: string, payment: object) {
  const address = link.replace('pay.html?code=', 'data/payment-codes/')
  const answer = await service.app.request(address, { method: 'POST', body: JSON.stringify(payment) })
  return (await answer.json()) as { code: number; msg: string }
}
const client = { name: '李望舒', mobile: '13911220001' }

const newestPayment = async () =>
  (await answerOf(order.getLawyerPaymentList({ page: 1, page_size: 10 }))).rows[0]
const water = () => answerOf(financial.water({ operate: 3, branch_id, page: 1, page_size: 100 }))
const total = async () => (await answerOf(financial.getMineInfo())).branchList[0].total_money

test('what a client pays by a code reaches the wallets to the cent, and goes on from there', async () => {
  const set = { project_id: '', price: '1234.56', project_type: 1 }
  const { h5_url } = await answerOf(paymentAccount.setGeneratePaymentCode(set))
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
  await refused(
    answerOf(financial.incomeAndPayProjectRelateProject({ ...relation, risk_amount: 1234.55 })),
    '各项金额之和与交易金额不一致',
  )
  await answerOf(financial.incomeAndPayProjectRelateProject(relation))
  await answerOf(financial.cancelProjectRelateProject({ id: payment.id }))
  expect(
    service.firm.receivedPayments.some(({ amount, payer }) => amount === 1234.56 && payer === client.name),
  ).toBe(false)
  await answerOf(financial.incomeAndPayProjectRelateProject(relation))

  const received = service.firm.receivedPayments.at(-1)!
  const { member_list, can_allot_amount } = await answerOf(cases.getAllotDataRequest({ id: received.id }))
  const shares = member_list.map(({ relate_id }, index) => ({
    relate_id,
    rate: 0,
    amount: index ? 100.01 : 500,
  }))
  const before = await total()
  const list = [{ id: received.id, department_id: ownDepartment, member_list: shares }]
  await answerOf(cases.allotRequest({ list, transaction_password: password }))
  expect(await total()).toBe(Math.round((before + 500) * 100) / 100)
  const rest = Number(can_allot_amount) - shares.reduce((sum, { amount }) => sum + amount, 0)
  const departmentFlow = await answerOf(
    financial.water({ operate: 2, depart_id: ownDepartment, page: 1, page_size: 1 }),
  )
  expect(departmentFlow.rows[0].money).toBeCloseTo(rest, 6)
  await refused(
    answerOf(financial.cancelProjectRelateProject({ id: payment.id })),
    '该款项已分配，不能取消关联',
  )

  const transfer = { operate: 3, branch_id, password, remark: '', type: 1 }
  const { id } = await answerOf(financial.transfer({ ...transfer, admin: [{ id: 1009, money: '200.25' }] }))
  expect((await water()).rows[0]).toMatchObject({ id, type: 3, money: -200.25 })
  const receiver = service.firm.wallets.find(({ holder_id }) => holder_id === 1009)!
  expect(receiver.movements.at(-1)).toMatchObject({ type: 2, money: 200.25, other_id: 1001 })
  const paid = await answerOf(financial.applyWithdraw({ money: '299.75', branch_id, password }))
  expect(await answerOf(financial.detailWithdraw({ id: paid.id }))).toMatchObject({ status: 1 })
  expect(await total()).toBe(before)
})

test('no payment takes parts of a cent, more than is free, or a wrong password', async () => {
  const { total_money, freeze_total_money } = await answerOf(financial.getWithdrawForm({ branch_id }))
  const free = Math.round((total_money - freeze_total_money) * 100) / 100
  expect(free).toBeLessThan(total_money)
  const withdraw = (money: unknown, given = password) =>
    answerOf(financial.applyWithdraw({ money, branch_id, password: given }))
  await refused(withdraw('0.001'), '金额最多两位小数')
  await refused(withdraw(-5), '请输入有效的金额')
  await refused(withdraw(free + 0.01), '可用余额不足')
  await refused(withdraw(1, '11111111'), '交易密码错误')
  const admin = [1007, 1009].map((id) => ({ id, money: free }))
  await refused(answerOf(financial.transfer({ operate: 3, branch_id, password, admin })), '可用余额不足')
  expect(await total()).toBe(total_money)
  await withdraw(String(free))
  expect(await answerOf(financial.transferForm({ operate: 3, branch_id }))).toEqual({ total: 0 })
})

test('a code keeps what it showed, and that of a case brings its payments there', async () => {
  const body = { price: '', project_type: '', project_id: '' }
  const former = await answerOf(paymentAccount.setGeneratePaymentCode({ ...body, price: '500' }))
  await answerOf(paymentAccount.setGeneratePaymentCode(body))
  expect(await answerOf(paymentAccount.lawyerPaymentAccount())).toMatchObject({ status: 0, price: '' })
  await pay(former.h5_url, { ...client, amount: 1 })
  expect(await newestPayment()).toMatchObject({ total_pay_price: 500, project_id: 0 })

  const project_id = service.firm.cases.find(({ team }) => team[0].admin_id === 1001)!.id
  const { h5_url } = await answerOf(paymentAccount.caseViewAccount({ project_id }))
  expect((await pay(h5_url, { ...client, amount: '0.001' })).msg).toBe('请输入有效的金额')
  await pay(h5_url, { ...client, amount: '88.8' })
  expect(await newestPayment()).toMatchObject({ total_pay_price: 88.8, project_id })

  service.firm.codeObstacles.set(1001, 1)
  expect(await answerOf(paymentAccount.lawyerPaymentAccount())).toMatchObject({ status: 1, qr_url: '' })
})

test('a month of salaries is worked out anew, confirmed and taken back', async () => {
  const todo = service.firm.todos.find(({ type_code }) => type_code === 'todo_finance_wages')!
  const { department_id, source_date } = await answerOf(financial.getDepartmentTodoInfo({ id: todo.id }))
  const month = { department_id, source_date }
  const load = () => answerOf(financial.listDepart({ ...month, page: 1, pageSize: 100 }))
  const { rows } = await load()
  const { id, gross_wage, merit_wage, subsidy_wage } = rows[0]
  const edit = { department_id, id, merit_wage: Number(merit_wage) + 1000.5, subsidy_wage }
  await answerOf(financial.departmentStaffEdit(edit))
  const [edited] = (await load()).rows
  expect(edited.gross_wage).toBe(gross_wage + 1000.5)
  expect(edited.real_wage_cost_pay).toBeCloseTo(edited.gross_wage - edited.cost_total, 6)

  await answerOf(financial.confirmDepartmentMange(month))
  expect(todo.finish_time).not.toBe('')
  expect((await load()).button_option).toEqual({ edit: false, confirm: false, cancel: true })
  await refused(answerOf(financial.departmentStaffEdit(edit)), '该月工资已确认，不可再编辑')
  await answerOf(financial.cancelDepartmentMange(month))
  expect(todo.finish_time).toBe('')
  await refused(answerOf(financial.listDepart({ ...month, department_id: 104 })), '您无权查看该部门的钱包')
})
