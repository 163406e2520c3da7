import type { ReceivableCaseRow } from './application-record'
import { BaseApi, type Page } from './base'

export class FinanceApi extends BaseApi {
  constructor() {
    super('finance')
  }

  getReceiveListForProject = this.call<Page<ReceivableCaseRow>>()('finance/get_receive_list_for_project')
  getOptionList = this.call()('finance/get_option_list')
  getMyPayoutBorrowList = this.call()('finance/get_my_payout_borrow_list')
  getMyPayoutBorrowUnReimburseCount = this.call()('finance/get_my_payout_borrow_unreimburse_count')
}
