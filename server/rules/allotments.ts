import dayjs from 'dayjs'
import type { AllotData, AllotDetailRecord, AllotFigures } from '../../src/api/cases.ts'
import { PROJECT_ROLE_TYPE_ENUM } from '../../src/api/case-enums.ts'
import { sumAmounts } from '../../src/utils/money.ts'
import { refuse } from '../answer.ts'
import { nextId, records, remove, rowOf, type Body } from '../area.ts'
import { settleFee, sharer } from './case-finance.ts'
import { hasRole, logActivity, openCase, optionName } from './cases.ts'
import type { Firm } from '../firm.ts'
import { leaderOf } from './organisation.ts'
import type { Person } from '../seed/people.ts'
import {
  allotStatus,
  lawfirmRate,
  type PaymentShare,
  type ReceivedPayment,
} from '../seed/received-payments.ts'
import { addTodo, finishTodos } from './todos.ts'
import { book, shareBookings, toCent } from './wallets.ts'

const { open, toConfirm, allotted } = allotStatus
const toAllotTodo = 'todo_project_allot'
const toConfirmTodo = 'todo_project_allot_fenguan_confirm'

const caseOf = ({ cases }: Firm, { project_id }: ReceivedPayment) => rowOf(cases, project_id)

/** The lead lawyer shares a fee out, and may do so again until it is confirmed. */
export const canAllot = (firm: Firm, me: Person, payment: ReceivedPayment) =>
  payment.status !== allotted && hasRole(caseOf(firm, payment), me, PROJECT_ROLE_TYPE_ENUM.LeadLawyer)

export function paymentToAllot(firm: Firm, me: Person, id: unknown): ReceivedPayment {
  const payment = rowOf(firm.receivedPayments, id)
  return canAllot(firm, me, payment) ? payment : refuse('该款项已分配或您无权分配，请刷新后重试')
}

/** Whose leaders can confirm, the given one first. */
export function departmentsFor(firm: Firm, { lawfirm_id, department_id }: Person) {
  return firm.departments
    .filter((each) => each.lawfirm_id === lawfirm_id && leaderOf(firm, each.id))
    .sort((one, other) => Number(other.id === department_id) - Number(one.id === department_id))
    .map(({ id, name }) => ({ id, name }))
}

function figuresOf(firm: Firm, payment: ReceivedPayment): AllotFigures & { can_allot_amount: number } {
  const { id, name, number, category_id, amount } = caseOf(firm, payment)
  const lawfirm_amount = toCent((payment.amount * lawfirmRate) / 100)
  return {
    project_info: { id, category_name: optionName(firm, 'case_type', category_id), name, number },
    final_amount: amount,
    receipt_amount: payment.amount,
    lawfirm_rate: lawfirmRate,
    lawfirm_amount,
    can_allot_rate: 100 - lawfirmRate,
    can_allot_amount: toCent(payment.amount - lawfirm_amount),
  }
}

const departmentShare = ({ departments }: Firm, { shares }: ReceivedPayment) =>
  shares.find(({ relate_id }) => departments.some(({ id }) => id === relate_id))

export function allotData(firm: Firm, payment: ReceivedPayment): AllotData {
  const each = caseOf(firm, payment)
  return {
    ...figuresOf(firm, payment),
    has_department_rate: payment.has_department,
    member_list: each.team.map(({ admin_id: relate_id }) => {
      const { rate, amount } = payment.shares.find((share) => share.relate_id === relate_id) ?? {}
      const { gender } = rowOf(firm.people, relate_id)
      return { relate_id, ...sharer(firm, each, relate_id), gender, rate, amount }
    }),
  }
}

/** What was sent for a payment, once it adds up to the cent; the department gets the rest. */
export function checkedShares(firm: Firm, me: Person, body: Body) {
  const payment = paymentToAllot(firm, me, body.id)
  const { member_list, has_department_rate, can_allot_amount, can_allot_rate } = allotData(firm, payment)
  const sent = records(body.member_list)
  const shares = member_list.map(({ relate_id }): PaymentShare => {
    const share =
      sent.find((row) => Number(row.relate_id) === relate_id) ?? refuse('案件成员已变更，请重新分配')
    return { relate_id, rate: Number(share.rate) || 0, amount: toCent(Number(share.amount) || 0) }
  })
  const whole = Number(can_allot_amount)
  // Nobody pays for what another one gets.
  if (shares.some(({ amount }) => amount * whole < 0)) refuse('请输入有效的金额')
  const given = sumAmounts(shares)
  const rest = toCent(whole - given)
  if (given * whole < 0 || Math.abs(given) > Math.abs(whole)) refuse('分配金额超过最大允许的可分配金额')
  if (!has_department_rate) return rest ? refuse('金额未分配完') : { payment, shares }
  const { id: relate_id } = rowOf(departmentsFor(firm, me), body.department_id)
  const rate = toCent(Number(can_allot_rate) - shares.reduce((total, share) => total + share.rate, 0))
  return { payment, shares: [...shares, { relate_id, rate, amount: rest }] }
}

const allotTodo = (
  firm: Firm,
  person_id: number,
  type_code: string,
  payment: ReceivedPayment,
  what: string,
) => ({
  person_id,
  type_code,
  type_text: '分配',
  content: `${caseOf(firm, payment).name}${what}`,
  relate_id: payment.id,
  end_time: dayjs().add(3, 'day').format('YYYY-MM-DD HH:mm'),
})

/** Who leads the department that gets a part confirms it, unless that is the lead lawyer. */
function confirmerOf(firm: Firm, payment: ReceivedPayment): Person | undefined {
  const department = departmentShare(firm, payment)
  const leader = department && leaderOf(firm, department.relate_id)
  return leader && !hasRole(caseOf(firm, payment), leader, PROJECT_ROLE_TYPE_ENUM.LeadLawyer)
    ? leader
    : undefined
}

/** A fee came in for a case, or went back, and its lead lawyer has it to share out. */
export function receive(
  firm: Firm,
  {
    time,
    ...received
  }: Pick<ReceivedPayment, 'project_id' | 'payer' | 'amount' | 'parts'> & { time: number },
): ReceivedPayment {
  const payment = {
    id: nextId(),
    ...received,
    time: dayjs.unix(time).format('YYYY-MM-DD'),
    status: open,
    has_department: true,
    shares: [],
  }
  firm.receivedPayments.push(payment)
  const each = caseOf(firm, payment)
  settleFee(firm, each)
  const what = payment.amount < 0 ? '退款，请分摊律师费' : '到账，请分配律师费'
  addTodo(firm, allotTodo(firm, each.team[0].admin_id, toAllotTodo, payment, what))
  return payment
}

/** Undoes that it came in. */
export function takeBack(firm: Firm, payment: ReceivedPayment) {
  remove(firm.receivedPayments, payment)
  settleFee(firm, caseOf(firm, payment))
  firm.todos = firm.todos.filter(
    ({ type_code, relate_id }) => type_code !== toAllotTodo || relate_id !== payment.id,
  )
}

/** What the leader has to do who confirms how a payment was shared out. */
export function confirmation(firm: Firm, payment: ReceivedPayment) {
  const confirmer = confirmerOf(firm, payment)
  return confirmer && allotTodo(firm, confirmer.id, toConfirmTodo, payment, '的律师费分配待确认')
}

/** What is shared out for good reaches the wallets. */
function finishAllot(firm: Firm, payment: ReceivedPayment) {
  payment.status = allotted
  for (const booking of shareBookings(firm, payment)) book(firm.wallets, booking)
}

/** Shares a payment out; the result says whether that waits to be confirmed. */
export function allot(firm: Firm, me: Person, payment: ReceivedPayment, shares: PaymentShare[]): boolean {
  payment.shares = shares
  finishTodos(firm, payment, toAllotTodo, toConfirmTodo)
  logActivity(firm, me, payment.project_id, { title: '分配了到账款项' })
  const todo = confirmation(firm, payment)
  if (!todo) {
    finishAllot(firm, payment)
    return false
  }
  payment.status = toConfirm
  addTodo(firm, todo)
  return true
}

const mayConfirm = (firm: Firm, me: Person, payment: ReceivedPayment) =>
  payment.status === toConfirm && confirmerOf(firm, payment) === me

/** Returned, it can be shared out anew. */
export function settle(firm: Firm, me: Person, id: unknown, confirms: boolean) {
  const payment = rowOf(firm.receivedPayments, id)
  if (!mayConfirm(firm, me, payment)) refuse('该分配已处理，请刷新后重试')
  finishTodos(firm, payment, toAllotTodo, toConfirmTodo)
  if (confirms) return finishAllot(firm, payment)
  payment.status = open
  payment.shares = []
  const lead = caseOf(firm, payment).team[0].admin_id
  addTodo(firm, allotTodo(firm, lead, toAllotTodo, payment, '的律师费分配被退回，请重新分配'))
}

export function allotDetail(firm: Firm, me: Person, id: unknown): AllotDetailRecord {
  const payment = rowOf(firm.receivedPayments, id)
  const operate = mayConfirm(firm, me, payment)
  const isMine = firm.todos.some(
    ({ person_id, relate_id, type_code }) =>
      person_id === me.id && relate_id === payment.id && type_code === toConfirmTodo,
  )
  const each = isMine ? caseOf(firm, payment) : openCase(firm, me, payment.project_id)
  const department = departmentShare(firm, payment)
  const shown = ({ relate_id, rate, amount }: PaymentShare) => ({
    ...sharer(firm, each, relate_id),
    gender: firm.people.find(({ id }) => id === relate_id)?.gender,
    rate,
    amount,
  })
  return {
    ...figuresOf(firm, payment),
    id: payment.id,
    status: payment.status,
    pay_name: payment.payer,
    receipt_time_text: payment.time,
    member_list: payment.shares.filter((share) => share !== department).map(shown),
    ...(department && { department: shown(department) }),
    operate,
  }
}
