/*
 * Checks the month grid, the week and the row of a day at the edges of months.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { getMonthCalendar, getWeekCalendar, rowOf, textOf } from './month-grid'

/**
 * A grid as its length, first and last day.
 */
const ends = (days: dayjs.Dayjs[]) => [days.length, textOf(days[0]), textOf(days.at(-1)!)]

test.each([
  ['a month of five rows', '2027-01-20', ['2026-12-27', '2027-01-30']],
  ['one that begins on a Sunday', '2026-02-28', ['2026-02-01', '2026-03-07']],
  ['one that needs six rows', '2024-03-31', ['2024-02-25', '2024-03-30']],
])('%s has a grid of 35 days', (_, day, grid) => {
  expect(ends(getMonthCalendar(dayjs(day)))).toEqual([35, ...grid])
})

test.each([
  ['2024-03-30', 4, '2024-03-24'],
  ['2024-03-31', 4, '2024-03-31'],
  ['2027-01-02', 0, '2026-12-27'],
  ['2027-01-03', 1, '2027-01-03'],
])('%s stands in row %i and in the week from %s', (day, row, sunday) => {
  // March 2024 begins on a Friday, so the 31st gives (5 + 31 - 1) / 7 = 5, which is cut to row 4.
  expect(rowOf(dayjs(day))).toBe(row)
  expect(textOf(getWeekCalendar(dayjs(day))[0])).toBe(sunday)
})
