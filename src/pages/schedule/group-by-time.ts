import type { ScheduleRecord } from '@/api/schedule-record'

const allDay = '全天'

export interface TimeGroup {
  /** "全天", or the date and time at which the items begin. */
  dateGroupByText: string
  list: ScheduleRecord[]
}

/** Groups follow the server's order, whatever their time. */
export function groupByTime(rows: ScheduleRecord[]): TimeGroup[] {
  const groups = new Map<string, ScheduleRecord[]>()
  for (const row of rows) {
    const key = row.is_all_day ? allDay : row.start_time_text
    const group = groups.get(key)
    if (group) group.push(row)
    else groups.set(key, [row])
  }
  return [...groups].map(([dateGroupByText, list]) => ({ dateGroupByText, list }))
}

export const isAllDay = ({ dateGroupByText }: TimeGroup) => dateGroupByText === allDay
