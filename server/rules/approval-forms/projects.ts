/*
 * Shows bids, and requests to end one, to their approvers. Both start from `bidBody`, which takes
 * the bid that the approval's `project_id` points to and adds names for its codes. The bid is read
 * from the firm's records each time; only the reason and the remark for ending it come from what
 * was sent.
 */
import type { BidBody, BidEndBody } from '../../../src/api/approval-project-record.ts'
import type { ApprovalWith } from '../../../src/api/approval-record.ts'
import { rowOf } from '../../area.ts'
import { filesOf } from '../case-edit-info.ts'
import { optionName } from '../cases.ts'
import { storedFile } from '../../files.ts'
import type { Firm } from '../../firm.ts'
import type { Approval } from '../../records/approvals.ts'
import { fromSent, text, type Filler } from './form.ts'

const purchase = 1

/**
 * `contract` and `opposite_client_ids` are taken out so that the spread does not carry them into
 * the body; `bid` adds the contract again as `contract_info`, turned into stored files.
 */
function bidBody(firm: Firm, { project_id }: Approval) {
  const { contract, opposite_client_ids, ...bid } = rowOf(firm.bids, project_id)
  // The comparison is strict: a `bid_type` held as '1' would leave all three flags false.
  const isPurchase = bid.bid_type === purchase
  return {
    ...bid,
    client_name: rowOf(firm.clients, bid.client_id).name,
    category_id: 0,
    category_name: '投标',
    purchase_type_text: optionName(firm, 'purchase_type', bid.purchase_type),
    bid_type_text: optionName(firm, 'bid_type', bid.bid_type),
    show_amount: isPurchase,
    show_subject_amount: isPurchase,
    show_start_end_time: isPurchase,
  }
}

const bid: Filler<ApprovalWith<BidBody>> = (firm, approval) => {
  const { contract, contract_type } = rowOf(firm.bids, approval.project_id)
  const files = filesOf(contract, ({ url }) => storedFile(firm, url))
  return {
    body: {
      ...bidBody(firm, approval),
      contract_type_text: optionName(firm, 'contract_type', contract_type),
      contract_info: files as BidBody['contract_info'],
    },
  }
}

const bidEnd = fromSent<ApprovalWith<BidEndBody>, 'project_approve_bid_end'>(
  () => ({ revoke_reason: '采购人调整采购计划，项目暂停' }),
  (firm, { revoke_reason, remark }, approval) => ({
    body: { ...bidBody(firm, approval), revoke_reason: text(revoke_reason), remark: text(remark) },
  }),
)

export const projects = {
  project_approve_bid: bid,
  project_approve_bid_end: bidEnd,
}
