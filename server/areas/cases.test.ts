import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { sum } from '@/utils/money'
import type { Wallet } from '../records/wallets.ts'
import { receive, settle } from '../rules/allotments.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

const { cases, financial } = $api
/**
 * Accepted as it stands until the last test sets another one.
 */
const transaction_password = '20270101'
/**
 * A rest that goes to the first needs no confirmation from anybody, one that goes to the second
 * waits for another person.
 */
const [ownDepartment, otherDepartment] = [102, 104]

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * Asks for one page of 99, so a payment beyond that would be missing here and in row.
 */
const list = async () => (await answerOf(cases.getAllotListRequest({ page: 1, pageSize: 99 }))).rows
const row = async (id: number) => (await list()).find((each) => each.id === id)!
/**
 * Expects a rejection whose failure is null, so an error of another shape does not pass. It
 * returns a promise, which has to be awaited for the test to notice a wrong outcome.
 */
const refused = (call: Promise<unknown>) => expect(call).rejects.toMatchObject({ failure: null })

/** Shares a payment out: the first member gets a part, by default all of it. */
async function allot(id: number, department_id?: number, amount?: number) {
  // Rejects as well if this first request is refused, so a refused allot does not tell which of
  // the two requests failed.
  const { member_list, can_allot_amount } = await answerOf(cases.getAllotDataRequest({ id }))
  // With an amount given, the members get less than can be shared out, and the department takes
  // the difference: of 987.65, an amount of 900 leaves it 87.65.
  const shares = member_list.map(({ relate_id }, index) => ({
    relate_id,
    rate: 0,
    amount: index ? 0 : (amount ?? can_allot_amount),
  }))
  const entry = { id, department_id, member_list: shares }
  return answerOf(cases.allotRequest({ list: [entry], transaction_password }))
}

// The list is taken once before the loop, so payments that change their status on the way do not
// drop out of it.
test('every kind of payment is shared out to the cent, and only once', async () => {
  const open = (await list()).filter(({ button_option }) => button_option.allot)
  const amounts = open.map(({ receipt_amount }) => receipt_amount)
  // Makes sure that a payment of nothing and one with odd cents are among those tried, where
  // rounding is most likely to go wrong.
  expect(amounts).toEqual(expect.arrayContaining([0, 1234.56]))
  for (const { id } of open) {
    // A department is named just for payments that have a rate for it.
    const { has_department_rate } = await answerOf(cases.getAllotDataRequest({ id }))
    const department = has_department_rate ? ownDepartment : undefined
    // Far more than there is to share. The refusal must leave the payment untouched, as the next
    // line shares it out in full.
    await refused(allot(id, department, 1e6))
    expect(await allot(id, department)).toEqual({ wait_confirm_count: 0 })
    await refused(allot(id, department))
    const {
      can_allot_amount,
      member_list,
      department: rest,
    } = await answerOf(cases.getAllotDetailRequest({ id }))
    // The department's part counts like a member's; without one the members alone must make up the
    // sum. The reduce below has no starting value and would throw if there were no shares at all.
    const shares = [...member_list, ...(rest ? [rest] : [])].map(({ amount }) => Number(amount))
    expect(shares.reduce((sum, amount) => sum + amount)).toBeCloseTo(Number(can_allot_amount), 6)
    expect(await row(id)).toMatchObject({ status: 3, button_option: { allot: false, detail: true } })
  }
  // Keeps the test from passing on a list with hardly any open payments, for which the loop would
  // prove little.
  expect(open.length).toBeGreaterThan(5)
})

// An answer of 2 confirms the split and completes the payment with status 3; an answer of 3
// declines it and puts the payment back to 1, open to be shared out anew.
test.each([
  [2, 3],
  [3, 1],
])(
  'another leader answers a share for the own department with %i, which makes it %i',
  async (answer, status) => {
    const { id } = (await list()).find(({ button_option }) => button_option.allot)!
    // One yuan for the first member leaves the rest to the other department, whose leader then has
    // to confirm.
    expect(await allot(id, otherDepartment, 1)).toEqual({ wait_confirm_count: 1 })
    expect(await row(id)).toMatchObject({ status: 2, button_option: { allot_again: true } })
    expect(await answerOf(cases.getAllotDetailRequest({ id }))).toMatchObject({ operate: false })
    const todo = service.firm.todos.at(-1)!
    const decision = { id, todo_id: todo.id, status: answer }
    await refused(answerOf(cases.getAllotDetailTodoRequest(decision)))

    await signIn('13800000016')
    expect(todo).toMatchObject({ type_code: 'todo_project_allot_fenguan_confirm', relate_id: id })
    // Sent without a status, the call just shows the split; the same call with a status decides on
    // it.
    expect(await answerOf(cases.getAllotDetailTodoRequest({ id: todo.id }))).toMatchObject({
      id,
      operate: true,
      todo_id: todo.id,
    })
    await answerOf(cases.getAllotDetailTodoRequest(decision))
    expect(todo.finish_time).not.toBe('')
    await refused(answerOf(cases.getAllotDetailTodoRequest(decision)))

    await signIn()
    expect(await row(id)).toMatchObject({ status })
  },
)

test('a leader decides on the split that he sees, not on the one that has replaced it', async () => {
  const { id } = (await list()).find(({ receipt_amount }) => receipt_amount === 1234.56)!
  await allot(id, otherDepartment, 1)
  const [seen] = service.firm.todos.slice(-1)
  await allot(id, otherDepartment, 900)
  await signIn('13800000016')
  await refused(answerOf(cases.getAllotDetailTodoRequest({ id, todo_id: seen.id, status: 2 })))
  const shown = await answerOf(cases.getAllotDetailTodoRequest({ id: seen.id }))
  expect(shown).toMatchObject({ operate: true, department: { amount: 87.65 } })
  await answerOf(cases.getAllotDetailTodoRequest({ id, todo_id: shown!.todo_id, status: 2 }))
  await signIn()
  expect(await row(id)).toMatchObject({ status: 3 })
})

/** What reached the wallets of the own branch, by holder. */
const balances = () =>
  new Map(
    service.firm.wallets
      .filter(({ branch_id }) => branch_id === 100)
      .map(({ holder_id, total }) => [holder_id, total]),
  )

test('a part reaches its wallet once the split is confirmed', async () => {
  const before = balances()
  // Reads the balances anew at each call and compares them with those from the start; a holder who
  // had no wallet then counts from 0. Rounding to cents removes what subtracting floating-point
  // numbers leaves behind.
  const gained = (holder: number) =>
    Math.round((balances().get(holder)! - (before.get(holder) ?? 0)) * 100) / 100
  const open = (await list()).filter(({ button_option }) => button_option.allot)
  const odd = open.find(({ receipt_amount }) => receipt_amount === 1234.56)!
  await allot(odd.id, otherDepartment, 100.01)
  // While the split waits, not even the member's part has been paid in.
  expect(balances()).toEqual(before)
  await signIn('13800000016')
  const todo_id = service.firm.todos.at(-1)!.id
  await answerOf(cases.getAllotDetailTodoRequest({ id: odd.id, todo_id, status: 2 }))
  await signIn()
  // Together 987.65, which is what can be shared out of the 1234.56 received.
  expect([gained(1001), gained(otherDepartment)]).toEqual([100.01, 887.64])

  const water = () => answerOf(financial.water({ operate: 3, branch_id: 100, page: 1, page_size: 100 }))
  const [income] = (await water()).rows
  expect(income).toMatchObject({ type: 1, money: 100.01, after_money: balances().get(1001) })
  // The movement leads back to the case whose payment caused it.
  const { name } = service.firm.cases.find(({ id }) => id === odd.project_id)!
  expect(await answerOf(financial.detailCase({ id: income.id }))).toMatchObject({ project: { name } })
})

test('a refund waits for all that came in, and nobody gives back more than he got', async () => {
  const refund = (await list()).find(({ receipt_amount }) => receipt_amount === -5000)!
  // Takes the first two payments of the case in the order of the records, so this depends on the
  // refund not standing before them.
  const [received, open] = service.firm.receivedPayments.filter(
    ({ project_id }) => project_id === refund.project_id,
  )
  await refused(allot(refund.id))
  // Written straight into the record, so that three receivers with known amounts exist without
  // their wallets having been filled by it.
  Object.assign(received, {
    status: 3,
    shares: [
      { relate_id: 1001, rate: 10, amount: 3000 },
      { relate_id: 1009, rate: 0, amount: 500.5 },
      { relate_id: 104, rate: 10, amount: 2000 },
    ],
  })
  // The members get nothing and the whole sum goes to the own department, which thereby joins
  // those who can give back.
  await allot(open.id, ownDepartment, 0)
  const { has_department_rate, member_list } = await answerOf(cases.getAllotDataRequest({ id: refund.id }))
  expect(has_department_rate).toBe(false)
  // The order matters below, where share pairs amounts with members by their position.
  expect(member_list.map(({ relate_id }) => relate_id)).toEqual([1001, 1009, 104, ownDepartment])

  const share = (amounts: number[]) => {
    const shares = member_list.map(({ relate_id }, index) => ({ relate_id, rate: 0, amount: amounts[index] }))
    const entry = { id: refund.id, member_list: shares }
    return answerOf(cases.allotRequest({ list: [entry], transaction_password }))
  }
  // One cent more than the 500.5 that 1009 got. Both this try and the next add up to -4000, so the
  // limit per person is the one thing that can refuse it.
  await refused(share([-3000, -500.51, 0, -499.49]))
  const before = balances()
  expect(await share([-3000, -500.5, 0, -499.5])).toEqual({ wait_confirm_count: 0 })
  expect(balances().get(1009)).toBeCloseTo(before.get(1009)! - 500.5, 6)
})

test('a refund leaves the wallets that the case has filled, whoever leads it by now', async () => {
  const { firm } = service
  const each = firm.cases.find(({ id }) => id === 5079)!
  const { shares } = firm.receivedPayments.find(({ project_id }) => project_id === each.id)!
  /** What each of them has in the branch that led the case. */
  const own = () =>
    shares.map(({ relate_id }) => {
      // The branch is compared too, because the same holder can have a wallet in another one.
      const isOwn = ({ holder_id, branch_id }: Wallet) => holder_id === relate_id && branch_id === 100
      const { total, frozen } = firm.wallets.find(isOwn)!
      return { total, frozen: frozen.filter(({ project_id }) => project_id === each.id).length }
    })
  const before = own()
  // Two of the three still have money of this case frozen, so the refund has something to release.
  expect(before.map(({ frozen }) => frozen)).toEqual([1, 0, 1])
  // From another branch.
  each.team.reverse()
  // After the reversal the former last member stands first, where the case's leader is looked up,
  // and gets the role that goes with it.
  each.team[0].roles = [6]
  const { id } = receive(firm, { project_id: each.id, payer: '', amount: -64_000, time: 0 })
  await signIn('13800000028')
  // Everybody gives back exactly what he got, with the sign turned.
  const member_list = shares.map(({ relate_id, amount }) => ({ relate_id, rate: 0, amount: -amount }))
  await answerOf(cases.allotRequest({ list: [{ id, member_list }], transaction_password }))
  const { id: todo_id, person_id } = firm.todos.at(-1)!
  settle(
    firm,
    firm.people.find((person) => person.id === person_id)!,
    { id, todo_id, status: 2 },
    true,
  )
  expect(own()).toEqual(
    shares.map(({ amount }, index) => ({ total: sum([before[index].total, -amount]), frozen: 0 })),
  )
})

test('a balance is the sum of its movements, and only who leads a department sees its wallet', async () => {
  for (const { total, movements } of service.firm.wallets) {
    let balance = 0
    for (const { money, after_money } of movements) {
      // Rounded after each step, so that tiny errors do not add up and the exact comparison holds.
      // A wallet without movements must have a total of 0.
      balance = Math.round((balance + money) * 100) / 100
      expect(after_money).toBe(balance)
    }
    expect(total).toBe(balance)
  }
  const [led] = await answerOf(financial.detailDepart())
  const { id: depart_id } = led as { id: number }
  const { total } = service.firm.wallets.find(({ holder_id }) => holder_id === depart_id)!
  expect(await answerOf(financial.depart({ depart_id }))).toMatchObject({ total_money: total })
  await refused(answerOf(financial.depart({ depart_id: otherDepartment })))
  await refused(answerOf(financial.water({ operate: 2, depart_id: otherDepartment, page: 1 })))
})

test('payments that others share out stay out of a batch and cannot be sent', async () => {
  const open = (await list()).filter(({ status }) => status === 1)
  const own = open.filter(({ button_option }) => button_option.allot).map(({ id }) => id)
  // Needs at least one open payment that the signed-in person may not share out; without it the
  // test breaks off here.
  const foreign = open.find(({ id }) => !own.includes(id))!.id
  const batch = await answerOf(cases.getBatchAllotDataRequest({ ids: open.map(({ id }) => id) }))
  expect(batch.list.map(({ id }) => id)).toEqual(own)
  // With nothing left after the foreign one is dropped, the batch is refused rather than answered
  // empty.
  await refused(answerOf(cases.getBatchAllotDataRequest({ ids: [foreign] })))
  await refused(
    answerOf(cases.allotRequest({ list: [{ id: foreign, member_list: [] }], transaction_password })),
  )
})

test('wrong trade passwords lock the account until it gets a new one', async () => {
  const check = (password: string) => answerOf(financial.checkTransactionPass({ password }))
  expect(await check(transaction_password)).toEqual({ check: true })
  // Four wrong tries get the ordinary message; the fifth, below, locks the account.
  for (let tries = 1; tries < 5; tries++)
    expect(await check('11111111')).toMatchObject({ title: '交易密码错误' })
  expect(await check('11111111')).toMatchObject({ check: false, title: '您的账号已锁定' })
  // Once locked, the right password does not help either.
  expect(await check(transaction_password)).toMatchObject({ check: false, title: '您的账号已锁定' })
  await answerOf($api.admin.setTransactionPassword({ captcha: '1234', transaction_password: '20280101' }))
  expect(await check('20280101')).toEqual({ check: true })
})
