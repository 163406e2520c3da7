/*
 * Takes a department's salaries of a month from editing to approval, on behalf of whoever leads
 * the department. The month has no status of its own: whether it is open follows from the paid
 * flag and from an approval that matches its department and month. Confirming applies for such an
 * approval and finishes the to-dos, and a refusal or withdrawal opens them again. Wages can be
 * edited just while the month is open.
 */
import dayjs from 'dayjs'
import { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import type { SalaryMonth } from '../../src/api/salary-record.ts'
import { toCent } from '../../src/utils/money.ts'
import { refuse } from '../answer.ts'
import { rowOf, type SentTo, type Caller } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Approval } from '../records/approvals.ts'
import type { Person } from '../records/people.ts'
import type { Salary } from '../records/salaries.ts'
import { apply } from './approvals.ts'
import { salaryRecord } from './salaries.ts'
import { finishTodos, reopenTodos } from './todos.ts'
import { ledDepartment, toConfirmWages } from './wallets.ts'

const { DaiShenPi, YiTongGuo } = APPROVE_STATUS_ENUM

const approve_type = 'finance_approve_wage'

type SentMonth =
  SentTo<`/api/financial/wallet/${'department_user' | 'department_confirm' | 'department_cancel' | 'export_department_user'}`>

/** A department's salaries of a month, for whoever leads it. */
export function salariesOf(firm: Firm, me: Person, { department_id, source_date }: SentMonth): Salary[] {
  const { id } = ledDepartment(firm, me, department_id)
  return firm.salaries.filter((each) => each.department_id === id && each.month === String(source_date))
}

/** The approval of a month's salaries that waits or was agreed to. */
const approvalOf = (firm: Firm, { department_id, month }: Salary): Approval | undefined =>
  firm.approvals.find(
    ({ approve_type: kind, status, sent }) =>
      kind === approve_type &&
      (status === DaiShenPi || status === YiTongGuo) &&
      sent!.department_id === department_id &&
      sent!.source_date === month,
  )

/** Neither paid nor on the way there. */
const isOpen = (firm: Firm, salary: Salary) => !salary.is_paid && !approvalOf(firm, salary)

/** The approval that its applicant may still take back. */
function undecided(firm: Firm, me: Person, salaries: Salary[]): Approval | undefined {
  // One approval covers the whole month, so the first salary is enough to find it. A month without
  // salaries has none.
  const approval = salaries.length ? approvalOf(firm, salaries[0]) : undefined
  // A single decision at any step ends the applicant's chance to take the approval back.
  const isUntouched = approval?.steps.every(({ decisions }) => !decisions.length)
  return isUntouched && approval?.admin_id === me.id ? approval : undefined
}

export function salaryMonth(firm: Firm, me: Person, body: SentMonth): SalaryMonth {
  const salaries = salariesOf(firm, me, body)
  // A month without salaries can be neither edited nor confirmed; otherwise its first salary
  // decides both buttons.
  const canConfirm = Boolean(salaries.length) && isOpen(firm, salaries[0])
  return {
    rows: salaries.map((salary) => salaryRecord(firm, salary)),
    button_option: {
      edit: canConfirm,
      confirm: canConfirm,
      cancel: Boolean(undecided(firm, me, salaries)),
    },
  }
}

/**
 * Callers put this to the right of `??`, which counts on `refuse` never returning.
 */
const hasMoved = () => refuse('该月工资状态已变更，请刷新后重试')

/** Has a month's salaries approved as they stand. */
export function confirmSalaries(caller: Caller, body: SentMonth) {
  const { firm, me } = caller
  // Looks at the state again instead of relying on the button the client saw, as the month may
  // have been confirmed since.
  const salary = salariesOf(firm, me, body).find((each) => isOpen(firm, each)) ?? hasMoved()
  const { department_id, month: source_date } = salary
  const department = rowOf(firm.departments, department_id)
  // `sent` holds the department and month, the very pair by which `approvalOf` finds the approval
  // later, so both must keep the form they have in the salary.
  apply(caller, {
    approve_type,
    title: `${department.name}${dayjs(source_date).format('YYYY年M月')}工资`,
    sent: { department_id, source_date },
  })
  finishTodos(firm, department, toConfirmWages)
}

export const confirmationToCancel = (firm: Firm, me: Person, body: SentMonth): Approval =>
  undecided(firm, me, salariesOf(firm, me, body)) ?? hasMoved()

/** Refused or taken back, a month has to be confirmed again. */
export const reopenSalaries = ({ firm }: Caller, { sent }: Approval) =>
  reopenTodos(firm, rowOf(firm.departments, sent!.department_id), toConfirmWages)

const wageOf = (value: unknown) => {
  const wage = Number(value)
  // NaN fails the first comparison, so text that is no number is refused, as are negative amounts
  // and fractions of a cent such as 12.345. An empty text or null becomes 0 and passes.
  return wage >= 0 && toCent(wage) === wage ? wage : refuse('请输入正确的金额')
}

export function editSalary(
  firm: Firm,
  me: Person,
  { id, department_id, merit_wage, subsidy_wage }: SentTo<'/api/financial/wallet/department_staff_edit'>,
) {
  const department = ledDepartment(firm, me, department_id)
  // Searching only the led department's rows keeps a leader from editing another department's
  // salary by its id.
  const salary = rowOf(
    firm.salaries.filter((each) => each.department_id === department.id),
    id,
  )
  if (!isOpen(firm, salary)) refuse('该月工资已确认，不可再编辑')
  // Both wages are checked before anything is assigned, so one bad amount leaves the salary as it
  // was.
  Object.assign(salary, { merit_wage: wageOf(merit_wage), subsidy_wage: wageOf(subsidy_wage) })
}

/** What a to-do asks to confirm: the department's newest month. */
export function salaryTodo(firm: Firm, me: Person, id: unknown) {
  // The to-do has to be the caller's own and of this type, because only then is `relate_id` read
  // as a department.
  const { relate_id: department_id } = rowOf(
    firm.todos.filter(({ person_id, type_code }) => person_id === me.id && type_code === toConfirmWages),
    id,
  )
  return { department_id, source_date: firm.salaries.at(-1)!.month }
}
