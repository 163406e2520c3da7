/*
 * Binds the calls for collection codes, looked up by lawyer or branch, or by case.
 */
import { app, BaseApi, type Id } from './base'
import type { CollectionCodeRecord } from './payment-record'

export class PaymentAccountApi extends BaseApi {
  constructor() {
    super('payment_account', app)
  }

  lawyerPaymentAccount = this.call<CollectionCodeRecord, { lawyer_id?: Id; branch_id?: Id }>()(
    'v1/user/api/payment_account/lawyer_view_account',
  )
  /**
   * Answers with just the two addresses, without `status`, so the result cannot stand in for a
   * whole `CollectionCodeRecord`. `price` is required and is text.
   */
  setGeneratePaymentCode = this.call<
    Pick<CollectionCodeRecord, 'qr_url' | 'h5_url'>,
    { branch_id?: Id; price: string; project_type: number | string; lawyer_id?: Id; project_id: Id }
  >()('v1/user/api/payment_account/generate_payment_code')
  caseViewAccount = this.call<CollectionCodeRecord, { project_id: Id }>()(
    'v1/user/api/payment_account/project_view_account',
  )
}
