import { detailCall } from '../rules/approvals.ts'
import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/api/personnel/entry_examine_app': detailCall('personnel_approve_entry'),
  '/api/personnel/exchange_approve_app': detailCall('personnel_approve_transfer'),
  '/api/personnel/exchange_money_approve_app': detailCall('personnel_approve_transfer_salary'),
}
