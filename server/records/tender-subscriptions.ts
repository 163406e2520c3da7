import type { BidConditions } from '../../src/api/bid-record.ts'

/** Conditions under which somebody wants to hear of tenders. */
export interface TenderSubscription extends BidConditions {
  id: number
  person_id: number
}

declare module '../firm.ts' {
  interface Firm {
    /** The newest first. */
    tenderSubscriptions: Guarded<TenderSubscription>
  }
}
