/*
 * Calls the toast's methods on an instance mounted within a page, and reads the text of its layer
 * from the document while fake timers move its time along.
 */
import { defineComponent, h } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { mountPages } from '@/platform/pages/testing'
import FToast from './f-toast.vue'

/**
 * Filled anew before each test by the ref function of the mounted page.
 */
let toast: InstanceType<typeof FToast>
const shown = () => document.querySelector('.toast-layer')?.textContent

beforeEach(async () => {
  await mountPages({
    '/page': defineComponent(() => () => h(FToast, { ref: (made) => (toast = made as never) })),
  })
  vi.useFakeTimers()
})
afterEach(() => vi.useRealTimers())

test.each([
  ['type', () => toast.showToast({ type: 'loading' as 'toast' }), 'toast、success、error、warning'],
  ['direction', () => toast.showToast({ direction: 'row' as 'vertical' }), 'vertical、horizontal'],
  ['icon', () => toast.showLoading({ icon: 'star' as 'snow' }), 'snow、circle'],
])('refuses an unknown %s and stays as it was', async (name, call, allowed) => {
  toast.showToast({ title: '已保存' })
  expect(call).toThrow(`${name} 参数错误，可选值为：${allowed}`)
  // The refused call must leave both the text and the running time of the first toast alone: it
  // still shows at 1999 ms and is gone at 2000.
  await vi.advanceTimersByTimeAsync(1999)
  expect(shown()).toBe('已保存')
  await vi.advanceTimersByTimeAsync(1)
  expect(shown()).toBeUndefined()
})

test('loading outlives the time of the toast before it; its success still runs after the next toast', async () => {
  const success = vi.fn()
  toast.showToast({ title: '一', success })
  toast.showLoading({ title: '获取中' })
  await vi.advanceTimersByTimeAsync(60_000)
  // A minute later the loading text still stands, and the callback of the toast it replaced has
  // not run.
  expect([shown(), success.mock.calls.length]).toEqual(['获取中', 0])
  toast.hideLoading()
  toast.showToast({ title: '二', duration: 100 })
  await vi.advanceTimersByTimeAsync(100)
  // The first toast's callback runs once, only after the second toast has had its 100 ms.
  expect([shown(), success.mock.calls.length]).toEqual([undefined, 1])
})
