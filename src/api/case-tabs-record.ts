import type { Id } from './base'
import type { FileRecord } from './upload'

/** A judge, an arbitrator or a clerk; `court_member_type` is empty until it is chosen. */
export interface BenchMember {
  court_member_type: number | ''
  court_member_type_text: string
  id: number | ''
  name: string
}

export interface LawsuitStage {
  id: number
  /** The stage's name. */
  agency_step: string
  /** 1 under way, 2 not begun, 3 over. */
  status: number
  status_text: string
  /** Of the hearing, such as "2027-01-01 09:30". */
  start_time: string
  end_time: string
  client_list: { name: string; lawsuit_position_text: string }[]
  /** The court, or another authority. */
  site: string
  site_type_text: string
  site_case_number: string
  juror_info: BenchMember[]
  button_option: { edit_step?: boolean; start_step?: boolean }
}

export interface LawsuitParty {
  id: number
  name: string
  lawsuit_position: number | ''
  lawsuit_position_text: string
}

/** A stage as its editor changes it. */
export interface LawsuitStageForm {
  agency_step: string
  client_list: LawsuitParty[]
  opposite_client_list: LawsuitParty[]
  site: string
  site_case_number: string
  start_time: string
  end_time: string
  juror_info: BenchMember[]
}

type PartyPosition = Pick<LawsuitParty, 'id' | 'lawsuit_position'>

/** A stage as its editor sends it. */
export interface LawsuitStageData extends Pick<
  LawsuitStageForm,
  'site' | 'site_case_number' | 'start_time' | 'end_time'
> {
  id: Id
  client_list: PartyPosition[]
  opposite_client_list: PartyPosition[]
  juror_info: Omit<BenchMember, 'court_member_type_text'>[]
}

export interface TestimonyGroup {
  id: number
  name: string
  list: { doc_info: FileRecord; prove_type_text: string }[]
}

export interface LimitationPeriod {
  id: number
  protect_type_text: string
  /** 1 runs out soon, 2 has run out, 3 is dealt with. */
  status: number
  status_text: string
  title: string
  time_type_text: string
  date: string
  is_expire: boolean
  is_expire_text: string
}
