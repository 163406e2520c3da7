/*
 * Declares calls that list a project's receivables and the user's own payouts and borrowings, page
 * by page.
 */
import type { ReceivableCaseRow } from './application-record'
import { BaseApi, type Option, type Page, type Id, type PageQuery } from './base'
import type { PayoutBorrowRecord } from './wallet-record'

export class FinanceApi extends BaseApi {
  constructor() {
    super('finance')
  }

  getReceiveListForProject = this.call<
    Page<ReceivableCaseRow>,
    Partial<PageQuery> & { order_id?: Id; branch_id?: Id; search?: string }
  >()('finance/get_receive_list_for_project')
  getOptionList = this.call<{ payout_pay_status_list: Option[] }>()('finance/get_option_list')
  /**
   * The date type, both times and the pay status must be present even when nothing is filtered;
   * only the page fields may be left out.
   */
  getMyPayoutBorrowList = this.call<
    Page<PayoutBorrowRecord>,
    Partial<PageQuery> & {
      date_type: number
      start_time: string
      end_time: string
      pay_status: number | '' | null
    }
  >()('finance/get_my_payout_borrow_list')
  getMyPayoutBorrowUnReimburseCount = this.call<{ total: number }>()(
    'finance/get_my_payout_borrow_unreimburse_count',
  )
}
