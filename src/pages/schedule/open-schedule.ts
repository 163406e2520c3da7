/*
 * Leads from a schedule to the detail page of its category. The day goes along with the id,
 * because a repeated schedule has one id for all its days; a category without a page opens
 * nothing.
 */
import { ScheduleCategory, type ScheduleRecord } from '@/api/schedule-record'
import { pageUrl } from '@/platform/pages'
import type { RoutePath } from '@/routes'
import { $navigateTo } from '@/utils/navigator'

const pages: Record<number, RoutePath> = {
  [ScheduleCategory.Normal]: '/pages/schedule/schedule-info',
  [ScheduleCategory.Court]: '/pages/schedule/open-session-info',
  [ScheduleCategory.Task]: '/pages/case/detail/program/task-detail',
}

/** Opens the occurrence of a day. */
export function openSchedule({ id, category }: ScheduleRecord, date: string) {
  const page = pages[category]
  if (page) $navigateTo({ url: pageUrl(page, { id, date }) })
}
