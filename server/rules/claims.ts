/*
 * Books the money of a claim in the firm's wallets, as one or two entries. The full total is taken
 * from the department that bears it; what the claim's write-offs leave is then credited to the
 * applicant's own wallet.
 */
import type { ReimburseBody } from '../../src/api/approval-finance-record.ts'
import { WATER_TYPE_ENUM } from '../../src/api/wallet-record.ts'
import { sum } from '../../src/utils/money.ts'
import { formOf } from './approvals.ts'
import { rowOf } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Approval } from '../records/approvals.ts'
import { branchOf } from './organisation.ts'
import { book } from './wallets.ts'

const purchases = 2
const somebodyElse = 2

/** The department that bears a claim pays it. What no advance has covered goes to the applicant, or to whom he named. */
export function payClaim(firm: Firm, approval: Approval) {
  const { title: remark, admin_id } = approval
  const { body } = formOf(firm, approval) as { body: ReimburseBody }
  const { TYPE_CASE_PURCHASE, TYPE_CASE_REIMBURSE, TYPE_REIMBURSE } = WATER_TYPE_ENUM
  const total = Number(body.total_amount)
  const { undertake_department_id: department } = body
  book(firm.wallets, {
    holder_id: department,
    branch_id: branchOf(firm, department).id,
    type: body.son_type === purchases ? TYPE_CASE_PURCHASE : TYPE_CASE_REIMBURSE,
    money: -total,
    remark,
  })
  const covered = firm.writeOffs.filter(({ claim_id }) => claim_id === approval.id)
  // A claim of 500 with write-offs of 200 and 100 leaves 200. At 0, or where another recipient was
  // chosen, no second entry is booked.
  const money = sum([total, ...covered.map(({ used }) => -used)])
  if (!money || body.receive_type === somebodyElse) return
  // The applicant's own branch, which may differ from that of the department that pays.
  const branch_id = branchOf(firm, rowOf(firm.people, admin_id).department_id).id
  book(firm.wallets, { holder_id: admin_id, branch_id, type: TYPE_REIMBURSE, money, remark })
}
