/*
 * Turns a schedule's start and end, in Unix seconds, into the two texts of its reminder: how soon
 * it starts, and its span.
 */
import dayjs from 'dayjs'
import { formatFullDay } from '@/utils/filters'

const minute = 60
const hour = 60 * minute
const day = 24 * hour

/** How soon something starts; takes seconds. */
export function startLabel(start: number, now = dayjs().unix()): string {
  const left = start - now
  if (left < 0) return '日程已开始'
  // The limits are strict, so 3599 seconds give 59 minutes and 3600 already 1 hour.
  if (left < hour) return `${Math.floor(left / minute)} 分钟后开始`
  if (left < day) return `${Math.floor(left / hour)} 小时后开始`
  return `${Math.floor(left / day)} 天后开始`
}

const fullTime = (seconds: number) => {
  const time = dayjs.unix(seconds)
  return `${time.format('MM-DD')} ${formatFullDay(time)} ${time.format('HH:mm')}`
}

/** A court session is shown within the day on which it starts. */
export function timeSpan(start: number, end: number, isCourtSession: boolean): string {
  const sameDay = dayjs.unix(start).format('MM-DD') === dayjs.unix(end).format('MM-DD')
  // A court session from 6 May 09:00 to 7 May 10:00 thus ends in "至 10:00", without the second
  // date.
  const until = isCourtSession || sameDay ? dayjs.unix(end).format('HH:mm') : fullTime(end)
  return `${fullTime(start)} 至 ${until}`
}
