import type { ComplaintReason } from '../../src/api/user.ts'

interface Complaint {
  id: number
  person_id: number
  dialog_id: number
  /** A code of the reasons. */
  type: number
  content: string
  /** Ids of files. */
  doc_ids: number[]
}

declare module '../firm.ts' {
  interface Firm {
    complaintReasons: ComplaintReason[]
    /** About conversations, in the order in which they came. */
    complaints: Guarded<Complaint>
  }
}
