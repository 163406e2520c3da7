/*
 * Drives a toast through the ref of a page, on a fake clock. Each test opens one or more toasts,
 * moves the clock or acts as the user would, and then compares the texts on screen with the runs
 * of onClose. Another page lies below, so that one test can leave by going back.
 */
import { defineComponent, h } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { navigateBack, navigateTo } from '@/platform/pages'
import { mountPages, settle } from '@/platform/pages/testing'
import type { PageToast } from '@/utils/page-toast'
import KxToast from './kx-toast.vue'

let toast: PageToast
const page = defineComponent(() => () => h(KxToast, { ref: (made) => (toast = made as never) }))
const shown = () => [...document.querySelectorAll('.toast-text')].map((text) => text.textContent)

beforeEach(async () => {
  await mountPages({ '/below': { render: () => h('main') }, '/page': page })
  navigateTo({ url: '/page' })
  await settle()
  vi.useFakeTimers()
})
afterEach(() => vi.useRealTimers())

// Durations are given in seconds. The clock stops one millisecond early, at 499 of 500 for
// instance, to show that the toast neither closes nor answers too soon.
test.each([
  ['2 s when none is given', undefined, 2000],
  ['a fraction of a second', 0.5, 500],
])('closes after %s and then runs onClose', async (_, duration, milliseconds) => {
  const onClose = vi.fn()
  toast.open({ content: '保存成功', duration, onClose })
  await vi.advanceTimersByTimeAsync(milliseconds - 1)
  expect([shown(), onClose.mock.calls.length]).toEqual([['保存成功'], 0])
  await vi.advanceTimersByTimeAsync(1)
  expect([shown(), onClose.mock.calls.length]).toEqual([[], 1])
})

// The second toast opens at 500 ms and is due at 1500. The step of 999 ms passes 1000, where the
// first one was due, so a timer left over from it would close the second or run the wrong onClose.
test('a later toast stays its own full time, and only its own onClose runs', async () => {
  const closed: string[] = []
  toast.open({ content: '一', duration: 1, onClose: () => closed.push('一') })
  await vi.advanceTimersByTimeAsync(500)
  toast.open({ content: '二', duration: 1, onClose: () => closed.push('二') })
  await vi.advanceTimersByTimeAsync(999)
  expect([shown(), closed]).toEqual([['二'], []])
  await vi.advanceTimersByTimeAsync(1)
  expect([shown(), closed]).toEqual([[], ['二']])
})

// The columns are canClose, the act, whether the toast closes, and how often onClose runs. Only a
// tap by the user runs it; closing from code drops it.
test.each<[string, boolean, () => void, boolean, number]>([
  ['a tap', true, () => document.querySelector<HTMLElement>('.toast-layer')!.click(), true, 1],
  [
    'a tap on a locked one',
    false,
    () => document.querySelector<HTMLElement>('.toast-layer')!.click(),
    false,
    0,
  ],
  ['close()', false, () => toast.close(), true, 0],
  ['closeToast()', false, () => toast.closeToast(), true, 0],
])('a toast without end after %s', async (_, canClose, act, closes, runs) => {
  const onClose = vi.fn()
  toast.open({ content: '提交中', duration: 0, canClose, onClose })
  // A duration of 0 sets no end, so the toast still stands after a minute.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(shown()).toEqual(['提交中'])
  act()
  await vi.advanceTimersByTimeAsync(0)
  expect([shown().length === 0, onClose.mock.calls.length]).toEqual([closes, runs])
})

test('a step that was to follow dies when the user has left the page', async () => {
  const onClose = vi.fn()
  toast.open({ content: '提交成功', duration: 0.2, onClose })
  // The user leaves before the 200 ms are over, and the clock then runs well past them.
  navigateBack()
  await vi.advanceTimersByTimeAsync(1000)
  expect(onClose).not.toHaveBeenCalled()
})
