import type { FileRecord } from './files.ts'

/** Something that somebody did on a day. */
export interface LogEntry {
  id: number
  person_id: number
  /** "YYYY-MM-DD". */
  date: string
  desc: string
  /** A `ScheduleType`, or 0. */
  type: number
  /** The case, or 0. */
  relate_id: number
  has_fixed_case: boolean
  /** The service has written it. */
  is_system: boolean
  /** Begin and end, such as "2027-01-01 09:30"; empty when no time was given. */
  span: string[]
  files: FileRecord[]
  /** Seconds. */
  createtime: number
}

/** What somebody was sent of a colleague's log, all entries at once. */
export interface LogCopy {
  id: number
  person_id: number
  entry_ids: number[]
  is_read: boolean
}

export interface LogComment {
  id: number
  entry_id: number
  person_id: number
  /** Who is answered; 0 for a comment on the entry itself. */
  answered_id: number
  content: string
  /** Seconds. */
  createtime: number
}

declare module '../firm.ts' {
  interface Firm {
    logEntries: Guarded<LogEntry>
    logCopies: Guarded<LogCopy>
    logComments: Guarded<LogComment>
    /** The colleagues' days that somebody has opened, by his id. */
    readLogDays: Map<number, Set<number>>
  }
}
