/*
 * Declares the requests about a user: profile, login status, rights, QR code, complaints and the
 * count of unread problems. `getUserDetail` needs an id, while `getUserMine` takes none and
 * answers with the shorter record for the personal tab. A complaint draws its reasons from
 * `getReasonTypes` and is sent with `submitComplain`.
 */
import { app, BaseApi, type Id } from './base'
import type { ExpertiseTag, UserDetailRecord } from './profile-record'

export interface UserInfo {
  id: number
  lawfirm_id: number
  branch_id?: number
  name: string
  avatar: string
  mobile: string
  /**
   * Arrives as a boolean or a number, so test whether it is truthy; `=== true` would miss a 1.
   */
  is_lawyer: boolean | number
  auth_type: string
  /**
   * Admits further fields as `unknown`, which must be narrowed before use. It also means that a
   * misspelt field name still compiles.
   */
  [field: string]: unknown
}

/** The signed-in user as the personal tab shows one. */
export interface MineProfileRecord {
  name: string
  mobile: string
  avatar: string
  /** 1 male, 2 female. */
  gender: number
  lawfirm_name: string
  is_lawyer: boolean | number
  service_order_count: number
  my_answer_count: number
}

/** Why somebody complains, down to the finer reasons. */
export interface ComplaintReason {
  code: number
  name: string
  /**
   * Nests to any depth and is absent where a reason has no finer ones, so walk it recursively and
   * allow for undefined.
   */
  childlist?: ComplaintReason[]
}

export class UserApi extends BaseApi {
  constructor() {
    super('user', app)
  }

  getUserDetail = this.call<UserDetailRecord, { id: Id }>()('v1/user/app/user/detail')
  getUserMine = this.call<MineProfileRecord>()('v1/user/app/user/mine')
  /** Sends only what changes. */
  updateDetail = this.call<
    unknown,
    { avatar?: string; lawyer_introduce?: string; incident_list?: (ExpertiseTag | ExpertiseTag['code'])[] }
  >()('v1/user/app/user/update_detail')
  setLoginStatus = this.call<unknown, { status: 0 | 1 }>()('v1/user/app/user/set_login_status')
  checkRightApp = this.call<unknown, { right: string }>()('v1/user/app/user/check_right_app')
  qrcode = this.call<string, { from_method: number }>()('v1/user/app/user/qrcode')
  /**
   * The reasons sit under `type` in the answer, not at its top level.
   */
  getReasonTypes = this.call<{ type: ComplaintReason[] }>()('v1/user/app/user/complain_option')
  submitComplain = this.call<
    unknown,
    { doc_ids: number[]; type: number | string; content: string; dialog_id: Id }
  >()('v1/user/app/user/submit_complain')
  problemWaitRead = this.call<{ total: number }>()('v1/user/app/user/wait_read')
}
