/*
 * Checks which end of a day's entries the next one starts from.
 */
import { expect, test } from 'vitest'
import type { DailyEntryRecord } from '@/api/daily-record'
import { nextStart } from './next-start'

/**
 * An empty `end` yields an entry with no times at all, and a `system` of 1 marks one that no
 * person wrote.
 */
const entry = (end: string, system = 0) =>
  ({
    system,
    start_end_time: end ? ['2027-01-04 08:00', `2027-01-04 ${end}`] : [],
  }) as unknown as DailyEntryRecord

test.each([
  ['the latest end, wherever it stands', [entry('11:30'), entry('10:00')], '2027-01-04 11:30'],
  ['not what the service wrote', [entry('10:00'), entry('18:00', 1)], '2027-01-04 10:00'],
  ['not what has no time', [entry('10:00'), entry('')], '2027-01-04 10:00'],
  ['nothing without an entry of his own', [entry('18:00', 1)], ''],
])('the next entry begins at %s', (_, list, expected) => {
  expect(nextStart({ list })).toBe(expected)
})
