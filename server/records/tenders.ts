import type { BidNotice } from '../../src/api/bid-record.ts'

/** A notice about services that somebody wants to buy. */
export interface Tender extends BidNotice {
  id: number
  /** Of the district. */
  area_code: string
  /** In units of 10,000 yuan. */
  budget: number
  /** When the notice was last changed, in seconds. */
  update_time: number
}

declare module '../firm.ts' {
  interface Firm {
    /** The newest first. */
    tenders: Tender[]
  }
}
