/*
 * Binds the requests with which a department's plan is read, filled in and sent.
 */
import type { PlanApproval } from './approval-affairs-record'
import { BaseApi, type Id } from './base'
import type { BudgetSubject, PlanOptions, PlanRestart, SentPlan } from './plan-record'

export class PlanApi extends BaseApi {
  constructor() {
    super('plan')
  }

  detailDepartmentPlanForApp = this.call<PlanApproval, { id: Id }>()('plan/detail_department_plan_for_app')
  getOptionList = this.call<PlanOptions>()('plan/get_option_list')
  detailDepartmentPlan = this.call<PlanRestart, { id: Id }>()('plan/detail_department_plan')
  getBudgetCategorySubjectList = this.call<BudgetSubject[]>()('plan/get_budget_category_subject_list')
  /**
   * The parameter is spelled organizate_id, while PostRequirement holds organization_id, so a
   * requirement can't be passed as it is. The two numbers of the answer do fit its fields by name.
   */
  getOrganizationAndWorkerNum = this.call<
    Record<'organization_num' | 'worker_num', number>,
    { organizate_id?: Id }
  >()('plan/get_organization_and_worker_num')
  /**
   * A plan from detailDepartmentPlan needs converting first: admin_list becomes the plain numbers
   * of admin_ids, and the custom and auto requirements go together into requirement_list.
   */
  editDepartmentPlan = this.call<unknown, SentPlan>()('plan/edit_department_plan')
}
