/*
 * Opens the range picker with a set of props, turns wheels, taps buttons and compares what it
 * emits. `events` collects `change` and `close` in one list, so their order is checked too: the
 * pair first, then the closing. Today is pinned because empty dates fall back to it. Wheel columns
 * count from 0: year, month, day.
 */
import type { Dayjs } from 'dayjs'
import { defineComponent, h, nextTick } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { mountPages } from '@/platform/pages/testing'
import { turnWheel } from '@/zu/wheel-view/testing'
import KxSelectDateRange from './kx-select-date-range.vue'

type Props = InstanceType<typeof KxSelectDateRange>['$props']

const events: unknown[][] = []
const tap = async (text: string) => {
  const buttons = [...document.querySelectorAll('button')]
  buttons.find((button) => button.textContent!.trim() === text)!.click()
  await nextTick()
}
const boxes = () =>
  [...document.querySelectorAll('.range-boxes button')].map((box) => box.textContent!.trim())

beforeEach(() => {
  events.length = 0
  // Without fake timers this replaces only the date; real timers go on running, and
  // `useRealTimers` brings the real date back.
  vi.setSystemTime('2024-05-20 10:20:30')
})
afterEach(() => vi.useRealTimers())

const open = (props: Props) =>
  mountPages({
    '/page': defineComponent(
      () => () =>
        h(KxSelectDateRange, {
          ...props,
          // A cleared side arrives as an empty text and is passed on as it is, since it has no
          // `format`.
          onChange: (dates) => events.push(dates.map((date) => date && date.format('YYYY-MM-DD'))),
          onClose: () => events.push(['close']),
        }),
    ),
  })

/**
 * The latest end allowed for a begin; it moves along when the begin is turned.
 */
const year = (begin: Dayjs) => begin.add(1, 'year')

// An end that no longer fits is moved, never the begin that was turned. One month on from
// 2020-01-05 is 2020-02-05, past the end of 2020-01-06, so the end follows to the same day. One
// month back from 2020-03-05 allows at most 2021-02-05, so the end of 2021-03-05 drops to that.
test.each<[string, Props, turns: [column: number, rows: number][], pair: string[]]>([
  ['an empty list', { initDate: [] }, [], ['2024-05-20', '2024-05-20']],
  ['two empty texts', { initDate: ['', ''] }, [], ['2024-05-20', '2024-05-20']],
  [
    'a begin before the bound',
    { initDate: ['2020-01-01', '2020-01-05'], minDate: '2020-01-03' },
    [],
    ['2020-01-03', '2020-01-05'],
  ],
  [
    'both before the bound',
    { initDate: ['2020-01-01', '2020-01-02'], minDate: '2020-01-03' },
    [],
    ['2020-01-03', '2020-01-03'],
  ],
  ['an end before the begin', { initDate: ['2020-01-05', '2020-01-01'] }, [], ['2020-01-05', '2020-01-05']],
  [
    'a begin turned past the end',
    { initDate: ['2020-01-05', '2020-01-06'] },
    [[1, 1]],
    ['2020-02-05', '2020-02-05'],
  ],
  [
    'a begin turned back from the latest end',
    { initDate: ['2020-03-05', '2021-03-05'], maxDateFun: year },
    [[1, -1]],
    ['2020-02-05', '2021-02-05'],
  ],
])('%s', async (_, props, turns, pair) => {
  await open(props)
  for (const [column, rows] of turns) await turnWheel(column, rows)
  await tap('确定')
  expect(events).toEqual([pair, ['close']])
})

test('the end is bounded by the begin', async () => {
  await open({ initDate: ['2020-03-05', '2020-04-02'] })
  // Tapping the end's box makes the wheels turn the end. A month back from 2020-04-02 would be
  // 2020-03-02, before the begin, so it stops at 2020-03-05.
  await tap('2020年04月02日')
  await turnWheel(1, -1)
  expect(boxes()).toEqual(['2020年03月05日', '2020年03月05日'])
})

test.each([
  ['clearing gives two empty texts', 0, ['', '']],
  ['a wheel turned after clearing brings the dates back', 1, ['2020-03-06', '2020-03-06']],
])('%s', async (_, rows, pair) => {
  await open({ initDate: ['2020-03-05', '2020-03-05'], clearable: true })
  await tap('清空')
  expect(boxes()).toEqual(['开始日期', '结束日期'])
  // Zero rows leave the range cleared. One row takes the day from 5 to 6 for the begin, and the
  // end, which was also the 5th, is pulled along.
  await turnWheel(2, rows)
  await tap('确定')
  expect(events).toEqual([pair, ['close']])
})
