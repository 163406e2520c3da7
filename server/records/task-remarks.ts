import type { Guarded } from '../area.ts'

/** What somebody wrote on a task or a publication, or answered there. */
export interface TaskRemark {
  id: number
  /** The collection in which its task is. */
  tasks: 'caseTasks' | 'serviceTasks' | 'creations'
  task_id: number
  /** What it answers; 0 for a comment on the task itself. */
  pid: number
  admin_id: number
  content: string
  /** Seconds. */
  createtime: number
}

declare module '../firm.ts' {
  interface Firm {
    taskRemarks: Guarded<TaskRemark>
  }
}
