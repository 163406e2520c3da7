import { pageUrl } from '@/platform/pages'
import { $navigateTo } from './navigator'

export interface ToDoKind {
  name: string
  /** The approval that the general approval page shows for this kind. */
  approve_type?: string
  /** Empty where the app has no page for the kind. */
  url: string
  restartUrl: string
}

export const ToDoConfig: Record<string, ToDoKind> = {
  todo_entry_apply: {
    name: '入职申请',
    approve_type: 'personnel_approve_entry',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/apply/personnel/entry',
  },
  todo_worker_apply: {
    name: '转正申请',
    approve_type: 'personnel_approve_worker',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/personal/personnel_approve_worker_apply',
  },
  todo_exchange_apply: {
    name: '调岗申请',
    approve_type: 'personnel_approve_transfer',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/apply/personnel/exchange',
  },
  todo_transfer_salary_apply: {
    name: '调薪申请',
    approve_type: 'personnel_approve_transfer_salary',
    url: '/pages/approve/approve-page',
    restartUrl: '',
  },
  todo_invite_apply: {
    name: '招聘申请',
    approve_type: 'personnel_approve_recruitment',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/personal/personnel_approve_recruitment_apply',
  },
  todo_project_create_apply: {
    name: '案件立案',
    approve_type: 'project_approve_accept',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/case/form/case-form',
  },
  todo_project_file_apply: {
    name: '案件归档',
    approve_type: 'project_approve_archive',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/apply/case/project_apply_archive',
  },
  todo_project_initiate_apply: {
    name: '项目立项',
    approve_type: 'project_approve_bid',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/project/bid/bid-form',
  },
  todo_team_initiate_apply: {
    name: '合作立项',
    approve_type: 'project_approve_consociation',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/project/consociation/project_apply_consociation_other',
  },
  todo_team_contract_apply: {
    name: '合作续约',
    approve_type: 'project_approve_consociation_renewal',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/project/consociation/project_apply_consociation_renewal',
  },
  todo_team_stop_apply: {
    name: '合作终止',
    approve_type: 'project_approve_consociation_end',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/project/consociation/project_apply_consociation_end',
  },
  todo_receive_apply: {
    name: '领用申请',
    approve_type: 'normal_approve_claim',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/finance/normal_approve_claim_apply',
  },
  todo_purchase_apply: {
    name: '采购申请',
    approve_type: 'normal_approve_purchase',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/finance/normal_approve_purchase_apply',
  },
  todo_maintain_apply: {
    name: '维修/报废申请',
    approve_type: 'normal_approve_maintain',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/finance/normal_approve_maintain_apply',
  },
  todo_file_exchange_apply: {
    name: '文档变更',
    approve_type: 'doc_approve_change',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/doc/doc_approve_change_apply',
  },
  todo_depart_plan_apply: {
    name: '部门计划',
    approve_type: 'plan_approve',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/plan/plan_approve_apply',
  },
  todo_official_apply: {
    name: '发布公文',
    approve_type: 'approve_notice',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/notice/approve_notice_apply',
  },
  todo_contract_apply: {
    name: '顾问续约提醒',
    url: '/pages/apply/case/project_apply_renewal',
    restartUrl: '',
  },
  todo_inspecte_notice: { name: '年检提醒', url: '', restartUrl: '' },
  todo_property_preservate: { name: '财产保全', url: '', restartUrl: '' },
  todo_archive_request: { name: '借阅申请', url: '/pages/approve/approve-page', restartUrl: '' },
  todo_affix_apply: {
    name: '用印申请',
    approve_type: 'doc_approve_stamp',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/doc/doc_approve_stamp_apply',
  },
  todo_document_invalidate: {
    name: '文档作废',
    approve_type: 'doc_approve_revoke',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/doc/doc_approve_revoke_apply',
  },
  todo_case_change_apply: {
    name: '案件变更',
    approve_type: 'project_approve_change',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/case/pages/change-apply/change-apply',
  },
  todo_end_case_apply: {
    name: '案件结案',
    approve_type: 'project_approve_end',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/case/project_approve_end_apply',
  },
  todo_payment_apply: {
    name: '报销申请',
    approve_type: 'normal_approve_reimburse',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/finance/normal_approve_reimburse_apply',
  },
  todo_archive_manger: { name: '借阅申请', url: '/pages/case/pages/file-borrow/file-borrow', restartUrl: '' },
  todo_step_task_time: { name: '任务详情', url: '/pages/case/detail/program/task-detail', restartUrl: '' },
  todo_expiration_reminder: { name: '人事续约提醒', url: '', restartUrl: '' },
  todo_end_bid_apply: {
    name: '投标终止',
    approve_type: 'project_approve_bid_end',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/project/bid/apply-end',
  },
  todo_teamwork_change: {
    name: '合作变更',
    approve_type: 'project_approve_consociation_change',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/project/consociation/project_apply_consociation_change',
  },
  todo_income_notice: { name: '来文通知', url: '/pages/approve/notice/come_notice_approve', restartUrl: '' },
  todo_income_remind: { name: '来文提醒', url: '/pages/approve/notice/come_notice_view', restartUrl: '' },
  todo_quit_apply: {
    name: '离职审批',
    approve_type: 'personnel_approve_leave',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/personal/personnel_approve_leave_apply',
  },
  todo_case_adjournment: { name: '案件延期', url: '', restartUrl: '' },
  todo_case_break_off: {
    name: '案件解约',
    approve_type: 'project_approve_unwind_refund_revoke',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/case/pages/change-apply/change-apply',
  },
  todo_end_lawsuit: { name: '诉讼终结', url: '', restartUrl: '' },
  todo_withdraw_apply: {
    name: '请款申请',
    approve_type: 'normal_approve_payout',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/finance/normal_approve_payout_apply',
  },
  todo_refund_apply: { name: '案件退款', url: '', restartUrl: '' },
  todo_cancel_invalid: { name: '取消作废', url: '', restartUrl: '' },
  todo_case_mitigate: {
    name: '案件减免',
    approve_type: 'project_approve_derate',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/case/pages/change-apply/change-apply',
  },
  todo_case_renewal: {
    name: '案件续约',
    approve_type: 'project_approve_renewal',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/apply/case/project_apply_renewal',
  },
  todo_linkuan_apply: {
    name: '审批详情',
    approve_type: 'normal_approve_linkuan',
    url: '/pages/approve/approve-page',
    restartUrl: '/pages/approve/finance/normal_approve_linkuan_apply',
  },
}

export const findToDo = (key: string): ToDoKind | undefined =>
  Object.hasOwn(ToDoConfig, key) ? ToDoConfig[key] : undefined

export function goToDoPage(key: string, params: object = {}) {
  const url = findToDo(key)?.url
  if (url) $navigateTo({ url: pageUrl(url, params) })
}
