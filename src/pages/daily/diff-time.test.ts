/*
 * Reads times against a fixed noon, with cases on both sides of each limit.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { getDiffTime } from './diff-time'

afterEach(() => void vi.useRealTimers())

test.each([
  ['2027-01-08 12:01', '刚刚'],
  ['2027-01-08 11:59:30', '刚刚'],
  ['2027-01-08 11:01', '59分钟前'],
  ['2027-01-08 11:00', '11:00'],
  ['2027-01-07 23:59', '昨天'],
  ['2027-01-06 12:00', '1月6日'],
  ['2026-12-31 12:00', '2026年12月31日'],
])('%s reads %s', (time, text) => {
  // Months count from 0, so this is 8 January; 12:01 lies ahead and still reads as just now.
  vi.useFakeTimers({ now: new Date(2027, 0, 8, 12) })
  expect(getDiffTime(time)).toBe(text)
})
