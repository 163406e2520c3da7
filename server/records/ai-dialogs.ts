import type { AiWork } from './ai-jobs.ts'
import type { FileRecord } from './files.ts'

/** A talk with one of the assistant's models. */
export interface AiDialog {
  id: number
  person_id: number
  model_id: number
  title: string
  /** Seconds. */
  created_at: number
  /** Seconds; nothing while it is not pinned. */
  pinned_at?: number
  /** 0 none, 1 liked, 2 disliked. */
  feedback: number
  /** What the model is to make, where it does not only talk. */
  work?: AiWork
}

/** A question, or the answer to one. */
export interface AiRow {
  id: number
  dialog_id: number
  /** 1 a question, 2 an answer. */
  from_type: number
  /** An answer's references stand in front. */
  content: string
  reasoning: string
  pictures: FileRecord[]
  files: FileRecord[]
  /** Of a drawing. */
  size?: string
  question_id?: number
  /** Seconds. */
  created_at: number
}

declare module '../firm.ts' {
  interface Firm {
    aiDialogs: Guarded<AiDialog>
    aiRows: AiRow[]
  }
}
