import type { Code, Option } from './base.ts'

/** The tabs of the to-do list. */
export const ToDoTab = { Open: 1, Done: 2, Lapsed: 3 } as const

export const ToDoStatus = { PutOff: 1, InApproval: 2, Waiting: 3, Overdue: 4 } as const

/** A row of the to-do list; its times are texts. */
export interface ToDoItemRecord {
  id: number
  type: number | string
  /** A key of `ToDoConfig`, or a kind with a page of its own. */
  ptype: string
  type_text: string
  content: string
  status: Code<typeof ToDoStatus>
  status_text: string
  /** What it is about, such as an approval or a case; 0 for nothing. */
  relate_id: number
  end_time: string
  create_time: string
  finish_time: string
}

export interface ToDoOptions {
  tab: Option[]
  type: Option[]
  status: Option[]
}
