/*
 * Drives the withdrawal and transfer pages against a locally started service and checks how often
 * money really leaves the wallet. The tests note how many movements the wallet has, act through
 * visible texts and the password field, and compare what was added past that count. A lost answer
 * is staged by disturbing the service around one call: the movement is booked while the page
 * reports a network error. The helpers share `service`, which is assigned before each test, so
 * they must not run earlier.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { elements, mountPages, settle, tap, type } from '@/platform/pages/testing'
import { systemLayer } from '@/platform/system'
import { useWalletStore } from '@/store/modules/wallet'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import ApplyForWithdrawal from './applyForWithdrawal.vue'
import DetailedInformation from './detailed-Information.vue'
import TransferAccounts from './transfer-accounts.vue'

const branch = 100
const password = '20270101'
const pages = {
  '/pages/wallet/applyForWithdrawal': ApplyForWithdrawal,
  '/pages/wallet/transfer-accounts': TransferAccounts,
  '/pages/wallet/detailed-Information': DetailedInformation,
}

let service: Service
beforeEach(async () => {
  vi.restoreAllMocks()
  setActivePinia(createPinia())
  service = startLocalEdition()
  await signIn()
  const wallet = useWalletStore()
  // Since this is not "departmental", payingWallet gives operate 3, and payments are drawn on the
  // same branch wallet that own() looks up.
  wallet.setCurrentWalletType('personal')
  wallet.setBranchId(branch)
})

const text = () => document.body.textContent!
const seen = (wanted: string) => vi.waitFor(() => expect(text()).toContain(wanted), 5000)
const own = () => service.firm.wallets.find((each) => each.holder_id === 1001 && each.branch_id === branch)!

/** Types the password, and a digit too many. */
async function enterPassword() {
  await vi.waitFor(() => expect(document.querySelector('.kx-password-popup')).not.toBeNull())
  // Not awaited, so the longer value follows at once, while the full password may already be going
  // out. A second submission would show up as a second movement.
  void type('.kx-password-field', password)
  await type('.kx-password-field', `${password}1`)
}

/** Types the password while the service's next answer to such a call gets lost. */
async function payUnheard(name: 'applyWithdraw' | 'transfer') {
  // Taken before the spy replaces the property, so the staged call still reaches the real request.
  const send: (body?: never) => Promise<unknown> = $api.financial[name]
  vi.spyOn($api.financial, name).mockImplementationOnce(async (body?: object) => {
    // Disturbed only around this request, so that reading the movements beforehand and paying
    // again later both get their answers.
    service.disturbance.mode = 'unheard'
    const answer = await send(body as never)
    service.disturbance.mode = 'normal'
    return answer as never
  })
  await enterPassword()
  await seen('网络异常')
}

/** Waits for the question whether to look at the former payment, and answers it. */
async function answer(looks: boolean) {
  // The title comes from `confirm` in usePayment, which asks only when a former payment seems to
  // have arrived.
  await vi.waitFor(() => expect(systemLayer.dialogs[0]?.title).toBe('本次没有付款'))
  systemLayer.dialogs[0].answer(looks)
  await settle()
}

test('two taps and a digit too many withdraw all that is free once', async () => {
  // The array is held from before the payment, so the count below relies on the service adding to
  // this same array instead of replacing it.
  const { movements } = own()
  const before = movements.length
  await mountPages(pages, '')
  await seen('全部提现')
  await tap('全部提现')
  // Needs an exact match, because "全部提现" on the same page contains "提现" as well.
  const [withdraw] = elements('button').filter((each) => each.textContent!.trim() === '提现')
  // Nothing is awaited between the two clicks, so the second comes while the first is still being
  // handled, the case for which usePayment keeps `asking`.
  withdraw.click()
  withdraw.click()
  await enterPassword()
  await seen('提现进度')
  expect(movements.slice(before)).toHaveLength(1)
  // What remains in the wallet equals its frozen sums, so nothing free was left behind.
  expect(own().total).toBe(own().frozen.reduce((sum, { money }) => sum + money, 0))
})

// The columns are the title, whether the page is mounted anew, the second sum and the booked
// movements. Repeating 88.8 matches the new movement of -88.8, so nothing more goes out; 99
// matches none, so it is paid as well and both are booked.
test.each([
  ['on the same page', false, '88.8', [-88.8]],
  ['on a new page', true, '88.8', [-88.8]],
  ['by another sum, which is another one', true, '99', [-88.8, -99]],
])('a withdrawal whose answer was lost is made again %s', async (_, isLeft, sum, expected) => {
  const { movements } = own()
  const before = movements.length
  const fill = async (amount: string) => {
    await mountPages(pages, '')
    await seen('全部提现')
    await type('.money input', amount)
  }
  await fill('88.8')
  await tap('提现')
  await payUnheard('applyWithdraw')
  if (isLeft) await fill(sum)
  await tap('提现')
  await enterPassword()
  // Only the repeated sum raises the question. For 99 the test goes straight on to the progress
  // page.
  if (sum === '88.8') await answer(true)
  await seen('提现进度')
  expect(text()).toContain(`提现-${sum}`)
  expect(movements.slice(before).map(({ money }) => money)).toEqual(expected)
})

test('without the newest movements nothing is paid', async () => {
  const pay = vi.spyOn($api.financial, 'applyWithdraw')
  // A failure in the first place of the result means that the movements are unknown, so `ask`
  // shows a toast instead of opening the password entry.
  vi.spyOn($api.financial, 'water').mockResolvedValue([{ errMsg: 'request:fail' }])
  await mountPages(pages, '')
  await seen('全部提现')
  await tap('全部提现')
  await tap('提现')
  await seen('网络异常')
  expect(document.querySelector('.kx-password-popup')).toBeNull()
  expect(pay).not.toHaveBeenCalled()
})

test('a transfer that is meant twice goes out twice, once its user knows of the first', async () => {
  const { movements } = own()
  const before = movements.length
  const remarks = () => movements.slice(before).map(({ remark }) => remark)
  // Without the withdrawal page the transfer page comes first and is the one that takes the
  // params.
  const { '/pages/wallet/applyForWithdrawal': _, ...others } = pages
  const recipients = [{ id: 1016, name: '秦望川', money: '30.03' }]
  async function send(remark: string) {
    await mountPages(others, `params=${encodeURIComponent(JSON.stringify({ recipients }))}`)
    await type('textarea', remark)
    await tap('转账(1人)')
  }
  await send('一月差旅')
  await payUnheard('transfer')

  await send('二月差旅')
  await enterPassword()
  await vi.waitFor(() => expect(systemLayer.dialogs[0]?.content).toMatch(/钱包已于20.*支出30.03元/))
  // The app ends while the question stands open.
  systemLayer.dialogs = []
  // The question was never answered, so it has to come again: being shown it once does not count
  // as knowing of the first payment.
  await send('二月差旅')
  await enterPassword()
  await answer(false)
  expect(systemLayer.toast).toBe('')
  expect(remarks()).toEqual(['一月差旅'])

  // The user has now answered, so the same tap on the same page pays without a further question,
  // and the second remark is booked.
  await tap('转账(1人)')
  await enterPassword()
  await seen('明细详情')
  expect(systemLayer.toast).toBe('转账成功')
  expect(remarks()).toEqual(['一月差旅', '二月差旅'])
})

test('a lost transfer goes out once, and never stands in for one to other people', async () => {
  const { movements } = own()
  const before = movements.length
  const { '/pages/wallet/applyForWithdrawal': _, ...others } = pages
  async function fill(...shares: [id: number, money: number][]) {
    const recipients = shares.map(([id, money]) => ({ id, name: `同事${id}`, money: String(money) }))
    await mountPages(others, `params=${encodeURIComponent(JSON.stringify({ recipients }))}`)
    await tap('转账(2人)')
  }
  const received = () => movements.slice(before).map(({ other_id, money }) => [other_id, money])
  await fill([1007, 30.01], [1009, 10])
  await payUnheard('transfer')
  // Same amounts, other people: findMovements compares amounts alone, so only the ids tell this
  // transfer from the lost one. It must go out without a question.
  await fill([1010, 30.01], [1011, 10])
  await enterPassword()
  await seen('转账后余额')
  await fill([1007, 30.01], [1009, 10])
  await enterPassword()
  await answer(true)
  await seen('转账后余额')
  expect(received()).toEqual([
    [1007, -30.01],
    [1009, -10],
    [1010, -30.01],
    [1011, -10],
  ])
  // The second movement after `before` is the last of the lost transfer, to 1009. The page must
  // show the balance after that one, not after the later transfer to 1010 and 1011.
  const held = movements[before + 1].after_money
  expect(text()).toContain(held.toLocaleString('en-US', { minimumFractionDigits: 2 }))
})
