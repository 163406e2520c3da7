import { app, BaseApi } from './base'

export class LawyerDetailApi extends BaseApi {
  constructor() {
    super('lawyer', app)
  }

  getLawyerDetailInfo = this.call('v1/user/app/lawyer/detail')
  getLawyerAlEvaluate = this.call('v1/user/app/lawyer/get_evaluate_list')
  getLawyerAlTags = this.call('v1/user/app/lawyer/get_evaluate_tag_count')
  getLawyerCode = this.call('v1/user/mini/user/get_wx_mini_code')
  getContentCode = this.call('v1/user/mini/user/get_wx_mini_code')
  get_area_set_list = this.call('v1/user/app/lawyer/get_area_set_list')
  del_area_set = this.call('v1/user/app/lawyer/del_area_set')
  set_area_default = this.call('v1/user/app/lawyer/set_area_default')
  add_area_set = this.call('v1/user/app/lawyer/add_area_set')
  get_show_set_list = this.call('v1/user/app/lawyer/get_show_set_list')
  set_show_set_status = this.call('v1/user/app/lawyer/set_show_set_status')
}
