/*
 * Describes a schedule as the detail view shows it, and the call that fetches its log in pages, as
 * single records or as days.
 */
import type { DynamicLogDay, DynamicLogQuery, DynamicLogRecord } from '@/api/activity-record'
import type { Page } from '@/api/base'
import type { ApiCallResult } from '@/api/request'

export interface ShownSchedule {
  title: string
  start_time: string
  end_time: string
  is_all_day?: number
  /** What the user may do with it. */
  can_finish: boolean
  edit: boolean
  delete: boolean
}

export type ScheduleLogApi = (
  query: DynamicLogQuery,
) => Promise<ApiCallResult<Page<DynamicLogRecord | DynamicLogDay>>>
