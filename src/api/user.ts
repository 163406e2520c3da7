import { app, BaseApi } from './base'

export class UserApi extends BaseApi {
  constructor() {
    super('user', app)
  }

  getUserDetail = this.call('v1/user/app/user/detail')
  getUserMine = this.call('v1/user/app/user/mine')
  updateDetail = this.call('v1/user/app/user/update_detail')
  setLoginStatus = this.call('v1/user/app/user/set_login_status')
  checkRightApp = this.call('v1/user/app/user/check_right_app')
  qrcode = this.call('v1/user/app/user/qrcode')
  getReasonTypes = this.call('v1/user/app/user/complain_option')
  submitComplain = this.call('v1/user/app/user/submit_complain')
  problemWaitRead = this.call('v1/user/app/user/wait_read')
}
