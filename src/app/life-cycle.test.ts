/*
 * Starts the app through launch with an order id in the launch arguments and follows the page
 * stack through a sign-in. The shell asks for the pending link each time it becomes ready, so the
 * order page is expected on top of its first opening and missing after its second.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { getCurrentPages, onReady } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import { storage } from '@/platform/storage'
import { useRootStore } from '@/store/modules/root'
import { $reLaunch } from '@/utils/navigator'
import { signIn, startLocalEdition } from '../../server/testing'
import { launch } from './life-cycle'

// The first call yields the link and later ones an empty text, as if taking the arguments used
// them up.
vi.mock('@/platform/launch', () => ({
  takeLaunchArguments: vi.fn(() => '').mockReturnValueOnce('?orderId=7'),
}))

const shell = {
  setup() {
    onReady(() => useRootStore().appFn.appOpenDeepLink())
    return () => null
  },
}

test('a deep link that comes before the sign-in opens after it, once', async () => {
  vi.spyOn(console, 'log').mockReturnValue()
  setActivePinia(createPinia())
  startLocalEdition()
  storage.clear()
  launch()
  const page = () => null
  await mountPages({
    '/pages/login/login': page,
    '/pages/index/index': shell,
    '/pages/order/order-info': page,
  })
  await signIn()
  const open = () => getCurrentPages().map(({ route }) => route)
  $reLaunch({ url: '/pages/index/index' })
  await vi.waitFor(() => expect(open()).toEqual(['pages/index/index', 'pages/order/order-info']))
  $reLaunch({ url: '/pages/index/index' })
  // An absence can't be waited for, so the order page gets half a second in which it could still
  // appear.
  await new Promise((resolve) => setTimeout(resolve, 500))
  expect(open()).toEqual(['pages/index/index'])
})
