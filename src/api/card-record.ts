import type { Option } from './base'
import type { ExpertiseTag, LawfirmInformation } from './profile-record'

export interface SocialDuty {
  name: string
  mechanism: string
  /** The first and the last day. */
  start_end_time: string[]
}

export interface PracticeInfo {
  practice_year: number | string
  practice_number: string
  education_text: string
}

/** What a business card tells beside its face. */
export interface CardSections {
  lawyer_introduce: string
  incident_list: ExpertiseTag[]
  social_duty_list: SocialDuty[]
  honor_list: { name: string }[]
  /** Representative cases. */
  case: string
  main_book: string
  /** The code of the lawyer's WeChat account. */
  wechat_img: string
}

export interface LawyerCardRecord extends CardSections {
  basic: {
    name: string
    avatar: string
    duty: { name: string }[]
    phone: string
    email: string
    lawfirm_information?: LawfirmInformation
  }
  practice_info?: PracticeInfo
}

/** A business card as its owner changes it. */
export interface LawyerCardEditForm extends CardSections {
  /** The codes of the sections that others see. */
  show_set: number[]
  basic: { avatar: string; duty_id: number[]; phone: string; email: string }
  practice_info?: PracticeInfo
}

export interface CardOptions {
  show_set: Option[]
  source: Option[]
  /** What visitors do with a card. */
  type: Option[]
}

/** Which visits count. */
export interface VisitFilter {
  /** The first and the last day; empty for all time. */
  start_end_time?: string[]
  source?: number
}

export interface CardTotals {
  view_total: number
  view_user: number
  share_total: number
  share_user: number
  consult_total: number
  consult_user: number
}

export interface CardDay {
  date: string
  num: number
  user: number
}
