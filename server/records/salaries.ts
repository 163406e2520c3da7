/** What makes up somebody's pay of a month. */
export interface Salary {
  id: number
  person_id: number
  department_id: number
  /** As "2026-12". */
  month: string
  /** On the tenth of the next month. */
  is_paid: boolean
  basic_wage: number
  post_wage: number
  merit_wage: number
  seniority_wage: number
  subsidy_wage: number
  other_cost: number
}

declare module '../firm.ts' {
  interface Firm {
    salaries: Guarded<Salary>
  }
}
