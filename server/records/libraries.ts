import type { FileRecord } from './files.ts'

/** How far a file's seal is, which somebody has applied for. */
export interface Seal {
  /** The approval that decides on it; 0 of one that was agreed to long ago. */
  approve_id: number
  /** 1 electronic, 2 on paper. */
  stamp_type: number
  /** 2 once the sealing has begun. */
  stamp_status: number
  /** 2 when nothing is left to do. */
  archive_status: number
  /** The signing service has the file, and who is to sign it there. */
  file_id?: string
  signatories?: unknown[]
  /** Who uses it on the file, and learns how that ends. */
  used_by?: number
  /** What opens the machine that holds the seal, until a time in seconds. */
  code?: { password: string; until: number }
}

/** A folder or a file. */
export interface LibraryEntry {
  id: number
  /** The folder that holds it; the top of a case's documents has the case id negated. */
  pid: number
  filename: string
  is_dir: 0 | 1
  createtime: number
  category_name: string
  /** What a file tells that is written when somebody first sees it. */
  facts?: string[]
  file?: FileRecord
  seal?: Seal
}

declare module '../firm.ts' {
  interface Firm {
    /** The documents of each case, by its id. */
    libraries: Map<number, LibraryEntry[]>
    /** Each person's own files, and those of the work logs, by the person's id. */
    ownLibraries: Map<number, LibraryEntry[]>
    /** Who has proved his identity to the signing service. */
    verifiedPeople: number[]
  }
}

/** The tops of what belongs to one person. */
export const ownTop = 0
export const logTop = -6
