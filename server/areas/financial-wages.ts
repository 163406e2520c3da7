import { detailCall } from '../rules/approvals.ts'
import type { Calls } from '../area.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import { editSalary, moveSalaries, salariesOf, salaryRecord, salaryTodo } from '../rules/salaries.ts'
import { ledDepartment } from '../rules/wallets.ts'
import { salaryStatus } from '../seed/salaries.ts'

const { open, confirmed } = salaryStatus

export const calls: Calls = {
  '/api/financial/wage_cost/confirm_approve_detail': detailCall('finance_approve_wage'),
  '/api/financial/wage_cost/department_todo_info': ({ id }, { firm, me }) => salaryTodo(firm, me, id),

  '/api/financial/wallet/department_user'(body, { firm, me }) {
    const salaries = salariesOf(firm, me, body)
    const has = (wanted: number) => salaries.some(({ status }) => status === wanted)
    return {
      rows: salaries.map((salary) => salaryRecord(firm, salary)),
      button_option: { edit: has(open), confirm: has(open), cancel: has(confirmed) },
    }
  },
  '/api/financial/wallet/department_staff_edit': (body, { firm, me }) => editSalary(firm, me, body),
  '/api/financial/wallet/department_confirm': (body, { firm, me }) =>
    moveSalaries(firm, me, body, open, confirmed),
  '/api/financial/wallet/department_cancel': (body, { firm, me }) =>
    moveSalaries(firm, me, body, confirmed, open),
  '/api/financial/wallet/export_department_user'(body, { firm, me }) {
    const { name } = ledDepartment(firm, me, body.department_id)
    const lines = salariesOf(firm, me, body).map((salary) => {
      const { nickname, gross_wage, real_wage_cost_pay } = salaryRecord(firm, salary)
      return [nickname, gross_wage, real_wage_cost_pay].join('：')
    })
    const filename = `${name}${String(body.source_date)}工资表.xlsx`
    const file = makeFile(filename, ['成员：应发：实发', ...lines], firm.files.length)
    return { url: keep(firm, file, filename).url }
  },
}
