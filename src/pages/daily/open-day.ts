import { DayStatus, type CalendarDay } from '@/api/daily-record'
import { pageUrl } from '@/platform/pages'
import { $navigateTo } from '@/utils/navigator'

/** A day that was written leads to its entries, any other one to its first. */
export function openDay({ id, date, status, desc_list }: CalendarDay) {
  const isWritten = status === DayStatus.Filled || desc_list[0]
  $navigateTo({
    url: isWritten
      ? pageUrl('/pages/daily/event-list', { id })
      : pageUrl('/pages/daily/daily-form', { title: '添加日志内容', schedule_id: id, date, lastDate: '' }),
  })
}
