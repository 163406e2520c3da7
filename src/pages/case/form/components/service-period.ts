import dayjs, { type Dayjs } from 'dayjs'
import type { OrderCaseInfo } from '@/api/case-form-record'

/** The latest end of a service that begins on the given day; only a membership that was ordered sets one. */
export function getMaxDate(order: OrderCaseInfo, begin: Dayjs): Dayjs | undefined {
  const { is_vip, duration, duration_unit, start_end_time } = order
  if (is_vip !== 1 || !duration || !duration_unit) return undefined
  if (duration_unit === 'day') return begin.add(duration - 1, 'day')
  const first = dayjs(start_end_time?.[0])
  const next = first.add(duration, duration_unit)
  // A shorter month ends before the day comes round.
  return next.date() < first.date() ? next : next.subtract(1, 'day')
}
