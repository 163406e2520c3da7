import { BaseApi } from './base'

export class SmsApi extends BaseApi {
  constructor() {
    super('sms')
  }

  send = this.callByGet()('sms/send')
  check = this.callByGet()('sms/check')
}
