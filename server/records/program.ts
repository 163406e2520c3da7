import type { FileRecord } from './files.ts'

/** A step of the program by which a stage of a case is handled. */
export interface ProgramNode {
  id: number
  project_id: number
  /** The stage's code. */
  step: number
  name: string
  /** What the client reads instead. */
  external_name: string
  applies: boolean
}

/** What a node asks for; its title, times, reminders and executor are those of its schedule. */
export interface NodeTask {
  id: number
  schedule_id: number
  node_id: number
  /** The task of which it is a part; 0 for one of the node's own. */
  pid: number
  /** Whether the program asks for it, and not somebody of the team. */
  is_from_temp: boolean
  applies: boolean
  needs_result: boolean
  /** A code of the option list task_result; 0 before there is a result. */
  result_status: number
  result_time: string
  /** "YYYY-MM-DD", or empty. */
  finish_time: string
  /** When it was last opened again, in seconds, and the day on which it had been finished. */
  reopened?: { at: number; finish_time: string }
  is_send: boolean
  external_name: string
  external_desc: string
  files: TaskFile[]
}

export interface TaskFile {
  file: FileRecord
  /** A document type. */
  category_id: number
  /** Copied into the documents of the case. */
  sync: boolean
}

declare module '../firm.ts' {
  interface Firm {
    programNodes: Guarded<ProgramNode>
    nodeTasks: Guarded<NodeTask>
  }
}
