/*
 * Opens the range picker, turns the wheels for its start or its end, and checks the pair of dates
 * handed to success. One set of wheels serves both sides, and the two boxes choose which one they
 * turn. The success mock is shared by the tests and not reset, so confirm reads its last call.
 */
import { defineComponent, h, nextTick } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { mountPages } from '@/platform/pages/testing'
import { turnWheel } from '../wheel-view/testing'
import FDateRangePicker from './f-date-range-picker.vue'

type Picker = InstanceType<typeof FDateRangePicker>

let picker: Picker
const success = vi.fn()
const boxes = () => [...document.querySelectorAll<HTMLElement>('.range-boxes button')]

async function confirm() {
  document.querySelector<HTMLElement>('.f-popup-extra')!.click()
  await nextTick()
  return success.mock.lastCall![0]
}

beforeEach(() =>
  mountPages({
    '/page': defineComponent(() => () => h(FDateRangePicker, { ref: (made) => (picker = made as Picker) })),
  }),
)

test('each side is turned by itself, and the side stays for the next opening', async () => {
  picker.open({ date: ['2024-03-31', '2024-05-01'], success })
  await nextTick()
  await turnWheel(1, 1)
  boxes()[1].click()
  await nextTick()
  await turnWheel(0, -1)
  // The start went one month on, from 31 March to 30 April. The end went back one year.
  expect(await confirm()).toEqual(['2024-04-30', '2023-05-01'])
  picker.open({ date: ['2024-01-01', '2024-01-01'], success })
  await nextTick()
  // No box was tapped since the reopening, yet the turn moves the end: that side is still chosen.
  await turnWheel(2, 1)
  expect(await confirm()).toEqual(['2024-01-01', '2024-01-02'])
})

test('a cleared span is handed back empty', async () => {
  picker.open({ success })
  picker.clear()
  await nextTick()
  expect(boxes().map((box) => box.textContent?.trim())).toEqual(['开始日期', '结束日期'])
  expect(await confirm()).toEqual(['', ''])
})

// The half-day mode is refused here, though the single date picker takes it.
test.each<[object, message: string]>([
  [
    { mode: 'APM:HH:mm' },
    'mode 格式错误，必须为 YYYY-MM-DD、YYYY-MM、YYYY-MM-DD HH:mm、HH:mm、HH:mm:ss 其中之一',
  ],
  [{ date: '2024-01-01' }, 'date 格式错误，必须为数组'],
])('refuses %o', (options, message) => {
  expect(() => picker.open(options)).toThrow(message)
})
