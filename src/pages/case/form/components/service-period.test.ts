/*
 * Checks getMaxDate for a service that begins on 2027-06-01, and that the same order without
 * membership sets no limit.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import type { OrderCaseInfo } from '@/api/case-form-record'
import { getMaxDate } from './service-period'

// Days count from the service's begin: 10 days from June 1 end on June 10. Months count from the
// membership's: January 31 plus one gives February 28, which stays.
test.each<[string, number, OrderCaseInfo['duration_unit'], string | undefined]>([
  ['2027-03-01', 10, 'day', '2027-06-10'],
  ['2027-03-01', 1, 'month', '2027-03-31'],
  ['2027-01-31', 1, 'month', '2027-02-28'],
  ['2027-01-30', 3, 'month', '2027-04-29'],
  ['2027-03-15', 1, 'month', '2027-04-14'],
  ['2027-03-15', 2, 'year', '2029-03-14'],
  ['2027-03-15', 0, undefined, undefined],
])('a membership from %s for %i %s lets a service end by %s', (begin, duration, duration_unit, latest) => {
  const order = { is_vip: 1, duration, duration_unit, start_end_time: [begin] }
  expect(getMaxDate(order, dayjs('2027-06-01'))?.format('YYYY-MM-DD')).toBe(latest)
  expect(getMaxDate({ ...order, is_vip: 0 }, dayjs('2027-06-01'))).toBeUndefined()
})
