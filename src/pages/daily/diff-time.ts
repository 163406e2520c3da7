import dayjs from 'dayjs'

/** When a comment was written, as short as it can be told. */
export function getDiffTime(time: string): string {
  const now = dayjs()
  const moment = dayjs(time)
  const minutes = now.diff(moment, 'minute')
  if (minutes < 1) return '刚刚'
  if (minutes < 60) return `${minutes}分钟前`
  if (moment.isSame(now, 'day')) return moment.format('HH:mm')
  if (moment.isSame(now.subtract(1, 'day'), 'day')) return '昨天'
  return moment.format(moment.isSame(now, 'year') ? 'M月D日' : 'YYYY年M月D日')
}
