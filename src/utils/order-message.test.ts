/*
 * Drives popups that arrive from outside on a running page stack whose pages are empty components.
 * They meet a second popup, a tap's navigation that is still being debounced, and a user who is
 * writing. A popup waits 200 ms before it opens, and waits again while a tap or the writing holds
 * it back.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { getCurrentPages, startPages } from '@/platform/pages'
import { systemLayer } from '@/platform/system'
import { $navigateTo } from './navigator'
import { showAuthService, showConsultMessage } from './order-message'

const popup = '/pages/global-popup/'

afterEach(() => void vi.useRealTimers())

test('of two popups the later replaces the earlier, even while its code still loads', async () => {
  const load = async (path: string) => {
    // Keeps the first popup loading while the later one is asked for.
    if (path.endsWith('auth-message')) await new Promise((resolve) => setTimeout(resolve, 400))
    return { default: {} }
  }
  const paths = ['/home', `${popup}auth-message`, `${popup}consult-message`]
  startPages(
    paths.map((path) => ({ path, meta: {}, window: {} })),
    load,
    '/home',
  )
  await vi.waitFor(() => expect(getCurrentPages()).toHaveLength(1))
  showAuthService({ id: 1 })
  // From here the first popup has left its 200 ms delay, so the second must replace a page that is
  // opening, not just reset the timer.
  await vi.waitFor(() => expect(systemLayer.opening).toBeDefined())
  showConsultMessage({ id: 2 })
  await vi.waitFor(() =>
    expect(getCurrentPages().map(({ route }) => route)).toEqual([
      'home',
      'pages/global-popup/consult-message',
    ]),
  )
})

test('a tap right after its arrival does not lose a popup', async () => {
  const paths = ['/home', '/pages/schedule/index', `${popup}consult-message`]
  startPages(
    paths.map((path) => ({ path, meta: {}, window: {} })),
    async () => ({ default: {} }),
    '/home',
  )
  const routes = () => getCurrentPages().map(({ route }) => route)
  await vi.waitFor(() => expect(routes()).toEqual(['home']))
  showConsultMessage({ id: 2 })
  // The popup's timer was set first and fires while this tap is still debounced, so the popup
  // waits another round and lands on top.
  $navigateTo({ url: '/pages/schedule/index' })
  await vi.waitFor(() =>
    expect(routes()).toEqual(['home', 'pages/schedule/index', 'pages/global-popup/consult-message']),
  )
})

test('a popup waits until nobody is writing any more', async () => {
  const paths = ['/home', `${popup}consult-message`]
  startPages(
    paths.map((path) => ({ path, meta: {}, window: {} })),
    async () => ({ default: {} }),
    '/home',
  )
  await vi.waitFor(() => expect(getCurrentPages()).toHaveLength(1))
  // From here time moves only when the test advances it, so the pause since the input is exact.
  vi.useFakeTimers()
  dispatchEvent(new Event('input'))
  showConsultMessage({ id: 3 })
  await vi.advanceTimersByTimeAsync(2000)
  expect(getCurrentPages()).toHaveLength(1)
  // After 2 seconds the input still counts as writing; within 4 the popup's repeated wait finds it
  // over.
  await vi.advanceTimersByTimeAsync(2000)
  expect(getCurrentPages()).toHaveLength(2)
})
