/** A code by which clients pay a lawyer, or for one of his cases. Changed, it is a new one. */
export interface PaymentCode {
  id: number
  lawyer_id: number
  /** 0 for the lawyer's own code. */
  project_id: number
  /** Empty lets the client decide. */
  price: string
  project_type: number
}

/** What a client paid by a code. */
export interface CodePayment {
  id: number
  lawyer_id: number
  /** The client's page sends it with each try, so that one payment is taken once. */
  key?: string
  /** Who passed it on to that lawyer, or 0. */
  former_lawyer_id: number
  project_type: number
  amount: number
  payer: string
  mobile: string
  pay_type: string
  /** Seconds. */
  time: number
  /** What was received for a case by it, or 0 before it is related to one. */
  received_id: number
  relate_time: number
}

declare module '../firm.ts' {
  interface Firm {
    paymentCodes: PaymentCode[]
    codePayments: Guarded<CodePayment>
    /** Whose codes cannot be used: 1 not configured, 2 not enabled. */
    codeObstacles: Map<number, number>
  }
}
