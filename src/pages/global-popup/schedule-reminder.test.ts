/*
 * Checks the texts of a reminder: how soon it starts, and from when to when it lasts.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { startLabel, timeSpan } from './schedule-reminder'

// Rounded down at each unit: 90 seconds are 1 minute, and 3599 are still 59.
test.each([
  [-60, '日程已开始'],
  [0, '0 分钟后开始'],
  [90, '1 分钟后开始'],
  [3599, '59 分钟后开始'],
  [3600, '1 小时后开始'],
  [25 * 3600, '1 天后开始'],
])('says how soon a schedule starts that is %i seconds away', (left, label) => {
  expect(startLabel(1_800_000_000 + left, 1_800_000_000)).toBe(label)
})

/**
 * Read in local time, as `timeSpan` writes it, so the expected texts hold in whatever time zone
 * the tests run.
 */
const at = (text: string) => dayjs(text).unix()

test.each([
  ['2027-05-06 09:00', '2027-05-06 10:30', false, '05-06 周四 09:00 至 10:30'],
  ['2027-05-06 09:00', '2027-05-07 10:00', false, '05-06 周四 09:00 至 05-07 周五 10:00'],
  ['2027-05-06 09:00', '2027-05-07 10:00', true, '05-06 周四 09:00 至 10:00'],
])('writes the span from %s to %s', (start, end, isCourtSession, text) => {
  expect(timeSpan(at(start), at(end), isCourtSession)).toBe(text)
})
