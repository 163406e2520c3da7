import dayjs from 'dayjs'
import { CASE_STATUS_ENUM } from '../../src/utils/case-enums.ts'
import type { Firm, Seed } from '../firm.ts'
import type { Case } from './cases.ts'

const { Unaccepted, Registered, Postponing, Accepting, Accepted, Filed, Changing, EndingStep } =
  CASE_STATUS_ENUM
const { Refunding, Derating, Renewing, Unwinding, Ending, Ended, Archiving } = CASE_STATUS_ENUM

export interface Approval {
  id: number
  /** The kind of to-do that its approvers get. */
  todo_type: string
  approve_type: string
  type_text: string
  title: string
  /** Who started it. */
  admin_id: number
  create_time: string
  /** 1 pending, 2 passed, -1 returned, 3 cancelled. */
  status: number
  /** Whose decision it waits for. */
  received: number[]
  /** Who got a copy and has not read it. */
  copied: number[]
  /** The case or bid whose next step it decides on, or 0, and the status that a case gets back when it fails. */
  project_id: number
  project_status: number
}

declare module '../firm.ts' {
  interface Firm {
    approvals: Approval[]
  }
}

/** The age is in hours. */
const rows: [
  todo_type: string,
  approve_type: string,
  type: string,
  title: string,
  admin: number,
  age: number,
  ...received: number[],
][] = [
  ['todo_affix_apply', 'doc_approve_stamp', '用印申请', '青檐建材买卖合同纠纷代理合同用印', 1009, 2, 1001],
  ['todo_payment_apply', 'normal_approve_reimburse', '报销申请', '宁波开庭差旅费', 1010, 20, 1001],
  ['todo_affix_apply', 'doc_approve_stamp', '用印申请', '序里文化著作权授权书用印', 1020, 3, 1002],
  ['todo_withdraw_apply', 'normal_approve_payout', '请款申请', '微榈软件鉴定费', 1019, 30, 1002],
  ['todo_affix_apply', 'doc_approve_stamp', '用印申请', '苕原新能源尽职调查清单用印', 1013, 8, 1003],
  ['todo_worker_apply', 'personnel_approve_worker', '转正申请', '白露晞转正', 1015, 50, 1012, 1026],
  ['todo_purchase_apply', 'normal_approve_purchase', '采购申请', '会议室显示屏', 1027, 26, 1005],
  ['todo_affix_apply', 'doc_approve_stamp', '用印申请', '枫栎机械股东出资纠纷质证意见用印', 2032, 4, 2003],
]

/** By title. */
const copies: Record<string, number[]> = {
  苕原新能源尽职调查清单用印: [1001],
  会议室显示屏: [1024],
}

const decision = (todo_type: string, approve_type: string, type_text: string) => ({
  todo_type,
  approve_type,
  type_text,
})

/** What a case in one of these states waits for. */
const decisions: Record<number, ReturnType<typeof decision> | undefined> = {
  [Postponing]: decision('todo_case_adjournment', 'project_approve_postpone', '案件延期'),
  [Accepting]: decision('todo_project_create_apply', 'project_approve_accept', '案件立案'),
  [Changing]: decision('todo_case_change_apply', 'project_approve_change', '案件变更'),
  [EndingStep]: decision('todo_end_lawsuit', 'project_approve_end_step', '诉讼终结'),
  [Refunding]: decision('todo_refund_apply', 'project_approve_unwind_refund_revoke', '案件退款'),
  [Derating]: decision('todo_case_mitigate', 'project_approve_derate', '案件减免'),
  [Renewing]: decision('todo_case_renewal', 'project_approve_renewal', '案件续约'),
  [Unwinding]: decision('todo_case_break_off', 'project_approve_unwind_refund_revoke', '案件解约'),
  [Ending]: decision('todo_end_case_apply', 'project_approve_end', '案件结案'),
  [Archiving]: decision('todo_project_file_apply', 'project_approve_archive', '案件归档'),
}

function statusBefore({ status, register_time }: Case): number {
  if (status === Archiving) return Ended
  if (status === Accepting) return Unaccepted
  if (status === Postponing) return Registered
  return register_time ? Filed : Accepted
}

const time = (hoursAgo: number) => dayjs().subtract(hoursAgo, 'hour').format('YYYY-MM-DD HH:mm')

/** Either a colleague asks the lead lawyer, or the lead asks the head of the firm. */
function forCase({ people }: Firm, each: Case): Omit<Approval, 'id'>[] {
  const decision = decisions[each.status]
  if (!decision) return []
  const [lead, colleague] = each.team.map(({ admin_id }) => people.find(({ id }) => id === admin_id)!)
  const head = people.find(
    ({ lawfirm_id, duty_level }) => lawfirm_id === lead.lawfirm_id && duty_level === 1,
  )!
  const [applicant, approver] = each.id % 2 ? [lead, head] : [colleague, lead]
  return [
    {
      ...decision,
      title: each.name,
      admin_id: applicant.id,
      create_time: time((each.id % 40) + 2),
      status: 1,
      received: [approver.id],
      copied: [],
      project_id: each.id,
      project_status: statusBefore(each),
    },
  ]
}

const others = rows.map(
  ([todo_type, approve_type, type_text, title, admin_id, age, ...received]): Omit<Approval, 'id'> => ({
    todo_type,
    approve_type,
    type_text,
    title,
    admin_id,
    create_time: time(age),
    status: 1,
    received,
    copied: copies[title] ?? [],
    project_id: 0,
    project_status: 0,
  }),
)

/** The end of a bid was applied for, and sent back. */
const forBids = ({ bids }: Firm): Approval[] =>
  bids
    .filter(({ revoke_reason }) => revoke_reason)
    .map(({ id, admin_id, name }, index) => ({
      ...decision('todo_end_bid_apply', 'project_approve_bid_end', '投标终止'),
      id: 8901 + index,
      title: name,
      admin_id,
      create_time: time(70),
      status: -1,
      received: [],
      copied: [],
      project_id: id,
      project_status: 0,
    }))

const seed: Seed = {
  approvals: (firm) => [
    ...[...others, ...firm.cases.flatMap((each) => forCase(firm, each))].map((approval, index) => ({
      ...approval,
      id: 8001 + index,
    })),
    ...forBids(firm),
  ],
}
export default seed
