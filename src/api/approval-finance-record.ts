import type { CaseCard } from './approval-case-record'
import type { ApprovalDetail } from './approval-record'
import type { FileRecord } from './upload'

/** In yuan. */
type Money = number | string

export interface RelatedCase {
  id: number
  name: string
}

/** What an advance payment asks for, and who gets it. */
export interface PayoutBody {
  /** 1 lists `info`, 2 lists `fee_info`. */
  son_type: number
  info?: { relate_info?: RelatedCase; fee_info: { use: string; amount: Money; abstract?: string }[] }[]
  /** Bought by a plan. */
  fee_info?: {
    purchase_plan_id?: number
    purchase_plan_name?: string
    num: number
    /** For one piece. */
    amount: Money
    total: Money
    model?: string
  }[]
  total_amount: Money
  remark: string
  attachments_info?: FileRecord[]
  /** 1 the applicant, 2 somebody else; empty where advances were used up. */
  receive_type?: number | ''
  receive_name?: string
  bank_name?: string
  bank_account?: string
}

export interface WrittenOffAdvance {
  id: number
  approve_type: string
  name: string
  create_time_text: string
  /** What was left of it when the claim was made, and what is left now. */
  amount: Money
  wait_deal_amount: Money
}

/** A reimbursement also says who bears the cost, and which advances it writes off. */
export interface ReimburseBody extends PayoutBody {
  undertake_department_id: number
  undertake_department_name: string
  payout_list?: WrittenOffAdvance[]
}

export interface BorrowBody {
  relate_info?: RelatedCase & Omit<CaseCard, 'name'>
  fee_info: { use: string }
  amount: Money
  /** Of a fund drawing. */
  abstract?: string
  remark: string
  attachments_info?: FileRecord[]
}

interface Applicant {
  name: string
  department_name: string
}

export interface ClaimBody extends Applicant {
  fee_info: { consumable_id: number; name: string; num: number }[]
  remark: string
}

export interface PurchaseBody {
  fee_info?: {
    consumable_id: number
    name: string
    num: number
    unit: number
    unit_text: string
    amount: Money
  }[]
  attachments_info?: FileRecord[]
  remark: string
}

interface PropertyInfo {
  property_info_name: string
  property_info_no: string
  remark: string
}

export interface MaintainBody extends Applicant {
  /** 1 a repair, 2 a scrapping. */
  son_type: number
  property_info_id: number
  remark: string
  scrap_info?: PropertyInfo
  maintain_info?: PropertyInfo
}

export interface WageApproval extends ApprovalDetail {
  branch_name: string
  source_date: string
  all_social_security: Money
  tax: Money
  real_wage_cost_pay: Money
  doc_info?: FileRecord
}
