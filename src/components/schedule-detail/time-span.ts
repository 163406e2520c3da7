/*
 * Writes a schedule's start and end as one line, or a dash when there is no start.
 */
import dayjs from 'dayjs'
import { formatDate } from '@/utils/filters'
import type { ShownSchedule } from './shown-schedule'

const full = 'MM月DD日 ddd HH:mm'

/** Such as "01月01日 周五 09:30 - 01月01日 周五 10:30". */
export function timeSpan({ start_time, end_time, is_all_day }: ShownSchedule): string {
  if (!start_time) return '—'
  // An all-day schedule ends with the last minute of its end day, so a single day reads "… 00:00 -
  // 23:59" if it starts at midnight.
  const end = is_all_day === 1 ? dayjs(end_time).endOf('day') : end_time
  const isOneDay = is_all_day === 1 && dayjs(start_time).isSame(end, 'day')
  return `${formatDate(start_time, full)} - ${formatDate(end, isOneDay ? 'HH:mm' : full)}`
}
