/** What somebody wrote on a task or a publication, or answered there. */
export interface Comment {
  id: number
  /** The collection in which its subject is. */
  subjects: 'caseTasks' | 'vipTasks' | 'creations'
  subject_id: number
  /** What it answers; 0 for a comment on the subject itself. */
  pid: number
  admin_id: number
  content: string
  /** Seconds. */
  createtime: number
}

declare module '../firm.ts' {
  interface Firm {
    comments: Guarded<Comment>
  }
}
