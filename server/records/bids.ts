/** A tender in which the firm takes part. */
export interface Bid {
  id: number
  /** Who applied for it. */
  admin_id: number
  client_id: number
  agent_name: string
  agent_contacter: string
  agent_tel: string
  name: string
  number: string
  /** Codes of the options of the same name. */
  purchase_type: number
  bid_type: number
  contract_type: number
  subject_amount: string
  amount: string
  report_time: string
  report_end_time: string
  start_end_time: string[]
  digest: string
  contract: { url: string; paper_copies: number }[]
  opposite_client_ids: number[]
  /** The notice of the tender, when the application began there. */
  url_id?: string
}

declare module '../firm.ts' {
  interface Firm {
    bids: Guarded<Bid>
  }
}
