import { pageUrl } from '@/platform/pages'
import type { RoutePath } from '@/routes'
import { $navigateTo } from './navigator'

/**
 * Both addresses are typed by `RoutePath`, so a path that is no route fails to compile. The empty
 * text is the one exception; it is falsy, which `goToDoPage` relies on. `approve_type` is
 * optional, since reminders and some other kinds name no approval.
 */
export interface ToDoKind {
  /** Nobody reads it: the service sends the name that is shown. */
  name: string
  /** The approval that the general approval page shows for this kind. */
  approve_type?: string
  /** Empty where the app has no page for the kind. */
  url: RoutePath | ''
  /** Nobody reads it: the one that opens stands in `MessageTypeConfig`. */
  restartUrl: RoutePath | ''
}

/** All approvals open on one page. */
const approval = (name: string, approve_type: string, restartUrl: RoutePath | '' = ''): ToDoKind => ({
  name,
  approve_type,
  url: '/pages/approve/approve-page',
  restartUrl,
})

export const ToDoConfig: Record<string, ToDoKind> = {
  todo_entry_apply: approval('入职申请', 'personnel_approve_entry', '/pages/apply/personnel/entry'),
  todo_worker_apply: approval(
    '转正申请',
    'personnel_approve_worker',
    '/pages/approve/personal/personnel_approve_worker_apply',
  ),
  todo_exchange_apply: approval('调岗申请', 'personnel_approve_transfer', '/pages/apply/personnel/exchange'),
  todo_transfer_salary_apply: approval('调薪申请', 'personnel_approve_transfer_salary'),
  todo_invite_apply: approval(
    '招聘申请',
    'personnel_approve_recruitment',
    '/pages/approve/personal/personnel_approve_recruitment_apply',
  ),
  todo_project_create_apply: approval('案件立案', 'project_approve_accept', '/pages/case/form/case-form'),
  todo_project_file_apply: approval(
    '案件归档',
    'project_approve_archive',
    '/pages/apply/case/project_apply_archive',
  ),
  todo_project_initiate_apply: approval('项目立项', 'project_approve_bid', '/pages/project/bid/bid-form'),
  todo_team_initiate_apply: approval(
    '合作立项',
    'project_approve_consociation',
    '/pages/approve/project/consociation/project_apply_consociation_other',
  ),
  todo_team_contract_apply: approval(
    '合作续约',
    'project_approve_consociation_renewal',
    '/pages/approve/project/consociation/project_apply_consociation_renewal',
  ),
  todo_team_stop_apply: approval(
    '合作终止',
    'project_approve_consociation_end',
    '/pages/approve/project/consociation/project_apply_consociation_end',
  ),
  todo_receive_apply: approval(
    '领用申请',
    'normal_approve_claim',
    '/pages/approve/finance/normal_approve_claim_apply',
  ),
  todo_purchase_apply: approval(
    '采购申请',
    'normal_approve_purchase',
    '/pages/approve/finance/normal_approve_purchase_apply',
  ),
  todo_maintain_apply: approval(
    '维修/报废申请',
    'normal_approve_maintain',
    '/pages/approve/finance/normal_approve_maintain_apply',
  ),
  todo_file_exchange_apply: approval(
    '文档变更',
    'doc_approve_change',
    '/pages/approve/doc/doc_approve_change_apply',
  ),
  todo_depart_plan_apply: approval('部门计划', 'plan_approve', '/pages/approve/plan/plan_approve_apply'),
  todo_official_apply: approval('发布公文', 'approve_notice', '/pages/approve/notice/approve_notice_apply'),
  todo_contract_apply: {
    name: '顾问续约提醒',
    url: '/pages/apply/case/project_apply_renewal',
    restartUrl: '',
  },
  todo_inspecte_notice: { name: '年检提醒', url: '', restartUrl: '' },
  todo_property_preservate: { name: '财产保全', url: '', restartUrl: '' },
  todo_archive_request: { name: '借阅申请', url: '/pages/approve/approve-page', restartUrl: '' },
  todo_affix_apply: approval('用印申请', 'doc_approve_stamp', '/pages/approve/doc/doc_approve_stamp_apply'),
  todo_document_invalidate: approval(
    '文档作废',
    'doc_approve_revoke',
    '/pages/approve/doc/doc_approve_revoke_apply',
  ),
  todo_case_change_apply: approval(
    '案件变更',
    'project_approve_change',
    '/pages/case/pages/change-apply/change-apply',
  ),
  todo_end_case_apply: approval(
    '案件结案',
    'project_approve_end',
    '/pages/approve/case/project_approve_end_apply',
  ),
  todo_payment_apply: approval(
    '报销申请',
    'normal_approve_reimburse',
    '/pages/approve/finance/normal_approve_reimburse_apply',
  ),
  todo_archive_manger: { name: '借阅申请', url: '/pages/case/pages/file-borrow/file-borrow', restartUrl: '' },
  todo_step_task_time: { name: '任务详情', url: '/pages/case/detail/program/task-detail', restartUrl: '' },
  todo_expiration_reminder: { name: '人事续约提醒', url: '', restartUrl: '' },
  todo_end_bid_apply: approval('投标终止', 'project_approve_bid_end', '/pages/project/bid/apply-end'),
  todo_teamwork_change: approval(
    '合作变更',
    'project_approve_consociation_change',
    '/pages/approve/project/consociation/project_apply_consociation_change',
  ),
  todo_income_notice: { name: '来文通知', url: '/pages/approve/notice/come_notice_approve', restartUrl: '' },
  todo_income_remind: { name: '来文提醒', url: '/pages/approve/notice/come_notice_view', restartUrl: '' },
  todo_quit_apply: approval(
    '离职审批',
    'personnel_approve_leave',
    '/pages/approve/personal/personnel_approve_leave_apply',
  ),
  todo_case_adjournment: {
    name: '案件延期',
    approve_type: 'project_approve_postpone',
    url: '/pages/approve/case/project_approve_postpone',
    restartUrl: '',
  },
  todo_case_break_off: approval(
    '案件解约',
    'project_approve_unwind_refund_revoke',
    '/pages/case/pages/change-apply/change-apply',
  ),
  todo_end_lawsuit: {
    name: '诉讼终结',
    approve_type: 'project_approve_end_step',
    url: '/pages/approve/case/project_approve_end_step',
    restartUrl: '',
  },
  todo_withdraw_apply: approval(
    '请款申请',
    'normal_approve_payout',
    '/pages/approve/finance/normal_approve_payout_apply',
  ),
  todo_refund_apply: { name: '案件退款', url: '', restartUrl: '' },
  todo_cancel_invalid: { name: '取消作废', url: '', restartUrl: '' },
  todo_case_mitigate: approval(
    '案件减免',
    'project_approve_derate',
    '/pages/case/pages/change-apply/change-apply',
  ),
  todo_case_renewal: approval(
    '案件续约',
    'project_approve_renewal',
    '/pages/apply/case/project_apply_renewal',
  ),
  todo_linkuan_apply: approval(
    '审批详情',
    'normal_approve_linkuan',
    '/pages/approve/finance/normal_approve_linkuan_apply',
  ),
}

/**
 * Asks for own keys only, because the key may be any text: `constructor` or `toString` would
 * otherwise find a member of `Object.prototype` instead of giving undefined.
 */
export const findToDo = (key: string): ToDoKind | undefined =>
  Object.hasOwn(ToDoConfig, key) ? ToDoConfig[key] : undefined

/**
 * Opens the page of a kind with `params` in its address. `opened` is handed on as the `success`
 * callback and is not called when the kind has no page, so a caller can't count on it. The entry's
 * `approve_type` is not added here; a page that needs it has to get it through `params`.
 */
export function goToDoPage(key: string, params: object = {}, opened?: () => void) {
  const url = findToDo(key)?.url
  if (url) $navigateTo({ url: pageUrl(url, params), success: opened })
}
