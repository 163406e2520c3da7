/** What a colleague earns in a month, and what is kept back of it. */
export interface SalaryRecord {
  id: number
  department_id: number
  nickname: string
  staff_number: string
  /** The month, as "2026-12". */
  source_date: string
  basic_wage: number
  post_wage: number
  merit_wage: number | string
  seniority_wage: number
  subsidy_wage: number | string
  other_cost: number
  gross_wage: number
  person_social_security: number
  /** Paid by the firm on top. */
  real_company_social_security: number
  tax: number
  /** All that is kept back. */
  cost_total: number
  real_wage_cost_pay: number
}

export interface DepartmentMonth {
  department_id: number
  /** As "2026-12". */
  source_date: string
}

/** A department's salaries of one month. */
export interface SalaryMonth {
  rows: SalaryRecord[]
  button_option: { edit: boolean; confirm: boolean; cancel: boolean }
}
