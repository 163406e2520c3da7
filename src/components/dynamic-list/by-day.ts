import type { DynamicLogDay, DynamicLogRecord } from '@/api/activity-record'

interface Day {
  day: string
  entries: DynamicLogRecord[]
}

/** The newest day first; within a day the order stays. Some logs come by day, others one entry after the other. */
export function byDay(rows: (DynamicLogRecord | DynamicLogDay)[]): Day[] {
  const days = new Map<string, DynamicLogRecord[]>()
  for (const row of rows.flatMap((each) => ('list' in each ? each.list : each))) {
    const [day] = row.create_time.split(' ')
    const entries = days.get(day)
    if (entries) entries.push(row)
    else days.set(day, [row])
  }
  return [...days]
    .map(([day, entries]) => ({ day, entries }))
    .sort((one, other) => other.day.localeCompare(one.day))
}
