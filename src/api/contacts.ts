import { BaseApi } from './base'

export class ContactsApi extends BaseApi {
  constructor() {
    super('contacts')
  }

  appLinkmanList = this.call('contacts/app_linkman_list')
}
