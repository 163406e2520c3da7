import type { Code, Id, Option } from './base'
import type { TaskFile } from './case-task-record'

export const VipTaskStatus = {
  Cancelled: -1,
  Unconfirmed: 1,
  Waiting: 21,
  UnderWay: 31,
  Finished: 41,
} as const

/** What the server allows on a task; an absent flag is off. */
export type VipTaskAction =
  'accept' | 'allot' | 'follow' | 'cancel' | 'edit' | 'finish' | 'contact_user' | 'view'

export type VipTaskActions = Partial<Record<VipTaskAction, boolean>>

/** A task that a client raised under a membership, as lists show it. */
export interface VipTaskListRecord {
  id: number
  no: string
  status: Code<typeof VipTaskStatus>
  status_text: string
  type_text: string
  title: string
  /** The membership's case. */
  project_id: number
  /** Who raised it. */
  user_id: number
  user_name: string
  user_avatar: string
  /** Who serves; empty until somebody does. */
  lawyer_name: string
  lawyer_avatar: string
  /** Seconds. */
  create_time: number
  button_option: VipTaskActions
}

/** How many tasks there are of a status. */
export interface VipStatusTotal {
  code: number
  status_text: string
  count: number
}

export interface VipTaskRecord {
  task_info?: {
    project_id: number
    status: number
    status_text: string
    type_text: string
    title: string
    contact_name: string
    contact_phone: string
    content: string
    doc_list: TaskFile[]
    expect_finish_time_text: string
    lawyer_name: string
    lawyer_avatar: string
  }
  /** How it is handled. */
  do_info?: {
    lawyer_name: string
    lawyer_avatar: string
    finish_content: string
    doc_list: TaskFile[]
    accept_time_text: string
    finish_time_text: string
  }
  /** What the client said of it. */
  feedback_list: { content: string; create_time_text: string }[]
  base_info?: {
    user_id: number
    no: string
    create_by_name: string
    /** 1 the client, 2 a lawyer, 3 the customer service. */
    create_by_type: number
    create_time_text: string
    user_name: string
    thali_name: string
    vip_end_time: string
  }
  button_option: VipTaskActions
}

/** A day on which something was done about a task. */
export interface VipTaskLogDay {
  date: string
  log_list: {
    lawyer_name: string
    lawyer_avatar: string
    type_text: string
    is_finish: boolean
    create_time_text: string
    content: string
    doc_list: TaskFile[]
  }[]
}

export interface VipTaskOptions {
  status: Option[]
  type: Option[]
}

/** A client who has a membership. */
export interface VipClient {
  id: number
  name: string
  id_number_encrypt: string
}

export interface VipOption {
  id: number
  thali_name: string
  start_end_time: string[]
}

/** Who may use a membership. */
export interface VipUser {
  id: number
  name: string
  contact_name: string
  contact_phone: string
}

/** A kind of task that a membership includes. */
export interface VipRightOption {
  id: number
  type_text: string
  disabled: boolean
  /** Null when unlimited. */
  leave_count: number | null
}

/** A task as its forms take it up again. */
export interface VipTaskEditInfo {
  user_relate_id: number
  user_relate_name: string
  user_vip_id: number
  thali_name: string
  start_end_time: string[]
  user_id: number
  user_vip_right_id: number
  type_text: string
  title: string
  contact_name: string
  contact_phone: string
  lawyer_id: number | ''
  content: string
  expect_finish_time_text: string
  doc_list: TaskFile[]
}

/** A task of a membership as its form sends it; `id` is the case or, of a change, the task. */
export interface VipTaskForm {
  id?: Id
  user_vip_id?: Id
  user_vip_right_id?: Id | null
  user_id?: Id | null
  title?: string
  contact_name?: string
  contact_phone?: string
  content?: string
  doc_ids?: unknown[]
  expect_finish_time?: string
  lawyer_id?: Id
}
