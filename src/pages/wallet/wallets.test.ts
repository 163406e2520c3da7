/*
 * Checks that a department's details arriving late do not change the paying wallet once the user
 * has moved on to the own one.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { mountPages, settle } from '@/platform/pages/testing'
import { $navigateTo } from '@/utils/navigator'
import { signIn, startLocalEdition } from '../../../server/testing'
import DepartmentalWallet from './departmentalWallet.vue'
import OwnWallet from './index.vue'
import { payingWallet } from './use-payment'

test('a department that is known late does not pay for what goes out of the own wallet', async () => {
  setActivePinia(createPinia())
  startLocalEdition()
  await signIn()
  // Does nothing until the mocked call runs and puts its resolver here; calling it then releases
  // the held answer.
  let arrive = () => {}
  const ask = $api.financial.detailDepart
  const late = vi.spyOn($api.financial, 'detailDepart').mockImplementationOnce(async () => {
    await new Promise<void>((resolve) => (arrive = resolve))
    return ask()
  })
  await mountPages({
    '/pages/wallet/departmentalWallet': DepartmentalWallet,
    '/pages/wallet/index': OwnWallet,
  })
  await $navigateTo({ url: '/pages/wallet/index' })
  await vi.waitFor(() => expect(document.body.textContent).toContain('申请提现'))
  arrive()
  // Waits until the held call has really returned, so that the check below sees its effects on the
  // store.
  await late.mock.results[0].value
  await settle()
  expect(payingWallet()).toMatchObject({ operate: 3, branch_id: 100 })
})
