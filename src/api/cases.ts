import { app, BaseApi, type Page } from './base'

/** A received payment whose fee is shared among the case team. */
export interface AllotItem {
  id: number
  project_id: number
  name: string
  number: string
  category_name: string
  pay_name: string
  receipt_amount: number
  receipt_time_text: string
  /** 1 not allotted, 2 to be confirmed, 3 allotted. */
  status: number | string
  status_text: string
  button_option: { allot?: boolean; allot_again?: boolean; detail?: boolean }
}

export class CasesApi extends BaseApi {
  constructor() {
    super('cases', app)
  }

  getAllotDetailRequest = this.call('api/cases/project_allot/allot_detail')
  getAllotListRequest = this.call<Page<AllotItem>>('api/cases/project_allot/get_list')
  getAllotDetailTodoRequest = this.call('api/cases/project_allot/allot_detail_todo')
  allotOperateRequest = this.call('api/cases/project_allot/allot_operate')
  getAllotDataRequest = this.call('api/cases/project_allot/get_allot_data')
  getAllotDepartmentListRequest = this.call('api/cases/project_allot/get_allot_department_list')
  allotRequest = this.call('api/cases/project_allot/allot')
  getBatchAllotDataRequest = this.call('api/cases/project_allot/get_batch_allot_data')
}
