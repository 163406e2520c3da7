import { app, BaseApi } from './base'

export class CasesApi extends BaseApi {
  constructor() {
    super('cases', app)
  }

  getAllotDetailRequest = this.call('api/cases/project_allot/allot_detail')
  getAllotListRequest = this.call('api/cases/project_allot/get_list')
  getAllotDetailTodoRequest = this.call('api/cases/project_allot/allot_detail_todo')
  allotOperateRequest = this.call('api/cases/project_allot/allot_operate')
  getAllotDataRequest = this.call('api/cases/project_allot/get_allot_data')
  getAllotDepartmentListRequest = this.call('api/cases/project_allot/get_allot_department_list')
  allotRequest = this.call('api/cases/project_allot/allot')
  getBatchAllotDataRequest = this.call('api/cases/project_allot/get_batch_allot_data')
}
