import type { Code, Option } from './base'
import type { CaseMemberRecord } from './case-record'
import type { RemindNode, ScheduleStatus } from './schedule-record'
import type { FileRecord } from './upload'

/** Whether a node or a task applies to the case at all. */
interface Applicability {
  apply_show: boolean
  apply_operate: boolean
  apply_switch: boolean
}

/** A step of the program by which a case is handled. */
export interface ProgramNode {
  id: number
  name: string
  is_finish: boolean
  task_num: number
  finish_task_num?: number
  button_option: Applicability & { go_finish: boolean }
}

export interface CaseProgram {
  node_list: ProgramNode[]
  program_type_text: string
  /** In days. */
  elapsed_time: number
}

/** What both the list and the page of a node task know. */
export interface NodeTaskRecord {
  /** Names the task in everything that changes it. */
  id: number
  /** Loads the task and names its activity. */
  schedule_id: number
  name: string
  status: Code<typeof ScheduleStatus>
  /** 1 when the client gets a copy. */
  is_send: number
  /** Asks for a result when it is finished. */
  need_dialog: boolean
}

export interface ProgramNodeTask extends NodeTaskRecord {
  transactor?: CaseMemberRecord & { avatar: string }
  /** 0 no time limit, 1 counting to the start, 2 to the deadline. */
  time_type?: number
  time_date?: string
  date?: string
  /** 1 granted, 2 rejected, 3 finished, 4 due. */
  date_type?: number
  button_option: Applicability & { can_finish: boolean; can_send: boolean }
  children?: ProgramNodeTask[]
}

export interface NodeTaskFile extends FileRecord {
  category_id: number
  category_name: string
  /** Copied into the documents of the case. */
  sync: boolean
  button_option: { del: boolean; edit: boolean; sync: boolean }
}

export interface NodeTaskDetail extends NodeTaskRecord {
  /** 1 when its name is given by the program. */
  is_from_temp: number
  start_time: string
  end_time: string
  remind_nodes: RemindNode[]
  remind_nodes_text: string
  has_result_status: boolean
  /** A code of the results; 0 for none. */
  result_status: number
  result_time: string
  is_send_text: string
  executor_info?: CaseMemberRecord
  create_info?: CaseMemberRecord
  file_list: NodeTaskFile[]
  project_info: { id: number; name: string }
  button_option: { can_finish: boolean; can_send: boolean; del: boolean; edit: boolean }
}

export interface NodeTaskOptions {
  result_list: Option[]
  remind_node_list: Option[]
}

/** What the client gets to see of a task. */
export interface SentTaskInfo {
  node_info: { name: string }
  external_name: string
  external_desc: string
  file_list: NodeTaskFile[]
  can_edit: boolean
  can_send: boolean
  button_option: { edit: boolean }
}

/** A node task as its form saves it. */
export interface SentNodeTask {
  id: number
  name: string
  start_time?: string
  end_time?: string
  remind_nodes: RemindNode[]
  result_status: number
  result_time?: string
  executor_admin_id?: number
  is_send: number
  file_ids: { id: number; category_id: number }[]
}
