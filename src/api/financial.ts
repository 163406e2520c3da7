/*
 * Declares the calls for wallets, wages and links between payments and projects. Reading a
 * balance, checking the trade password and moving money are separate requests, and the class keeps
 * nothing of its own between them, so the caller passes branch, department and password along each
 * time. Department wages are handled by month: the same DepartmentMonth value is what the
 * confirming, cancelling and exporting calls take. Flow entries are listed by one call and opened
 * by another that depends on their kind.
 */
import type { CostPurpose, WalletDepartment } from './application-record'
import type { WageApproval } from './approval-finance-record'
import { BaseApi, type Option, type Page, type Id, type PageQuery } from './base'
import type { PaymentRelateInfo, PaymentRelation } from './payment-record'
import type { DepartmentMonth, SalaryMonth } from './salary-record'
import type {
  FrozenRecord,
  TransferResult,
  TransferShare,
  WageCard,
  WalletFlowDetail,
  WalletFlowRecord,
  WithdrawalRecord,
  WithdrawForm,
} from './wallet-record'

export interface Balance {
  total_money: number
  /** In a department's wallet the balance of former years. */
  freeze_total_money: number
  all_money: number
  all_freeze_money: number
}

/** What a user holds in one branch of the law firm. */
export interface WalletBranch {
  branch_id: number
  branch_name: string
  total_money: number
  freeze_total_money: number
  /** The branch from which the user may withdraw. */
  current_branch?: boolean
}

/**
 * The inherited sums stand beside the list of branches, each of which has its own total and frozen
 * sum; depart answers with a bare Balance and no branches.
 */
export interface WalletData extends Balance {
  branchList: WalletBranch[]
}

/**
 * A wrong password is an ordinary answer with check false, so a caller must read check and not
 * rely on the request failing.
 */
export interface TradePasswordCheck {
  /** Whether it was right; if not, the rest says what to tell. */
  check: boolean
  title?: string
  msg?: string
}

export class FinancialApi extends BaseApi {
  constructor() {
    super('financial')
  }

  incomeAndPayGetProjectRelateProjectInfo = this.call<PaymentRelateInfo, { order_id: Id }>()(
    'financial/income_and_pay/get_project_relate_project_info',
  )
  incomeAndPayProjectRelateProject = this.call<unknown, PaymentRelation>()(
    'financial/income_and_pay/project_relate_project',
  )
  cancelProjectRelateProject = this.call<unknown, { id: Id }>()(
    'financial/income_and_pay/cancel_project_relate_project',
  )
  confirmApproveDetail = this.call<WageApproval, { id: Id }>()('financial/wage_cost/confirm_approve_detail')
  getWalletOption = this.call<{ all_user_type: Option[] }>()('financial/wallet/option')
  /**
   * Its path lies under finance, not financial, and is the one FinanceApi's getOptionList uses;
   * only that one declares the answer's type.
   */
  getOptionList = this.call()('finance/get_option_list')
  water = this.call<
    Page<WalletFlowRecord>,
    Partial<PageQuery> & {
      wallet_type?: number
      type?: number | '' | null
      /**
       * The start and end travel in one array, whose items may be null.
       */
      start_end_time?: (string | null)[]
      operate?: number
      depart_id?: Id
      branch_id?: Id
    }
  >()('financial/wallet/water')
  /**
   * The wallet type, search text, sort and type are required, so an unused search or sort is sent
   * as an empty string.
   */
  freezeDepartList = this.call<
    Page<FrozenRecord>,
    Partial<PageQuery> & {
      wallet_type: number
      search: string
      next_unfreeze_date_sort: number | ''
      type: number
      department_id?: Id
      branch_id?: Id
    }
  >()('financial/wallet/freeze_depart_list')
  getWithdrawForm = this.call<WithdrawForm, { wallet_type?: number; branch_id: Id }>()(
    'financial/wallet/withdraw_form',
  )
  /**
   * The answer may be null, so check it before reading the card.
   */
  getWageCardMineInfo = this.call<WageCard | null>()('financial/wage_card/mine')
  predictTaxCount = this.call()('financial/wallet/predict_tax_count')
  /**
   * The password goes along here again, even after checkTransactionPass. The money is text, which
   * keeps the digits as typed: "0.10" stays "0.10", whereas a number would become 0.1.
   */
  applyWithdraw = this.call<
    { id?: number },
    { password: string; money: string; branch_id: Id; wallet_type?: number }
  >()('financial/wallet/withdraw')
  getMineInfo = this.call<WalletData>()('financial/wallet/mine')
  /**
   * Describes the transfer by the same operate, depart_id and branch_id that transfer takes, so
   * pass the same values to both. The wallet is named wallet_type here, a field that transfer
   * doesn't declare.
   */
  transferForm = this.call<
    { total: number },
    { operate: number; depart_id?: Id; branch_id: Id; wallet_type?: number }
  >()('financial/wallet/transfer_form')
  /**
   * The detail calls for refund, transfer, case, tax, social, salary deduction and salary share
   * one answer type and differ by path, so the caller must pick the one for the entry's kind. A
   * withdrawal has a type of its own.
   */
  detailRefund = this.call<WalletFlowDetail, { id?: Id }>()('financial/wallet/detail_refund')
  detailTransfer = this.call<WalletFlowDetail, { id?: Id }>()('financial/wallet/detail_transfer')
  detailCase = this.call<WalletFlowDetail, { id?: Id }>()('financial/wallet/detail_case')
  detailWithdraw = this.call<WithdrawalRecord, { id?: Id }>()('financial/wallet/detail_withdraw')
  detailDepart = this.call<{ id: number; name: string }[]>()('financial/wallet/user_depart_leader')
  /**
   * Both department_id and depart_id are declared and optional, so the compiler won't notice if
   * the wrong one is filled. The page size is spelled pageSize here, unlike the page_size of
   * GroupApi's groupMember.
   */
  listDepart = this.call<
    SalaryMonth,
    { page?: number; pageSize?: number; department_id?: Id; source_date?: string; depart_id?: Id }
  >()('financial/wallet/department_user')
  departmentStaffEdit = this.call<
    unknown,
    { merit_wage: number | string; subsidy_wage: number | string; id: Id; department_id: Id }
  >()('financial/wallet/department_staff_edit')
  confirmDepartmentMange = this.call<unknown, DepartmentMonth>()('financial/wallet/department_confirm')
  cancelDepartmentMange = this.call<unknown, DepartmentMonth>()('financial/wallet/department_cancel')
  setAutoAllot = this.call<unknown, { is_auto: number; is_all: number; money: string; branch_id: Id }>()(
    'financial/wallet/set_auto_allot',
  )
  checkTransactionPass = this.call<TradePasswordCheck, { password: string }>()(
    'financial/wallet/check_transaction_pass',
  )
  exportDepartmentUser = this.call<{ url: string }, DepartmentMonth>()(
    'financial/wallet/export_department_user',
  )
  transfer = this.call<
    TransferResult,
    {
      password: string
      admin: TransferShare[]
      remark?: string
      operate: number
      depart_id?: Id
      branch_id: Id
      type?: number
    }
  >()('financial/wallet/transfer')
  depart = this.call<Balance, { depart_id: Id }>()('financial/wallet/depart')
  detailTax = this.call<WalletFlowDetail, { id?: Id }>()('financial/wallet/detail_tax')
  getDetailSocial = this.call<WalletFlowDetail, { id?: Id }>()('financial/wallet/detail_social')
  getDetailSalaryDeduction = this.call<WalletFlowDetail, { id?: Id }>()(
    'financial/wallet/detail_salary_deduction',
  )
  getDetailSalary = this.call<WalletFlowDetail, { id?: Id }>()('financial/wallet/detail_salary')
  getCostPurposeOptionFlat = this.call<CostPurpose[]>()('financial/income_and_pay/get_cost_purpose_option')
  getAllWalletDepart = this.call<WalletDepartment[]>()('financial/wallet/all_wallet_depart')
  /**
   * The answer is a DepartmentMonth, so it can be handed unchanged to confirmDepartmentMange,
   * cancelDepartmentMange or exportDepartmentUser.
   */
  getDepartmentTodoInfo = this.call<DepartmentMonth, { id?: Id }>()(
    'financial/wage_cost/department_todo_info',
  )
}
