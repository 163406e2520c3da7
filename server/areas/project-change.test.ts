import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { setupRequestInterceptor } from '@/api/interceptor'
import { answerOf } from '@/api/request'
import { CASE_STATUS_ENUM, RISK_TYPE_ENUM, TYPE_AND_PAY_TYPE, TYPE_LIST_ENUM } from '@/utils/case-enums'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

setupRequestInterceptor(() => {})

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const { project, flow, cases } = $api
/** A lawsuit of 68,000 yuan, all of it paid. */
const id = 5001
const stored = () => service.firm.cases.find((each) => each.id === id)!
const payee = {
  bank_name: '城东支行',
  bank_account: '620000000000',
  phone: '0571-1234567',
  refund_remark: '',
}

/** The head of the firm decides on the newest application. */
async function decide(how: 'pass' | 'refuse') {
  const approval = service.firm.approvals.at(-1)!
  await signIn('13800000005')
  await answerOf(flow[how]({ id: approval.id, approve_type: approval.approve_type }))
  await signIn()
  return approval.id
}

const received = async () => (await answerOf(project.getFinanceInfo({ id }))).receipt_amount

test('a refused change is applied for again as it was, and once agreed the case follows', async () => {
  stored().contract_remark = '差旅费另计'
  const { id: _, ...form } = await answerOf(project.getEditInfo({ id, type: 1 }))
  const change = { ...form, ...payee, name: '王小明', amount: 60_000, is_norm: 1, paper_copies: 3 }
  await answerOf(project.applyChange({ id, ...change, remark: '客户要求减免' }))
  expect(stored().status).toBe(CASE_STATUS_ENUM.Changing)
  await expect(answerOf(project.applyChange({ id, ...change }))).rejects.toThrow()

  const refused = await answerOf(project.detailChange({ id: await decide('refuse') }))
  expect(stored()).toMatchObject({ status: CASE_STATUS_ENUM.Filed, amount: 68_000 })
  expect(refused).toMatchObject({
    project_id: id,
    remark: '客户要求减免',
    refund_info: payee,
    change_data: { name: '王小明', amount: 60_000, remark: '差旅费另计' },
  })

  await answerOf(project.applyChange({ id, ...refused.change_data, remark: '再次申请' }))
  const { body } = await answerOf(project.detailChangeForApp({ id: await decide('pass') }))
  expect(body).toMatchObject({
    old_amount_info: { amount: 68_000 },
    new_amount_info: { amount: 60_000 },
    refund_info: { amount: 8000, name: '王小明' },
    remark: '再次申请',
  })
  expect(stored()).toMatchObject({
    status: CASE_STATUS_ENUM.Filed,
    amount: 60_000,
    contract_remark: '差旅费另计',
    form: { is_norm: 1, paper_copies: 3 },
  })
  expect(await received()).toBe(60_000)
  const { rows } = await answerOf(cases.getAllotListRequest({ page: 1, page_size: 99 }))
  expect(rows).toContainEqual(expect.objectContaining({ project_id: id, receipt_amount: -8000, status: 1 }))
})

const { Unwind, Revoke, Derate } = TYPE_LIST_ENUM
const { Unwinding, Unwound, Refunding, Revoked, Derating, Filed } = CASE_STATUS_ENUM

test.each([
  [Unwind, Unwinding, Unwound],
  [Revoke, Refunding, Revoked],
  [Derate, Derating, Filed],
])('an application of kind %i takes the case through its states', async (type, waiting, after) => {
  const parts = { amount: 28_000, risk_amount: '', receive_list: [] }
  const application = { id, type, ...parts, attachments: [], return_invoice_ids: [], remark: '无' }
  await answerOf(project.unwindRefundRevoke(application))
  expect(stored().status).toBe(waiting)
  const { body } = await answerOf(project.detailUnwindRefundRevoke({ id: await decide('pass') }))
  expect(body).toMatchObject({ new_basic_amount: { amount: 40_000 }, refund_info: { amount: 28_000 } })
  expect(stored()).toMatchObject({ status: after, amount: 40_000 })
  expect(await received()).toBe(40_000)
})

const stages = [
  { step_id: 11, step_name: '一审', amount: 40_000 },
  { step_id: 12, step_name: '二审', amount: 28_000 },
]

test.each([
  [
    'instalments',
    { pay_type: TYPE_AND_PAY_TYPE.Staging, receive_list: stages },
    { amount: 30_000 },
    [38_000, 0],
    38_000,
  ],
  [
    'stages',
    { pay_type: TYPE_AND_PAY_TYPE.Phase, receive_list: stages },
    { receive_list: [{ step_id: 11, amount: 5000 }] },
    [35_000, 28_000],
    63_000,
  ],
  [
    'a percentage of the outcome',
    { pay_type: TYPE_AND_PAY_TYPE.TotalRisk, risk_type: RISK_TYPE_ENUM.Percent, receive_list: [] },
    { risk_amount: 1000 },
    [],
    67_000,
  ],
])('a fee by %s is reduced where it was released', async (_name, fee, parts, left, kept) => {
  const form = await answerOf(project.getEditInfo({ id, type: 1 }))
  stored().form = { ...form, ...fee }
  await answerOf(project.unwindRefundRevoke({ id, type: Derate, ...parts, return_invoice_ids: [] }))
  await decide('pass')
  const { receive_list } = await answerOf(project.getEditInfo({ id, type: 1 }))
  expect(receive_list!.map(({ amount }) => amount)).toEqual(left)
  expect(await received()).toBe(kept)
})
