import { detailCall } from '../rules/approvals.ts'
import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/api/financial/wage_cost/confirm_approve_detail': detailCall('finance_approve_wage'),
}
