/*
 * Checks with known days which name `lunarDate` prefers when a day could have several.
 */
import { expect, test } from 'vitest'
import { lunarDate } from './lunar-date'

test.each([
  ['a lunar day', '2026-02-19', '初三'],
  ['the first of a lunar month', '2026-03-19', '初一'],
  ['a solar term', '2026-12-22', '冬至'],
  ['a festival', '2026-09-10', '教师节'],
  ['a lunar festival', '2026-02-16', '除夕'],
  ['a festival on the day of a solar term', '2026-06-21', '父亲节'],
  ['a festival with a long name', '2026-03-15', '廿七'],
  ['a holiday on its own day', '2025-10-01', '国庆中秋'],
  ['a day off beside the holiday', '2026-10-02', '廿二'],
  ['a working day that makes up for one', '2026-09-20', '初十'],
])('%s', (_, day, name) => {
  // A date and time without a zone is read as local time; the late hour must not move the name to
  // the next day.
  expect(lunarDate(new Date(`${day}T23:30`))).toBe(name)
})
