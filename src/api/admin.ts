import { getClientId } from '@/platform/storage'
import { BaseApi } from './base'
import { request } from './request'

export class AdminApi extends BaseApi {
  constructor() {
    super('admin')
  }

  getClientDetail = this.call('admin/get_client_detail')
  editDeviceName = this.call('admin/edit_device_name')
  submitSystemFeedback = this.call('admin/submit_system_feedback')
  getFeedbackList = this.call('admin/feedback_list')
  getFeedbackDetail = this.call('admin/feedback_detail')
  accountLogin = this.call('admin/account_login')
  codeLogin = this.call('admin/code_login')
  tokenLoginApp = this.call('admin/token_login_app')
  getCode = this.call('admin/get_code')
  wxLogin = this.call('admin/wx_login')
  logout = this.call('admin/logout')
  setClientId = this.call('admin/set_clientId')
  getUserInfo = <T>(data?: object) =>
    request<T>({ url: 'admin/mine', data: { ...data, clientId: getClientId() } })
  getNewestVersion = this.call('admin/newest_version')
  isNewest = this.call('admin/is_newest')
  cancelAccount = <T>(mobile: string) => request<T>({ url: 'admin/cancel_account', data: { mobile } })
  loginFirst = this.call('admin/login_first')
  deviceAuthCheck = this.call('admin/device_auth_check')
  clientInfo = this.call('admin/client_info')
  deviceAuthConfirm = this.call('admin/device_auth_confirm')
  getClientList = this.call('admin/get_client_list')
  delClient = this.call('admin/del_client')
  getTransactionPasswordInfo = this.call('admin/get_transaction_password_info')
  changePassword = this.call('admin/change_password')
  changeTransactionPassword = this.call('admin/change_transaction_password')
  findPassword = this.call('admin/find_password')
  changeMobile = this.call('admin/change_mobile')
  setNewPassword = this.call('admin/set_new_password')
  setTransactionPassword = this.call('admin/set_transaction_password')
  getLoginInfo = this.call('admin/get_login_info')
  getUserLawfirm = this.call('admin/get_user_lawfirm')
  changeLawfirm = this.call('admin/change_lawfirm')
  selectOri = this.call('admin/select_ori')
}
