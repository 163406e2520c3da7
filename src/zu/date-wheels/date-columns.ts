import dayjs, { type Dayjs } from 'dayjs'

/** From the largest to the smallest. */
const units = ['year', 'month', 'day', 'hour', 'minute', 'second'] as const
export type DateUnit = (typeof units)[number]
type DateParts = Record<DateUnit, number>

export const unitSigns = { year: '年', month: '月', day: '日', hour: '时', minute: '分', second: '秒' }

export const partsOf = (date: Dayjs): DateParts => ({
  year: date.year(),
  month: date.month() + 1,
  day: date.date(),
  hour: date.hour(),
  minute: date.minute(),
  second: date.second(),
})

const lastDay = ({ year, month }: DateParts) => new Date(year, month, 0).getDate()

const naturalRanges = (date: DateParts): Record<DateUnit, [first: number, last: number]> => ({
  year: [0, 0],
  month: [1, 12],
  day: [1, lastDay(date)],
  hour: [0, 23],
  minute: [0, 59],
  second: [0, 59],
})

/** What a unit can be beside the date's larger units, both bounds included. */
export function columnEntries(unit: DateUnit, date: DateParts, min: DateParts, max: DateParts): number[] {
  const larger = units.slice(0, units.indexOf(unit))
  const reaches = (bound: DateParts) => larger.every((each) => bound[each] === date[each])
  const [first, last] = naturalRanges(date)[unit]
  const from = reaches(min) ? min[unit] : first
  const to = reaches(max) ? max[unit] : last
  return Array.from({ length: to - from + 1 }, (_, index) => from + index)
}

/** The start of the smallest unit's span; a day beyond its month becomes the last one. */
export function composeDate(parts: DateParts, smallest: DateUnit): Dayjs {
  const { year, month, day, hour, minute, second } = parts
  const date = new Date(year, month - 1, Math.min(day, lastDay(parts)), hour, minute, second)
  return dayjs(date).startOf(smallest)
}

export function clampDate(date: Dayjs, min: Dayjs, max: Dayjs): Dayjs {
  if (date.isBefore(min)) return min
  return date.isAfter(max) ? max : date
}

export const padStartStr = (value: number | string) => String(value).padStart(2, '0')
