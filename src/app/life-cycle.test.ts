import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { getCurrentPages } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import { storage } from '@/platform/storage'
import { signIn, startLocalEdition } from '../../server/testing'
import { launch } from './life-cycle'

vi.mock('@/platform/launch', () => ({ takeLaunchArguments: () => '?orderId=7' }))

test.each([
  ['opens for a lawyer who is signed in', signIn, ['pages/index/index', 'pages/order/order-info']],
  ['opens nothing for anybody else', () => storage.clear(), ['pages/index/index']],
])('a deep link %s', async (_, prepare, open) => {
  vi.spyOn(console, 'log').mockReturnValue()
  setActivePinia(createPinia())
  startLocalEdition()
  await prepare()
  await mountPages({ '/pages/index/index': () => null, '/pages/order/order-info': () => null })
  launch()
  await new Promise((resolve) => setTimeout(resolve, 300))
  expect(getCurrentPages().map(({ route }) => route)).toEqual(open)
})
