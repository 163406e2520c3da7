import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import FButton from './f-button.vue'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('answers the first tap of a burst at once, each button for itself', async () => {
  const save = mount(FButton)
  const cancel = mount(FButton)
  for (const pause of [0, 200, 200]) {
    vi.advanceTimersByTime(pause)
    await save.trigger('click')
    expect(save.emitted('click')).toHaveLength(1)
  }
  await cancel.trigger('click')
  expect(cancel.emitted('click')).toHaveLength(1)
  vi.advanceTimersByTime(300)
  await save.trigger('click')
  expect(save.emitted('click')).toHaveLength(2)
})

test('takes no taps while it loads, and shows that it does', async () => {
  const button = mount(FButton, { props: { icon: 'icon-add-line', loading: true } })
  await button.trigger('click')
  expect(button.emitted('click')).toBeUndefined()
  expect([button.find('.f-loading').exists(), button.find('.icon-add-line').exists()]).toEqual([true, false])
})

test('passes on once what the phone reports on it', () => {
  const report = vi.fn()
  const button = mount(FButton, { props: { openType: 'getPhoneNumber', onGetphonenumber: report } })
  button.element.dispatchEvent(new CustomEvent('getphonenumber', { detail: { code: 'c1' } }))
  expect(report).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ detail: { code: 'c1' } }))
})
