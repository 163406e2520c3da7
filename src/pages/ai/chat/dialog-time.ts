import dayjs from 'dayjs'

/** When a dialog began, in as few words as tell the day. */
export function dialogTime(seconds: number): string {
  const time = dayjs.unix(seconds)
  if (time.isSame(dayjs(), 'day')) return time.format('HH:mm')
  return time.format(time.isSame(dayjs(), 'year') ? 'MM-DD HH:mm' : 'YYYY-MM-DD HH:mm')
}
