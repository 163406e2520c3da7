/*
 * Follows changes, reductions and terminations of a case from the application through the decision
 * to the books. A test usually applies as the person signed in by default, lets `decide` settle
 * the newest application as the head of the firm, then compares answers with stored records.
 * Because `decide` takes the last approval, no other application may come between. Sums start from
 * case 5001, where 68,000 was asked and paid, so a lower fee shows up as a refund of the
 * difference.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import type { CaseChange } from '@/api/case-record'
import { answerOf, sendAgain } from '@/api/request'
import { cutLines } from '@/components/approval/fee-rows'
import { figureRows, refundRows } from '@/components/refund/refund-rows'
import {
  CASE_STATUS_ENUM,
  CATEGORY_ENUM,
  ENTRUST_TYPE_ENUM,
  PROJECT_ROLE_TYPE_ENUM,
  RISK_TYPE_ENUM,
  TYPE_AND_PAY_TYPE,
  TYPE_LIST_ENUM,
} from '@/api/case-enums'
import { stageStatus } from '../records/lawsuit-stages.ts'
import { remove } from '../area.ts'
import { receive } from '../rules/allotments.ts'
import { booksOf } from '../rules/books.ts'
import { setFee } from '../rules/case-form.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition, unchangedCase } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const { project, flow, cases } = $api
/** A lawsuit of 68,000 yuan, all of it paid. */
const id = 5001
/**
 * Finds the live record at each call, so tests can write to it and see later changes.
 */
const stored = () => service.firm.cases.find((each) => each.id === id)!
/**
 * Where a refund is to be paid; sent along with the form and expected back in refund_info.
 */
const payee = {
  bank_name: '城东支行',
  bank_account: '620000000000',
  phone: '0571-1234567',
  refund_remark: '',
}

/** The head of the firm decides on the newest application. */
async function decide(how: 'pass' | 'refuse') {
  // Signs in as the head and afterwards back as the applicant. If the decision is rejected, the
  // last step is skipped and the head stays signed in.
  const approval = service.firm.approvals.at(-1)!
  await signIn('13800000005')
  await answerOf(flow[how]({ id: approval.id, approve_type: approval.approve_type, comment: '阅' }))
  await signIn()
  return approval.id
}

/**
 * What the books count as received, after refunds have been taken off.
 */
const received = async () => (await answerOf(project.getFinanceInfo({ id }))).receipt_amount

test('a refused change is applied for again as it was, and once agreed the case follows', async () => {
  // The case has a remark of its own, and the application has one too. The test tells them apart:
  // the first returns in change_data, the second beside it.
  stored().contract_remark = '差旅费另计'
  const { id: _, ...form } = await unchangedCase(id)
  const change = { ...form, ...payee, name: '王小明', amount: 60_000, is_norm: 1, paper_copies: 3 } as const
  await answerOf(project.applyChange({ id, ...change, remark: '客户要求减免' }))
  expect(stored().status).toBe(CASE_STATUS_ENUM.Changing)
  // While one change waits, another for the same case is refused.
  await expect(answerOf(project.applyChange({ id, ...change }))).rejects.toThrow()

  const refused = await answerOf(project.detailChange({ id: await decide('refuse') }))
  // A refusal puts back the former state of the case and leaves the fee at 68,000.
  expect(stored()).toMatchObject({ status: CASE_STATUS_ENUM.Filed, amount: 68_000 })
  expect(refused).toMatchObject({
    project_id: id,
    remark: '客户要求减免',
    refund_info: payee,
    change_data: { name: '王小明', amount: 60_000, remark: '差旅费另计' },
  })

  // The two file lists are there for display, so they are taken out before the rest goes back as a
  // form.
  const { new_contract_info, new_attachments_info, ...again } = refused.change_data
  await answerOf(project.applyChange({ id, ...again, remark: '再次申请' }))
  const { body } = await answerOf(project.detailChangeForApp({ id: await decide('pass') }))
  // The refund is the sum received less the new fee: 68,000 − 60,000 = 8,000.
  expect(body).toMatchObject({
    old_amount_info: { amount: 68_000 },
    new_amount_info: { amount: 60_000 },
    new_contract_info: [{ filename: '委托代理合同.pdf', paper_copies: 3 }],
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
  const documents = await answerOf(project.getDocList({ id, search: '委托代理合同', page: 1, page_size: 9 }))
  // The standard contract asked for with is_norm ends up among the documents of the case, in the
  // folder 委托手续.
  expect(documents.rows).toContainEqual(
    expect.objectContaining({ filename: '委托代理合同.pdf', pname: '委托手续' }),
  )
  const { list } = await answerOf(project.getReceiptAmountDetailRequest({ id, amount_type: 'total' }))
  // The refund is booked as a negative receipt at the head of the list, and the allotments get a
  // matching row.
  expect(list[0]).toMatchObject({ relate_name: '退款', amount: -8000 })
  const { rows } = await answerOf(cases.getAllotListRequest({ page: 1, page_size: 99 }))
  expect(rows).toContainEqual(expect.objectContaining({ project_id: id, receipt_amount: -8000, status: 1 }))
})

const { Unwind, Revoke, Derate } = TYPE_LIST_ENUM
const { Unwinding, Unwound, Refunding, Revoked, Derating, Filed } = CASE_STATUS_ENUM

// Each row gives the kind of application, the state while it waits and the state once agreed. A
// reduction returns to the filed state, the other two end the case.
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
  // 68,000 − 28,000 leaves 40,000. As the full fee had been paid, the sum received must fall to
  // the same figure.
  expect(body).toMatchObject({ new_basic_amount: { amount: 40_000 }, refund_info: { amount: 28_000 } })
  expect(stored()).toMatchObject({ status: after, amount: 40_000 })
  expect(await received()).toBe(40_000)
})

/**
 * Two parts that add up to the 68,000 paid, used both as instalments and as stages.
 */
const stages = [
  { step_id: 11, step_name: '一审', amount: 40_000 },
  { step_id: 12, step_name: '二审', amount: 28_000 },
]

// The columns are the fee, what is released, the parts left and the sum kept. With instalments the
// release starts from the last: 30,000 takes all 28,000 of the second and 2,000 of the first,
// leaving 38,000 and 0. With stages it is taken from the stage named: 40,000 − 5,000 = 35,000.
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
  const form = await unchangedCase(id)
  // Puts the way of payment straight into the stored form, without an application, so that the
  // reduction is the first one made.
  stored().form = { ...form, ...fee }
  await answerOf(project.unwindRefundRevoke({ id, type: Derate, ...parts, return_invoice_ids: [] }))
  await decide('pass')
  const { receive_list } = await answerOf(project.getEditInfo({ id, type: 1 }))
  expect(receive_list!.map(({ amount }) => amount)).toEqual(left)
  expect(await received()).toBe(kept)
})

const { Disposable, Staging, TotalRisk, HalfRisk, Phase } = TYPE_AND_PAY_TYPE
const { Solid, Percent } = RISK_TYPE_ENUM
const [first, second] = [
  { step_id: 11, step_name: '一审' },
  { step_id: 12, step_name: '二审' },
]
/**
 * A stage that the former terms lack; money received for other stages can be moved to it.
 */
const enforcement = { step_id: 14, step_name: '执行' }

/** The 68,000 yuan that were paid, as each way of payment asks for them. */
const former = {
  [Disposable]: { amount: 68_000 },
  [Staging]: { receive_list: [{ amount: 40_000 }, { amount: 28_000 }] },
  [TotalRisk]: { risk_type: Solid, risk_amount: 68_000 },
  [HalfRisk]: { amount: 20_000, risk_type: Solid, risk_amount: 48_000 },
  [Phase]: {
    receive_list: [
      { ...first, amount: 40_000 },
      { ...second, amount: 28_000 },
    ],
  },
}

/** New terms of 50,000 yuan. */
const lower = {
  [Disposable]: { amount: 50_000 },
  [Staging]: { receive_list: [{ amount: 30_000 }, { amount: 20_000 }] },
  [TotalRisk]: { risk_type: Solid, risk_amount: 50_000 },
  [HalfRisk]: { amount: 15_000, risk_type: Solid, risk_amount: 35_000 },
  [Phase]: {
    receive_list: [
      { ...first, amount: 30_000 },
      { ...enforcement, amount: 20_000 },
    ],
  },
}
/**
 * A fee by percentage has no sum yet, so nothing received can be set against its risk part.
 */
const byOutcome = { risk_type: Percent, risk_percent_info: [], risk_amount: '' }

const all = [Disposable, Staging, TotalRisk, HalfRisk, Phase]
type Way = keyof typeof former
/**
 * Without terms of its own a row uses the 50,000 yuan of `lower` for the new way.
 */
type Expected = [to: Way, rows: string[], approval: string[], terms?: object]

/** Worked out by hand: what goes back of what was received, as the form and then the approval say it. */
const refunds: [from: Way[], ...Expected][] = [
  [all, Disposable, ['退款金额 18000/68000'], ['18,000元']],
  [all, Staging, ['退款金额 18000/68000'], ['18,000元']],
  [all, TotalRisk, ['风险收费 18000/68000'], ['风险：18,000元']],
  [[Disposable, Staging, TotalRisk, Phase], HalfRisk, ['风险收费 18000/53000'], ['风险：18,000元']],
  [
    [HalfRisk],
    HalfRisk,
    ['基础收费 5000/20000', '风险收费 13000/48000'],
    ['基础：5,000元', '风险：13,000元'],
  ],
  [[Disposable, Staging, TotalRisk, HalfRisk], Phase, ['执行 18000/38000'], ['执行：18,000元']],
  [[Phase], Phase, ['一审 10000/40000', '二审 28000/28000'], ['一审：10,000元', '二审：28,000元']],
  [[Disposable, Staging, Phase], TotalRisk, ['风险收费 68000/68000'], ['风险：68,000元'], byOutcome],
  [[TotalRisk], TotalRisk, [], [], byOutcome],
  [[HalfRisk], HalfRisk, ['基础收费 5000/20000'], ['基础：5,000元'], { amount: 15_000, ...byOutcome }],
]

// Makes one test for each former way in a row. Money received fills the new parts in order: 68,000
// first covers a base fee of 15,000, the other 53,000 stand against a risk fee of 35,000, and
// 18,000 go back. Between two sets of stages the parts are compared one by one, so a stage that is
// dropped returns all of its 28,000.
test.each(
  refunds.flatMap(([from, ...expected]) => from.map((way): [Way, ...Expected] => [way, ...expected])),
)(
  'form, approval and books agree on what a change from way %i to %i gives back',
  async (from, to, rows, lines, terms = lower[to]) => {
    // The old amount and parts are left out, so that they can not mix with those of the way under
    // test.
    const { amount, receive_list, ...form } = await unchangedCase(id)
    stored().form = { ...form, pay_type: from, ...former[from] }
    const change = { ...form, ...payee, pay_type: to, ...terms }

    const paid = { ...(await answerOf(project.getApplyChange({ id }))), _projectId: id }
    const figures = await answerOf(project.editChangeInfo(change))
    // When the way stays the same, the form works out its rows from what was paid; for a new way
    // it shows the figures of the server. Both are taken before applying, since the decision
    // alters the case.
    const shown = from === to ? refundRows(paid, change) : figureRows(to, figures)
    expect(
      shown.filter(({ refund }) => refund).map((row) => `${row.label} ${row.refund}/${row.received}`),
    ).toEqual(rows)

    await answerOf(project.applyChange(change))
    const { body } = await answerOf(project.detailChangeForApp({ id: await decide('pass') }))
    // No refund_info means that nothing goes back, which must match an empty list of rows.
    expect(body.refund_info ? cutLines(body.pay_type, body.refund_info) : []).toEqual(lines)
    const back = shown.reduce((total, { refund }) => total + refund, 0)
    // Adds up what the form showed and takes it from the 68,000, so the books are held to the same
    // figures.
    expect(await received()).toBe(68_000 - back)
  },
)

/**
 * Applies for a reduction of the fee by this amount, with the bank details for the refund.
 */
const release = (amount: number) =>
  project.unwindRefundRevoke({ id, type: Derate, amount, attachments: [], return_invoice_ids: [], ...payee })

test('an application that came back goes out again once, also from a phone that still shows its form', async () => {
  await answerOf(release(5000))
  const former = await decide('refuse')
  const restart = async () =>
    (await answerOf(project.detailUnwindRefundRevoke({ id: former }))).button_option.restart
  expect(await restart()).toBe(true)
  // sendAgain ties the new application to the refused one, and this is what uses up its restart.
  await answerOf(sendAgain(former, () => release(5000)))
  await decide('pass')
  expect(await restart()).toBe(false)
  await expect(answerOf(sendAgain(former, () => release(5000)))).rejects.toThrow('该申请当前不能重新发起')
  // 68,000 − 5,000: the reduction was carried out once, though the form was sent twice more.
  expect(stored()).toMatchObject({ status: Filed, amount: 63_000 })
  // An application that does not refer to the former one is still accepted.
  await answerOf(release(3000))
})

test('a change that is sent again alters only what it says, and nothing else is read of it', async () => {
  const { is_norm, paper_copies, ...form } = await unchangedCase(id)
  // The form says the same in other words.
  const client_list = form.client_list!.map((party) => ({ ...party, _isAddClient: false }))
  // The amount as text, the empty list of parts and the extra mark on the clients say nothing new,
  // so they must not be taken for changes.
  const change = { ...form, client_list, amount: String(form.amount), receive_list: [] }
  const category_ids = [service.firm.causes[1][0].children![1].value]
  await answerOf(project.applyChange({ ...change, category_ids, remark: '案由有误' }))
  const former = await decide('refuse')

  // Between refusal and resending the fee, the team and a contact change. The form sent again is
  // older than all three and must not undo them.
  await answerOf(release(8000))
  await decide('pass')
  stored().team.push({ admin_id: 1010, roles: [2], mandate: 0 })
  const contact = service.firm.caseContacts.find(({ project_id }) => project_id === id)!
  contact.mobile = '13612345678'

  const { change_data } = await answerOf(project.detailChange({ id: former }))
  const { new_contract_info, new_attachments_info, ...again } = change_data
  await answerOf(sendAgain(former, () => project.applyChange({ id, ...again, remark: '案由有误' })))
  const { body } = await answerOf(project.detailChangeForApp({ id: await decide('pass') }))
  // The label appears twice, once for the old value and once for the new, and nothing besides the
  // cause is listed.
  expect(body.change_list!.map(({ label }) => label)).toEqual(['案由', '案由'])
  expect(body).not.toHaveProperty('new_amount_info')
  // 60,000 is the fee after the reduction made in between; going back to 68,000 would mean that
  // the old form had overwritten it.
  expect(stored()).toMatchObject({ amount: 60_000, category_ids })
  expect(stored().team.map(({ admin_id }) => admin_id)).toEqual([1001, 1009, 1011, 1010])
  expect(service.firm.caseContacts).toContainEqual(
    expect.objectContaining({ project_id: id, mobile: contact.mobile }),
  )
})

const { LeadLawyer, CoCounseL } = PROJECT_ROLE_TYPE_ENUM

/** What is changed of a case, and how it then reads. */
const readable: [name: string, id: number, change: object, changed: Record<string, [unknown, unknown]>][] = [
  [
    'other roles',
    5001,
    {
      admin_list: [
        { admin_id: 1001, project_role_ids: [CoCounseL], mandate: 1 },
        { admin_id: 1009, project_role_ids: [LeadLawyer], mandate: 2 },
      ],
    },
    {
      承办律师: [
        [
          { name: '沈亦舟（主办律师、承揽人）', mandate_text: '特别授权' },
          { name: '宋知夏（协办律师）', mandate_text: '一般授权' },
          { name: '丁晓岚（律师助理）', mandate_text: '' },
        ],
        [
          { name: '宋知夏（主办律师）', mandate_text: '特别授权' },
          { name: '沈亦舟（协办律师）', mandate_text: '一般授权' },
        ],
      ],
      指派律师: [['沈亦舟'], ['宋知夏', '沈亦舟']],
    },
  ],
  [
    'another contact',
    5001,
    { contact_list: [{ name: '李试', mobile: '13900009999', is_main: 1 }] },
    { 联系人: [[expect.any(String)], ['李试（主联系人） 13900009999']] },
  ],
  [
    'another stage',
    5001,
    { agency_steps: [12], current_step: 12 },
    {
      服务范围: [['一审', '二审'], ['二审']],
      当前阶段: ['一审', '二审'],
      当事人: [
        [{ name: '杭州青檐建材有限公司', lawsuit_position_text: '原告', relation_text: '本人' }],
        [{ name: '杭州青檐建材有限公司', lawsuit_position_text: '', relation_text: '本人' }],
      ],
      其他当事人: [expect.anything(), expect.anything()],
    },
  ],
  [
    'a longer period',
    5006,
    { start_end_time: ['2030-01-01', '2032-12-31'], address: '云畈路1号' },
    {
      服务期限: [expect.stringContaining(' 至 '), '2030-01-01 至 2032-12-31'],
      联系地址: [expect.any(String), '云畈路1号'],
    },
  ],
  [
    'another subject',
    5083,
    { content: '答辩状代写', agent_name: '杭州市律师协会' },
    { 指派机构: ['杭州市云畈区法律援助中心', '杭州市律师协会'], 事由: ['买卖合同审查', '答辩状代写'] },
  ],
]

// The change list shown to whoever decides must equal the records written afterwards. Consequences
// count as well: with 二审 as the only stage left, the client's position 原告 becomes blank.
test.each(readable)(
  'whoever decides reads of %s what the records then tell',
  async (_, id, change, changed) => {
    // Groups the values by label, in their order in the list, so that an old and a new value form
    // a pair.
    const sides = (list: CaseChange[] = []) =>
      Object.fromEntries(
        [...new Set(list.map(({ label }) => label))].map((label) => [
          label,
          list.filter((each) => each.label === label).map(({ value }) => value),
        ]),
      )
    // Reads the log of the case and that of its clients as one list, as a single change can write
    // to both.
    const records = async () => {
      const lists = (['base', 'client'] as const).map((type) => answerOf(project.getChangeLog({ id, type })))
      return (await Promise.all(lists)).flat()
    }
    const former = await records()
    await answerOf(project.applyChange({ ...(await unchangedCase(id)), ...change, id }))
    const approval = await decide('pass')
    const { body } = await answerOf(project.detailChangeForApp({ id: approval }))
    expect(sides(body.change_list)).toEqual(changed)
    await signIn('13800000005')
    // An entry counts as new if its time did not occur before the change, which leaves out what
    // the case had recorded earlier.
    const told = (await records()).filter(
      (each) => !former.some((one) => one.create_time_text === each.create_time_text),
    )
    expect(sides(told)).toEqual(sides(body.change_list))
  },
)

test('a change that left the fee alone keeps nothing of its former way of payment', async () => {
  const each = stored()
  const instalments = {
    pay_type: TYPE_AND_PAY_TYPE.Staging,
    receive_list: [{ amount: 40_000 }, { amount: 28_000 }],
  }
  // The fee is in instalments when the change is sent, but the change alters just the remark.
  setFee(service.firm, each, { charge_type: 1, ...instalments })
  await answerOf(project.applyChange({ ...(await unchangedCase(id)), remark: '补充' }))
  const former = await decide('refuse')
  // The fee becomes one sum of 90,000 after the refusal. The refused form must then show this sum
  // and none of the former instalments.
  setFee(service.firm, each, { charge_type: 1, pay_type: TYPE_AND_PAY_TYPE.Disposable, amount: 90_000 })
  const { change_data } = await answerOf(project.detailChange({ id: former }))
  expect(change_data).toMatchObject({ amount: 90_000 })
  expect(change_data.receive_list ?? []).toEqual([])
})

test('the standard contract of a change that waits is the same at each look', async () => {
  await answerOf(project.applyChange({ ...(await unchangedCase(id)), is_norm: 1, paper_copies: 2 }))
  const { id: approval } = service.firm.approvals.at(-1)!
  const contract = async () =>
    (await answerOf(project.detailChangeForApp({ id: approval }))).body.new_contract_info![0].url
  // Two looks must give one address, so the contract is not made anew each time the waiting
  // application is opened.
  expect(await contract()).toBe(await contract())
})

test('whoever decides reads of the refund that a payment has brought since', async () => {
  const { receivedPayments } = service.firm
  const [payment] = receivedPayments.filter(({ project_id }) => project_id === id)
  // Takes the payment out of the books, so the reduction is applied for when there is nothing to
  // give back.
  receivedPayments.splice(receivedPayments.indexOf(payment), 1)
  await answerOf(release(5000))
  const { id: approval } = service.firm.approvals.at(-1)!
  const refund = async () =>
    (await answerOf(project.detailUnwindRefundRevoke({ id: approval }))).body.refund_info?.amount
  expect(await refund()).toBeUndefined()
  receivedPayments.push(payment)
  // With the payment back, 68,000 received stand against a fee of 63,000; the refund of the
  // waiting application follows the books.
  expect(await refund()).toBe(5000)
})

test('no more goes back than whoever decides has read of', async () => {
  const { firm } = service
  const { status, asked, received: paid } = { status: stored().status, ...booksOf(firm, stored()) }
  // Makes sure that the case is fully paid; otherwise a reduction by 8,000 would not give a refund
  // of 8,000.
  expect(asked).toBe(paid)
  const [payment] = firm.receivedPayments.filter(({ project_id }) => project_id === id)
  remove(firm.receivedPayments, payment)
  await answerOf(release(8000))
  // The payment returns after the application was made, so a refund now exists that whoever
  // decides has not yet seen.
  firm.receivedPayments.push(payment)
  const approval = firm.approvals.at(-1)!
  const { approve_type } = approval
  await signIn('13800000005')
  const pass = () => answerOf(flow.pass({ id: approval.id, approve_type }))
  const reason = '客户又有付款，通过后将退款8,000元，请查看后再审批'
  await expect(pass()).rejects.toThrow(reason)
  const refund = async () =>
    (await answerOf(project.detailUnwindRefundRevoke({ id: approval.id }))).body.refund_info?.amount
  // The applicant decides nothing.
  await signIn()
  // The applicant sees the refund, but this look does not count for the head, whose next attempt
  // is still rejected.
  expect(await refund()).toBe(8000)
  await signIn('13800000005')
  await expect(pass()).rejects.toThrow(reason)
  // This look is the one that counts: the head has now read of 8,000, and the same decision goes
  // through.
  expect(await refund()).toBe(8000)
  await pass()
  expect(await refund()).toBe(8000)
  expect(stored()).toMatchObject({ status, amount: 60_000 })
  expect(await received()).toBe(60_000)
})

test('what can not be carried out was not decided', async () => {
  const { firm } = service
  await answerOf(project.applyChange({ ...(await unchangedCase(id)), amount: 60_000, remark: '减免' }))
  const approval = firm.approvals.at(-1)!
  // A deep copy, because the records are live and a comparison with themselves would hold whatever
  // had changed. Activities are compared by their number.
  const standing = () =>
    structuredClone([approval, stored(), firm.todos, firm.receivedPayments, firm.activities.length])
  const before = standing()
  const member = firm.people.find((person) => person.id === 1011)!
  const { lawfirm_id } = member
  // Moves a member of the team to another law firm, so that the agreed change can not be carried
  // out.
  member.lawfirm_id = 2
  await expect(decide('pass')).rejects.toThrow('该记录不存在或已被删除')
  // The failed decision must leave no trace: approval, case, to-dos, payments and log are as
  // before.
  expect(standing()).toEqual(before)
  member.lawfirm_id = lawfirm_id
  // The same application can still be decided once the obstacle is gone.
  await decide('pass')
  expect(await received()).toBe(60_000)
})

test.each(['绍兴越陌纺织有限公司', '何其瑞'])(
  'of a case with two clients, %s gets back what he was named for',
  async (name) => {
    const id = 5086
    const client = service.firm.clients.find((each) => each.name === name)!
    const derate = { type: Derate, amount: 10_000, attachments: [], return_invoice_ids: [] }
    await answerOf(project.unwindRefundRevoke({ id, ...derate, client_id: client.id }))
    await decide('pass')
    const { list } = await answerOf(project.getReceiptAmountDetailRequest({ id, amount_type: 'total' }))
    // The fee falls by 10,000 but 4,000 go back, as a refund is limited to what was received
    // beyond the new fee. The payee is the client named in the application, whichever of the two
    // it was.
    expect(list[0]).toMatchObject({ amount: -4000, remark: `收款方：${name}` })
  },
)

test('a case without a client is invoiced and paid back to whoever assigned it, and can be chosen for a payment', async () => {
  const agent_name = '杭州市法律援助中心'
  // No client is sent; the assigning institution in agent_name is what the later steps have to
  // fall back on.
  await answerOf(
    project.add({
      commit: 'accept',
      category_id: CATEGORY_ENUM.Other,
      bid_type: ENTRUST_TYPE_ENUM.LegalAidCenter,
      agent_name,
      content: '法律意见',
      admin_list: [{ admin_id: 1001, project_role_ids: [LeadLawyer], mandate: 1 }],
      charge_type: 1,
      pay_type: 1,
      amount: 1000,
    }),
  )
  await decide('pass')
  const each = service.firm.cases.at(-1)!
  const { rows } = await answerOf($api.finance.getReceiveListForProject({ page: 1, page_size: 99 }))
  expect(rows).toContainEqual(expect.objectContaining({ id: each.id, transaction_name: agent_name }))
  // Books the full 1,000 straight away, so the later reduction by 100 has something to give back.
  receive(service.firm, { project_id: each.id, payer: agent_name, amount: 1000, time: 0 })
  // 0 stands for no client, and the title is the name of the institution.
  const invoice = { client_id: 0, title: agent_name, tax_num: '', invoice_type: 1, remark: '' }
  const application = {
    ...invoice,
    id: each.id,
    client_bill_id: 0,
    invoice_receive_list: [{ current_amount: 500 }],
  }
  // An invoice to the institution needs its tax number; the same request with a number passes.
  await expect(answerOf(project.applyInvoiceRequest(application))).rejects.toThrow('请输入纳税人识别号')
  await answerOf(project.applyInvoiceRequest({ ...application, tax_num: '12330106' }))
  const derate = { type: Derate, amount: 100, attachments: [], return_invoice_ids: [] }
  await answerOf(project.unwindRefundRevoke({ id: each.id, ...derate }))
  const { body } = await answerOf(project.detailUnwindRefundRevoke({ id: await decide('pass') }))
  expect(body.refund_info).toMatchObject({ amount: 100, client_name: agent_name })
  expect(each.amount).toBe(900)
  const { list } = await answerOf(
    project.getReceiptAmountDetailRequest({ id: each.id, amount_type: 'total' }),
  )
  expect(list[0]).toMatchObject({ amount: -100, remark: `收款方：${agent_name}` })
})

test('a change leaves alone what the pages of the case have entered since its form was sent', async () => {
  // Fixes the form as it reads now. What is entered below comes after it, and the change must not
  // go back to this older state.
  stored().form = await answerOf(project.getEditInfo({ id, type: 1 }))
  const stageOf = () => service.firm.lawsuitStages.find(({ project_id }) => project_id === id)!
  const [client] = stored().client_ids
  const contact = { id: 1, project_id: id, name: '李试', mobile: '13900009999', is_main: 0 }
  service.firm.caseContacts.push(contact)
  const former = stageOf().positions[client]
  // Ends the stage and alters the client's position directly in the records, as something entered
  // after the form.
  Object.assign(stageOf(), { status: stageStatus.over, positions: { [client]: former + 1 } })

  const form = await unchangedCase(id)
  await answerOf(project.applyChange({ ...form, remark: '只改备注' }))
  await decide('pass')
  // The fee was not part of the change, so no payment may be marked as belonging to former terms.
  expect(service.firm.receivedPayments.filter((each) => each.project_id === id && each.isFormer)).toEqual([])
  expect((await answerOf(project.getDetail({ id }))).contact_list).toContainEqual({ name: '李试' })
  expect(stageOf()).toMatchObject({ status: stageStatus.over, positions: { [client]: former + 1 } })
})

test.each([
  ['keeps the team', [1001, 1009, 1011]],
  ['had made him its lead', [1009, 1001]],
])('a case stays with its new lead lawyer when a change that %s is agreed to later', async (_, team) => {
  // The first in the list becomes lead lawyer and the others co-counsel. One row keeps 1001 in the
  // lead, the other already puts 1009 there.
  const form = await unchangedCase(id)
  const admin_list = team.map((admin_id, index) => ({
    ...form.admin_list!.find((member) => member.admin_id === admin_id)!,
    project_role_ids: [index ? CoCounseL : LeadLawyer],
  }))
  await answerOf(project.applyChange({ ...form, admin_list }))
  const { id: change, approve_type, sent } = service.firm.approvals.at(-1)!
  // Closes an account between application and decision, so the waiting form is out of date when it
  // is agreed to.
  await answerOf($api.admin.cancelAccount('13800000001'))
  await signIn('13800000005')
  await answerOf(flow.pass({ id: change, approve_type, comment: '' }))
  // Both rows must end with 1009 in front; the others follow in the order in which the form had
  // them.
  expect(stored().team.map(({ admin_id }) => admin_id)).toEqual([
    1009,
    ...team.filter((each) => each !== 1009),
  ])
  expect(sent!.admin_list).toContainEqual(expect.objectContaining({ admin_id: 1009, admin_name: '宋知夏' }))
})

test('who leaves a team and comes back within a minute has changed nothing', async () => {
  const log = () => answerOf(project.getChangeLog({ id, type: 'base' }))
  const before = await log()
  // The form calls the roles project_role_ids, the record calls them roles.
  const admin_list = stored().team.map(({ roles, ...member }) => ({ ...member, project_role_ids: roles }))
  await answerOf(project.editMemberForApp({ id, admin_list: admin_list.slice(0, 2) }))
  // Leaving out the third member adds two entries, the team before and the team after.
  expect(await log()).toHaveLength(before.length + 2)
  await answerOf(project.editMemberForApp({ id, admin_list }))
  // Both edits fall close together, so the pair is withdrawn again instead of being followed by a
  // second one.
  expect(await log()).toEqual(before)
})

test('the records of a case tell what an agreed change, its contacts and its tasks have altered', async () => {
  const form = await unchangedCase(id)
  await answerOf(project.applyChange({ ...form, admin_list: form.admin_list!.slice(0, 2), case_level: [] }))
  await decide('pass')
  const list = [{ name: '李试', mobile: '13900009999', is_main: 0 }]
  // The same number twice in one list is refused as a whole; that the single contact can be added
  // next shows that neither was stored.
  await expect(
    answerOf($api.projectContact.addContact({ project_id: id, list: [...list, ...list] })),
  ).rejects.toThrow('手机号码已存在')
  await answerOf($api.projectContact.addContact({ project_id: id, list }))
  const [base, client] = await Promise.all(
    (['base', 'client'] as const).map((type) => answerOf(project.getChangeLog({ id, type }))),
  )
  const names = ({ value }: (typeof base)[0]) =>
    (value as { name: string }[]).map((member) => member.name).join('、')
  const team = base.filter(({ label }) => label === '承办律师').slice(0, 2)
  const lawyers = '沈亦舟（主办律师、承揽人）、宋知夏（协办律师）'
  // The former team comes before the new one, and the assistant is missing from the second.
  expect(team.map(names)).toEqual([`${lawyers}、丁晓岚（律师助理）`, lawyers])
  expect(client.slice(0, 2)).toMatchObject([
    { label: '联系人' },
    { value: expect.arrayContaining(['李试 13900009999']) },
  ])

  // Looks for an open task of this case that needs no result, since it is finished below without
  // one.
  const { schedule_id, id: task } = service.firm.nodeTasks.find((each) => {
    const { relate_id, finished } = service.firm.schedules.find((one) => one.id === each.schedule_id)!
    return relate_id === id && !each.needs_result && !finished['']?.length
  })!
  await answerOf($api.progress.taskSwitch({ id: task, status: 2 }))
  const { title: value } = service.firm.schedules.find((each) => each.id === schedule_id)!
  const { rows } = await answerOf(project.getDynamicLogList({ id, page: 1, page_size: 10 }))
  expect(rows[0]).toMatchObject({ title: '完成了任务', info: [{ label: '任务', value }] })
})

test('an agreed reduction that the firm began with shows the real sums, and gives back what was paid beyond', async () => {
  const { cases, approvals } = service.firm
  const { id } = cases.find(({ status }) => status === Derating)!
  const approval = approvals.find(({ project_id, status }) => project_id === id && status === 1)!
  const finance = async () => answerOf(project.getFinanceInfo({ id }))
  // Moves the waiting approval to its last step and hands it to the people of that step, so that
  // one agreement by the head settles it.
  approval.received = approval.steps.at(-1)!.people
  approval.step = approval.steps.length - 1
  await signIn('13800000005')
  const { amount, receipt_amount, invoice_amount } = await finance()
  const detail = await answerOf(project.detailDerate({ id: approval.id }))
  // The sums in the application must be those of the books, and the new fee the old one less the
  // reduction asked for.
  expect(detail).toMatchObject({
    amount_info: { invoice_amount, receipt_amount },
    old_basic_amount: { amount },
    new_basic_amount: { amount: Number(amount) - Number(detail.amount) },
  })
  await answerOf(flow.pass({ id: approval.id, approve_type: approval.approve_type }))
  const left = Number(detail.new_basic_amount!.amount)
  // Fee and receipts end at the same figure: what had been paid beyond the reduced fee has gone
  // back.
  expect(await finance()).toMatchObject({ amount: left, receipt_amount: left })
})
