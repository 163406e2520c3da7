import type { ApprovalHeader } from './approval-record'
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
