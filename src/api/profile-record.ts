export interface ExpertiseTag {
  /** 0 for what the lawyer typed in. */
  code: number | string
  name: string
}

/** An office that can be found on the map; degrees may come as text. */
export interface LawfirmBranch {
  lawfirm_name: string
  address: string
  lng: number | string
  lat: number | string
}

export interface LawfirmInformation extends LawfirmBranch {
  logo: string
  introduction: string
  phone: string
}

interface ProfileRecord {
  id: number
  name: string
  avatar: string
  gender: number
  mobile: string
  department_name: string
  duty_name: string
  lawfirm_information?: LawfirmInformation
  branch_lawfirm: LawfirmBranch[]
}

/** A member of the law firm. */
export interface UserDetailRecord extends ProfileRecord {
  /** The caller looks at himself. */
  is_editable: boolean
  team_pics: string[]
}

export interface WorkingTime {
  repeat_rule_text: string
  start_end_time_text: string
}

export interface LawyerDetailRecord extends ProfileRecord {
  email: string
  duty_name_list?: string[]
  practice_year: number | string
  practice_number: string
  /** Where the lawyer was last seen. */
  ip_location: string
  /** Good evaluations among all, in percent. */
  evaluate_level: number
  response_time: number
  response_time_unit: string
  customer_count: number
  service_count: number
  time_list: WorkingTime[]
  index_info?: { lawyer_introduce: string; incident_list: ExpertiseTag[] }
  /** The hosted home page, with a query of its own. */
  h5_url: string
}
