import type { PlanApproval } from './approval-affairs-record'
import { BaseApi } from './base'

export class PlanApi extends BaseApi {
  constructor() {
    super('plan')
  }

  detailDepartmentPlanForApp = this.call<PlanApproval>()('plan/detail_department_plan_for_app')
  getOptionList = this.call()('plan/get_option_list')
  detailDepartmentPlan = this.call()('plan/detail_department_plan')
  getBudgetCategorySubjectList = this.call()('plan/get_budget_category_subject_list')
  getOrganizationAndWorkerNum = this.call()('plan/get_organization_and_worker_num')
  editDepartmentPlan = this.call()('plan/edit_department_plan')
}
