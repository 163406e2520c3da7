/*
 * Shapes the bodies of approvals about documents, notices and department plans. Each exported
 * approval puts its own fields through `ApprovalWith`, so they are read from `body`, beside the
 * shared header and buttons. Document rows extend `FileRecord`, so one row is both the file and
 * what is asked for it.
 */
import type { ApprovalWith } from './approval-record'
import type { FileRecord } from './upload'

export type StampApproval = ApprovalWith<{
  doc_info: (FileRecord & {
    /** A letter, which has recipients. */
    need_accept_name?: boolean
    accept_names?: string[]
    /**
     * Null is as possible as a missing field, so test for both before reading its length.
     */
    accept_ids?: number[] | null
    paper_copies: number
    relate_info?: { id: number; name: string }
  })[]
  seal_name: string
  remark: string
}>

export type DocChangeApproval = ApprovalWith<{
  doc_info: (FileRecord & {
    /**
     * A whole file record inside the row's own, so one row carries two files.
     */
    new_doc: FileRecord
    /** 1 electronic, 2 on paper. */
    stamp_type: number
    stamp_status_text: string
    paper_copies: number
  })[]
  remark: string
}>

export type NoticeApproval = ApprovalWith<{
  title: string
  from_site: string
  /** Markup. */
  content: string
  doc_list?: FileRecord[]
  /** To whom it is addressed. */
  scope: { name: string }[]
}>

export interface PlanBudget {
  budget_category_subject_id: number
  category_name: string
  subject_name: string
  /**
   * Convert it before adding up: with texts, "100" + "50" gives "10050".
   */
  amount: number | string
  desc?: string
}

export interface PlannedPost {
  organization_id: number
  duty_name: string
  num: number
  status_text: string
  arrival_time: string
  desc: string
}

/** A post that is filled up to the establishment by itself. */
export interface EstablishedPost {
  organization_id: number
  duty_name: string
  organization_num: number
}

export type PlanApproval = ApprovalWith<{
  name: string
  type_text: string
  start_end_time: string
  is_important: boolean
  is_urgency: boolean
  /** A code of the options `plan_department_secrecy`. */
  secrecy: number
  department_name: string
  admin_names: string[]
  budget_list?: PlanBudget[] | null
  custom_requirement_list?: PlannedPost[] | null
  auto_requirement_list?: EstablishedPost[] | null
}>
