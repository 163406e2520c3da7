import dayjs from 'dayjs'
import type { Firm } from './firm.ts'
import { isWorkday } from './rules/work-logs.ts'

const hour = 3_600_000
const units = { minute: hour / 60, hour, day: 24 * hour }

/** When something happened that lies so long back. Nobody works at night: what would fall into it ends the day before. */
export function ago(amount: number, unit: keyof typeof units) {
  const time = Date.now() - amount * units[unit]
  // The working day begins at half past eight in China, half past midnight in UTC, and lasts ten hours.
  const night = ((time - hour / 2) % units.day) - 10 * hour
  return dayjs(night > 0 ? time - (night * 27) / 28 : time)
}

/** The last working day that lies so far back, but none before the first. */
export function workdayAgo(firm: Firm, daysAgo: number, first: string) {
  let day = dayjs().subtract(daysAgo, 'day')
  while (!isWorkday(firm, day.format('YYYY-MM-DD'))) day = day.subtract(1, 'day')
  const date = day.format('YYYY-MM-DD')
  return date < first ? first : date
}
