import type { Option } from './base'

/** What money is spent on. */
export interface CostPurpose {
  id: number
  name: string
}

/** A department whose wallet bears a cost. */
export interface WalletDepartment {
  id: number
  name: string
}

export interface PurchasePlanItem {
  id: number
  consumable_name: string
  num: number
  unit_text: string
}

/** An advance of which something is still to be accounted for. */
export interface PrepaidItem {
  id: number
  admin_name: string
  create_time: string
  wait_deal_amount: number
}

/** Somebody who was paid before. */
export interface SavedPayee {
  receive_name: string
  bank_name: string
  bank_account: string
}

export interface GoodsGroup extends Option {
  children: Option[]
}

/** Something that the firm owns, with its number. */
export interface Asset {
  id: number
  name: string
  no: string
}

export interface ApplicantRecord {
  name: string
  department_name: string
}

export interface MaintainOptions extends ApplicantRecord {
  property_info_list: Asset[]
}

/** A case that money is spent on, or for which it was received. */
export interface RelatedCaseRow {
  id: number
  name: string
  number: string
  category_name: string
}

/** A case of which a part of the fee is open; its own id is that of the case or of what was related to it. */
export interface ReceivableCaseRow extends RelatedCaseRow {
  project_id: number
  client_id: number
  /** From whose account the payment came. */
  transaction_name: string
  /** A code of `TYPE_AND_PAY_TYPE`. */
  pay_type: number
  unreceipt_basic_amount: number
  unreceipt_list: { step_id?: number; step_name?: string; amount: number }[]
}

/** A typed amount: a number where it has no point. */
type Money = string | number

export interface FeeLine {
  use: string
  amount: Money
  abstract?: string
}

/** Expenses, maybe for a case. */
export interface ExpenseEntry {
  project_id?: number | ''
  _projectName?: string
  fee_info: FeeLine[]
}

export interface PurchaseEntry {
  purchase_plan_id?: number
  _consumableName?: string
  num: Money
  /** For one piece. */
  amount: Money
  /** Advances are for purchases that have no place yet. */
  model?: string
  storage_place?: number
  _storage_place_text?: string
}

/** Asks for money that was spent, or that will be. */
export interface MoneyClaim {
  /** 1 lists `info`, 2 lists `fee_info`. */
  son_type: number
  info?: ExpenseEntry[]
  fee_info?: PurchaseEntry[]
  remark: string
  attachments: (number | undefined)[]
  /** 1 the applicant, 2 somebody else; empty where advances are used up. */
  receive_type: number | ''
  receive_name?: string
  bank_name?: string
  bank_account?: string
  /** Who bears what was spent, and the advances that it accounts for. */
  undertake_department_id?: number
  payout_ids?: number[]
}

/** Asks to borrow money, or to draw from what was paid in for a case. */
export interface MoneyRequest {
  project_id?: number | null
  fee_info: Pick<FeeLine, 'use' | 'abstract'>
  amount: Money
  remark: string
  attachments: (number | undefined)[]
}

export interface PurchaseForm {
  fee_info: {
    consumable_id?: number
    _consumableName?: string
    num: Money
    unit?: number
    _unitName?: string
    /** For all pieces. */
    amount: Money
  }[]
  remark: string
}
