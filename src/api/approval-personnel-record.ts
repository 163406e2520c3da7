/*
 * Shapes the bodies of personnel approvals, from entry to leaving. The pay fields are not written
 * out one by one but built from `SalaryKind` with template literal types, once plain and once with
 * each of two prefixes. The bodies mix in the sets they need, so a kind added to the union appears
 * in every body that carries pay.
 */
import type { FileRecord } from './upload'

type SalaryKind = 'basic' | 'achieve' | 'post' | 'age' | 'perk' | 'total'
/**
 * `basic` becomes `basic_salary` here, and `after_basic_salary` two lines below. `Partial` makes
 * each key optional, so a missing part is `undefined` and not 0.
 */
type Salary = Partial<Record<`${SalaryKind}_salary`, number | string>>
type SalaryAfterProbation = Partial<Record<`work_${SalaryKind}_salary`, number | string>>
type SalaryAfterChange = Partial<Record<`after_${SalaryKind}_salary`, number | string>>

/** What somebody earns before and after a change. */
export type SalaryTerms = Salary & SalaryAfterProbation & SalaryAfterChange

interface Staff {
  name: string
  department_name: string
  duty_name: string
}

export interface EmploymentTerms {
  /** 1 standard. */
  is_normal: number
  /** 2 has no end. */
  type: number
  type_text: string
  num: number
  start_date: string
  start_end_time?: string[] | null
}

export interface EntryBody extends Staff, Salary, SalaryAfterProbation {
  offer_info?: FileRecord
  /** In months. */
  probation: number
  role_list?: { name: string }[]
  /** The wage card. */
  bank?: { bank_fullname: string; name: string; bank_no: string; bank_name: string }
  remark: string
  contracts?: FileRecord
  contract_info?: EmploymentTerms
}

export interface WorkerBody extends Staff {
  entry_time: string
  probation: number
  transfer_review: string
  remark: string
}

export interface LeaveBody extends Omit<Staff, 'duty_name'> {
  son_type_text: string
  start_time: string
  /** To whom the work goes. */
  fee_info?: { department_name: string; duty_name: string; username: string }[]
  attachments_info?: FileRecord[]
  paper_copies?: number | null
  remark: string
}

export interface RecruitmentBody extends Staff {
  recruit_requirement: string
  recruit_num: number
  start_time: string
  remark: string
}

export interface SalaryChangeBody extends Salary, SalaryAfterChange {
  name: string
  estimate_time: string
  remark: string
  attachment?: FileRecord[]
}

/**
 * `name` is dropped because `Staff` brings it already, and `attachment` goes altogether. Pay
 * before and after, `estimate_time` and `remark` stay.
 */
export interface TransferBody extends Staff, Omit<SalaryChangeBody, 'name' | 'attachment'> {
  after_department_name: string
  after_duty_name: string
}
