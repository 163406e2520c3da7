/*
 * Shows toasts through the exposed `show` and `close` and moves a fake clock to see when they go.
 * The page is mounted first and the clock replaced afterwards, so the timers of the toasts
 * themselves run on fake time. `toast` is set anew by the ref of each test's page.
 */
import { defineComponent, h } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { mountPages } from '@/platform/pages/testing'
import KxNewToast from './kx-new-toast.vue'

let toast: InstanceType<typeof KxNewToast>
const shown = () => document.querySelector('.toast-layer')?.textContent

beforeEach(async () => {
  await mountPages({
    '/page': defineComponent(() => () => h(KxNewToast, { ref: (made) => (toast = made as never) })),
  })
  vi.useFakeTimers()
})
afterEach(() => vi.useRealTimers())

// Without a duration a toast stands for 1500 ms. The second is still there after 1499 ms with one
// call counted; the next millisecond removes it and calls the first toast's `success` again.
test('an earlier success runs again after a toast without one', async () => {
  const success = vi.fn()
  toast.show({ text: '一', success })
  await vi.advanceTimersByTimeAsync(1500)
  toast.show({ text: '二', type: 'success' })
  await vi.advanceTimersByTimeAsync(1499)
  expect([shown(), success.mock.calls.length]).toEqual(['二', 1])
  await vi.advanceTimersByTimeAsync(1)
  expect([shown(), success.mock.calls.length]).toEqual([undefined, 2])
})

test('loading stays until it is closed, and keeps its text when the next call has none', async () => {
  // A duration of 100 must not count for loading: the toast is still there a minute later.
  toast.show({ type: 'loading', text: '加载中', duration: 100 })
  await vi.advanceTimersByTimeAsync(60_000)
  toast.show({ type: 'loading', text: '' })
  // Moves no time, but lets the pending render finish before the text is read.
  await vi.advanceTimersByTimeAsync(0)
  expect(shown()).toBe('加载中')
  toast.close()
  await vi.advanceTimersByTimeAsync(0)
  expect(shown()).toBeUndefined()
})

test('an unknown type shows nothing', async () => {
  toast.show({ type: 'warning' as 'error', text: '注意' })
  await vi.advanceTimersByTimeAsync(0)
  expect(shown()).toBeUndefined()
})
