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
}

/** A movement as the list of a wallet shows it. */
export interface WalletFlowRecord {
  id: number
  /** A code of `WATER_TYPE_ENUM`. */
  type: number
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
