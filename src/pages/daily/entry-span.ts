import dayjs, { type ConfigType, type Dayjs } from 'dayjs'

export type Span = [begin: Dayjs, end: Dayjs]

/** The same time of the given day, "YYYY-MM-DD": an entry never leaves its own. */
const onDay = (date: string, time: ConfigType) => dayjs(`${date} ${dayjs(time).format('HH:mm')}`)

/** An hour from its start, or what the day leaves of it. */
export function getStartEndTimeByMaxRule(start: ConfigType, date: string): Span {
  const begin = onDay(date, start)
  const end = begin.add(1, 'hour')
  return [begin, end.isSame(begin, 'day') ? end : onDay(date, begin.endOf('day'))]
}

/** An hour until its end, or what the day has of it by then. */
export function hourUntil(time: ConfigType, date: string): Span {
  const end = onDay(date, time)
  const begin = end.subtract(1, 'hour')
  return [begin.isSame(end, 'day') ? begin : end.startOf('day'), end]
}

/** What is proposed for a new entry: `lastDate` says when the last one ended, empty that there is none. */
export const newSpan = (date: string, lastDate?: string): Span =>
  lastDate === '' ? hourUntil(dayjs(), date) : getStartEndTimeByMaxRule(lastDate, date)
