import type { PageQuery } from './base'
import type { CaseFile, ContractFile } from './case-form-record'
import type { ClientOption } from './case-parties-record'

/** A bid as its application sends it. */
export interface BidRecord {
  /** The bid that is applied for again; nothing for a new one. */
  id: number | null
  /** The purchasing unit. */
  client_id: number | null
  client_name?: string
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
  /** Of a bid that is applied for again. */
  number?: string
}

/** A refused application, to be sent again. */
export interface BidEditInfo extends Omit<BidRecord, 'contract_info' | 'opposite_client_ids'> {
  id: number
  contract_info: CaseFile[]
  opposite_client_list: ClientOption[]
  client_name: string
  number: string
}

/** A tender's notice. Times are in seconds; what is unknown is missing or empty. */
export interface BidNotice {
  url_id: number | string
  title?: string
  type?: string
  /** What has happened, such as "中标". */
  sub_type?: string
  province?: string
  city?: string
  area?: string
  industry?: string
  bidding_budget?: string
  bid_winning_amount?: string
  pub_time?: number
  project_name?: string
  project_id?: string
  bid_start_time?: number
  bid_deadline_time?: number
  bid_open_time?: number
  /** The procurement method, by its name. */
  tender_method?: string
  product?: string
  tender?: Party[]
  agency?: Party[]
  /** Who has won. */
  bidder?: Party[]
  owner_contact_mobile?: string
  html_url?: string
}

interface Party {
  subject_name: string
}

/** Which of its buttons a tender has. */
export interface TenderFlags {
  show_bid: boolean
  can_bid: boolean
}

/** What tenders can be searched for, and subscribed to. */
export interface BidConditions {
  /** Words between spaces. */
  query: string
  query_scope: string
  area_code: string[]
  /** An option's code, or two amounts such as "5-100", in units of 10,000 yuan. */
  bidding_budget: string
  type: string
  sub_type: string
}

export type TenderQuery = Partial<PageQuery & BidConditions & Record<'pub_time' | 'create_time', string[]>>

export interface BidSubscription extends BidConditions {
  id: number
  query_scope_text: string
  area_code_list: string[]
  bidding_budget_text: string
}

export interface BidOption {
  code: number | string
  name: string
}

export type BidOptionLists = Record<'query_scope' | 'type' | 'sub_type' | 'bidding_budget', BidOption[]>

export interface BidArea {
  code: string
  name: string
  children?: BidArea[]
}

export interface TenderPage {
  list: BidNotice[]
  total: number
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
