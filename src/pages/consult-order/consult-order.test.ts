/*
 * Runs the order list against a local edition of the service, started and signed in before each
 * test. The tests change the demands in the service directly or tap through the page, then wait
 * for the number of cards in a tab. The time label is also checked on its own, without a page.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { click, elements, mountPages, tap } from '@/platform/pages/testing'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import { formatLeftTime } from './components/time-left'
import ConsultOrders from './index.vue'

let service: Service
beforeEach(async () => {
  setActivePinia(createPinia())
  service = startLocalEdition()
  await signIn()
})
afterEach(() => vi.useRealTimers())

// Parts that are zero are left out, so 60 gives 1分 without seconds. 90061 is 86400 + 3600 + 60 +
// 1, and the whole day is dropped.
test.each([
  [59, '59秒'],
  [60, '1分'],
  [3600, '1时'],
  [90_061, '1时1分1秒'],
])('%i seconds are left', (seconds, text) => expect(formatLeftTime(seconds)).toBe(`待接单${text}`))

const cards = () => elements('article')

async function openTab(index: number) {
  await vi.waitFor(() => expect(elements('[role=tab]')).toHaveLength(4))
  click(elements('[role=tab]')[index])
}

test('a phone that has slept still tells the time that is left, and drops what has run out', async () => {
  const waiting = service.firm.demands.filter(({ taker_id }) => !taker_id)
  // Only Date is faked, so the page's interval keeps running while the test moves the clock.
  vi.useFakeTimers({ toFake: ['Date'] })
  const [soon, ...later] = waiting
  // Deadlines are in seconds, Date.now() in milliseconds. The 300 seconds run out within the 600
  // slept below, the 1200 do not.
  soon.deadline = Date.now() / 1000 + 300
  for (const demand of later) demand.deadline = Date.now() / 1000 + 1200
  await mountPages({ '/list': ConsultOrders })
  await openTab(1)
  await vi.waitFor(() => expect(cards()).toHaveLength(3))
  vi.setSystemTime(Date.now() + 600_000)
  // The page reads the clock once a second, which is as long as waitFor waits by default, so it
  // gets three seconds here.
  await vi.waitFor(() => expect(cards()).toHaveLength(2), 3000)
  // 1200 - 600 leaves 600 seconds, or 10分; the second form allows for a few seconds that passed
  // meanwhile.
  expect(cards()[0].textContent).toMatch(/待接单(10分|9分5\d秒)/)
})

test('an order that was given up is offered no more, and one that was taken is in service', async () => {
  await mountPages({ '/list': ConsultOrders })
  await openTab(1)
  await vi.waitFor(() => expect(cards()).toHaveLength(3))
  await tap('放弃接单')
  await vi.waitFor(() => expect(cards()).toHaveLength(2))
  await tap('确认接单')
  await vi.waitFor(() => expect(cards()).toHaveLength(1))
  await openTab(2)
  await vi.waitFor(() => expect(cards()).toHaveLength(3))
})
