import { app, BaseApi } from './base'

export class ClientApi extends BaseApi {
  constructor() {
    super('client')
  }

  getOptionList = this.call('v1/user/app/client/get_option_list', app)
  add = this.call('v1/user/app/client/add', app)
  returnClientSelect = this.call('client/return_client_select')
  addClient = this.call('client/add_client')
  addOpposite = this.call('client/add_opposite')
  getJoinInClientInfo = this.call('client/join_in_client_info')
  joinClientOperate = this.call('client/join_in_client_operate')
  joinInClientDetail = this.call('client/join_in_client_detail')
  getThirdSearchList = this.call('v1/user/app/client/get_third_search_list', app)
  baseInfo = this.call('v1/user/app/client/base_info', app)
}
