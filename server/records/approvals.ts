import type { Code } from '../../src/api/base.ts'
import { type APPROVE_STATUS_ENUM, CASE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import type { SentTo } from '../area.ts'
import type { FileRecord } from './files.ts'

const { Postponing, Accepting, Changing, EndingStep } = CASE_STATUS_ENUM
const { Refunding, Derating, Renewing, Unwinding, Ending, Archiving } = CASE_STATUS_ENUM

export interface ApprovalDecision {
  admin_id: number
  /** -1 refused, 2 agreed, 6 abstained. */
  operate_type: number
  time: string
  /** Rich text. */
  comment: string
  doc_ids: number[]
}

/** A group that has to decide, one after the other. */
export interface ApprovalStep {
  name: string
  /** As in the flow: 0 one person, 1 all of them, 2 any of them. */
  type: 0 | 1 | 2
  people: number[]
  decisions: ApprovalDecision[]
}

/** What somebody wrote on an approval's flow, or answered there. */
export interface FlowComment {
  id: number
  approval_id: number
  /** Where in the flow it stands; 0 is the application. */
  step: number
  /** The comment or answer that it answers, or 0. */
  pid: number
  admin_id: number
  /** Rich text. */
  content: string
  doc_ids: number[]
  /** Seconds. */
  createtime: number
}

/** All that can be applied for, with its name and the kind of to-do that its approvers get; without one, they are told. */
export const approvalKinds = {
  project_approve_accept: { name: '案件立案', todo: 'todo_project_create_apply' },
  project_approve_change: { name: '案件变更', todo: 'todo_case_change_apply' },
  project_approve_unwind_refund_revoke: { name: '案件解约', todo: 'todo_case_break_off' },
  project_approve_derate: { name: '案件减免', todo: 'todo_case_mitigate' },
  project_approve_renewal: { name: '案件续约', todo: 'todo_case_renewal' },
  project_approve_end_step: { name: '诉讼终结', todo: 'todo_end_lawsuit' },
  project_approve_postpone: { name: '案件延期', todo: 'todo_case_adjournment' },
  project_approve_end: { name: '案件结案', todo: 'todo_end_case_apply' },
  project_approve_archive: { name: '案件归档', todo: 'todo_project_file_apply' },
  project_approve_bid: { name: '投标申请', todo: 'todo_project_initiate_apply' },
  project_approve_bid_end: { name: '投标终止', todo: 'todo_end_bid_apply' },
  project_approve_consociation: { name: '合作立项', todo: 'todo_team_initiate_apply' },
  project_approve_consociation_change: { name: '合作变更', todo: 'todo_teamwork_change' },
  project_approve_consociation_renewal: { name: '合作续约', todo: 'todo_team_contract_apply' },
  project_approve_consociation_end: { name: '合作终止', todo: 'todo_team_stop_apply' },
  archive_borrow_request: { name: '档案借阅', todo: '' },
  doc_approve_stamp: { name: '用印申请', todo: 'todo_affix_apply' },
  doc_approve_change: { name: '文档变更', todo: 'todo_file_exchange_apply' },
  doc_approve_revoke: { name: '文档作废', todo: 'todo_document_invalidate' },
  approve_notice: { name: '发布公文', todo: 'todo_official_apply' },
  plan_approve: { name: '部门计划', todo: 'todo_depart_plan_apply' },
  normal_approve_reimburse: { name: '报销申请', todo: 'todo_payment_apply' },
  normal_approve_payout: { name: '预支申请', todo: 'todo_withdraw_apply' },
  normal_approve_borrow: { name: '借支申请', todo: '' },
  normal_approve_linkuan: { name: '领款申请', todo: '' },
  normal_approve_claim: { name: '领用申请', todo: 'todo_receive_apply' },
  normal_approve_purchase: { name: '采购申请', todo: 'todo_purchase_apply' },
  normal_approve_maintain: { name: '维修/报废申请', todo: 'todo_maintain_apply' },
  finance_approve_wage: { name: '工资确认', todo: '' },
  personnel_approve_entry: { name: '入职申请', todo: 'todo_entry_apply' },
  personnel_approve_worker: { name: '转正申请', todo: 'todo_worker_apply' },
  personnel_approve_leave: { name: '离职审批', todo: 'todo_quit_apply' },
  personnel_approve_transfer: { name: '调岗申请', todo: 'todo_exchange_apply' },
  personnel_approve_transfer_salary: { name: '调薪申请', todo: 'todo_transfer_salary_apply' },
  personnel_approve_recruitment: { name: '招聘申请', todo: 'todo_invite_apply' },
}

export type ApprovalKind = keyof typeof approvalKinds

/** The calls that pages apply with. */
interface Applications {
  project_approve_change: '/api/project/change'
  project_approve_unwind_refund_revoke: '/api/project/unwind_refund_revoke'
  project_approve_derate: '/api/project/unwind_refund_revoke'
  project_approve_renewal: '/api/project/renewal'
  project_approve_end_step: '/api/project/end_step_for_app'
  project_approve_end: '/api/project/end'
  project_approve_archive: '/api/project/archive'
  project_approve_bid_end: '/api/project/bid_end'
  project_approve_consociation: '/api/project/edit_consociation'
  project_approve_consociation_change: '/api/project/change_consociation'
  project_approve_consociation_renewal: '/api/project/consociation_renewal'
  project_approve_consociation_end: '/api/project/consociation_end'
  archive_borrow_request: '/api/project/archive_borrow_for_app'
  doc_approve_stamp: '/api/doc/stamp'
  doc_approve_change: '/api/doc/change'
  doc_approve_revoke: '/api/doc/revoke'
  approve_notice: '/api/notice/add' | '/api/notice/edit'
  plan_approve: '/api/plan/edit_department_plan'
  normal_approve_reimburse: '/api/approve/reimburse'
  normal_approve_payout: '/api/approve/payout'
  normal_approve_borrow: '/api/approve/borrow'
  normal_approve_linkuan: '/api/approve/linkuan'
  normal_approve_claim: '/api/approve/claim'
  normal_approve_purchase: '/api/approve/purchase'
  normal_approve_maintain: '/api/approve/maintain'
  personnel_approve_entry: '/api/personnel/entry_post'
  personnel_approve_worker: '/api/approve/worker'
  personnel_approve_leave: '/api/approve/leave_office'
  personnel_approve_transfer: '/api/personnel/exchange_submit'
  personnel_approve_recruitment: '/api/approve/recruitment'
}

/** What is sent to apply for an approval of a kind. */
export type SentFor<Kind extends keyof Applications> = SentTo<Applications[Kind]>
export type AppliedKind = keyof Applications

export interface Approval {
  id: number
  approve_type: ApprovalKind
  /** The kind's name, or its own where a kind has several. */
  type_text: string
  title: string
  /** Who started it. */
  admin_id: number
  create_time: string
  status: Code<typeof APPROVE_STATUS_ENUM>
  steps: ApprovalStep[]
  /** The place of the step that it waits for, or of the last one. */
  step: number
  /** Whose decision it waits for. */
  received: number[]
  /** Who got a copy, and who of them has read it. */
  copied: number[]
  read: number[]
  /** The case or bid whose next step it decides on, or 0, and the status that a case gets back when it fails. */
  project_id: number
  project_status: Code<typeof CASE_STATUS_ENUM> | 0
  /** What its record holds beside its head, once somebody has looked. */
  form?: object
  /** The application of a change or a loan as the app sent it. */
  sent?: Record<string, unknown>
  /** The firm's standard contract that goes with it. */
  contract?: FileRecord
  /** It came back, and went out again as another one. */
  isSentAgain?: boolean
  /** The fields that a change of a case sent as they stood, once somebody has looked. */
  untouched?: string[]
  /** What goes back to the client, as whoever decides last has read it; applications of the start have none. */
  refund?: number
}

declare module '../firm.ts' {
  interface Firm {
    approvals: Guarded<Approval>
    flowComments: Guarded<FlowComment>
  }
}

/** What a case in one of these states waits for. */
export const decisions: Record<number, (Pick<Approval, 'approve_type'> & Partial<Approval>) | undefined> = {
  [Postponing]: { approve_type: 'project_approve_postpone' },
  [Accepting]: { approve_type: 'project_approve_accept' },
  [Changing]: { approve_type: 'project_approve_change' },
  [EndingStep]: { approve_type: 'project_approve_end_step' },
  [Refunding]: { approve_type: 'project_approve_unwind_refund_revoke', type_text: '案件退款' },
  [Derating]: { approve_type: 'project_approve_derate' },
  [Renewing]: { approve_type: 'project_approve_renewal' },
  [Unwinding]: { approve_type: 'project_approve_unwind_refund_revoke' },
  [Ending]: { approve_type: 'project_approve_end' },
  [Archiving]: { approve_type: 'project_approve_archive' },
}
