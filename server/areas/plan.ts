import { detailCall } from '../rules/approvals.ts'
import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/api/plan/detail_department_plan_for_app': detailCall('plan_approve'),
}
