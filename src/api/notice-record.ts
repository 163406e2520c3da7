import type { ApprovalHeader } from './approval-record'
import type { Id } from './base'
import type { FileRecord } from './upload'

/** A notice of the firm that came back, to be filled in again. */
export interface NoticeRestart {
  approve_type: string
  notice_category_id: number
  title: string
  /** Markup. */
  content: string
  doc_list: FileRecord[]
  /** The departments and people to whom it is addressed. */
  scope: { id: number; name: string }[]
}

/** An official document from outside the firm. */
export interface IncomingNoticeBody {
  title: string
  from_site: string
  from_number: string
  /** Who registered it. */
  operator: string
  doc_list: FileRecord[]
  remark: string
  /** 1 is to be read by its `scope`, 2 to be dealt with. */
  notice_category_id: number
  scope: { name: string }[]
  approver?: { name: string }
  approve_comment: string
  undertake_department?: { name: string }
  transact_result: FileRecord[]
}

export interface IncomingNotice {
  /** Its states are 1 under instruction, 2 instructed and 10 handled. */
  header: ApprovalHeader
  body: IncomingNoticeBody
  /** What the viewer may do now: give an opinion, or record how it was handled. */
  approve: boolean
  transact: boolean
}

/** What a form asks the firm to publish. */
export interface SentNotice {
  id?: Id
  doc_ids: (number | undefined)[]
  scope: number[]
  commit?: string
  notice_category_id: number | null
  title: string
  content: string
}

/** A document that has come in, as its form sends it. */
export interface SentIncomingNotice {
  id?: Id
  approver: number
  scope?: number[]
  doc_ids?: (number | undefined)[]
  doc_list?: unknown
  receive_time?: string
  plan_operate_time: string
  commit?: string
  notice_category_id: number | null
  from_site: string
  from_number: string
  title: string
  remark?: string
  remind_nodes?: number
}
