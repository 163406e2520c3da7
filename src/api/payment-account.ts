import { app, BaseApi } from './base'
import type { CollectionCodeRecord } from './payment-record'

export class PaymentAccountApi extends BaseApi {
  constructor() {
    super('payment_account', app)
  }

  lawyerPaymentAccount = this.call<CollectionCodeRecord>()('v1/user/api/payment_account/lawyer_view_account')
  setGeneratePaymentCode = this.call<Pick<CollectionCodeRecord, 'qr_url' | 'h5_url'>>()(
    'v1/user/api/payment_account/generate_payment_code',
  )
  caseViewAccount = this.call<CollectionCodeRecord>()('v1/user/api/payment_account/project_view_account')
}
