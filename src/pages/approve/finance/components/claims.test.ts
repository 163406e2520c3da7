/*
 * Checks the sums, the faults and the outgoing data of a claim, and then what a local edition of
 * the server makes of it. The builders spent, bought and claimOf make forms that are valid unless
 * a test spoils them. Each test starts with a new service and the open advances of the signed-in
 * user, so what one test uses up is there again for the next.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import type { PrepaidItem } from '@/api/application-record'
import { answerOf } from '@/api/request'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../server/testing'
import { another, emptyClaim, expenses, oneself, purchases, type ClaimForm } from './claim-form'
import { claimFault, sentClaim, sumsOf } from './sent-claim'

let service: Service
let advances: PrepaidItem[]
// The store and the service must exist before signing in, and the advances can only be asked for
// after it.
beforeEach(async () => {
  setActivePinia(createPinia())
  service = startLocalEdition()
  await signIn()
  advances = await answerOf($api.common.getPayoutList())
})

/**
 * Makes one expense entry with a line for each amount, so spent(1, 2) is one entry of two lines.
 */
const spent = (...amounts: (string | number)[]): Partial<ClaimForm> => ({
  son_type: expenses,
  info: [{ project_id: '', fee_info: amounts.map((amount) => ({ use: '交通费', amount })) }],
})

/**
 * Each row is a number of pieces and the price of one; ['5', '240.10'] stands for 1200.50.
 */
const bought = (...rows: [num: string, price: string | number][]): Partial<ClaimForm> => ({
  son_type: purchases,
  fee_info: rows.map(([num, amount]) => ({
    purchase_plan_id: 301,
    num,
    amount,
    model: 'A4',
    storage_place: 1,
  })),
})

/**
 * Everything that a claim needs apart from its items is filled in here, so a test can take away a
 * single thing and know which fault to expect.
 */
const claimOf = (part: Partial<ClaimForm>): ClaimForm => ({
  ...emptyClaim(oneself),
  department: { id: 102, name: '民商事诉讼部' },
  remark: '赴宁波开庭',
  ...part,
})

/** There are advances of 1200.50 and 800, and a loan of 5000; the numbers choose them by their place. */
test.each<
  [
    string,
    Partial<ClaimForm>,
    number[],
    shown: { total: number; offset: number; left: number },
    open: number[],
  ]
>([
  ['no advance', spent(0.1, '0.2'), [], { total: 0.3, offset: 0, left: 0.3 }, [1200.5, 800, 5000]],
  [
    'advances below it',
    spent('2500.50', 100.05),
    [0, 1],
    { total: 2600.55, offset: 2000.5, left: 600.05 },
    [5000],
  ],
  [
    'an advance equal to it',
    bought(['5', '240.10']),
    [0],
    { total: 1200.5, offset: 1200.5, left: 0 },
    [800, 5000],
  ],
  [
    'advances above it, the smaller one first',
    bought(['3', 0.1], ['1', 1299.7]),
    [1, 0],
    { total: 1300, offset: 2000.5, left: 0 },
    [700.5, 5000],
  ],
  ['a loan above it', spent(3000), [2], { total: 3000, offset: 5000, left: 0 }, [1200.5, 800, 2000]],
])('a claim with %s', async (_, part, chosen, shown, open) => {
  const form = claimOf({ ...part, advances: chosen.map((place) => advances[place]) })
  expect(claimFault(form, true, 1)).toBeUndefined()
  expect(sumsOf(form)).toEqual(shown)

  const sent = sentClaim(form, true, [])
  // The payee is oneself here, so a single advance is enough to empty the receive type, even in
  // the entry where 600.05 is left to pay.
  expect(sent).toMatchObject({
    payout_ids: chosen.map((place) => advances[place].id),
    receive_type: chosen.length ? '' : oneself,
  })
  expect('info' in sent).toBe(part.son_type === expenses)
  expect('fee_info' in sent).toBe(part.son_type === purchases)
  await answerOf($api.approve.reimburse(sent))
  const left = async () =>
    (await answerOf($api.common.getPayoutList())).map(({ wait_deal_amount }) => wait_deal_amount)
  // Advances are used up in the order chosen. For 1300 with the 800 first, the 800 is spent
  // entirely and 500 comes off the 1200.50, which leaves 700.50.
  expect(await left()).toEqual(open)

  const { id, approve_type } = service.firm.approvals.at(-1)!
  await answerOf($api.flow.cancel({ id, approve_type }))
  // Cancelling the claim must give back exactly what it took from each advance.
  expect(await left()).toEqual([1200.5, 800, 5000])
})

test('nobody settles a colleague’s advance, nor one twice', async () => {
  const stranger = service.firm.approvals.find(
    ({ approve_type, admin_id, status }) =>
      approve_type === 'normal_approve_payout' && admin_id !== 1001 && status === 2,
  )!
  // The ids are put in after sentClaim, so that the server has to judge them by itself and not the
  // form.
  const claim = async (id: number) => {
    const sent = sentClaim(claimOf(spent(5000)), true, [])
    const [, response] = await $api.approve.reimburse({ ...sent, payout_ids: [id] })
    return response!.data.code
  }
  expect(await claim(stranger.id)).toBe(0)
  // The claim of 5000 is more than the advance holds, so this uses it up and the same call must be
  // refused next.
  expect(await claim(advances[0].id)).toBe(1)
  expect(await claim(advances[0].id)).toBe(0)
})

const payee = {
  receive_type: another,
  receive_name: '铭信公证处',
  bank_name: '中国银行',
  bank_account: '6222',
}

// Amounts are judged by being filled in: the number 0 counts as empty, but the text 0.00 does not.
// Several entries have more than one fault on purpose, which fixes the one told first; a missing
// department, for instance, comes before a missing reason.
test.each<[string | undefined, Partial<ClaimForm>, files?: number]>([
  ['申请项的用途或金额不能为空', spent(0)],
  [undefined, spent('0.00')],
  ['第2项申请项的用途或金额不能为空', { info: [...spent(1).info!, ...spent('').info!] }],
  ['第2项申请项内容不能为空', bought(['1', 1], ['', 1])],
  [
    '申请项内容不能为空',
    { son_type: purchases, fee_info: [{ ...bought(['1', 1]).fee_info![0], model: '' }] },
  ],
  ['承担方式不能为空', { ...spent(1), department: undefined, remark: '' }],
  ['事由不能为空', { ...spent(1), remark: '' }, 0],
  ['附件不能为空', { ...spent(1), receive_type: another }, 0],
  ['收款人名称不能为空', { ...spent(1), receive_type: another }],
  ['开户行必须输入中文', { ...spent(1), ...payee, bank_name: '中国银行 北京分行' }],
  ['银行账号不能为空', { ...spent(1), ...payee, bank_account: '' }],
  [undefined, { ...spent(1), ...payee }],
])('the fault "%s"', (fault, part, files = 1) => {
  expect(claimFault(claimOf(part), true, files)).toBe(fault)
})

test('what advances leave to pay goes to the payee that was named, and only then is he checked', async () => {
  // Of 2500 the advance covers 1200.50, so 1299.50 still goes to the payee and his bank details
  // are needed.
  const form = claimOf({ ...spent(2500), ...payee, advances: [advances[0]] })
  expect(claimFault({ ...form, bank_account: '' }, true, 1)).toBe('银行账号不能为空')
  await answerOf($api.approve.reimburse(sentClaim(form, true, [])))
  const { id } = service.firm.approvals.at(-1)!
  const { body } = await answerOf($api.approve.detailReimburseForApp({ id }))
  expect(body).toMatchObject(payee)
  // Now 1000 is less than the advance, nothing is left to pay, and the missing account number must
  // not matter.
  const settled = { ...form, ...spent(1000), bank_account: '' }
  expect(claimFault(settled, true, 1)).toBeUndefined()
  expect(sentClaim(settled, true, [])).toMatchObject({ receive_type: '' })
})

test('a case says how much of an advance is accounted for', async () => {
  // This signs in as another user each time, so the test has to sign in again before it goes on to
  // refuse the claim.
  const stateOf = async () => {
    await signIn('13800000010')
    const expenses = await answerOf($api.project.getReimburseListRequest({ id: 5007 }))
    return expenses.find(({ approve_type }) => approve_type === 'normal_approve_payout')!.status_text
  }
  expect(await stateOf()).toBe('部分核销')
  const { id, approve_type } = service.firm.approvals.find(({ title }) => title === '宁波开庭差旅费')!
  await signIn()
  await answerOf($api.flow.refuse({ id, approve_type, comment: '票据不全' }))
  // With the claim refused, its share of the advance is open again, and the state falls back from
  // partly settled to waiting.
  expect(await stateOf()).toBe('待核销')
})
