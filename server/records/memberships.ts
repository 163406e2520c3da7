import type { Code } from '../../src/api/base.ts'
import { VipTaskStatus } from '../../src/api/vip-task-record.ts'
import type { FileRecord } from './files.ts'

export interface Right {
  /** One of rightTypes. */
  type: number
  /** Times in all; 0 when unlimited. */
  limit: number
}

/** A client's package of services, which the firm runs as a case. */
export interface Membership {
  id: number
  project_id: number
  name: string
  rights: Right[]
  /** The clients who may use it. */
  user_ids: number[]
}

/** Something that was done about a task. */
export interface TaskLog {
  admin_id: number
  type_text: string
  is_finish: boolean
  createtime: number
  content: string
  files: FileRecord[]
}

/** What a client asked for under one of the rights. */
export interface VipTask {
  id: number
  membership_id: number
  /** The right that it uses. */
  type: number
  title: string
  status: Code<typeof VipTaskStatus>
  /** The client who uses the membership, and who speaks for him. */
  user_id: number
  contact_name: string
  contact_phone: string
  content: string
  files: FileRecord[]
  /** "YYYY-MM-DD HH:mm", or empty. */
  expect_finish_time: string
  /** 0 until a lawyer has it. */
  lawyer_id: number
  /** The lawyer who raised it; 0 for the client himself. */
  creator_id: number
  /** Seconds; 0 until then. */
  createtime: number
  accept_time: number
  finish_time: number
  logs: TaskLog[]
  feedback: { content: string; createtime: number }[]
}

declare module '../firm.ts' {
  interface Firm {
    memberships: Guarded<Membership>
    vipTasks: Guarded<VipTask>
  }
}

/** Questions are the first two; all others are tasks. */
export const rightTypes: Record<number, string> = {
  1: '智能咨询',
  2: '律师咨询',
  3: '合同审查',
  4: '合同起草',
  5: '律师函',
  6: '文书代写',
  7: '法律培训',
  8: '企业法律体检',
  9: '上门服务',
}
