/*
 * Clicks three buttons under fake timers and compares what has been emitted 200 ms later.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import KxBlockButton from './kx-block-button.vue'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('a burst of taps counts once, each button for itself; one that was disabled meanwhile stays silent', async () => {
  const [add, remove, save] = [mount(KxBlockButton), mount(KxBlockButton), mount(KxBlockButton)]
  for (const button of [add, add, add, remove, save]) await button.trigger('click')
  // The click came while the button was still enabled; disabling it before the time is up drops
  // that click, so `emitted` has no entry.
  await save.setProps({ disabled: true })
  vi.advanceTimersByTime(200)
  expect([add, remove, save].map((button) => button.emitted('click')?.length)).toEqual([1, 1, undefined])
})
