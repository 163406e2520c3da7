import type { Code } from '../../src/api/base.ts'
import type { DayStatus } from '../../src/api/daily-record.ts'
import type { ScheduleOptions } from '../../src/api/schedule-record.ts'

declare module '../firm.ts' {
  interface Firm {
    scheduleOptions: ScheduleOptions
    /** The days that differ from an ordinary week, by "YYYY-MM-DD": 1 rest, 2 work. */
    holidays: Record<string, Code<typeof DayStatus>>
  }
}

/** Which occurrences a change of a repeated schedule covers. */
export const scopes = { this: 0, thisAndLater: 1, all: 2 } as const
