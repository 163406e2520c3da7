/** Whose parties are checked for a conflict of interest. */
export type PartyKind = 'mandator_client_ids' | 'client_ids' | 'opposite_client_ids'

interface NamedParty {
  id: number
  name: string
  lawsuit_position?: number | null
}

/** The case against which a party is checked. */
export interface ProfitClashCaseParams {
  /** Absent for a case that is not stored yet. */
  id?: number
  category_id: number | null
  category_ids: number[]
  agency_steps: number[]
  current_step: number | null
  mandator_client_list?: NamedParty[]
  client_list?: NamedParty[]
  opposite_client_list?: NamedParty[]
}

/** Asks about one party of a case: its id is the only one of the list of its kind. */
export type ProfitClashCheckRequest = Partial<ProfitClashCaseParams & Record<PartyKind, number[]>> & {
  return_type: 'tips' | 'detail'
}

/** Asks about the parties of a bid or a cooperation. */
export interface ProjectClashCheckRequest {
  return_type: 'tips' | 'detail'
  project_type: 'bid'
  client_ids: (number | null | undefined)[]
  opposite_client_list?: { id: number }[]
}

export interface ProfitClashTip {
  id: number
  /** 1 is the more serious one, 2 the other. */
  level: number
  /** Holds "疑似1级", "1级" or "2级". */
  level_name: string
}

export type ProfitClashTipSet = Record<PartyKind, ProfitClashTip[]>

/** Other business that speaks against a party. */
export interface ClashingMatter {
  id: number
  name: string
  number: string
  category_id: number
  category_name: string
  status_text: string
  level_name: string
  reason: string
  actor: string
  sponsor: string
}

export interface ProfitClashDetail {
  name: string
  /** The party's role in the business that is checked. */
  actor: string
  level: number
  reason: string
  list: ClashingMatter[]
}

/** With `return_type` "tips" the first is there, with "detail" the second. */
export interface ProfitClashAnswer {
  tips?: ProfitClashTip[]
  detail?: ProfitClashDetail
}

/** A stored case that the new one may repeat. */
export interface RepeatCaseRow {
  id: number
  category_name: string
  /** A code of `CLIENT_SOURCE`. */
  source: number
  source_text: string
  /** Who brought the case; "平台" for the platform. */
  contractor: string
  status_text: string
  name: string
  number: string
  sponsor: string
  accept_time_text: string
}
