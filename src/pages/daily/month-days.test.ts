/*
 * Checks the calendar's 42 cells, cut from the days of three months, and the refusal to draw a
 * month whose end is not among them.
 */
import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import { DayStatus } from '@/api/daily-record'
import { threeMonthDays2CurMonthDays } from './month-days'

/**
 * Both ends are included, hence the added 1.
 */
const daysBetween = (first: string, last: string) =>
  Array.from({ length: dayjs(last).diff(first, 'day') + 1 }, (_, id) => ({
    id,
    date: dayjs(first).add(id, 'day').format('YYYY-MM-DD'),
    status: DayStatus.None,
    desc_list: [],
  }))

// A month that begins on a Sunday needs the most days before it, six: 1 August is led by 26 to 31
// July.
test.each([
  ['2027-02', 'begins on a Monday', '2027-02-01', '2027-03-14'],
  ['2027-08', 'begins on a Sunday', '2027-07-26', '2027-09-05'],
])('the six weeks of %s, which %s', (month, _, first, last) => {
  const around = [-1, 1].map((step) => dayjs(month).add(step, 'month'))
  const list = daysBetween(around[0].format('YYYY-MM-DD'), around[1].endOf('month').format('YYYY-MM-DD'))
  const days = threeMonthDays2CurMonthDays(list, month).map(({ date }) => date)
  expect([days.length, days[0], days.at(-1)]).toEqual([42, first, last])
})

test('a month that lacks its last day is not drawn', () => {
  // Keeps the expected warning out of the test's output.
  const warn = vi.spyOn(console, 'warn').mockReturnValue()
  expect(threeMonthDays2CurMonthDays(daysBetween('2027-02-01', '2027-02-27'), '2027-02')).toEqual([])
  expect(warn).toHaveBeenCalledWith('无法找到当前月的开始或结束日期')
})
