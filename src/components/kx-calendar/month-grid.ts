import type { Dayjs } from 'dayjs'

export type CalendarSpan = 'month' | 'week'

interface Day {
  date: Dayjs
  /** The same as "YYYY-MM-DD", which costs too much to write anew for each mark of each day. */
  text: string
}

/** What the page may draw into a day. */
export interface DaySlots {
  dot?(day: Day): unknown
  daynum?(day: Day & { select: boolean; today: boolean }): unknown
  alert?(day: Day): unknown
}

const rows = 5

export const textOf = (date: Dayjs) => date.format('YYYY-MM-DD')

export const firstDay = (span: CalendarSpan, date: Dayjs) =>
  span === 'month' ? date.startOf('month') : date.day(0)

const daysFrom = (first: Dayjs, count: number) =>
  Array.from({ length: count }, (_, index) => first.add(index, 'day'))

/** Five rows from the Sunday on or before the first; a month that needs six loses its last days. */
export const getMonthCalendar = (date: Dayjs) => daysFrom(firstDay('month', date).day(0), rows * 7)

export const getWeekCalendar = (date: Dayjs) => daysFrom(firstDay('week', date), 7)

/** The day's row in the month's grid, from 0; a day that the grid lacks counts to the last one. */
export const rowOf = (date: Dayjs) =>
  Math.min(rows - 1, Math.floor((firstDay('month', date).day() + date.date() - 1) / 7))
