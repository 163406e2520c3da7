import type { FileRecord } from './files.ts'

/** Somebody wants to borrow the signed contract of a case. */
export interface ContractBorrowing {
  id: number
  type_text: string
  title: string
  /** Who asks. */
  admin_id: number
  create_time: string
  /** 1 until it is handed out, then 2. */
  status: 1 | 2
  files: FileRecord[]
}

declare module '../firm.ts' {
  interface Firm {
    contractBorrowings: Guarded<ContractBorrowing>
  }
}
