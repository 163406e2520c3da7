/*
 * Binds two calls about online agents, one listing them for an `id` and one updating a result.
 */
import { app, BaseApi, type Id } from './base'
import type { OnlineAgent } from './chat-record'

export class OnlineConsultationApi extends BaseApi {
  constructor() {
    super('online', app)
  }

  getOnlineListForOption = this.call<OnlineAgent[], { id: Id }>()(
    'v1/user/api/kf_member/get_online_list_for_option',
  )
  updateResult = this.call()('v1/user/api/kf_entrance/update_result')
}
