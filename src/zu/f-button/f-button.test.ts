/*
 * Mounts the button alone and checks what it lets through: the first tap of a burst, no tap while
 * it loads, and the platform's phone event. Taps carry made-up times, so no test has to wait.
 */
import { mount, type VueWrapper } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import FButton from './f-button.vue'

/** A tap at this time, in milliseconds. */
function tapAt(button: VueWrapper, timeStamp: number) {
  const event = new MouseEvent('click')
  // An event's own timeStamp can't be assigned, so a property on the event itself hides it.
  Object.defineProperty(event, 'timeStamp', { value: timeStamp })
  button.element.dispatchEvent(event)
}

test('answers the first tap of a burst at once, each button for itself', () => {
  const save = mount(FButton)
  const cancel = mount(FButton)
  for (const time of [1000, 1200, 1400]) {
    tapAt(save, time)
    expect(save.emitted('click')).toHaveLength(1)
  }
  // This button answers at 1400, a moment at which the other stayed silent, so the two share no
  // state.
  tapAt(cancel, 1400)
  expect(cancel.emitted('click')).toHaveLength(1)
  // 700 ms after the answered tap at 1000 a new one counts.
  tapAt(save, 1700)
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
