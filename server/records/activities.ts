import type { FileRecord } from './files.ts'

/** What somebody did on a case, a schedule or a task. */
export interface Activity {
  id: number
  relate_type: 'project' | 'schedule' | 'task'
  relate_id: number
  admin_id: number
  title: string
  /** Seconds. */
  createtime: number
  info: { label: string; value: string }[]
  files: FileRecord[]
  /** Free text. */
  content: string
}

declare module '../firm.ts' {
  interface Firm {
    activities: Guarded<Activity>
  }
}
