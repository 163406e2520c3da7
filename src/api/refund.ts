/*
 * Carries an order's refund from the request to its outcome: the option lists serve `apply`,
 * `info` shows how things stand, and the request is then cancelled, rejected or paid back. The
 * calls that act on a refund find it by `order_id`.
 */
import { app, BaseApi, type Id } from './base'
import type { RefundOptions, RefundRecord } from './refund-record'

export class RefundApi extends BaseApi {
  constructor() {
    super('refund', app)
  }

  /** Without a sum, all that was asked for is paid back. */
  dealRefund = this.call<unknown, { order_id: Id; money?: string | number; start_end_time?: string[] }>()(
    'v1/user/app/refund/deal_refund',
  )
  rejectRefund = this.call<unknown, { order_id: Id; reason: string; file: number[] }>()(
    'v1/user/app/refund/reject_refund',
  )
  info = this.call<RefundRecord, { show_history?: boolean; order_id: Id }>()('v1/user/app/refund/info')
  cancel = this.call<unknown, { order_id: Id }>()('v1/user/app/refund/cancel')
  getOptionList = this.call<RefundOptions>()('v1/user/app/refund/get_option_list')
  apply = this.call<
    unknown,
    {
      imgs: number[]
      start_end_time?: string[]
      other_reason?: string
      type: number
      refund_id: Id
      money: string
      /**
       * The type admits the empty text beside a code from `refund_reason`, so 0 and "none chosen"
       * stay distinct.
       */
      reason: number | ''
      remark: string
      order_id: Id
    }
  >()('v1/user/app/refund/apply')
}
