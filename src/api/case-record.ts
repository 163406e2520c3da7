import type { Code } from './base'
import type { CASE_STATUS_ENUM } from './case-enums'
import type { FileRecord } from './upload'

/** An action is allowed when its flag is true. */
export type CaseAction =
  | 'change'
  | 'end_step'
  /** There and false while a lawsuit stage is still open. */
  | 'end'
  | 'renewal'
  | 'archive'
  | 'online_borrow'
  | 'office_borrow'
  | 'view'
  | 'edit'
  | 'delete'
  | 'cancel'
  | 'cancel_case'
  | 'accept'
  | 'postpone'
  | 'add_member'
  | 'edit_member'

export type CaseButtonOption = Partial<Record<CaseAction, boolean>>

/** A case as lists show it. */
export interface CaseRecord {
  id: number
  name: string
  number: string
  /** A code of `CATEGORY_ENUM`. */
  category_id: number
  category_name: string
  /** The lead lawyer's name. */
  sponsor: string | string[]
  status: Code<typeof CASE_STATUS_ENUM>
  status_text: string
  is_cleared: number
  is_batch: number
  is_star?: number
  /** Percent. */
  complete: number
  show_complete: boolean
  /** Days left in the service period. */
  expire_day: number
  show_expire_day: boolean
  date: string
  archive_time?: string
  /** The approval that the case waits for; there when it can be withdrawn. */
  approve_id?: number
  approve_type?: string
  /** The electronic case file; there when it can be viewed. */
  attachments?: FileRecord
  button_option?: CaseButtonOption
}

export interface CaseParty {
  id: number
  name: string
  /** 1 a person, 2 an organisation. */
  type: number
  lawsuit_position_text?: string
  relation?: number
  relation_text?: string
}

export interface CaseRoleMember {
  id: number
  admin_id: number
  name: string
  gender: number
  is_lawyer: boolean
  is_internship: boolean
  status_text?: string
  mandate_text?: string
}

/** A row of a case team that is edited as a whole. */
export interface EditedMember {
  admin_id: number
  name: string
  /** Given when the name is to stand out. */
  new_name?: string
  /** Codes of `PROJECT_ROLE_TYPE_ENUM`. */
  project_role_ids: number[]
  /** How the member acts for the client; 0 for not at all. */
  mandate: number
  mandate_text: string
}

/** The members of a case team who share a role. */
export interface CaseRoleGroup {
  project_role_name: string
  list: CaseRoleMember[]
}

/** What the overview of a case shows; a row whose field is missing is left out. */
export interface CaseBaseInfo {
  id?: number
  /** Whether a change log exists. */
  base_change_log?: boolean
  client_change_log?: boolean
  category_id?: number
  /** The causes. */
  category_ids?: number[]
  category_list?: string | null
  accept_time?: string | null
  bid_type_text?: string | null
  agent_name?: string | null
  register_time?: string | null
  start_case_time?: string | null
  content?: string | null
  /** The first and the last day of the service period. */
  start_end_time?: string[] | null
  mandator_contact_client_name?: string | null
  address?: string | null
  email?: string | null
  agency_step_list?: string[]
  current_step_text?: string
  case_level_list?: string[]
  contract_remark?: string
  digest?: string
  mandator_client_list?: CaseParty[]
  client_list?: CaseParty[]
  opposite_client_list?: CaseParty[]
  contact_list?: { name: string }[]
  role_admin_list?: CaseRoleGroup[]
  /** The team of older records. */
  admin_list?: { admin_name: string; role_data: { name: string }[]; mandate_text?: string }[]
  contractor_info?: { admin_name: string }
}

export interface CaseMember {
  id: number
  name: string
  nickname: string
  gender: number
  is_lawyer: boolean
  project_role_list: { name: string }[]
  role_name?: string
}

/** A member as the pickers of a case hand him back. */
export type CaseMemberRecord = Pick<CaseMember, 'id' | 'name' | 'nickname' | 'gender'>

/** Likewise, with the person apart from the membership. */
export type TaskMemberRecord = Pick<CaseRoleMember, 'id' | 'admin_id' | 'name' | 'gender'>

/** Which of the caller's cases are listed; nothing, 0 or an empty list stands for all. */
export interface CaseListQuery {
  search?: string
  /** The states that they may have, such as "registered". */
  status_code?: string
  status?: number
  category_id?: number
  /** The causes. */
  category_ids?: number[]
  /** Which of a case's days `start_end_time` is about. */
  time_type?: string
  start_end_time?: string[]
  /** What the clients are, and their branches. */
  ownership_text?: number[]
  industry?: number[]
}

/** A case as its own page shows it. */
export interface CaseDetail extends CaseRecord, Omit<CaseBaseInfo, 'id' | 'category_id'> {
  /** A code of `CLIENT_SOURCE`. */
  source: number
  source_text: string
  is_cleared_text: string
  /** The server's keys of the tabs, in order. */
  tabs: string[] | null
  member_list: CaseMember[]
}

export interface CaseRoleTab {
  id: number
  label: string
  total: number
}

/** One side of a change: a text, texts, team members or parties. */
export interface CaseChange {
  label: string
  /** 1 the value before, 2 the value after. */
  type: number
  create_time_text: string
  value:
    | string
    | null
    | string[]
    | { name: string; mandate_text?: string; lawsuit_position_text?: string; relation_text?: string }[]
  is_lawyer?: boolean
  is_client?: boolean
}
