import type { Id, PageQuery } from './base'
import type { FileRecord } from './upload'

/** What somebody did on a case, a schedule or a task. */
export interface DynamicLogRecord {
  id: number
  name: string
  gender: number
  title: string
  /** Such as "2027-01-01 09:30:00". */
  create_time: string
  info?: { label: string; value?: string; doc_list?: FileRecord[] }[]
  doc_list?: (FileRecord & { name: string })[]
  content?: string
}

/** The entries of one day, as some logs give them. */
export interface DynamicLogDay {
  time: string
  list: DynamicLogRecord[]
}

/** Whose activity is asked for. */
export type DynamicLogQuery = Partial<PageQuery> & { id?: Id }

/** What the user adds to an activity. */
export interface NewDynamic {
  id?: Id
  content: string
}
