/*
 * Checks the display filters through one table of calls and expected results. The clock stands
 * still at noon on a Sunday, which settles what today and relative times mean. The plugin and the
 * Chinese locale are set up here, since the filters' own module loads neither.
 */
import dayjs from 'dayjs'
import 'dayjs/locale/zh-cn'
import relativeTime from 'dayjs/plugin/relativeTime'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { globalFilters as $filters } from './filters'

// fromNow exists only with this plugin. The locale supplies wordings such as 前 and 内, and the 周日
// that the pattern's ddd gives.
dayjs.extend(relativeTime)
dayjs.locale('zh-cn')

// Months count from 0, so 4 is May.
beforeEach(() => vi.useFakeTimers({ now: new Date(2024, 4, 5, 12) }))
afterEach(() => vi.useRealTimers())

const { emptyDisplay, dateFormat, formatDate, dateUnix, timeFromNow, isToday, formatFullDay } = $filters
const { toKB, bankCardSpilt, over99 } = $filters
/**
 * Built from local time like the clock, so the expected hours do not depend on the machine's time
 * zone.
 */
const noon = new Date(2024, 4, 5, 12).getTime()

// Each call is wrapped in a function because the table is built before the hook sets the clock.
// Some results hinge on a detail: 0 is falsy but the text "0" is not; 1152 / 1024 is exactly
// 1.125, which rounds up to 1.13; 19 digits, grouped in fours from the end, leave three in front.
it.each([
  ['emptyDisplay of 0', () => emptyDisplay(0), '-'],
  ['emptyDisplay of the text 0', () => emptyDisplay('0'), '0'],
  ['dateFormat', () => dateFormat('2024-05-05 08:09:10'), '2024-05-05'],
  [
    'dateFormat with a pattern',
    () => dateFormat('2024-05-05 08:09:10', 'MM月DD日 ddd HH:mm'),
    '05月05日 周日 08:09',
  ],
  ['dateFormat of 0', () => dateFormat(0), '-'],
  ['dateFormat of the empty text', () => dateFormat(''), '-'],
  ['formatDate of a timestamp', () => formatDate(noon, 'YYYY年MM月DD日 HH:mm'), '2024年05月05日 12:00'],
  ['formatDate of a missing value', () => formatDate(undefined, 'HH:mm'), ''],
  ['dateUnix', () => dateUnix(noon / 1000, 'YYYY-MM-DD HH:mm'), '2024-05-05 12:00'],
  ['dateUnix of a numeric text', () => dateUnix(String(noon / 1000)), '2024-05-05'],
  ['dateUnix of 0', () => dateUnix(0), '-'],
  ['timeFromNow of the past', () => timeFromNow('2024-05-05 09:00:00'), '3小时前'],
  ['timeFromNow of the future', () => timeFromNow('2024-05-07 12:00:00'), '2天内'],
  ['timeFromNow of no date', () => timeFromNow('soon'), ''],
  ['timeFromNow of a missing value', () => timeFromNow(undefined), ''],
  ['isToday of today', () => isToday('2024-05-05 23:59:59'), '今天'],
  ['isToday of yesterday', () => isToday('2024-05-04'), '2024-05-04'],
  ['isToday of a missing value', () => isToday(undefined), undefined],
  ['formatFullDay', () => formatFullDay('2024-05-05'), '周日'],
  ['formatFullDay of no date', () => formatFullDay('soon'), undefined],
  ['toKB of 0', () => toKB(0), '0 B'],
  ['toKB below a unit', () => toKB('1023'), '1023 B'],
  ['toKB of a whole unit', () => toKB(1024), '1 KB'],
  ['toKB of a half unit', () => toKB(1536), '1.5 KB'],
  ['toKB of a tie', () => toKB(1152), '1.13 KB'],
  ['toKB in a larger unit', () => toKB(524288, { exponent: 2 }), '0.5 MB'],
  ['toKB of 0 in a larger unit', () => toKB(0, { exponent: 2 }), '0 MB'],
  ['toKB of a missing value', () => toKB(undefined), ''],
  ['bankCardSpilt of 19 digits', () => bankCardSpilt('6222021234567890123'), '622 2021 2345 6789 0123'],
  ['bankCardSpilt of 16 digits', () => bankCardSpilt('6222021234567890'), '6222 0212 3456 7890'],
  ['bankCardSpilt of a taxpayer number', () => bankCardSpilt('91110000MA01ABCD2X'), '91 1100 00MA 01AB CD2X'],
  ['over99 of 99', () => over99(99), 99],
  ['over99 of 100', () => over99(100), '99+ '],
])('%s', (_, show, text) => {
  // Compares without conversion, so the number 99 must stay a number, and undefined does not pass
  // for an empty text.
  expect(show()).toBe(text)
})
