/*
 * Checks the span proposed for an entry against a fixed clock, for each way in which a form comes
 * by one. An hour is the rule, cut off where the day begins or ends.
 */
import dayjs from 'dayjs'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { workedTime } from '@/api/daily-record'
import { getStartEndTimeByMaxRule, hourUntil, newSpan, type Span } from './entry-span'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * Each case runs for the present day and for an earlier one, which shows that the clock lends only
 * its time and the date comes from the argument.
 */
const [today, monday] = ['2027-01-08', '2027-01-04']

/** The time at which each is written, and from where. */
test.each<[string, string, (date: string) => Span, string, string]>([
  ['00:10', 'the calendar', (date) => newSpan(date, ''), '00:00 00:10', '0.10'],
  ['00:40', 'the calendar', (date) => newSpan(date, ''), '00:00 00:40', '0.40'],
  ['10:15', 'the calendar', (date) => newSpan(date, ''), '09:15 10:15', '1.0'],
  ['23:50', 'the calendar', (date) => newSpan(date, ''), '22:50 23:50', '1.0'],
  ['00:10', 'nowhere', (date) => newSpan(date), '00:10 01:10', '1.0'],
  ['23:50', 'nowhere', (date) => newSpan(date), '23:50 23:59', '0.9'],
  ['10:15', 'the entry before', (date) => newSpan(date, `${date} 11:30`), '11:30 12:30', '1.0'],
  ['23:50', 'an entry at the end', (date) => newSpan(date, `${date} 23:59`), '23:59 23:59', '0.0'],
  ['10:15', 'a clash', (date) => getStartEndTimeByMaxRule(`${date} 23:30`, date), '23:30 23:59', '0.29'],
  ['10:15', 'an entry noted later', (date) => hourUntil(`${today} 00:25`, date), '00:00 00:25', '0.25'],
])('written at %s from %s, an entry lies within its own day', (now, _, propose, times, hours) => {
  // The 42 seconds must vanish, as spans are kept to the minute. At 00:10 the hour before would
  // begin at 23:10 on the day before, so it starts at 00:00 instead.
  vi.setSystemTime(`${today} ${now}:42`)
  for (const date of [today, monday]) {
    const [begin, end] = propose(date)
    const expected = times.split(' ').map((time) => `${date} ${time}:00`)
    expect([begin, end].map((time) => time.format('YYYY-MM-DD HH:mm:ss'))).toEqual(expected)
    // Hours and minutes stand on either side of the dot without padding: 23:50 to 23:59 is "0.9",
    // nine minutes and not nine tenths.
    expect(workedTime(dayjs(end).diff(begin, 'minute'))).toBe(hours)
  }
})
