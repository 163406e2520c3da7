/*
 * Opens the date picker on a page of its own, turns its wheels, confirms, and checks the text
 * handed to success. The page's ref fills picker, so openPage has to run before a test calls open.
 * Opening and closing show in the document after the next tick, which is why the tests wait before
 * they look or turn.
 */
import { defineComponent, h, nextTick } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { mountPages } from '@/platform/pages/testing'
import { turnWheel, wheelTexts } from '../wheel-view/testing'
import FDatePicker from './f-date-picker.vue'

type Picker = InstanceType<typeof FDatePicker>
type Options = Parameters<Picker['open']>[0]

let picker: Picker
const isOpen = () => document.querySelector('.popup-layer.open') !== null

const openPage = (slots = {}) =>
  mountPages({
    '/page': defineComponent(() => () => h(FDatePicker, { ref: (made) => (picker = made as Picker) }, slots)),
  })

beforeEach(async () => {
  // Without fake timers this fixes just the date, and real timers run on. A picker opened without
  // a date starts from 10:20, so one minute more answers 10:21.
  vi.setSystemTime('2024-05-20 10:20:30')
  await openPage()
})
afterEach(() => vi.useRealTimers())

const timed = 'YYYY-MM-DD HH:mm'
const half = 'APM:HH:mm'

// Turns are pairs of a column and the rows to move it, where plus is later. A day its new month
// lacks becomes the last one: 31 March, one month on, is 30 April. A value turned past a bound
// becomes the bound as it was written: 18:30 on 10 May gives 2024-05-10 18:05. In the half-day
// mode the first part is 1, 2 or 3, and just 3 carries a time. A date left unturned comes back as
// it came, even if it is out of bounds or no date.
test.each<[string, Options, turns: [column: number, rows: number][], answer: string]>([
  ['a day beyond its month', { date: '2024-03-31' }, [[1, 1]], '2024-04-30'],
  ['29 February of another year', { date: '2024-02-29' }, [[0, -1]], '2023-02-28'],
  ['a day before the bound', { date: '2024-04-10', minDate: '2024-03-15' }, [[1, -1]], '2024-03-15'],
  ['a bound with a time', { date: '2024-04-10', minDate: '2024-04-09 09:30' }, [[2, -1]], '2024-04-09 09:30'],
  ['a month', { mode: 'YYYY-MM', date: '2024-04' }, [[1, 2]], '2024-06'],
  [
    'a month whose bound has a day',
    { mode: 'YYYY-MM', date: '2024-04', minDate: '2024-03-15' },
    [[1, -1]],
    '2024-03-15',
  ],
  [
    'a time after the bound',
    { mode: timed, date: '2024-05-09 18:30', maxDate: '2024-05-10 18:05' },
    [[2, 1]],
    '2024-05-10 18:05',
  ],
  ['a time of day before the bound', { mode: 'HH:mm', date: '09:10', minDate: '08:30' }, [[0, -1]], '08:30'],
  ['seconds', { mode: 'HH:mm:ss', date: '09:10:59', maxDate: '18:00:00' }, [[2, -1]], '09:10:58'],
  ['nothing, which shows as now', { mode: 'HH:mm' }, [[1, 1]], '10:21'],
  ['a morning to a time', { mode: half }, [[0, 2]], '3:00:00'],
  ['a half-day time', { mode: half, date: '3:14:30' }, [[2, 1]], '3:14:31'],
  ['a time to an afternoon', { mode: half, date: '3:14:30' }, [[0, -1]], '2:-:-'],
  ['a half day that came with a time, unturned', { mode: half, date: '1:09:30' }, [], '1:-:-'],
  ['a date out of bounds, unturned', { date: '2020-1-5', minDate: '2024-03-15' }, [], '2020-1-5'],
  ['what is no date, unturned', { date: '待定' }, [], '待定'],
])('%s', async (_, options, turns, answer) => {
  const success = vi.fn()
  picker.open({ ...options, success })
  await nextTick()
  for (const [column, rows] of turns) await turnWheel(column, rows)
  // Confirming hands over the answer and closes the sheet.
  picker.handleExtra()
  await nextTick()
  expect(success.mock.calls).toEqual([[answer]])
  expect(isOpen()).toBe(false)
})

// The wheels can only stand within the bounds. The answer stays the given date until a wheel is
// turned, as the table above shows.
test('a date out of bounds shows as the bound', async () => {
  picker.open({ date: '2020-01-05', minDate: '2024-03-15' })
  await nextTick()
  expect(wheelTexts()).toEqual(['2024年', '03月', '15日'])
})

test.each<[string, Options, message: string]>([
  [
    'an unknown mode',
    { mode: 'YYYY-MM-DD HH:mm:ss' as 'YYYY-MM' },
    'mode 格式错误，必须为 YYYY-MM-DD、YYYY-MM、YYYY-MM-DD HH:mm、HH:mm:ss、HH:mm、APM:HH:mm 其中之一',
  ],
  ['inverted bounds', { mode: 'HH:mm', minDate: '18:00', maxDate: '08:00' }, '最小时间 必须小于 最大时间'],
])('refuses %s', async (_, options, message) => {
  // The options are checked within open itself, so the error reaches the caller at once and no
  // sheet appears.
  expect(() => picker.open(options)).toThrow(message)
  await nextTick()
  expect(isOpen()).toBe(false)
})

test('the cancel text only reports when the page closes the sheet itself', async () => {
  const cancel = vi.fn()
  const tapCancel = () => document.querySelector<HTMLElement>('[aria-label="清除"]')!.click()
  picker.open({ cancelText: '清除', cancel })
  await nextTick()
  tapCancel()
  await nextTick()
  // A sheet that closes itself does not call cancel. With disabledClose it is the other way round:
  // the sheet stays and cancel is called.
  expect([isOpen(), cancel.mock.calls.length]).toEqual([false, 0])
  picker.open({ cancelText: '清除', cancel, disabledClose: true })
  await nextTick()
  tapCancel()
  await nextTick()
  expect([isOpen(), cancel.mock.calls.length]).toEqual([true, 1])
})

test('a control of the page in the header confirms only once', async () => {
  await openPage({ extra: () => h('button', { id: 'own', onClick: () => picker.handleExtra() }) })
  const success = vi.fn()
  picker.open({ success })
  await nextTick()
  // The button confirms by itself, and its click then bubbles up through the header, which must
  // not confirm a second time.
  document.getElementById('own')!.click()
  expect(success).toHaveBeenCalledTimes(1)
})
