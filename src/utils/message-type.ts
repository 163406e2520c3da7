/*
 * Maps the kind of a notice or approval to its picture, its colour and the pages it opens. Each
 * family constant holds the look that its kinds share, and the table either uses the constant as
 * it stands, spreads it to add a page, or passes it to `approval`. That helper sets the common
 * approval page and, where one is given, the page for applying again. A lookup with an unknown
 * kind gives undefined, so callers have to allow for a missing entry as well as for missing
 * fields.
 */
import type { RoutePath } from '@/routes'

/**
 * Every field is optional: many kinds have a look but no page, and `TYPE_INVOICE_APPLY` has a page
 * but neither icon nor theme.
 */
export interface MessageType {
  /** Class of the notice's picture. */
  icon?: GlyphName
  /**
   * A closed set, so a new colour has to be added here before a family can use it.
   */
  theme?: 'red' | 'blue' | 'orange' | 'green'
  /** The page that opens an item of this kind. */
  url?: RoutePath
  /** The page that applies for the approval again after a refusal or withdrawal. */
  restartUrl?: RoutePath
}

/**
 * Kinds without a page, such as `borrow_agree` and `protect`, are this very object, so changing a
 * field through one of them would change them all. Kinds with a page get a copy: `borrow_contract`
 * keeps the icon and the red theme and adds its own `url`.
 */
const business: MessageType = { icon: 'icon-yewutixing', theme: 'red' }
/**
 * Shares its icon with `business` and differs only in the theme, so a new picture for both has to
 * be set in both places. `bid_subscribe` is the one kind here that opens a page.
 */
const client: MessageType = { icon: 'icon-yewutixing', theme: 'blue' }
/**
 * Covers more than calendar entries: `join_in_client`, `transfer_client`, the trail kinds and the
 * approval `plan_approve` take their look from here too, so a change of icon or theme reaches them
 * as well.
 */
const schedule: MessageType = { icon: 'icon-richengtixing', theme: 'blue' }
/**
 * Also gives `finance_approve_wage` its look, despite that key's prefix. Several approvals of this
 * family, such as `personnel_approve_entry` and `personnel_approve_transfer`, have no
 * `restartUrl`, so they open the approval page but name no page for applying again.
 */
const personnel: MessageType = { icon: 'icon-renshitixing', theme: 'green' }
/**
 * The prefix of a key does not decide its family: of the `normal_approve_` kinds only
 * `normal_approve_payout` belongs here, while the others use `business` or `requisition`. It is
 * also the one kind of this family that opens a page.
 */
const finance: MessageType = { icon: 'icon-caiwutixing', theme: 'orange' }
/**
 * The kinds of this family all open the same team event list, whether someone was mentioned,
 * commented on or answered. The theme is the same as that of `personnel`, so the icon tells the
 * two apart.
 */
const daily: MessageType = { icon: 'icon-rizhitixing', theme: 'green' }
/**
 * Used only through `approval`, and each time with a page for applying again:
 * `normal_approve_claim` becomes this icon and theme, the common approval page as `url`, and its
 * own form as `restartUrl`.
 */
const requisition: MessageType = { icon: 'icon-tichantixing', theme: 'orange' }
/**
 * Both of its kinds use the object directly, so they show a notice without a page to open.
 */
const qualification: MessageType = { icon: 'icon-zizhitixing', theme: 'blue' }
/**
 * Has a single kind, `party_study`, which opens no page. The theme equals that of `finance` and
 * `requisition`; only the icon differs.
 */
const party: MessageType = { icon: 'icon-dangwutixing', theme: 'orange' }
/**
 * Stands for `birth_notice` alone, which has no page either.
 */
const birthday: MessageType = { icon: 'icon-shengri', theme: 'red' }

/** All approvals open on one page. */
const approval = (family: MessageType, restartUrl?: RoutePath): MessageType => ({
  ...family,
  url: '/pages/approve/approve-page',
  restartUrl,
})

/** Notices by `type_code` and approvals by `approve_type`; the server may know kinds that are missing here. */
export const MessageTypeConfig: Record<string, MessageType | undefined> = {
  lawfirm_online_receive: { ...business, url: '/pages/payment/detail' },
  approve_notice: approval(business, '/pages/approve/notice/approve_notice_apply'),
  archive_borrow_agree_to_admin: business,
  archive_borrow_agree_to_borrower: business,
  archive_borrow_refuse: business,
  archive_borrow_request: approval(business),
  archive_borrow_return: business,
  archive_borrow_share: business,
  borrow_agree: business,
  borrow_contract: { ...business, url: '/pages/case/pages/file-borrow/file-borrow' },
  borrow_refuse: business,
  borrow_request: business,
  doc_approve_change: approval(business, '/pages/approve/doc/doc_approve_change_apply'),
  doc_approve_cancel_revoke: business,
  doc_approve_revoke: approval(business, '/pages/approve/doc/doc_approve_revoke_apply'),
  doc_approve_stamp: approval(business, '/pages/approve/doc/doc_approve_stamp_apply'),
  normal_approve_reimburse: approval(business, '/pages/approve/finance/normal_approve_reimburse_apply'),
  project_add_member: { ...business, url: '/pages/case/pages/basic-info-page/basic-info-page' },
  project_approve_accept: approval(business, '/pages/case/form/case-form'),
  project_approve_archive: approval(business, '/pages/apply/case/project_apply_archive'),
  project_approve_change: approval(business, '/pages/case/pages/change-apply/change-apply'),
  project_approve_renewal: approval(business, '/pages/apply/case/project_apply_renewal'),
  project_approve_derate: approval(business, '/pages/case/pages/change-apply/change-apply'),
  project_approve_end: approval(business, '/pages/approve/case/project_approve_end_apply'),
  project_approve_report: business,
  project_approve_unwind_refund_revoke: approval(business, '/pages/case/pages/change-apply/change-apply'),
  project_del_member: business,
  public_notice: { ...business, url: '/pages/information/detail-page/public_notice' },
  protect: business,
  project_approve_bid: approval(business, '/pages/project/bid/bid-form'),
  project_approve_outbid: business,
  project_approve_bid_end: approval(business, '/pages/project/bid/apply-end'),
  project_approve_consociation: approval(
    business,
    '/pages/approve/project/consociation/project_apply_consociation_other',
  ),
  project_approve_consociation_change: approval(
    business,
    '/pages/approve/project/consociation/project_apply_consociation_change',
  ),
  project_approve_consociation_renewal: approval(
    business,
    '/pages/approve/project/consociation/project_apply_consociation_renewal',
  ),
  project_approve_consociation_end: approval(
    business,
    '/pages/approve/project/consociation/project_apply_consociation_end',
  ),
  project_approve_end_step: { ...business, url: '/pages/approve/case/project_approve_end_step' },
  project_approve_postpone: { ...business, url: '/pages/approve/case/project_approve_postpone' },
  assign_bid: business,
  apply_bid_miss: business,
  come_notice_approve: { ...business, url: '/pages/approve/notice/come_notice_approve' },
  come_notice_view: { ...business, url: '/pages/approve/notice/come_notice_view' },
  come_notice_todo: { ...business, url: '/pages/approve/notice/come_notice_view' },
  person_plan_create: business,
  normal_approve_borrow: approval(business, '/pages/approve/finance/normal_approve_borrow_apply'),
  normal_approve_linkuan: approval(business, '/pages/approve/finance/normal_approve_linkuan_apply'),
  esign_finish: approval(business),
  esign_reject: approval(business),
  client_apply: client,
  client_apply_back: client,
  bid_subscribe: { ...client, url: '/pages/ai/datasearch/bid-info-subscribe-search' },
  client_schedule: schedule,
  join_in_client: { ...schedule, url: '/pages/client/customer/cut' },
  transfer_client: { ...schedule, url: '/pages/client/customer/transfer' },
  counselor_schedule: schedule,
  court_schedule: { ...schedule, url: '/pages/schedule/open-session-info' },
  exit_court_schedule: schedule,
  exit_normal_schedule: schedule,
  exit_task_schedule: schedule,
  join_court_schedule: schedule,
  join_normal_schedule: schedule,
  join_task_schedule: schedule,
  normal_schedule: { ...schedule, url: '/pages/schedule/schedule-info' },
  protect_schedule: schedule,
  relationship_schedule: schedule,
  client_trail: schedule,
  relationship_trail: schedule,
  counselor_remind: schedule,
  task_schedule: { ...schedule, url: '/pages/case/detail/program/task-detail' },
  todo_schedule: { ...schedule, url: '/pages/schedule/upcoming-info' },
  plan_approve: approval(schedule, '/pages/approve/plan/plan_approve_apply'),
  personnel_approve_entry: approval(personnel),
  personnel_approve_worker: approval(personnel, '/pages/approve/personal/personnel_approve_worker_apply'),
  personnel_approve_leave: approval(personnel, '/pages/approve/personal/personnel_approve_leave_apply'),
  personnel_approve_transfer: approval(personnel),
  personnel_approve_transfer_salary: approval(personnel),
  finance_approve_wage: approval(personnel),
  personnel_approve_recruitment: approval(
    personnel,
    '/pages/approve/personal/personnel_approve_recruitment_apply',
  ),
  contract_notice_day: personnel,
  personnel_leave: personnel,
  before_worker_msg_day: personnel,
  finance_approve_invoice: finance,
  finance_invoice: finance,
  finance_notice_pay: finance,
  finance_invoice_return: finance,
  finance_account: finance,
  normal_approve_payout: approval(finance, '/pages/approve/finance/normal_approve_payout_apply'),
  daily_at_admin: { ...daily, url: '/pages/daily/team-event-list' },
  daily_at_admin_detail: { ...daily, url: '/pages/daily/team-event-list' },
  daily_comment: { ...daily, url: '/pages/daily/team-event-list' },
  daily_reply_comment: { ...daily, url: '/pages/daily/team-event-list' },
  normal_approve_claim: approval(requisition, '/pages/approve/finance/normal_approve_claim_apply'),
  normal_approve_purchase: approval(requisition, '/pages/approve/finance/normal_approve_purchase_apply'),
  normal_approve_maintain: approval(requisition, '/pages/approve/finance/normal_approve_maintain_apply'),
  qualification_inspection: qualification,
  qualification_notice: qualification,
  party_study: party,
  birth_notice: birthday,
  TYPE_INVOICE_APPLY: { url: '/pages/order/type-invoice-apply' },
}
