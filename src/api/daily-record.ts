import type { Code, Id, PageQuery } from './base'
import type { TeamMemberRecord } from './common'
import type { FileRecord } from './upload'

/** What a day of a work log is marked with. */
export const DayStatus = { None: 0, Rest: 1, Work: 2, Missing: 3, Filled: 4 } as const

export interface CalendarDay {
  /** Also a day on which nothing was written has one. */
  id: number
  /** "YYYY-MM-DD". */
  date: string
  status: Code<typeof DayStatus>
  desc_list: string[]
}

export interface DailyCalendar {
  /** The month's filled days, and those still to be filled. */
  write_day: number
  unwrite_day: number
  /** Every day of the month and of the ones around it. */
  list: CalendarDay[]
}

/** One day of the user's own work log. */
export interface DailyDayRecord extends CalendarDay {
  /** As `workedTime` writes it. */
  use_hour: string
  /** Its attachments, comments and copies. */
  doc_num: number
  dynamic_num: number
  at_num: number
}

/** A day of a colleague, or what he has copied to the user. */
export interface DailyColleagueDayRecord {
  /** The day's, or the copy's. */
  id: number
  date: string
  name: string
  /** 1 male, 2 female. */
  gender: number
  event_count: number
  is_read: boolean
  /** All descriptions of a day; what was copied has one text. */
  desc?: string | string[]
}

/** Which days of colleagues are listed, or what is searched for among them. */
export type ColleagueLogQuery = Partial<PageQuery> & {
  is_read?: number
  start_end_time?: string[]
  type?: number[]
  search?: string
}

interface LogPerson {
  id: number
  name: string
  avatar: string
  gender: number
}

export interface DailyCommentRecord {
  id: number
  admin_info: LogPerson
  content: string
  create_time: string
  /** Who is answered. */
  at_admin?: { name: string }
  /** The user may delete it. */
  delete: boolean
}

export interface DailyEntryRecord {
  id: number
  desc: string
  /** A `ScheduleType`; empty for none. */
  type: number | ''
  /** The case, or 0. */
  relate_id: number
  relate_name: string
  /** 0 keeps the case as it is. */
  is_custom: number
  /** Such as "2027-01-01 09:30"; none when no time was given. */
  start_end_time: string[]
  use_hour: string
  attr: FileRecord[]
  /** 1 when the service wrote it. */
  system: number
  /** To whom it was copied. */
  admin_ids: TeamMemberRecord[]
  admin_info: LogPerson
  comment_count: number
  dynamic_list: DailyCommentRecord[]
  create_time: string
}

export interface DailyDayDetail {
  name: string
  date: string
  /** The user may write into it. */
  edit: boolean
  /** Empty without any. */
  total_use_hour: string
  list: DailyEntryRecord[]
}

/** An entry as its form sends it. */
export interface SentLogEntry {
  id?: Id
  desc: string
  type?: number | ''
  relate_id?: Id
  start_end_time: string[]
  attr_ids?: unknown[]
}

/** What became of an entry that was to be saved. */
export interface DailySaved {
  /** 1 when its time meets that of another entry, so that nothing was saved. */
  repeat: number
  /** When it could begin instead. */
  start_time: string
  msg: string
}

/** Whole hours and the minutes beyond them: 65 minutes are "1.5", and 110 are "1.50". */
export const workedTime = (minutes: number) => `${Math.floor(minutes / 60)}.${minutes % 60}`
