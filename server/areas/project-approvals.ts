/*
 * Serves the details of the approvals that concern a case, a bid or a cooperation, and takes the
 * decision on borrowing from the archive. The detail calls differ just in the kind of approval
 * handed to detailCall, so a wrong kind here would tie a page to the wrong applications.
 */
import { refuse } from '../answer.ts'
import { agreed, decide, refused } from '../rules/approval-decisions.ts'
import { approvalOf, detailCall } from '../rules/approvals.ts'
import type { Calls } from '../area.ts'

/**
 * Turns the words that the borrowing page sends into the codes that decide expects.
 */
const operations: Record<string, number | undefined> = { pass: agreed, refuse: refused }

export const calls: Calls = {
  '/api/project/detail_accept': detailCall('project_approve_accept'),
  '/api/project/detail_change_for_app': detailCall('project_approve_change'),
  '/api/project/detail_derate': detailCall('project_approve_derate'),
  '/api/project/detail_unwind_refund_revoke_for_app': detailCall('project_approve_unwind_refund_revoke'),
  '/api/project/detail_renewal': detailCall('project_approve_renewal'),
  '/api/project/detail_end_for_app': detailCall('project_approve_end'),
  '/api/project/detail_end_step_for_app': detailCall('project_approve_end_step'),
  '/api/project/detail_postpone_for_app': detailCall('project_approve_postpone'),
  '/api/project/detail_archive': detailCall('project_approve_archive'),
  '/api/project/detail_archive_borrow_for_app': detailCall('archive_borrow_request'),
  '/api/project/operate_archive_borrow'({ id, operate }, caller) {
    // Fetched by id and kind together, so this call is limited to requests for borrowing.
    const approval = approvalOf(caller.firm, caller.me, id, 'archive_borrow_request')
    // An operation without a code is refused while the argument is being built, before decide has
    // run.
    decide(caller, approval, { operate_type: operations[String(operate)] ?? refuse('请选择操作') })
  },

  '/api/project/detail_bid_for_app': detailCall('project_approve_bid'),
  '/api/project/detail_bid_end_for_app': detailCall('project_approve_bid_end'),
  '/api/project/detail_consociation_for_app': detailCall('project_approve_consociation'),
  '/api/project/detail_change_consociation_for_app': detailCall('project_approve_consociation_change'),
  '/api/project/detail_consociation_renewal_for_app': detailCall('project_approve_consociation_renewal'),
  '/api/project/detail_consociation_end_for_app': detailCall('project_approve_consociation_end'),
}
