import { BaseApi } from './base'

export class RemindApi extends BaseApi {
  constructor() {
    super('remind')
  }

  getSubTotalForApp = this.call('remind/get_sub_total_for_app')
  getListForApp = this.call('remind/get_list_for_app')
  searchListForApp = this.call('remind/search_list_for_app')
  getInfoForApp = this.call('remind/get_info_for_app')
  countAdminUnread = this.call('remind/count_admin_unread')
}
