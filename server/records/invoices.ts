import type { FileRecord } from './files.ts'

/** An invoice for a case, or the application for one. */
export interface Invoice {
  id: number
  project_id: number
  /** 1 ordinary, 2 special. */
  type: number
  title: string
  tax_num: string
  amount: number
  remark: string
  /** Once it is issued. */
  issued?: { number: string; time: string; file: FileRecord }
}

declare module '../firm.ts' {
  interface Firm {
    invoices: Guarded<Invoice>
  }
}
