import type { CaseCard, RenewalTerms } from './approval-case-record'
import type { Id } from './base'
import type { CaseEditInfo, ContractFile } from './case-form-record'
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

/** A renewal as it is applied for. */
export interface RenewalForm extends RenewalTerms {
  id: Id
  /** The first and the last day. */
  start_end_time: string[]
  remark?: string
  contract?: ContractFile[]
}
