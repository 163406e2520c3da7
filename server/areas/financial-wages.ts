/*
 * Serves the salary month of a department, from viewing and editing to confirming, cancelling and
 * exporting it. Most calls go straight to the salary rules. Cancelling takes two steps:
 * confirmationToCancel finds the approval, and the general cancel withdraws it. The export is put
 * together here and stored among the firm's files, so that the answer can be an address.
 */
import { detailCall } from '../rules/approvals.ts'
import type { Calls } from '../area.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import { cancel } from '../rules/approval-decisions.ts'
import { salaryRecord } from '../rules/salaries.ts'
import {
  confirmationToCancel,
  confirmSalaries,
  editSalary,
  salariesOf,
  salaryMonth,
  salaryTodo,
} from '../rules/salary-months.ts'
import { ledDepartment } from '../rules/wallets.ts'

export const calls: Calls = {
  '/api/financial/wage_cost/confirm_approve_detail': detailCall('finance_approve_wage'),
  '/api/financial/wage_cost/department_todo_info': ({ id }, { firm, me }) => salaryTodo(firm, me, id),

  '/api/financial/wallet/department_user': (body, { firm, me }) => salaryMonth(firm, me, body),
  '/api/financial/wallet/department_staff_edit': (body, { firm, me }) => editSalary(firm, me, body),
  '/api/financial/wallet/department_confirm': (body, caller) => confirmSalaries(caller, body),
  '/api/financial/wallet/department_cancel': (body, caller) =>
    cancel(caller, confirmationToCancel(caller.firm, caller.me, body)),
  '/api/financial/wallet/export_department_user'(body, { firm, me }) {
    const { name } = ledDepartment(firm, me, body.department_id)
    // Each salary becomes one line, its parts in the order of the heading and joined by the same
    // full-width colon, such as name：9000：7200.
    const lines = salariesOf(firm, me, body).map((salary) => {
      const { nickname, gross_wage, real_wage_cost_pay } = salaryRecord(firm, salary)
      return [nickname, gross_wage, real_wage_cost_pay].join('：')
    })
    const filename = `${name}${String(body.source_date)}工资表.xlsx`
    // The heading is put in front, so a month without salaries still gives a file. The file count
    // is read before keep is called.
    const file = makeFile(filename, ['成员：应发：实发', ...lines], firm.files.length)
    return { url: keep(firm, file, filename).url }
  },
}
