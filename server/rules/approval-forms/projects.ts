import type {
  BidBody,
  BidEndBody,
  CooperationApproval,
  CooperationChangeApproval,
  CooperationEndApproval,
  CooperationRenewalApproval,
} from '../../../src/api/approval-project-record.ts'
import type { ApprovalWith } from '../../../src/api/approval-record.ts'
import { rowOf } from '../../area.ts'
import { filesOf } from '../case-edit-info.ts'
import { optionName } from '../cases.ts'
import { storedFile } from '../../files.ts'
import type { Firm } from '../../firm.ts'
import type { Approval } from '../../seed/approvals.ts'
import { attach, day, type Filler } from './form.ts'

const purchase = 1

function bidBody(firm: Firm, { project_id }: Approval): BidEndBody {
  const { contract, opposite_client_ids, ...bid } = rowOf(firm.bids, project_id)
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
  const sent = filesOf(contract, ({ url }) => storedFile(firm, url))
  const files = sent.length ? sent : [{ ...attach(firm, '投标文件.pdf', approval.title), paper_copies: 5 }]
  return {
    body: {
      ...bidBody(firm, approval),
      contract_type_text: optionName(firm, 'contract_type', contract_type),
      contract_info: files as BidBody['contract_info'],
    },
  }
}

const bidEnd: Filler<ApprovalWith<BidEndBody>> = (firm, approval) => ({ body: bidBody(firm, approval) })

const cooperation = (
  { clients }: Firm,
  { id, title }: Approval,
  { name, gender }: { name: string; gender: number },
) => ({
  bid_type: 2,
  bid_type_text: '其他合作',
  name: title,
  number: `HZ${day(0).slice(0, 4)}${id}`,
  client_name: clients.find((client) => client.name.includes('栈桥云'))!.name,
  digest: '为入驻企业提供合规培训与合同模板，每季度一次现场答疑',
  start_time: day(-340),
  end_time: day(25),
  amount: '36000.00',
  admin_name: name,
  gender,
  remark: '对方已书面确认',
})

const agreement = (firm: Firm, filename: string, { title }: Approval) => [
  { ...attach(firm, filename, title), paper_copies: 2 },
]

const consociation: Filler<CooperationApproval> = (firm, approval, applicant) => ({
  body: {
    ...cooperation(firm, approval, applicant),
    contract_info: agreement(firm, '合作协议.pdf', approval),
  },
})

const consociationChange: Filler<CooperationChangeApproval> = (firm, approval, applicant) => ({
  body: {
    ...cooperation(firm, approval, applicant),
    change_list: [
      { type: 1, label: '合作费用', value: '36,000元' },
      { type: 2, label: '合作费用', value: '48,000元' },
      { type: 1, label: '合作内容', value: ['合规培训'] },
      { type: 2, label: '合作内容', value: ['合规培训', '合同模板'] },
      {
        type: 2,
        label: '相关方',
        value: [
          { name: '杭州序里文化传媒有限公司', lawsuit_position_text: '受益人', relation_text: '关联企业' },
        ],
        is_client: true,
      },
    ],
    contract_info: agreement(firm, '合作协议.pdf', approval),
    new_contract_info: agreement(firm, '合作协议（修订）.pdf', approval),
  },
})

const consociationRenewal: Filler<CooperationRenewalApproval> = (firm, approval, applicant) => ({
  body: {
    ...cooperation(firm, approval, applicant),
    renewal_time: day(390),
    new_contract_info: agreement(firm, '续约协议.pdf', approval),
  },
})

const consociationEnd: Filler<CooperationEndApproval> = (firm, approval, applicant) => ({
  body: { ...cooperation(firm, approval, applicant), revoke_reason: '对方业务调整，双方协商终止' },
})

export const projects = {
  project_approve_bid: bid,
  project_approve_bid_end: bidEnd,
  project_approve_consociation: consociation,
  project_approve_consociation_change: consociationChange,
  project_approve_consociation_renewal: consociationRenewal,
  project_approve_consociation_end: consociationEnd,
}
