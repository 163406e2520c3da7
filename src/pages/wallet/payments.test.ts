import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { elements, mountPages, tap, type } from '@/platform/pages/testing'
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
  wallet.setCurrentWalletType('personal')
  wallet.setBranchId(branch)
})

const text = () => document.body.textContent!
const seen = (wanted: string) => vi.waitFor(() => expect(text()).toContain(wanted), 5000)
const own = () => service.firm.wallets.find((each) => each.holder_id === 1001 && each.branch_id === branch)!

/** Types the password, and a digit too many. */
async function enterPassword() {
  await vi.waitFor(() => expect(document.querySelector('.kx-password-popup')).not.toBeNull())
  void type('.kx-password-field', password)
  await type('.kx-password-field', `${password}1`)
}

/** The service gets the call, and its answer gets lost. */
function loseAnswer(name: 'applyWithdraw' | 'transfer') {
  const send = $api.financial[name]
  vi.spyOn($api.financial, name).mockImplementationOnce(async (body) => {
    await send(body)
    return [{ errMsg: 'request:fail' }]
  })
}

test('two taps and a digit too many withdraw all that is free once', async () => {
  const { movements } = own()
  const before = movements.length
  await mountPages(pages, '')
  await seen('全部提现')
  await tap('全部提现')
  const [withdraw] = elements('button').filter((each) => each.textContent!.trim() === '提现')
  withdraw.click()
  withdraw.click()
  await enterPassword()
  await seen('提现进度')
  expect(movements.slice(before)).toHaveLength(1)
  expect(own().total).toBe(own().frozen.reduce((sum, { money }) => sum + money, 0))
})

test.each([
  ['on the same page', false],
  ['on a new page, and by another sum', true],
])('a withdrawal whose answer was lost is shown instead of made again %s', async (_, isLeft) => {
  const { movements } = own()
  const before = movements.length
  loseAnswer('applyWithdraw')
  await mountPages(pages, '')
  await seen('全部提现')
  await type('.money input', '88.8')
  await tap('提现')
  await enterPassword()
  await seen('网络异常')
  if (isLeft) {
    await mountPages(pages, '')
    await seen('全部提现')
    await type('.money input', '99')
  }
  await tap('提现')
  await enterPassword()
  await seen('提现进度')
  expect(text()).toContain('+88.80')
  expect(movements.slice(before).map(({ money }) => money)).toEqual([-88.8])
})

test('without the newest movements nothing is paid', async () => {
  const pay = vi.spyOn($api.financial, 'applyWithdraw')
  vi.spyOn($api.financial, 'water').mockResolvedValue([{ errMsg: 'request:fail' }])
  await mountPages(pages, '')
  await seen('全部提现')
  await tap('全部提现')
  await tap('提现')
  await seen('网络异常')
  expect(document.querySelector('.kx-password-popup')).toBeNull()
  expect(pay).not.toHaveBeenCalled()
})

test('a transfer to several colleagues goes out once, though its answer was lost', async () => {
  const { movements } = own()
  const before = movements.length
  loseAnswer('transfer')
  const recipients = [1007, 1009].map((id) => ({ id, name: `同事${id}`, money: '100.01' }))
  const { '/pages/wallet/applyForWithdrawal': _, ...others } = pages
  await mountPages(others, `params=${encodeURIComponent(JSON.stringify({ recipients }))}`)
  await seen('200.02元')
  await tap('转账(2人)')
  await enterPassword()
  await seen('网络异常')
  await tap('转账(2人)')
  await enterPassword()
  await seen('转账后余额')
  expect(movements.slice(before).map(({ money }) => money)).toEqual([-100.01, -100.01])
})
