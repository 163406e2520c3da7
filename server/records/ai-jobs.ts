import type { FileRecord } from './files.ts'

/** A file that a job makes. */
export interface AiPaper {
  filename: string
  /** Tells it from the job's other files. */
  desc: string
  lines: string[]
}

/** What the assistant makes of files or instructions. */
export interface AiWork {
  /** What was sent along. */
  files: FileRecord[]
  papers: AiPaper[]
  /** Code of the kind of document to be drafted. */
  file_type?: number
  fails: boolean
  /** The papers as files, once it is done. */
  made?: FileRecord[]
}

/** A contract whose parties are being looked for. */
export interface AiParse {
  id: number
  person_id: number
  file: FileRecord
  hasParties: boolean
  /** How often somebody has asked for them. */
  asked: number
}

declare module '../firm.ts' {
  interface Firm {
    aiParses: Guarded<AiParse>
    /** What is to go wrong with the next contract or job. */
    aiFaults: Set<'nameless' | 'failed'>
  }
}
