import { app, BaseApi } from './base'

export class OnlineConsultApi extends BaseApi {
  constructor() {
    super('online_consult', app)
  }

  serviceUserInfo = this.call()('v1/user/api/online_consult/service_user_info')
  serviceVipUserInfo = this.call()('v1/user/api/online_consult/get_user_info')
  getOnlineListForOption = this.call()('v1/user/api/online_consult/get_user_work')
  updateResult = this.call()('v1/user/api/online_consult/update_result')
  setOnlineStatus = this.call()('v1/user/api/online_consult/set_online_status')
  getInfo = this.call()('v1/user/api/online_consult/get_info')
}
