import { app, BaseApi } from './base'

export class TakeOrderSetApi extends BaseApi {
  constructor() {
    super('take_order_set', app)
  }

  setSwitch = this.call('v1/user/app/take_order_set/set_switch')
  getDetail = this.call('v1/user/app/take_order_set/detail')
  getTimeList = this.call('v1/user/app/take_order_set/get_time_list')
  getOptionList = this.call('v1/user/app/take_order_set/get_option_list')
  setTimeSwitch = this.call('v1/user/app/take_order_set/set_time_switch')
  addTime = this.call('v1/user/app/take_order_set/add_time')
  getTimeDetail = this.call('v1/user/app/take_order_set/time_detail')
  editTime = this.call('v1/user/app/take_order_set/edit_time')
  delTime = this.call('v1/user/app/take_order_set/del_time')
}
