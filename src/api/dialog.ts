import { im, BaseApi } from './base'

export class DialogApi extends BaseApi {
  constructor() {
    super('dialog', im)
  }

  getConversationList = this.call('dialog/list')
  topping = this.call('dialog/top')
  del = this.call('dialog/del')
  hidden = this.call('dialog/hidden')
  getInfo = this.call('dialog/info')
  initUnreadNum = this.call('dialog/init_unread_num')
  searchConversationList = this.call('dialog/search')
  endService = this.call('dialog/end_service')
  shareList = this.call('dialog/share_list')
  getServiceInfo = this.call('dialog/service_info')
  serviceDialogList = this.call('dialog/service_dialog_list')
  getConsultConversationList = this.call('dialog/dialog_list')
  getServiceInfoForReceive = this.call('dialog/service_info_for_receive')
  serviceDetail = this.call('dialog/service_detail')
  customerServiceListTotal = this.call('dialog/customer_service_list_total')
  customerServiceList = this.call('dialog/customer_service_list')
  serviceDialogListTotal = this.call('dialog/service_dialog_list_total')
  customer_list = this.call('dialog/customer_list')
  dialog_user = this.call('dialog/user')
  get_dialog_list = this.call('dialog/list')
  caseGetDialog = this.call('dialog/case_get_dialog')
  serviceConsultList = this.call('dialog/service_consult_list')
  serviceConsultTotal = this.call('dialog/service_consult_total')
}
