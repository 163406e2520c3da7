/*
 * Describes the rows of a case's action sheet as data, so that the sheet itself needs no branch
 * for each of them. A row either leads to a page, through url, or makes a server call, through
 * send; both are functions of the case at hand. The file also adds the bus event by which lists
 * learn that a case is gone.
 */
import { $api } from '@/api'
import type { CaseAction, CaseRecord } from '@/api/case-record'
import type { ApiCallResult } from '@/api/request'
import { pageUrl } from '@/platform/pages'
import type { RouteUrl } from '@/routes'

/**
 * Merged into the bus's own AppEvents, which gives listeners of case-removed a typed id.
 */
declare module '@/platform/bus' {
  interface AppEvents {
    /** A case was deleted or cancelled, so every list drops it. */
    'case-removed': { id: number }
  }
}

interface ActionItem {
  /**
   * The key in a case's button_option that decides whether the row is offered.
   */
  flag: CaseAction
  label: string
  icon: GlyphName
}

interface PageAction extends ActionItem {
  url: (record: CaseRecord) => RouteUrl
  /** The sheet stays open behind the page. */
  stays?: boolean
}

/** What the server does at once, after a question. */
export interface ServerAction extends ActionItem {
  /**
   * What the sheet reports to its parent after the call, as del or cancel.
   */
  type: 'del' | 'cancel' | 'cancel_case'
  send: (record: CaseRecord) => Promise<ApiCallResult>
}

/**
 * Told apart by their members: only a page action has url, only a server action has send.
 */
export type CaseActionItem = PageAction | ServerAction

/**
 * The type is fixed when the table is built and the case comes later; 1 is borrowing online, 2 at
 * the office. The whole record goes along beside its id.
 */
const borrow = (type: number) => (record: CaseRecord) =>
  pageUrl('/pages/case/pages/file-borrow/borrow-archive', { id: record.id, dataItem: record, type })

/** The rows of the action sheet in their order. */
export const caseActions: CaseActionItem[] = [
  {
    flag: 'change',
    label: '变更',
    icon: 'icon-ri-Sync',
    url: ({ id }) => pageUrl('/pages/case/pages/change-apply/change-apply', { id }),
  },
  {
    flag: 'end_step',
    label: '诉讼终结',
    icon: 'icon-ri-auction-line',
    url: ({ id }) => pageUrl('/pages/apply/case/end-step', { id }),
  },
  {
    flag: 'end',
    label: '结案',
    icon: 'icon-ri-checkbox-circle-line',
    url: ({ id }) => pageUrl('/pages/approve/case/project_approve_end_apply', { id }),
  },
  {
    flag: 'renewal',
    label: '续约',
    icon: 'icon-a-ri-signcontract',
    // Here the same number serves as id and projectId.
    url: ({ id }) => pageUrl('/pages/apply/case/project_apply_renewal', { id, projectId: id }),
  },
  {
    flag: 'archive',
    label: '归档',
    icon: 'icon-ri-guidang-line',
    url: ({ id }) => pageUrl('/pages/apply/case/project_apply_archive', { id, projectId: id }),
  },
  { flag: 'online_borrow', label: '申请线上借阅', icon: 'icon-ri-Desktop', url: borrow(1) },
  { flag: 'office_borrow', label: '申请线下借阅', icon: 'icon-ri-building-line', url: borrow(2) },
  {
    flag: 'view',
    label: '查看电子卷宗',
    icon: 'icon-ri-book-2-line',
    // Relies on the view flag coming only with attachments, as the ! checks nothing at run time.
    url: ({ attachments }) => pageUrl('/pages/common/doc-view/doc-view', attachments!),
    stays: true,
  },
  {
    flag: 'edit',
    label: '编辑',
    icon: 'icon-ri-edit-box-line',
    url: ({ id }) => pageUrl('/pages/case/form/case-form', { editId: id }),
  },
  {
    flag: 'delete',
    label: '删除',
    icon: 'icon-ri-delete-bin-4-line',
    type: 'del',
    send: ({ id }) => $api.project.delProject({ id }),
  },
  {
    flag: 'cancel',
    label: '撤销',
    icon: 'icon-ri-arrow-go-back-line',
    type: 'cancel',
    // Withdraws the approval, so it sends approve_id and its type instead of the case's id.
    send: ({ approve_id, approve_type }) => $api.flow.cancel({ id: approve_id, approve_type }),
  },
  {
    flag: 'cancel_case',
    label: '取消',
    icon: 'icon-ri-close-circle-line',
    type: 'cancel_case',
    // Unlike the withdrawal above, this takes the id of the case itself.
    send: ({ id }) => $api.project.cancelCase({ id }),
  },
]
