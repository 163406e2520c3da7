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
  fee_info?: { purchase_plan_name?: string; num: number; amount: Money; total: Money }[]
  total_amount: Money
  remark: string
  attachments_info?: FileRecord[]
  receive_name?: string
  bank_name?: string
  bank_account?: string
}

export interface WrittenOffAdvance {
  id: number
  approve_type: string
  name: string
  create_time_text: string
  amount: Money
}

/** A reimbursement also says who bears the cost, and which advances it writes off. */
export interface ReimburseBody extends PayoutBody {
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
  fee_info: { name: string; num: number }[]
  remark: string
}

export interface PurchaseBody {
  fee_info?: { name: string; num: number; unit_text: string; amount: Money }[]
  attachments_info?: FileRecord[]
  remark: string
}

interface PropertyInfo {
  property_info_name: string
  property_info_no: string
  remark: string
}

export interface MaintainBody extends Applicant {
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
