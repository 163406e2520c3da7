import { getClientId } from '@/platform/storage'
import { BaseApi, type Operation, type Id, type PageQuery } from './base'
import { request } from './request'
import type { FileRecord } from './upload'
import type { UserInfo } from './user'

/** A device that signed in to the account, or asks to. */
export interface DeviceRecord {
  id: number
  device: string
  type: 'PC' | 'APP'
  /** 1 let in for now, 2 for good. */
  auth_type: number
  auth_type_text: string
  is_current_device: boolean
  /** The place of the login, as text. */
  ip_dependency: string
  login_time_text: string
}

interface Devices {
  apply_login: DeviceRecord[]
  in_login: DeviceRecord[]
  out_login: DeviceRecord[]
}

export interface DeviceAuthRequest {
  device: string
  ip_dependency: string
  create_time: string
}

export interface Explanation {
  error_title?: string
  error_content?: string
}

export interface ImLoginAnswer {
  im_user_id?: number | string
  im_user_sig: string
  avatar: string
}

export interface Lawfirm {
  /** The account's identity in this firm. */
  admin_id: number | string
  lawfirm_name: string
  lawfirm_logo: string
  nickname: string
  /** 1 marks the firm of the current login. */
  is_login?: number
}

/** Only a complete sign-in brings a token. */
export interface LoginResult extends ImLoginAnswer {
  /** 1 waits for a trusted device, 2 authorised, 3 a law firm must be chosen, -1 refused; else complete. */
  is_auth?: number
  device_id: number
  lawfirm_list?: Lawfirm[]
  token: string
  /** After so many days a new login is forced. */
  day: number
}

/** What an operator made of the feedback. */
export interface HandleInfo {
  handle_user: string
  avatar: string
  handle_time: string
  word_order_status: number | ''
  word_order_status_text: string
  word_order_content: string
}

export interface FeedbackRecord {
  id: number
  type: number
  type_text: string
  status: number
  status_text: string
  content: string
  attachments_info?: Pick<FileRecord, 'id' | 'url'>[] | null
  createtime: string
  handle_info?: HandleInfo | null
}

export interface VersionRecord {
  version: string
  release_date: string
  release_content: string
  downloadurl: string
}

export interface VersionAnswer extends VersionRecord {
  is_update: boolean
  /** 1 offers the update in a dialog, 2 updates silently. */
  update_type: number
}

export class AdminApi extends BaseApi {
  constructor() {
    super('admin')
  }

  getClientDetail = this.call<DeviceRecord, { id: Id }>()('admin/get_client_detail')
  editDeviceName = this.call<unknown, { id: Id; device: string }>()('admin/edit_device_name')
  submitSystemFeedback = this.call<
    unknown,
    { type: number; content: string; device_model?: string; mobile?: string; ids?: number[] }
  >()('admin/submit_system_feedback')
  getFeedbackList = this.call<{ rows: FeedbackRecord[] }, Partial<PageQuery>>()('admin/feedback_list')
  getFeedbackDetail = this.call<FeedbackRecord, { id?: Id }>()('admin/feedback_detail')
  accountLogin = this.call<
    LoginResult,
    { clientId?: string; client_name?: string; account: string; password: string }
  >()('admin/account_login')
  codeLogin = this.call<
    LoginResult,
    { clientId?: string; client_name?: string; mobile: string; captcha: string }
  >()('admin/code_login')
  tokenLoginApp = this.call()('admin/token_login_app')
  getCode = this.call<unknown, { mobile: string; event: string }>()('admin/get_code')
  wxLogin = this.call<LoginResult, { clientId: string; client_name: string; code: string }>()(
    'admin/wx_login',
  )
  logout = this.call<unknown, { clientId: string }>()('admin/logout')
  setClientId = this.call<unknown, { clientId: string; device: string }>()('admin/set_clientId')
  getUserInfo: Operation<UserInfo, 'admin/mine'> = () =>
    request({ url: 'admin/mine', data: { clientId: getClientId() } })
  getNewestVersion = this.call<
    VersionAnswer,
    { update_type?: 1; version: string; version_code: number; system: number }
  >()('admin/newest_version')
  isNewest = this.call()('admin/is_newest')
  closeAccount = this.call<unknown, { mobile: string }>()('admin/cancel_account')
  cancelAccount = (mobile: string) => this.closeAccount({ mobile })
  loginFirst = this.call<LoginResult, { access_token?: string; clientId: string; client_name: string }>()(
    'admin/login_first',
  )
  deviceAuthCheck = this.call<
    LoginResult,
    { keeplogin?: number; device_id: Id; mobile: string; clientId: string; client_id: Id }
  >()('admin/device_auth_check')
  clientInfo = this.call<DeviceAuthRequest, { id: Id }>()('admin/client_info')
  deviceAuthConfirm = this.call<Explanation | null, { id: Id; result: 2 | 1 | -1 }>()(
    'admin/device_auth_confirm',
  )
  getClientList = this.call<Devices, { client_id: Id }>()('admin/get_client_list')
  delClient = this.call<unknown, { id: Id }>()('admin/del_client')
  getTransactionPasswordInfo = this.call<{ is_set: boolean } | null>()('admin/get_transaction_password_info')
  changePassword = this.call<unknown, { old_password: string; new_password: string }>()(
    'admin/change_password',
  )
  changeTransactionPassword = this.call<
    unknown,
    { old_transaction_password: string; transaction_password: string }
  >()('admin/change_transaction_password')
  findPassword = this.call<unknown, { mobile: string; captcha: string; password: string }>()(
    'admin/find_password',
  )
  changeMobile = this.call<unknown, { mobile: string; captcha: string }>()('admin/change_mobile')
  setNewPassword = this.call<unknown, { captcha: string; password: string }>()('admin/set_new_password')
  setTransactionPassword = this.call<unknown, { captcha: string; transaction_password: string }>()(
    'admin/set_transaction_password',
  )
  getLoginInfo = this.call<{ has_transaction_password: boolean }>()('admin/get_login_info')
  getUserLawfirm = this.call<Lawfirm[]>()('admin/get_user_lawfirm')
  changeLawfirm = this.call<
    LoginResult,
    { client_id: Id; clientId: string; client_name: string; admin_id?: Id }
  >()('admin/change_lawfirm')
  selectOri = this.call<
    LoginResult,
    { admin_id?: Id; keeplogin?: number; device_id?: Id; mobile?: string; clientId?: string; client_id?: Id }
  >()('admin/select_ori')
}
