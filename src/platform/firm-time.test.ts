/*
 * Repeats the same checks with the phone in three time zones, each time with the global `Date`
 * replaced.
 */
import dayjs from 'dayjs'
import { afterEach, expect, test, vi } from 'vitest'
import { firmDate } from './firm-time'

afterEach(() => vi.unstubAllGlobals())

test.each(['UTC', 'Asia/Shanghai', 'America/New_York'])(
  'a phone in %s shows the time of the firm',
  (zone) => {
    vi.stubEnv('TZ', zone)
    vi.stubGlobal('Date', firmDate(Date))
    // New York's clocks skip from 2:00 to 3:00 on this day, so its own local time has no 2:30.
    const hearing = dayjs('2027-03-14 02:30')
    expect(hearing.toISOString()).toBe('2027-03-13T18:30:00.000Z')
    expect(dayjs('2027-03-13T18:30:00Z').format('YYYY-MM-DD HH:mm d')).toBe('2027-03-14 02:30 0')
    expect(hearing.startOf('month').toISOString()).toBe('2027-02-28T16:00:00.000Z')
    expect(hearing.add(1, 'month').set('hour', 9).format('MM-DD HH:mm')).toBe('04-14 09:30')
    vi.unstubAllEnvs()
  },
)
