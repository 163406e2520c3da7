import type { FeeInfo } from './approval-case-record'
import type { Id } from './base'
import type { Amount } from './case-form-record'

/** The money of a case and the terms of its fee. Amounts are in yuan. */
export interface CaseFinanceInfo extends Pick<
  FeeInfo,
  | 'charge_type_text'
  | 'pay_type'
  | 'risk_type'
  | 'risk_type_text'
  | 'risk_amount'
  | 'refer_obj_text'
  | 'risk_percent_info'
  | 'receive_list'
> {
  amount: Amount
  receipt_amount: Amount
  unreceipt_amount: Amount
  invoice_amount: Amount
  /** Whether an invoice can be applied for. */
  show_invoice?: boolean
  pay_type_text?: string
  /** Of a fee that depends partly on success. */
  basic_final_amount?: Amount
  pay_mode_type_text?: string
  /** The account that receives the fee. */
  pay_mode_text?: string
}

/** What a person or a department gets of the fee; `rate` is a percentage. */
export interface AllotShare {
  relate_name: string
  rate: Amount
  amount: Amount
}

export interface AllotMember extends AllotShare {
  gender?: number
  project_role_text_list: string[]
}

/** A received payment with those among whom it was shared out. */
export interface AllotGroup {
  receipt_amount: Amount
  receipt_time_text: string
  member_list?: AllotMember[]
}

export interface CaseAllotInfo {
  allot_list: AllotGroup[]
  /** Over all payments. */
  allot_total: AllotShare[]
}

/** What was spent for a case; `id`, `title` and `approve_type` are those of its approval. */
export interface CaseExpenseRecord {
  id: number
  /** 2 reimbursement, 3 advance payment, 10 borrowing, 11 fund drawing. */
  type: number
  type_text: string
  admin_name: string
  amount: Amount
  status_text: string
  create_time: string
  title: string
  approve_type: string
}

export interface CaseInvoiceRecord {
  /** 1 an ordinary invoice, else a special one. */
  invoice_type: number
  /** 1 not issued yet. */
  invoice_status: number
  invoice_status_text: string
  title: string
  number: string
  invoice_time: string
  amount: Amount
  atta?: { url: string } | null
}

/** A part of the contract amount or of what was received. */
export interface CaseAmountEntry {
  relate_name: string
  admin_name: string
  create_time_text: string
  amount: Amount
  remark: string
}

export interface CaseInvoiceApplyInfo {
  /** Only the first counts. */
  receive_list?: { id: number; max_amount: Amount }[]
  invoice_type_list?: { code: number }[]
}

export interface CaseInvoiceApplication {
  /** The case. */
  id: Id
  client_id: number
  title: string
  tax_num: string
  invoice_type: number
  invoice_receive_list: { id?: number; current_amount: Amount }[]
  client_bill_id?: number
  remark?: string
}
