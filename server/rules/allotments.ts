import dayjs from 'dayjs'
import type { AllotData, AllotDetailRecord, AllotFigures, AllotmentData } from '../../src/api/cases.ts'
import { PROJECT_ROLE_TYPE_ENUM } from '../../src/api/case-enums.ts'
import { sum, sumAmounts, toCent } from '../../src/utils/money.ts'
import { refuse } from '../answer.ts'
import { nextId, ownRows, records, remove, rowOf, type SentTo, type Unchecked } from '../area.ts'
import { booksOf, paymentsOf } from './books.ts'
import { sharer } from './case-finance.ts'
import { hasRole, logActivity, openCase, optionName } from './cases.ts'
import type { Firm } from '../firm.ts'
import { leaderOf } from './organisation.ts'
import type { Person } from '../records/people.ts'
import {
  allotStatus,
  lawfirmRate,
  type PaymentShare,
  type ReceivedPayment,
} from '../records/received-payments.ts'
import type { Todo } from '../records/todos.ts'
import { addTodo, finishTodos } from './todos.ts'
import { book, giveBack, shareBookings } from './wallets.ts'

const { open, toConfirm, allotted } = allotStatus
export const toAllotTodo = 'todo_project_allot'
const toConfirmTodo = 'todo_project_allot_fenguan_confirm'

const caseOf = ({ cases }: Firm, { project_id }: ReceivedPayment) => rowOf(cases, project_id)

const isRefund = ({ amount }: ReceivedPayment) => amount < 0

/** What somebody can give back is known once all that came in, and went back before, is shared out. */
const waits = (firm: Firm, payment: ReceivedPayment) =>
  isRefund(payment) &&
  paymentsOf(firm, caseOf(firm, payment)).some(
    ({ id, amount, status }) => status !== allotted && (amount > 0 || id < payment.id),
  )

/** The lead lawyer shares a fee out, and may do so again until it is confirmed. */
export const canAllot = (firm: Firm, me: Person, payment: ReceivedPayment) =>
  payment.status !== allotted &&
  hasRole(caseOf(firm, payment), me, PROJECT_ROLE_TYPE_ENUM.LeadLawyer) &&
  !waits(firm, payment)

export function paymentToAllot(firm: Firm, me: Person, id: unknown): ReceivedPayment {
  const payment = rowOf(firm.receivedPayments, Number(id))
  if (waits(firm, payment)) refuse('请先分配该案件的其他款项，再分摊退款')
  return canAllot(firm, me, payment) ? payment : refuse('该款项已分配或您无权分配，请刷新后重试')
}

/** Whose leaders can confirm, the given one first. */
export function departmentsFor(firm: Firm, { lawfirm_id, department_id }: Person) {
  return firm.departments
    .filter((each) => each.lawfirm_id === lawfirm_id && leaderOf(firm, each.id))
    .sort((one, other) => Number(other.id === department_id) - Number(one.id === department_id))
    .map(({ id, name }) => ({ id, name }))
}

/** What each has got of a case's money beside one payment, and not given back. */
function gains(firm: Firm, payment: ReceivedPayment) {
  const others = paymentsOf(firm, caseOf(firm, payment)).filter((each) => each !== payment)
  const shares = others.flatMap((each) => each.shares)
  return [...new Set(shares.map(({ relate_id }) => relate_id))]
    .map((relate_id) => ({
      relate_id,
      amount: sumAmounts(shares.filter((share) => share.relate_id === relate_id)),
    }))
    .filter(({ amount }) => amount > 0)
}

function figuresOf(firm: Firm, payment: ReceivedPayment): AllotFigures & { can_allot_amount: number } {
  const each = caseOf(firm, payment)
  const { id, name, number, category_id } = each
  const rest = sum([payment.amount, -(payment.amount * lawfirmRate) / 100])
  // The firm bears the cents that nobody has got.
  const can_allot_amount = isRefund(payment) ? Math.max(rest, -sumAmounts(gains(firm, payment))) : rest
  return {
    project_info: { id, category_name: optionName(firm, 'case_type', category_id), name, number },
    final_amount: booksOf(firm, each).asked,
    receipt_amount: payment.amount,
    lawfirm_rate: lawfirmRate,
    lawfirm_amount: sum([payment.amount, -can_allot_amount]),
    can_allot_rate: 100 - lawfirmRate,
    can_allot_amount,
  }
}

const departmentShares = ({ departments }: Firm, { shares }: ReceivedPayment) =>
  shares.filter(({ relate_id }) => departments.some(({ id }) => id === relate_id))

const genderOf = ({ people }: Firm, relate_id: number) => people.find(({ id }) => id === relate_id)?.gender

/** The team shares a fee, with a department that gets the rest; whoever got some of the case's money shares a refund. */
export function allotData(firm: Firm, payment: ReceivedPayment): AllotData {
  const each = caseOf(firm, payment)
  const sharers = isRefund(payment)
    ? gains(firm, payment).map(({ relate_id }) => relate_id)
    : each.team.map(({ admin_id }) => admin_id)
  return {
    ...figuresOf(firm, payment),
    has_department_rate: payment.has_department && !isRefund(payment),
    member_list: sharers.map((relate_id) => {
      const { rate, amount } = payment.shares.find((share) => share.relate_id === relate_id) ?? {}
      const gender = genderOf(firm, relate_id)
      return { relate_id, ...sharer(firm, each, relate_id), gender, rate, amount }
    }),
  }
}

/** Nobody gives back more than he got. */
function checkRefund(firm: Firm, payment: ReceivedPayment, shares: PaymentShare[]) {
  for (const { relate_id, amount: most } of gains(firm, payment)) {
    const { amount } = shares.find((share) => share.relate_id === relate_id)!
    const { relate_name } = sharer(firm, caseOf(firm, payment), relate_id)
    if (-amount > most) refuse(`${relate_name}最多可退${most}元`)
  }
}

/** What was sent for a payment, once it adds up to the cent; the department gets the rest. */
export function checkedShares(firm: Firm, me: Person, body: Unchecked<AllotmentData>) {
  const payment = paymentToAllot(firm, me, body.id)
  const { member_list, has_department_rate, can_allot_amount, can_allot_rate } = allotData(firm, payment)
  const sent = records<AllotmentData['member_list'][number]>(body.member_list)
  const shares = member_list.map(({ relate_id }): PaymentShare => {
    const share =
      sent.find((row) => Number(row.relate_id) === relate_id) ?? refuse('案件成员已变更，请重新分配')
    return { relate_id, rate: Number(share.rate) || 0, amount: toCent(Number(share.amount) || 0) }
  })
  const whole = Number(can_allot_amount)
  // Nobody pays for what another one gets.
  if (shares.some(({ amount }) => amount * whole < 0)) refuse('请输入有效的金额')
  const given = sumAmounts(shares)
  const rest = sum([whole, -given])
  if (given * whole < 0 || Math.abs(given) > Math.abs(whole)) refuse('分配金额超过最大允许的可分配金额')
  if (isRefund(payment)) checkRefund(firm, payment, shares)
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
  const what = payment.amount < 0 ? '退款，请分摊律师费' : '到账，请分配律师费'
  addTodo(firm, allotTodo(firm, each.team[0].admin_id, toAllotTodo, payment, what))
  return payment
}

/** Undoes that it came in. */
export function takeBack(firm: Firm, payment: ReceivedPayment) {
  remove(firm.receivedPayments, payment)
  firm.todos = firm.todos.filter(
    ({ type_code, relate_id }) =>
      ![toAllotTodo, toConfirmTodo].includes(type_code) || relate_id !== payment.id,
  )
}

/** Who leads a department with a part of a payment confirms how it was shared out, unless that is the lead lawyer. */
export function confirmations(firm: Firm, payment: ReceivedPayment) {
  const leaders = departmentShares(firm, payment)
    .filter(({ amount }) => amount || !isRefund(payment))
    .flatMap(({ relate_id }) => leaderOf(firm, relate_id) ?? [])
  return [...new Set(leaders)]
    .filter((leader) => !hasRole(caseOf(firm, payment), leader, PROJECT_ROLE_TYPE_ENUM.LeadLawyer))
    .map(({ id }) => allotTodo(firm, id, toConfirmTodo, payment, '的律师费分配待确认'))
}

/** The confirmations that a payment still waits for. */
const openConfirmations = ({ todos }: Firm, payment: ReceivedPayment) =>
  todos.filter(
    ({ type_code, relate_id, finish_time }) =>
      type_code === toConfirmTodo && relate_id === payment.id && !finish_time,
  )

/** What is shared out for good reaches the wallets. */
function finishAllot(firm: Firm, payment: ReceivedPayment) {
  payment.status = allotted
  const enter = isRefund(payment) ? giveBack : book
  for (const booking of shareBookings(firm, payment)) enter(firm.wallets, booking)
}

/** Shares a payment out; the result says whether that waits to be confirmed. */
export function allot(firm: Firm, me: Person, payment: ReceivedPayment, shares: PaymentShare[]): boolean {
  payment.shares = shares
  finishTodos(firm, payment, toAllotTodo, toConfirmTodo)
  logActivity(firm, me, payment.project_id, { title: '分配了到账款项' })
  const asked = confirmations(firm, payment)
  if (!asked.length) {
    finishAllot(firm, payment)
    return false
  }
  payment.status = toConfirm
  for (const todo of asked) addTodo(firm, todo)
  return true
}

/** Decides on what one to-do asks about, since the payment may have been shared out anew. Returned, it can be, too. */
export function settle(
  firm: Firm,
  me: Person,
  { id, todo_id }: SentTo<'/api/cases/project_allot/allot_detail_todo'>,
  confirms: boolean,
) {
  const payment = rowOf(firm.receivedPayments, Number(id))
  const todo =
    ownRows(openConfirmations(firm, payment), me).find((each) => each.id === Number(todo_id)) ??
    refuse('该分配已变更或已处理，请重新核对')
  todo.finish_time = dayjs().format('YYYY-MM-DD HH:mm')
  if (confirms) return openConfirmations(firm, payment).length ? undefined : finishAllot(firm, payment)
  finishTodos(firm, payment, toConfirmTodo)
  payment.status = open
  payment.shares = []
  const lead = caseOf(firm, payment).team[0].admin_id
  addTodo(firm, allotTodo(firm, lead, toAllotTodo, payment, '的律师费分配被退回，请重新分配'))
}

export function allotDetail(firm: Firm, me: Person, id: unknown): AllotDetailRecord {
  const payment = rowOf(firm.receivedPayments, Number(id))
  const todo = ownRows(openConfirmations(firm, payment), me)[0] as Todo | undefined
  const isMine = firm.todos.some(
    ({ person_id, relate_id, type_code }) =>
      person_id === me.id && relate_id === payment.id && type_code === toConfirmTodo,
  )
  const each = isMine ? caseOf(firm, payment) : openCase(firm, me, payment.project_id)
  const departments = departmentShares(firm, payment)
  const department =
    departments.find(({ relate_id }) => leaderOf(firm, relate_id) === me) ?? departments.at(0)
  const shown = ({ relate_id, rate, amount }: PaymentShare) => ({
    ...sharer(firm, each, relate_id),
    gender: genderOf(firm, relate_id),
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
    operate: Boolean(todo),
    todo_id: todo?.id,
  }
}
