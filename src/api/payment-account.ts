import { app, BaseApi } from './base'

export class PaymentAccountApi extends BaseApi {
  constructor() {
    super('payment_account', app)
  }

  lawyerPaymentAccount = this.call()('v1/user/api/payment_account/lawyer_view_account')
  setGeneratePaymentCode = this.call()('v1/user/api/payment_account/generate_payment_code')
  caseViewAccount = this.call()('v1/user/api/payment_account/project_view_account')
}
