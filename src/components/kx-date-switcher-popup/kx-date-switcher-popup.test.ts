/*
 * Opens the date popup on a mounted page under a fixed clock, presses its buttons by their labels
 * and checks the events that come out. `openPopup` does the shared work and returns the recorded
 * events with the helpers to tap and to ask whether the popup is still open.
 */
import { defineComponent, h, nextTick } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { mountPages } from '@/platform/pages/testing'
import { turnWheel } from '@/zu/wheel-view/testing'
import KxDateSwitcherPopup from './kx-date-switcher-popup.vue'

type Popup = InstanceType<typeof KxDateSwitcherPopup>

// With no `value` the popup starts from today, so the clock has to stand still for 2024-05-20 to
// be expected.
beforeEach(() => void vi.setSystemTime('2024-05-20 10:20:30'))
afterEach(() => vi.useRealTimers())

async function openPopup(props: Popup['$props']) {
  let popup: Popup
  const events: unknown[][] = []
  const listeners = {
    onOk: (date: string) => events.push(['ok', date]),
    onClean: () => events.push(['clean']),
  }
  await mountPages({
    '/page': defineComponent(
      () => () => h(KxDateSwitcherPopup, { ...props, ...listeners, ref: (made) => (popup = made as Popup) }),
    ),
  })
  popup!.handleShow()
  await nextTick()
  const buttons = () => [...document.querySelectorAll<HTMLElement>('.popup-layer.open button')]
  // Read once after opening; `tap` uses a label's place in this list as the button's index, so the
  // order of buttons must not change meanwhile.
  const names = buttons().map((button) => button.textContent!.trim())
  const tap = async (name: string) => {
    buttons()[names.indexOf(name)].click()
    await nextTick()
  }
  return { events, names, tap, isOpen: () => buttons().length > 0 }
}

test.each<[Popup['$props'], string]>([
  [{}, '2024-05-20'],
  [{ value: '2024-03-31 09:30' }, '2024-03-31'],
  [{ value: '2024-03-31 09:30', type: 'datetime' }, '2024-03-31 09:30'],
])('%o confirmed as it opened gives %s', async (props, date) => {
  const { events, names, tap, isOpen } = await openPopup(props)
  expect(names).toEqual(['取消', '确认'])
  await tap('确认')
  expect([events, isOpen()]).toEqual([[['ok', date]], false])
})

test('with a clear action the other buttons stand below; clearing goes back to now', async () => {
  const { events, names, tap, isOpen } = await openPopup({ value: '2024-03-31', rightText: '取消定时' })
  expect(names).toEqual(['取消定时', '取消', '确定'])
  // Moves the wheel off the given date first: clearing must still report `clean` alone, without an
  // `ok`.
  await turnWheel(1, 1)
  await tap('取消定时')
  expect([events, isOpen()]).toEqual([[['clean']], false])
})
