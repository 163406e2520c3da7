import { app, BaseApi } from './base'

export class PsoaddressApi extends BaseApi {
  constructor() {
    super('psoaddress', app)
  }

  areaList = this.call('v1/config/api/psoaddress/area_list')
  list = this.call('v1/config/api/psoaddress/list')
  cityList = this.call('v1/config/api/psoaddress/city_list')
  contactInfo = this.call('v1/config/api/psoaddress/info')
  optionList = this.call('v1/config/api/psoaddress/option_list')
  exchangeCity = this.call('v1/config/api/psoaddress/exchange_city')
  historyCityList = this.call('v1/config/api/psoaddress/history_city_list')
  changeMobile = this.call('v1/config/api/psoaddress/change_mobile')
  changeAddress = this.call('v1/config/api/psoaddress/change_address')
}
