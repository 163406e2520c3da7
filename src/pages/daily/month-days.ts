import dayjs from 'dayjs'
import type { CalendarDay } from '@/api/daily-record'

const cells = 42

/** Six weeks from the Monday on or before the first, out of the days of three months. */
export function threeMonthDays2CurMonthDays(threeMonthDays: CalendarDay[], month: string): CalendarDay[] {
  const first = dayjs(month)
  const [start, end] = [first, first.endOf('month')].map((day) =>
    threeMonthDays.findIndex(({ date }) => date === day.format('YYYY-MM-DD')),
  )
  if (start < 0 || end < 0) {
    console.warn('无法找到当前月的开始或结束日期')
    return []
  }
  const leading = (first.day() + 6) % 7
  return threeMonthDays.slice(Math.max(0, start - leading)).slice(0, cells)
}
