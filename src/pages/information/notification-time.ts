/*
 * Words a time by where it lies from today's midnight: the hour alone from then on, later days
 * included.
 */
import dayjs from 'dayjs'

/** As short as the day allows. */
export function notificationTime(time: string): string {
  const moment = dayjs(time)
  const today = dayjs().startOf('day')
  if (!moment.isBefore(today)) return moment.format('HH:mm')
  if (!moment.isBefore(today.subtract(1, 'day'))) return moment.format('昨天 HH:mm')
  return moment.format(moment.isSame(today, 'year') ? 'MM-DD HH:mm' : 'YYYY-MM-DD HH:mm')
}
