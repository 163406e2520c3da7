/*
 * Pins the clock to the morning of 1 January, so that yesterday already lies in another year.
 */
import { expect, test, vi } from 'vitest'
import { notificationTime } from './notification-time'

test.each([
  ['2027-01-01 07:05:00', '07:05'],
  ['2026-12-31 23:59:59', '昨天 23:59'],
  ['2026-12-30 09:00:00', '2026-12-30 09:00'],
])('a notification of %s shows %s', (time, shown) => {
  vi.setSystemTime('2027-01-01T08:00')
  expect(notificationTime(time)).toBe(shown)
})
