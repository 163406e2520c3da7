import type { SalaryRecord } from '../../src/api/salary-record.ts'
import { sum } from '../../src/utils/money.ts'
import { refuse } from '../answer.ts'
import { rowOf, type Body } from '../area.ts'
import type { Firm } from '../firm.ts'
import { salaryStatus, type Salary } from '../seed/salaries.ts'
import type { Person } from '../seed/people.ts'
import { finishTodos, reopenTodos } from './todos.ts'
import { ledDepartment, toCent } from './wallets.ts'

const toConfirm = 'todo_finance_wages'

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
  const cost_total = toCent(person_social_security + tax)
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
    real_wage_cost_pay: toCent(gross_wage - cost_total),
  }
}

/** A department's salaries of a month, for whoever leads it. */
export function salariesOf(firm: Firm, me: Person, { department_id, source_date }: Body): Salary[] {
  const { id } = ledDepartment(firm, me, department_id)
  return firm.salaries.filter((each) => each.department_id === id && each.month === String(source_date))
}

/** Confirms a month's salaries, or takes that back. */
export function moveSalaries(firm: Firm, me: Person, body: Body, from: number, to: number) {
  const salaries = salariesOf(firm, me, body)
  if (!salaries.length || salaries.some(({ status }) => status !== from))
    refuse('该月工资状态已变更，请刷新后重试')
  for (const salary of salaries) salary.status = to
  const department = ledDepartment(firm, me, body.department_id)
  const isNewest = firm.salaries.every(({ month }) => month <= salaries[0].month)
  if (!isNewest) return
  if (to === salaryStatus.confirmed) finishTodos(firm, department, toConfirm)
  else reopenTodos(firm, department, toConfirm)
}

const wageOf = (value: unknown) => {
  const wage = Number(value)
  return wage >= 0 && toCent(wage) === wage ? wage : refuse('请输入正确的金额')
}

export function editSalary(firm: Firm, me: Person, { id, department_id, merit_wage, subsidy_wage }: Body) {
  const department = ledDepartment(firm, me, department_id)
  const salary = rowOf(
    firm.salaries.filter((each) => each.department_id === department.id),
    id,
  )
  if (salary.status !== salaryStatus.open) refuse('该月工资已确认，不可再编辑')
  Object.assign(salary, { merit_wage: wageOf(merit_wage), subsidy_wage: wageOf(subsidy_wage) })
  // Its approval tells the sums anew.
  for (const approval of firm.approvals)
    if (approval.approve_type === 'finance_approve_wage') delete approval.form
}

/** What a to-do asks to confirm: the department's newest month. */
export function salaryTodo(firm: Firm, me: Person, id: unknown) {
  const { relate_id: department_id } = rowOf(
    firm.todos.filter(({ person_id, type_code }) => person_id === me.id && type_code === toConfirm),
    id,
  )
  return { department_id, source_date: firm.salaries.at(-1)!.month }
}
