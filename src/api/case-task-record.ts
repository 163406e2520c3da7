import type { Code, Id, Option } from './base'
import type { FileRecord } from './upload'

export const CaseTaskStatus = {
  Cancelled: -1,
  Unconfirmed: 1,
  Unassigned: 21,
  UnderWay: 31,
  Finished: 41,
} as const

/** A service task in the process of a membership case. */
export interface CaseTaskRow {
  id: number
  create_time_text: string
  status: Code<typeof CaseTaskStatus>
  status_text: string
  title: string
  contact_name: string
  user_avatar: string
  /** Who handles it; missing until somebody does. */
  lawyer_name?: string
  lawyer_avatar?: string
}

/** A step of the service with its tasks by their type. */
export interface ServiceNode {
  node_name: string
  /** 1 for the step that the service has reached. */
  is_light: number
  total_count: number
  finish_count: number
  finish_time: string
  list: {
    type: number
    type_text: string
    status_total: { status_text: string; count: number }[]
    task_list: CaseTaskRow[]
  }[]
}

export interface ServiceProcess {
  /** Whether the user may create tasks. */
  add: boolean
  progress_list: ServiceNode[] | null
}

export interface TaskFile extends Pick<FileRecord, 'id' | 'filename' | 'filesize' | 'imagetype'> {
  full_url: string
  createtime_text: string
}

export interface CaseTaskDetail {
  task_info?: {
    project_id: number
    status: number
    status_text: string
    type_text: string
    title: string
    contact_name: string
    contact_phone: string
    doc_list: TaskFile[]
    content: string
    expect_finish_time_text: string
  }
  /** How it is handled. */
  do_info?: {
    lawyer_avatar: string
    lawyer_name: string
    doc_list: TaskFile[]
    finish_content: string
    accept_time_text: string
    finish_time_text: string
  }
  base_info?: {
    /** Who created it; missing for the user's own. */
    user_id?: number
    no: string
    user_name: string
    create_time_text: string
  }
  button_option?: { cancel: boolean; edit: boolean; allot: boolean; finish: boolean }
}

/** Who handles a task, and until when. */
export interface TaskAssignment {
  /** A member of the case; 0 or empty for nobody. */
  lawyer_id: number | string
  /** "YYYY-MM-DD HH:mm". */
  expect_finish_time: string
}

export interface CaseTaskForm extends TaskAssignment {
  project_id: number
  /** The code of its type. */
  project_task_set_id: number | null
  title: string
  contact_name: string
  contact_phone: string
  content: string
}

/** A task as its form sends it, a new one with the id of its case. */
export type SentCaseTask = Partial<CaseTaskForm> & { id: Id; doc_ids?: (number | undefined)[] }

export type CaseTaskEditInfo = Omit<CaseTaskForm, 'expect_finish_time'> & {
  expect_finish_time_text: string
  doc_list: TaskFile[]
}

export interface CaseTaskOptions {
  type: Option[]
}
