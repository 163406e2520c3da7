import { $api } from '@/api'
import type { ApprovalRecord, ApprovalStatusOption } from '@/api/approval-record'
import type { ApprovalQuery } from '@/api/approve'
import type { Page } from '@/api/base'
import type { ApiCallResult } from '@/api/request'

export interface ApprovalFilter {
  /** A kind of approval, or a group of them; empty for all. */
  type: string
  /** 0 for all. */
  status: number
}

export const noFilter: ApprovalFilter = { type: '', status: 0 }

interface ApprovalList {
  name: string
  find(query: ApprovalQuery): Promise<ApiCallResult<Page<ApprovalRecord>>>
  placeholder: string
  /** What the rows can be filtered by beside their kind, and the query's field for it. */
  statuses?: () => Promise<ApiCallResult<ApprovalStatusOption[]>>
  statusField?: 'status' | 'read_status'
  /** Which number of `waitDealNum` its tab shows. */
  count?: 'wait_deal' | 'wait_read'
  /** The user can apply for something here. */
  hasApplications?: boolean
}

const { approve } = $api
const placeholder = '搜索提交人、审批标题'

export const approvalLists = {
  fromMe: {
    name: '我写的',
    find: approve.getFromMeListForApp,
    placeholder: '搜索审批标题',
    statuses: approve.getFromMeTotal,
    statusField: 'status',
    hasApplications: true,
  },
  toMe: {
    name: '待处理',
    find: approve.getToMeWaitDeal,
    placeholder,
    count: 'wait_deal',
    hasApplications: true,
  },
  toMeProcessed: {
    name: '已处理',
    find: approve.getToMeAlreadyDeal,
    placeholder,
    statuses: approve.getToMeTotalForApp,
    statusField: 'status',
  },
  atMe: {
    name: '报备我',
    find: approve.getAtMeListForApp,
    placeholder,
    statuses: approve.getAtMeTotal,
    statusField: 'read_status',
    count: 'wait_read',
  },
} satisfies Record<string, ApprovalList>

export type ApprovalListKey = keyof typeof approvalLists

export const listOf = (key: ApprovalListKey): ApprovalList => approvalLists[key]
