import type { Code } from '../../src/api/base.ts'
import { CaseTaskStatus } from '../../src/api/case-task-record.ts'
import type { FileRecord } from './files.ts'

/** What the members of a membership case do for its client. */
export interface CaseTask {
  id: number
  project_id: number
  /** A code of taskTypes. */
  type: number
  title: string
  contact_name: string
  contact_phone: string
  /** 0 until somebody has it. */
  lawyer_id: number
  /** "YYYY-MM-DD HH:mm". */
  expect_finish_time: string
  files: FileRecord[]
  content: string
  status: Code<typeof CaseTaskStatus>
  creator_id: number
  /** These three in seconds; 0 for what has not happened. */
  createtime: number
  accept_time: number
  finish_time: number
  finish_content: string
  finish_files: FileRecord[]
}

declare module '../firm.ts' {
  interface Firm {
    caseTasks: Guarded<CaseTask>
  }
}

/** The steps of the service, each with its types of tasks. */
export const serviceSteps: { name: string; types: number[] }[] = [
  { name: '服务启动', types: [1, 2] },
  { name: '日常服务', types: [3, 4, 5] },
  { name: '服务回顾', types: [6, 7] },
]
export const taskTypes: Record<number, string> = {
  1: '需求访谈',
  2: '法律体检',
  3: '合同审查',
  4: '法律咨询',
  5: '函件起草',
  6: '年度报告',
  7: '客户回访',
}
