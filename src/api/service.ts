import { app, BaseApi } from './base'

export class ServiceApi extends BaseApi {
  constructor() {
    super('service', app)
  }

  getList = this.call('v1/user/app/service/get_list')
  setSwitch = this.call('v1/user/app/service/set_switch')
  setDel = this.call('v1/user/app/service/del')
  getDetail = this.call('v1/user/app/service/detail')
  getSpecsInfo = this.call('v1/user/app/service/get_specs_info')
  edit = this.call('v1/user/app/service/edit')
  add = this.call('v1/user/app/service/add')
  setList = this.call('v1/user/app/service/get_set_list')
  getUpInfo = this.call('v1/user/app/service/get_up_info')
  createService = this.call('v1/user/app/service/add')
  getSetList = this.call('v1/user/app/service/get_set_list')
  view = this.call('v1/user/app/service/view')
  getEvaluateList = this.call('v1/user/app/service/get_evaluate_list')
  getLawyerEvaluateTagCount = this.call('v1/user/app/service/get_lawyer_evaluate_tag_count')
  getLawyerEvaluateList = this.call('v1/user/app/service/get_lawyer_evaluate_list')
  get_set_specs_info = this.call('v1/user/app/service/get_set_specs_info')
}
