import type { CaseCard } from './approval-case-record'
import type { CaseEditInfo } from './case-form-record'
import type { FileRecord } from './upload'

/** A document that ends a case, and the day on which it took effect. */
export interface EndDocument {
  category_id: number
  category_name: string
  /** Empty until it is known. */
  date: string
  file: Pick<FileRecord, 'filename' | 'filesize' | 'imagetype' | 'url'>
}

/** A case as the application to end or archive it begins with it. */
export interface CaseApplyInfo extends CaseCard {
  approve_type: string
}

export interface CaseEndInfo extends CaseApplyInfo {
  /** Asks what was collected by execution. */
  show_plan_reduce_amount: boolean
  digest: string
}

/** An application that came back. */
export interface CaseEndRestart extends CaseEndInfo {
  project_id: number
  finish_digest: string
  end_exp: string
  plan_reduce_amount: string
  remark: string
  attachments_info: EndDocument[]
}

/** A contract by the year, with the terms that a renewal begins with. */
export type CaseRenewalInfo = CaseApplyInfo & Omit<CaseEditInfo, 'category_id'>
