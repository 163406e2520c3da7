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
