/*
 * Gives each person a salary for each of the last four months, oldest first, so that ids from
 * 30001 rise with the months; only last month's, where `ago` is 1, is still unpaid.
 */
import dayjs from 'dayjs'
import type { Seed } from '../firm.ts'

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
