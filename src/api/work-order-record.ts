import type { Option } from './base'

/** What the client does with some of the server's problem types. */
export const WORK_ORDER_TYPE = { Complaint: 2, Order: 3, Appointment: 6 } as const

/** What the user may do with a work order now. */
export type WorkOrderAction = 'close' | 'change' | 'accept' | 'follow' | 'restart'
export type WorkOrderActions = Partial<Record<WorkOrderAction, boolean>>

/** A client's problem, as lists show it. */
export interface WorkOrderRecord {
  id: number
  status: number
  status_text: string
  priority: number
  priority_text: string
  type: number
  type_text: string
  content: string
  avatar: string
  user_name: string
  /** The platform that the client came from. */
  lawfirm_id: number
  lawfirm_name: string
  /** Seconds. */
  create_time: number
  button_option: WorkOrderActions
}

export interface BookedConsultation {
  method_text: string
  username: string
  mobile: string
  expect_time_text: string
  lawyer_name: string
}

export interface WorkOrderLog {
  create_time_text: string
  create_name: string
  type: number
  type_text: string
  /** Of a transfer. */
  change_name?: string
  /** Of a follow-up: 1 not solved, 2 solved. */
  solve_status?: number
  solve_status_text?: string
  content?: string
  /** What became of an appointment. */
  result?: { lawyer_name: string; mobile: string; address: string } | null
  /** What the client was told. */
  notice?: { method_text?: string[]; content_text: string; contact?: string[] } | null
}

export interface WorkOrderDetail {
  user: { user_name: string; user_phone: string; lawfirm_name: string }
  info: Omit<WorkOrderRecord, 'avatar' | 'lawfirm_name' | 'create_time' | 'button_option'> & {
    user_phone: string
    /** Of an appointment only. */
    book_desc?: BookedConsultation
    expect_time_text: string
    order_id: number
    order_no: string
    lawyer_name: string
    create_name: string
    group_name: string
    kf_name: string
  }
  log_list: WorkOrderLog[]
  button_option: WorkOrderActions
}

export type WorkOrderOptions = Record<
  'status' | 'question_type' | 'priority' | 'lawfirm_id' | 'book_method' | 'solve_status',
  Option[]
>

/** A group that handles work orders, or one of its members. */
export interface GroupMemberNode {
  id: number
  name: string
  /** Of groups only. */
  children?: GroupMemberNode[]
}

export interface OrderOption {
  id: number
  order_no: string
  service_name: string
}

export interface LawyerOption {
  code: number
  name: string
  mobile: string
  lawfirm_address: string
}

/** A new work order. */
export interface WorkOrderForm {
  lawfirm_id: number | ''
  priority: number
  type: number | null
  user_name: string
  user_phone: string
  user_id: number | ''
  content: string
  /** A group or an agent. */
  member_id: number | ''
  complaint_object: string
  order_id: number | ''
  expect_time_text: string
  book: {
    method: number | ''
    username: string
    mobile: string
    expect_time: {
      date: string
      /** 1 in the morning, 2 in the afternoon, 3 at the time in `detail`. */
      type: '' | '1' | '2' | '3'
      detail: string
    }
  }
}

/** What was done about a work order. */
export interface FollowForm {
  /** 1 not solved, 2 solved. */
  solve_status: number
  content: string
  /** What became of an appointment. */
  result: {
    method: number
    expect_date: string
    lawyer_name: string
    /** Nothing for a name of one's own. */
    lawyer_id: number | ''
    mobile: string
    address: string
  }
  /** What the client is told, and where. */
  notice: {
    is_notice: number
    method?: string[]
    content: { type: string; result: string }
    contact: string[]
  }
}
