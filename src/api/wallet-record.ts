import type { Code } from './base'
/** The kinds of movement in a wallet. */
export const WATER_TYPE_ENUM = {
  TYPE_CASE_INCOME: 1,
  TYPE_TRANSFER_IN: 2,
  TYPE_TRANSFER_OUT: 3,
  TYPE_WITHDRAW: 4,
  TYPE_REIMBURSE: 5,
  TYPE_REFUND: 6,
  TYPE_INCOME_TAX: 7,
  TYPE_SOCIAL: 8,
  TYPE_ADDED_TAX: 9,
  TYPE_LAWFIRM_TC: 10,
  TYPE_TAX_ADJUST: 11,
  TYPE_CASE_REIMBURSE: 12,
  TYPE_CASE_PURCHASE: 13,
  SALARY_DEDUCTION_ITEMS: 16,
  SALARY: 17,
} as const

/** A movement as the list of a wallet shows it. */
export interface WalletFlowRecord {
  id: number
  type: Code<typeof WATER_TYPE_ENUM>
  type_text: string
  status_text: string
  create_time_text: string
  /** Below 0 when it went out. */
  money: number
  /** What the wallet held then. */
  after_money: number
}

export interface WalletFlowDetail extends WalletFlowRecord {
  no: string
  received_date_text: string
  pay_time: string
  remark: string
  /** Whom it came from or went to. */
  in: string
  project: { id: number; name: string; register_time: string } | null
}

/** What is held back of the income from a case. */
export interface FrozenRecord {
  id: number
  project_id: number
  project_name: string
  category_name: string
  number: string
  /** 1 until the lead lawyer has archived the case. */
  type: number
  money: number
  /** In how many parts it is released. */
  month: number
  next_money: number
  next_unfreeze_date: string
}

/** What a withdrawal's form begins with. */
export interface WithdrawForm {
  total_money: number
  freeze_total_money: number
  /** Taken out in this month. */
  amass_total_money: number
}

/** The bank card to which money is paid out. */
export interface WageCard {
  bank: { name: string; logo: string }
  bank_account: string
}

export interface WithdrawalRecord {
  /** 1 asked for, 2 being paid out, 3 arrived. */
  status: number
  create_time_text: string
  /** 1 is a person's, from which money goes to a bank card. */
  wallet_type: number
  no: string
  bank_name: string
  bank_no: string
}

/** What one colleague gets of a transfer. */
export interface TransferShare {
  id: number
  money: number | string
}

export interface TransferResult {
  /** The movement, when there is only one. */
  id?: number
  after_money: number
  apply_time: string
  received_date: string
}

/** An advance or a loan that somebody was granted. */
export interface PayoutBorrowRecord {
  id: number
  /** 3 an advance, 10 a loan. */
  type: number
  type_text: string
  remark: string
  receive_name: string
  bank_account: string
  create_time: string
  borrow_amount: number
  /** What is still to be accounted for. */
  amount: number
  pay_status: number
  pay_status_text: string
  admin_name: string
  pay_mode_name: string
  pay_time: string
}
