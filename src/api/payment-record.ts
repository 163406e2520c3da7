import type { Id } from './base'
import type { Amount } from './case-form-record'

/** A payment that a client made by a collection code. */
export interface ReceivedPaymentRecord {
  id: number
  order_no: string
  total_pay_price: number
  /** What the code was set to, which becomes the category of a case made from it; 0 for none. */
  project_type: number
  project_type_text: string
  branch_name: string
  lawyer_name: string
  contact_name: string
  contact_mobile: string
  paytime: string
  pay_type: string
  transaction_id: string
  /** The related case, or 0. */
  project_id: number
  project_name: string
  association_time: string
  button_option: PaymentOptions
}

export type PaymentOptions = Record<'case' | 'relation' | 'no_relation' | 'change', boolean>

/** What a payment says when it is related to a case. */
export interface PaymentRelateInfo {
  amount: number
  branch_id: number
  branch_name: string
  transaction_time_text: string
  transaction_name: string
}

/** The parts of a payment by the case's plan of payment. */
export interface PaymentParts {
  basic_amount?: Amount
  risk_amount?: Amount
  receive_list: { step_id?: number; step_name?: string; amount: Amount }[]
}

/** Books a payment for a case. */
export interface PaymentRelation extends PaymentParts {
  id: Id
  /** The case. */
  relate_id: number
  client_id?: number
  amount?: number
}

/** The code by which clients pay a lawyer, or for a case. */
export interface CollectionCodeRecord {
  /** 0 when it can be used, 1 not configured, everything else not enabled. */
  status: number
  qr_url: string
  h5_url: string
  branch_name: string
  /** What it asks for; empty when the client decides. */
  price: string
  project_type: number | ''
}
