import type { FileRecord } from './files.ts'

/** A group of evidence. */
export interface Testimony {
  id: number
  project_id: number
  /** A code of the option list testimony_type. */
  type: number
  name: string
  /** Each with what it proves. */
  files: { file: FileRecord; proves: string }[]
}

/** A day by which something must be done. */
export interface Limitation {
  id: number
  project_id: number
  kind: string
  title: string
  time_type: string
  /** Empty until somebody enters it. */
  date: string
  is_done: boolean
}

declare module '../firm.ts' {
  interface Firm {
    testimonies: Guarded<Testimony>
    limitations: Guarded<Limitation>
  }
}
