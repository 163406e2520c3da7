import type { Code } from '../../src/api/base.ts'
import { type RemindNode, ScheduleCategory } from '../../src/api/schedule-record.ts'

/** Days that a change of a repeated schedule covers, counted from the one on which it was asked for. */
export interface Stretch {
  /** "YYYY-MM-DD". */
  day: string
  /** A code of the option list repeat_opereate_set. */
  scope: number
}

/** A normal schedule, a court session, or the day of a node task. */
export interface Schedule {
  id: number
  category: Code<typeof ScheduleCategory>
  /** A `ScheduleType`. */
  type: number
  /** Empty for a court session, which goes by its case's name. */
  title: string
  is_all_day: boolean
  /** Of the first occurrence, in seconds. */
  start: number
  end: number
  /** In minutes; 0 when the end was chosen itself. */
  duration_set: number
  /** 0 once, 1 daily, 2 weekly, 3 monthly. */
  repeat_set: number
  remind_nodes: RemindNode[]
  /** The address, or the court. */
  place: string
  lng?: number
  lat?: number
  remark: string
  /** The case, if any. */
  relate_id: number
  /** The stage of the case whose hearing it is. */
  stage_id?: number
  admin_ids: number[]
  creator_id: number
  /** Seconds; nobody is told of what falls due before. */
  quiet_until: number
  /** Who has finished, by the occurrence's day; schedules without repetition have one entry, under "". */
  finished: Record<string, number[]>
  /** The occurrences that were taken out. */
  removed: Stretch[]
}

/** What somebody is told of a schedule. */
export interface Reminder {
  id: number
  schedule_id: number
  person_id: number
  /** Seconds; what fell due until then was told. */
  told: number
  /** Tells the next occurrence now, however far away it is. */
  is_due: boolean
  silenced: Stretch[]
}

declare module '../firm.ts' {
  interface Firm {
    schedules: Guarded<Schedule>
    reminders: Guarded<Reminder>
  }
}

const { Normal, Court, Task } = ScheduleCategory

const beforehand = (...minutes: number[]) => minutes.map((value): RemindNode => ({ type: 1, value }))

export const usualReminders: Record<number, RemindNode[]> = {
  [Normal]: beforehand(15),
  [Court]: beforehand(120, 1440),
  [Task]: beforehand(1440),
}
