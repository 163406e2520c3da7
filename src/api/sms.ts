/*
 * Asks for a message to a mobile number and checks a captcha against it; only `check` requires the
 * event.
 */
import { BaseApi } from './base'

export class SmsApi extends BaseApi {
  constructor() {
    super('sms')
  }

  send = this.callByGet<unknown, { mobile: string; event?: string }>()('sms/send')
  check = this.callByGet<unknown, { mobile: string; event: string; captcha: string }>()('sms/check')
}
