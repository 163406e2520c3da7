import type { ContractFile } from '../../src/api/case-form-record.ts'

/** What the firm does for a client under an agreement, beside its cases. */
export interface Cooperation {
  id: number
  /** Who applied for it. */
  admin_id: number
  number: string
  name: string
  /** A code of the options cooperation_type. */
  bid_type: number
  client_ids: number[]
  digest: string
  start_end_time: string[]
  amount: string
  /** The person in charge. */
  contractor: number
  remark: string
  contract: ContractFile[]
  isOver: boolean
}

declare module '../firm.ts' {
  interface Firm {
    cooperations: Guarded<Cooperation>
  }
}
