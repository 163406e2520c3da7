import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { columnEntries, composeDate, partsOf, type DateUnit } from './date-columns'

const parts = (text: string) => partsOf(dayjs(text))

test.each<[DateUnit, string, first: number, last: number]>([
  ['year', '2024-04-20', 2024, 2025],
  ['month', '2024-04-20', 3, 12],
  ['month', '2025-04-20', 1, 5],
  ['day', '2024-03-20', 15, 31],
  ['day', '2024-04-20', 1, 30],
  ['day', '2025-02-20', 1, 28],
  ['day', '2025-05-01', 1, 10],
  ['hour', '2024-03-15', 9, 23],
  ['hour', '2024-03-16', 0, 23],
  ['hour', '2025-05-10', 0, 18],
  ['minute', '2024-03-15 09:50', 40, 59],
  ['minute', '2024-03-15 10:00', 0, 59],
  ['minute', '2025-05-10 18:00', 0, 5],
  ['second', '2025-05-10 18:05:00', 0, 30],
])('%ss of %s', (unit, date, first, last) => {
  const entries = columnEntries(unit, parts(date), parts('2024-03-15 09:40'), parts('2025-05-10 18:05:30'))
  expect([entries[0], entries.at(-1), entries.length]).toEqual([first, last, last - first + 1])
})

test('bounds within one period cut on both sides', () => {
  const [min, max] = [parts('2024-03-15 09:40'), parts('2024-03-15 11:05')]
  expect(columnEntries('hour', min, min, max)).toEqual([9, 10, 11])
  expect(columnEntries('day', min, min, max)).toEqual([15])
})

test.each<[year: number, month: number, day: number, DateUnit, string]>([
  [2024, 4, 31, 'day', '2024-04-30 00:00:00'],
  [2024, 2, 31, 'minute', '2024-02-29 09:40:00'],
  [2023, 2, 29, 'second', '2023-02-28 09:40:20'],
  [2024, 4, 15, 'month', '2024-04-01 00:00:00'],
])('%i-%i-%i to the %s is %s', (year, month, day, smallest, date) => {
  const composed = composeDate({ year, month, day, hour: 9, minute: 40, second: 20 }, smallest)
  expect(composed.format('YYYY-MM-DD HH:mm:ss')).toBe(date)
})
