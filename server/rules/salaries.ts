/*
 * Works out a salary's gross wage, deductions and net pay from its stored parts at each call, so
 * an edited part shows up at once.
 */
import type { SalaryRecord } from '../../src/api/salary-record.ts'
import { sum, toCent } from '../../src/utils/money.ts'
import { rowOf } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Salary } from '../records/salaries.ts'

const grossOf = (salary: Salary) =>
  sum([
    salary.basic_wage,
    salary.post_wage,
    salary.merit_wage,
    salary.seniority_wage,
    salary.subsidy_wage,
    salary.other_cost,
  ])

/** A salary with all that follows from its parts. */
export function salaryRecord(firm: Firm, salary: Salary): SalaryRecord {
  const { person_id, month } = salary
  const gross_wage = grossOf(salary)
  const person_social_security = toCent(gross_wage * 0.11)
  const tax = toCent(gross_wage * 0.03)
  const cost_total = sum([person_social_security, tax])
  // A gross wage of 10000 gives 1100 for social security and 300 for tax, thus 8600 net; the
  // company's 2700 is not deducted. The computed fields come after the spread and win over stored
  // ones.
  return {
    ...salary,
    nickname: rowOf(firm.people, person_id).name,
    staff_number: `QL${person_id}`,
    source_date: month,
    gross_wage,
    person_social_security,
    real_company_social_security: toCent(gross_wage * 0.27),
    tax,
    cost_total,
    real_wage_cost_pay: sum([gross_wage, -cost_total]),
  }
}
