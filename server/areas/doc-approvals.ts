import { detailCall } from '../rules/approvals.ts'
import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/api/doc/detail_stamp_for_app': detailCall('doc_approve_stamp'),
  '/api/doc/detail_change_for_app': detailCall('doc_approve_change'),
}
