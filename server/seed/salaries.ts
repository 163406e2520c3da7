import dayjs from 'dayjs'
import type { Guarded } from '../area.ts'
import type { Seed } from '../firm.ts'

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

const seed: Seed = {
  salaries: ({ people }) =>
    [4, 3, 2, 1]
      .flatMap((ago) =>
        people.map(({ id, department_id, duty_level }) => ({
          person_id: id,
          department_id,
          month: dayjs().startOf('month').subtract(ago, 'month').format('YYYY-MM'),
          is_paid: ago > 1,
          basic_wage: 4000,
          post_wage: (4 - duty_level) * 3000,
          merit_wage: 1000 + (id % 7) * 400,
          seniority_wage: 500,
          subsidy_wage: 300,
          other_cost: 200,
        })),
      )
      .map((salary, index) => ({ id: 30_001 + index, ...salary })),
}
export default seed
