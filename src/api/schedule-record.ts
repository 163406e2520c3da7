import type { Code, Id, Option } from './base'

/** The kinds of items on a day; 0 asks for all of them. */
export const ScheduleCategory = { All: 0, Normal: 1, Court: 2, Task: 4 } as const

/** The kinds of work, of schedules, to-dos and work logs. Only business has a case. */
export const ScheduleType = { Party: 1, Office: 2, Business: 3, Other: 4 } as const

export const ScheduleStatus = { Open: 1, Finished: 2 } as const

export interface ScheduleParticipant {
  id: number
  name: string
  avatar: string
  gender: number
  duty_name: string
  status: Code<typeof ScheduleStatus>
}

/** One reminder: of type 1 the code of an offered one, of type 2 a date and time. */
export interface RemindNode {
  type: 1 | 2
  value: number | string
}

/**
 * One occurrence of a schedule, or a case's node task, as all lists and details show it. A repeated schedule keeps one
 * id, so an occurrence is named by its id and its day.
 */
export interface ScheduleRecord {
  id: number
  category: Code<typeof ScheduleCategory>
  category_text: string
  /** A `ScheduleType`. */
  type: number
  title: string
  is_all_day: number
  /** Such as "2027-01-01 09:30"; of all-day schedules without the time. */
  start_time: string
  end_time: string
  start_time_text: string
  /** The case, or the node task's own id. */
  relate_id: number
  relate_name: string
  status: Code<typeof ScheduleStatus>
  can_finish: boolean
  /** In the day's list of the creator himself it is empty. */
  create_name: string
  admin_info: ScheduleParticipant[]
  /** A node task that asks for a result when it is finished. */
  need_dialog?: boolean
}

export interface ScheduleDetail extends ScheduleRecord {
  /** The occurrence's day. */
  date: string
  /** In minutes; 0 when the end was chosen itself. */
  duration_set: number
  /** 0 once, 1 daily, 2 weekly, 3 monthly. */
  repeat_set: number
  repeat_set_text: string
  remind_nodes: RemindNode[]
  remind_nodes_text: string
  /** The address, or the court. */
  court: string
  lng?: number | string
  lat?: number | string
  remark: string
  create_info?: { name: string }
  edit: boolean
  delete: boolean
}

export interface CourtScheduleDetail extends ScheduleDetail {
  site_case_number: string
  client_names: string
  juror_info_text: string
  current_step_text: string
}

/** One reminder in the list of those still to come. */
export interface ScheduleRemindRecord extends ScheduleRecord {
  /** The occurrence's day. */
  date: string
  remind_time: string
  remind_admin_id: number
  is_repeat: boolean
}

/** What a day of the calendar is marked with. */
export interface MonthTypeDay {
  date: string
  type: number[]
  has_court: boolean
}

export interface HolidayDay {
  date: string
  /** 1 a rest day, 2 a working day. */
  status: number
}

export interface ScheduleOptions {
  type_list: Option[]
  remind_node_list: Option[]
  court_remind_node_list: Option[]
  duration_set: Option[]
  repeat_set: Option[]
  /** To which occurrences a change of a repeated schedule applies; 0 is one of the codes. */
  repeat_opereate_set: Option[]
}

export interface TimeClashResult {
  time_clash: boolean
  not_court_clash: boolean
  /** The participants who are in court at that time. */
  court_clash: { name: string; count: number }
}

/** A to-do of the schedule: a text with a deadline. */
export interface TodoRecord {
  id: number
  title: string
  end_time: string
  /** Codes of the offered reminders. */
  remind_nodes: number[]
  /** A `ScheduleType`. */
  type: number
  status: Code<typeof ScheduleStatus>
  dynamic_log_count: number
  edit: boolean
  delete: boolean
}

/** An occurrence that is changed or deleted, and which others with it. */
export interface ChangedOccurrence {
  id: Id
  date?: string
  repeat_opereate_set?: number
}

/** When a schedule takes place and who takes part, as its form sends it. */
export interface SentSpan {
  is_all_day?: number
  start_time: string
  end_time?: string
  duration_set: number
  admin_ids: number[]
}

export interface SentCourtSession extends SentSpan {
  relate_id?: number | ''
  remind_nodes?: RemindNode[]
  court?: string
  lng?: number | string
  lat?: number | string
  remark?: string
}

export interface SentNormalSchedule extends SentCourtSession {
  title: string
  type: number
  repeat_set?: number
  date?: string
}

/** A schedule to be saved, of which is asked what it clashes with. */
export interface TimeClashQuery extends SentSpan {
  id?: Id
  date?: string
  repeat_set?: number
}

export type SentTodo = Pick<TodoRecord, 'remind_nodes'> &
  Partial<Pick<TodoRecord, 'title' | 'end_time' | 'type'>>
