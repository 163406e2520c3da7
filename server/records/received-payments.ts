/** Percent. */
export const lawfirmRate = 20

/** The codes of the option list allot_status. */
export const allotStatus = { open: 1, toConfirm: 2, allotted: 3 }

/** What a person or a department gets of a payment; `rate` is a percentage of it. */
export interface PaymentShare {
  relate_id: number
  rate: number
  amount: number
}

/** What of a payment was booked for one part of a fee: the basic fee, that for success or a stage. */
export interface FeePart {
  kind: 'basic' | 'risk' | 'step'
  step_id?: number
  step_name?: string
  amount: number
}

/** A fee that was received for a case and is shared among its team. */
export interface ReceivedPayment {
  id: number
  project_id: number
  payer: string
  /** Below 0 for a refund. */
  amount: number
  /** A day. */
  time: string
  /** Of `allotStatus`. */
  status: number
  /** What it was booked for, if that was said; otherwise it pays the earlier parts of the fee first. */
  parts?: FeePart[]
  /** The fee's terms have changed since, so that its parts count no longer. */
  isFormer?: boolean
  /** Whether a department gets what the team leaves. */
  has_department: boolean
  /** Empty until it is shared out. */
  shares: PaymentShare[]
}

declare module '../firm.ts' {
  interface Firm {
    receivedPayments: Guarded<ReceivedPayment>
  }
}
