import { app, BaseApi } from './base'
import type { RefundOptions, RefundRecord } from './refund-record'

export class RefundApi extends BaseApi {
  constructor() {
    super('refund', app)
  }

  dealRefund = this.call()('v1/user/app/refund/deal_refund')
  rejectRefund = this.call()('v1/user/app/refund/reject_refund')
  info = this.call<RefundRecord>()('v1/user/app/refund/info')
  cancel = this.call()('v1/user/app/refund/cancel')
  getOptionList = this.call<RefundOptions>()('v1/user/app/refund/get_option_list')
  apply = this.call()('v1/user/app/refund/apply')
}
