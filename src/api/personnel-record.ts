import type { ApplicantRecord } from './application-record'
import type { FileRecord } from './upload'

/** A duty of a colleague, and who takes it over. */
export interface HandOverRow {
  id: number
  duty_name: string
  department_name: string
  /** The colleague's id. */
  uid?: number
  username?: string
}

export interface LeaveForm {
  son_type: number | null
  start_time: string
  fee_info: HandOverRow[]
  paper_copies: string | number
  remark: string
}

export interface LeaveRestart extends ApplicantRecord {
  son_type: number
  start_time: string
  remark: string
  paper_copies: string
  attachments_info: FileRecord[]
  /** To whom each duty was to go. */
  fee_info: Pick<HandOverRow, 'id' | 'uid'>[]
}

export interface RecruitmentRestart {
  recruit_organization_id: number
  recruit_requirement: string
  recruit_num: string
  start_time: string
  remark: string
}

/** Somebody whose probation ends. */
export interface WorkerInfo extends ApplicantRecord {
  duty_name: string
  entry_time: string
  /** In months. */
  probation: number
  /** From when on he is regular staff. */
  start_time: string
}

export interface WorkerRestart extends WorkerInfo {
  transfer_review: string
  remark: string
}

/** What somebody is paid a month, as it is typed. */
export type Pay = Record<
  'basic_salary' | 'achieve_salary' | 'post_salary' | 'other_salary',
  number | string | null
>

/** Where somebody works, or will. */
export interface PostInfo extends ApplicantRecord {
  duty_name: string
  approve_type?: string
}

/** The terms on which somebody joins the firm. */
export interface EntryTerms extends Pay {
  id: number
  probation: string | number
  remark: string
  post_title?: number | null
  role_list?: { code: number }[]
  role_id?: number | null
}

export interface MemberPost extends PostInfo, Pay {
  department_id: number
}

/** A transfer that was applied for, by the member and with both posts. */
export interface TransferRecord extends Pay, Record<`after_${keyof Pay}`, number | string | null> {
  admin_id: number
  name: string
  department_name: string
  duty_name: string
  after_department_id: number
  after_department_name: string
  after_duty_id: number
  after_duty_name: string
  estimate_time: string
  remark: string
}

export interface DutyOption {
  label: string
  value: number
}

export interface DutyGroup {
  label: string
  children: DutyOption[]
}
