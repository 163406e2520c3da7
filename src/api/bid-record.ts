import type { CaseFile, ContractFile } from './case-form-record'
import type { ClientOption } from './case-parties-record'

/** A bid as its application sends it. */
export interface BidRecord {
  /** The bid that is applied for again; nothing for a new one. */
  id: number | null
  /** The purchasing unit. */
  client_id: number | null
  agent_name: string
  agent_contacter: string
  agent_tel: string
  name: string
  /** Codes of the select configuration's lists of the same name. */
  purchase_type: number | null
  bid_type: number | null
  contract_type: number
  subject_amount: number | string
  amount: number | string
  /** Such as "2027-01-01 09:30". */
  report_time: string
  report_end_time: string
  /** The first and the last day of the contract. */
  start_end_time: string[]
  digest: string
  contract_info: ContractFile[]
  opposite_client_ids: number[]
  /** The notice from which the application was started. */
  url_id?: number | string
}

/** A refused application, to be sent again. */
export interface BidEditInfo extends Omit<BidRecord, 'contract_info' | 'opposite_client_ids'> {
  id: number
  contract_info: CaseFile[]
  opposite_client_list: ClientOption[]
  client_name: string
  number: string
}

/** What an application takes over from a tender's notice; times are in seconds. */
export interface BidNotice {
  url_id: number | string
  agency?: { subject_name: string }[]
  project_name?: string
  /** The procurement method, by its name. */
  tender_method?: string
  bid_open_time?: number
  bid_deadline_time?: number
  html_url?: string
}

/** A bid to be read. */
export interface BidInfo extends Partial<
  Omit<BidRecord, 'id' | 'contract_info' | 'opposite_client_ids' | 'url_id'>
> {
  id: number
  client_name: string
  number: string
  category_id: number
  category_name: string
  purchase_type_text: string
  bid_type_text: string
}

/** Which of its rows a bid has when it is to be approved. */
export interface BidFlags {
  show_amount: boolean
  show_subject_amount: boolean
  show_start_end_time: boolean
}

/** A bid whose end was applied for. */
export interface BidEndInfo extends BidInfo {
  approve_type: string
  revoke_reason: string
  remark: string
}

/** Business done for a client under a cooperation agreement. */
export interface ConsociationRecord {
  client_name?: string
  bid_type_text?: string
  name?: string
  digest?: string
  start_time?: string
  end_time?: string
  amount?: number | string
  /** The person in charge. */
  admin_name?: string
  gender?: number
}
