/*
 * Lets clients pay a lawyer through a shared code and follows that money until a case has received
 * it. `setCode` and `codeRecord` provide the code, `invitation` shows it to the client and
 * `payByCode` records the payment. A payment is open while its `received_id` is 0; `relate` and
 * `unrelate` set and clear that link, which ties it to a row in `receivedPayments`. While it is
 * open, its lawyer can relate it to a case or pass it to a colleague.
 */
import dayjs from 'dayjs'
import type {
  CollectionCodeRecord,
  PaymentParts,
  ReceivedPaymentRecord,
} from '../../src/api/payment-record.ts'
import { sumAmounts, toCent } from '../../src/utils/money.ts'
import { host, refuse } from '../answer.ts'
import {
  nextId,
  textOf,
  unguessableId,
  records,
  rowOf,
  timeText,
  type Body,
  type SentTo,
  type Visitor,
} from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Case } from '../records/cases.ts'
import type { CodePayment, PaymentCode } from '../records/code-payments.ts'
import type { Person } from '../records/people.ts'
import { allotStatus, type FeePart } from '../records/received-payments.ts'
import { receive, takeBack } from './allotments.ts'
import { awaitsShare, booksOf, paymentsOf, receivedInAll } from './books.ts'
import { cutInvoices } from './case-finance.ts'
import { logActivity, openCase } from './cases.ts'
import { labelOf } from './options.ts'
import { branchOf, colleagueOf, hasLeft } from './organisation.ts'
import { tell } from './notifications.ts'

/**
 * The highest amount in yuan, both for a price set on a code and for a payment.
 */
const most = 9_999_999.99
const ways = new Map([
  ['wechat', '微信支付'],
  ['alipay', '支付宝'],
])

/** A lawyer's code, or that of one of his cases, as it was set last. */
function codeOf(firm: Firm, lawyer_id: number, project_id: number): PaymentCode {
  // A case has one current code, whichever lawyer set it, so the lawyer is compared only where
  // `project_id` is 0. `setCode` appends, hence the search from the end.
  const known = firm.paymentCodes.findLast(
    (code) => code.project_id === project_id && (project_id || code.lawyer_id === lawyer_id),
  )
  // The first look at a code creates it, without a price, so that there is an id to share.
  return known ?? addCode(firm, { lawyer_id, project_id, price: '', project_type: 0 })
}

/** What was shared earlier keeps asking what it shows. */
function addCode(firm: Firm, code: Omit<PaymentCode, 'id'>): PaymentCode {
  const added = { id: unguessableId(), ...code }
  firm.paymentCodes.push(added)
  return added
}

/** What is paid for a case belongs to whoever leads it by then. Nothing more comes for one that is over and paid up. */
function payeeOf(firm: Firm, { lawyer_id, project_id }: PaymentCode): Person {
  // The leader is looked up at the time of payment, so a case's code keeps working after a change
  // of leader. The code's own `lawyer_id` counts only without a case.
  const each = project_id ? rowOf(firm.cases, project_id) : undefined
  const payee = rowOf(firm.people, each?.team[0].admin_id ?? lawyer_id)
  const isOver = each?.end_case_time && booksOf(firm, each).isCleared
  return isOver || hasLeft(firm, payee) ? refuse('该收款码已停用，请联系律所') : payee
}

/** From a case that is over, a surplus could not go back. */
function checkOwed(firm: Firm, each: Case, amount: number) {
  const { owed } = booksOf(firm, each)
  // With 300 owed on an ended case, 300 passes and 301 is refused. A running case has no such
  // limit, nor has one that still awaits its share.
  if (each.end_case_time && !awaitsShare(each) && amount > owed) refuse(`付款金额不能超过剩余待付的${owed}元`)
}

const addressesOf = ({ id }: PaymentCode) => ({
  qr_url: `${host}/mini/pay/${id}.svg`,
  h5_url: `${host}/h5/pay.html?code=${id}`,
})

export function codeRecord(firm: Firm, me: Person, project: unknown): CollectionCodeRecord {
  const status = firm.codeObstacles.get(me.id) ?? 0
  // Checked before the obstacle below, so a case closed to the caller is refused in either event.
  const project_id = project ? openCase(firm, me, project).id : 0
  const branch_name = branchOf(firm, me.department_id).name
  // Returns before `codeOf`, which would otherwise add a code for somebody who can't use one.
  if (status) return { status, qr_url: '', h5_url: '', branch_name, price: '', project_type: '' }
  const code = codeOf(firm, me.id, project_id)
  return {
    status,
    ...addressesOf(code),
    branch_name,
    price: code.price,
    project_type: code.project_type || '',
  }
}

export function setCode(
  firm: Firm,
  me: Person,
  { project_id, price, project_type }: SentTo<'/v1/user/api/payment_account/generate_payment_code'>,
) {
  if (firm.codeObstacles.get(me.id)) refuse('收款码不可用，请联系管理员')
  const wanted = price === '' ? 0 : Number(price)
  // Put as a negation so that NaN, from a price that is no number, fails as well.
  if (!(wanted >= 0 && wanted <= most)) refuse('请输入有效的金额')
  // A price of 12.5 is kept as "12.50". One of 0 becomes an empty string, which leaves the amount
  // to the payer.
  const code = addCode(firm, {
    lawyer_id: me.id,
    project_id: project_id ? openCase(firm, me, project_id).id : 0,
    price: wanted ? wanted.toFixed(2) : '',
    project_type: Number(project_type) || 0,
  })
  return addressesOf(code)
}

/** What a client sees who has scanned a code. */
export function invitation(firm: Firm, id: unknown) {
  const code = rowOf(firm.paymentCodes, id)
  const { project_id, price, project_type } = code
  const lawyer = payeeOf(firm, code)
  return {
    lawyer: lawyer.name,
    lawfirm: rowOf(firm.lawfirms, lawyer.lawfirm_id).name,
    price,
    subject: project_id ? rowOf(firm.cases, project_id).name : labelOf(firm.caseTypes, project_type),
  }
}

/** Takes a client's payment. Paid by the code of a case, it is related to it at once. */
export function payByCode(visitor: Visitor, id: unknown, body: Body) {
  const { firm } = visitor
  // The key marks repeats of one request: a second call with it gets the first amount back and
  // records nothing. This comes before the checks, so a repeat is answered even if the code has
  // been disabled since. Without a key, each call is a new payment.
  const key = body.key ? String(body.key) : undefined
  const known = key && firm.codePayments.find((payment) => payment.key === key)
  if (known) return { amount: known.amount }
  const code = rowOf(firm.paymentCodes, id)
  const { project_id, price, project_type } = code
  // A price set on the code wins over whatever amount was sent.
  const amount = Number(price || body.amount)
  // Rounding to the cent must not change the amount: 12.34 passes, 12.345 doesn't.
  if (!(amount > 0 && amount <= most && toCent(amount) === amount)) refuse('请输入有效的金额')
  const payer = textOf(body.name) || refuse('请输入付款人')
  const mobile = textOf(body.mobile)
  if (!/^1\d{10}$/.test(mobile)) refuse('请输入正确的手机号')
  const pay_type = ways.get(textOf(body.way) || 'wechat') ?? refuse('请选择支付方式')
  // Whoever leads now is stored with the payment; a later change of leader reaches it through
  // `handOverPayments`.
  const payee = payeeOf(firm, code)
  if (project_id) checkOwed(firm, rowOf(firm.cases, project_id), amount)
  const payment: CodePayment = {
    id: nextId(),
    lawyer_id: payee.id,
    key,
    former_lawyer_id: 0,
    project_type,
    amount,
    payer: payer.slice(0, 50),
    mobile,
    pay_type,
    time: dayjs().unix(),
    received_id: 0,
    relate_time: 0,
  }
  // All the checks above come first, so a refused payment leaves no trace. `relate` then fills in
  // `received_id` on this same object.
  firm.codePayments.push(payment)
  if (project_id) relate(firm, payment, project_id)
  tellOf(visitor, payment)
  return { amount }
}

const tellOf = (visitor: Visitor, { id, lawyer_id, payer, amount }: CodePayment) =>
  tell(visitor, lawyer_id, {
    category: 'business',
    type_code: 'lawfirm_online_receive',
    type_name: '收款通知',
    title: `${payer}通过收款码支付了${amount}元`,
    relate_id: id,
  })

export function paymentRecord(firm: Firm, me: Person, payment: CodePayment): ReceivedPaymentRecord {
  const { id, amount, project_type, lawyer_id, payer, mobile, time, pay_type, received_id } = payment
  const lawyer = rowOf(firm.people, lawyer_id)
  const received = firm.receivedPayments.find((each) => each.id === received_id)
  // Compares objects, not ids, so `me` has to be the very row held in `firm.people`. Once a case
  // has received the payment, the one step left is to undo that, as long as nothing has been
  // allotted.
  const isOpen = lawyer === me && !received
  return {
    id,
    order_no: `SK${dayjs.unix(time).format('YYYYMMDD')}${id}`,
    total_pay_price: amount,
    project_type,
    project_type_text: labelOf(firm.caseTypes, project_type),
    branch_name: branchOf(firm, lawyer.department_id).name,
    lawyer_name: lawyer.name,
    contact_name: payer,
    contact_mobile: mobile,
    paytime: timeText(time),
    pay_type,
    transaction_id: `42000${time}${id}`,
    project_id: received?.project_id ?? 0,
    project_name: received ? rowOf(firm.cases, received.project_id).name : '',
    association_time: timeText(payment.relate_time),
    button_option: {
      case: isOpen,
      relation: isOpen,
      no_relation: lawyer === me && received?.status === allotStatus.open,
      change: isOpen,
    },
  }
}

export const ownPayments = (firm: Firm, me: Person) =>
  firm.codePayments.filter(({ lawyer_id }) => lawyer_id === me.id)

function openPayment(firm: Firm, me: Person, id: unknown): CodePayment {
  // Searches the caller's own payments alone, so those of colleagues can't be related or passed on
  // through here.
  const payment = rowOf(ownPayments(firm, me), id)
  return payment.received_id ? refuse('该款项已关联案件，请刷新后重试') : payment
}

/** Makes a payment one that a case has received and its team can share. */
export function relate(firm: Firm, payment: CodePayment, project_id: number, parts?: FeePart[]) {
  const { payer, amount, time } = payment
  // `receive` makes the row that the case counts; its id is the link back. Without `parts`, the
  // payment isn't split by the plan of payment.
  payment.received_id = receive(firm, { project_id, payer, amount, time, parts }).id
  payment.relate_time = dayjs().unix()
}

function unrelate(firm: Firm, payment: CodePayment) {
  const received = rowOf(firm.receivedPayments, payment.received_id)
  takeBack(firm, received)
  // Zero makes the payment open again, to be related to another case or passed on.
  payment.received_id = payment.relate_time = 0
}

/** Gives up what a case has received, before the case goes. */
export function releasePayments(firm: Firm, each: Case) {
  const received = paymentsOf(firm, each)
  // Both refusals come before the first change, so the case's money is either released altogether
  // or left as it was.
  if (received.some(({ status }) => status !== allotStatus.open)) refuse('该案件的到账款项已分配，不能删除')
  const ids = received.map(({ id }) => id)
  const byCode = firm.codePayments.filter(({ received_id }) => ids.includes(received_id))
  // A negative amount is money returned. Reopening the full payment after that would count the
  // returned sum again.
  if (byCode.length && received.some(({ amount }) => amount < 0)) refuse('该案件的款项已有退回，不能删除')
  for (const payment of byCode) unrelate(firm, payment)
  // Read anew, since `unrelate` has already taken back what was paid by code. What remains came in
  // other ways and has no payment to reopen.
  for (const left of paymentsOf(firm, each)) takeBack(firm, left)
}

type SentRelation = SentTo<'/api/financial/income_and_pay/project_relate_project'>

/** The parts by the case's plan of payment, which make up the whole. */
function bookedParts({ amount: whole }: CodePayment, body: SentRelation): FeePart[] {
  const parts = [
    { kind: 'basic' as const, amount: body.basic_amount },
    { kind: 'risk' as const, amount: body.risk_amount },
    ...records<PaymentParts['receive_list'][number]>(body.receive_list).map(
      ({ step_id, step_name, amount }) => ({
        kind: 'step' as const,
        step_id: Number(step_id),
        step_name: String(step_name),
        amount,
      }),
    ),
  ]
    .filter(({ amount }) => amount !== undefined)
    .map((part) => ({ ...part, amount: Number(part.amount) }))
  const isWrong = parts.some(({ amount }) => !(amount >= 0) || toCent(amount) !== amount)
  // For a payment of 1000, basic 600, risk 0 and a step of 400 are accepted, and the risk part is
  // dropped afterwards as empty. With no parts at all there is nothing to compare, and the result
  // is an empty list.
  if (parts.length && (isWrong || sumAmounts(parts) !== whole)) refuse('各项金额之和与交易金额不一致')
  return parts.filter(({ amount }) => amount)
}

export function relatePayment(firm: Firm, me: Person, body: SentRelation) {
  const payment = openPayment(firm, me, body.id)
  const each = openCase(firm, me, body.relate_id)
  const parts = bookedParts(payment, body)
  // An empty list means that no split was sent, so it is passed as undefined.
  relate(firm, payment, each.id, parts.length ? parts : undefined)
  logActivity(firm, me, each.id, { title: '关联了到账款项' })
}

/** The payment from which a case is made, which will have received it. */
export const paymentFor = (firm: Firm, me: Person, order: unknown) =>
  firm.codePayments.some(({ id }) => id === Number(order)) ? openPayment(firm, me, order) : undefined

export function unrelatePayment(firm: Firm, me: Person, id: unknown) {
  const payment = rowOf(ownPayments(firm, me), id)
  const received = rowOf(firm.receivedPayments, payment.received_id)
  const each = rowOf(firm.cases, received.project_id)
  if (received.status !== allotStatus.open) refuse('该款项已分配，不能取消关联')
  // If 1000 came in and 300 went back, the case holds 700, and taking out 1000 would leave it
  // below zero. With another 500 received it holds 1200, and the check passes.
  if (receivedInAll(firm, each) < received.amount) refuse('该款项已有退回，不能取消关联')
  unrelate(firm, payment)
  // Follows `unrelate`, when the case no longer holds this money.
  cutInvoices(firm, each)
  logActivity(firm, me, each.id, { title: '取消关联了到账款项' })
}

/**
 * The new values are read before they are assigned, so `former_lawyer_id` gets the old owner. It
 * keeps one step back: after A to B to C, B can still look at the payment through `shownPayment`,
 * but A can't.
 */
const passTo = (payment: CodePayment, lawyer_id: number) =>
  Object.assign(payment, { former_lawyer_id: payment.lawyer_id, lawyer_id })

export function passPayment(
  visitor: Visitor,
  me: Person,
  { id, lawyer_id }: SentTo<'/v1/user/api/order/change_lawyer'>,
) {
  const { firm } = visitor
  const payment = openPayment(firm, me, id)
  const lawyer = colleagueOf(firm, me, lawyer_id)
  if (!lawyer.is_lawyer) refuse('请选择律师')
  if (lawyer === me) refuse('该款项已属于您')
  passTo(payment, lawyer.id)
  // `tellOf` reads the owner from the payment, so it must follow `passTo` to reach the new lawyer.
  tellOf(visitor, payment)
}

/** What a lawyer was paid for a case goes along with it. */
export function handOverPayments(firm: Firm, each: Case, former: number) {
  // Expects the new leader to stand first in the team already; `former` is whoever led before.
  // Payments that belong to others stay with them.
  const received = paymentsOf(firm, each).map(({ id }) => id)
  for (const payment of firm.codePayments)
    if (payment.lawyer_id === former && received.includes(payment.received_id))
      passTo(payment, each.team[0].admin_id)
}

/** What a lawyer who leaves was paid, and no case has received yet, waits for somebody else. */
export function passOpenPayments(visitor: Visitor, leaver: Person, successor: number) {
  // The filter yields a separate array, so changing owners inside the loop skips none.
  for (const payment of ownPayments(visitor.firm, leaver).filter(({ received_id }) => !received_id)) {
    passTo(payment, successor)
    tellOf(visitor, payment)
  }
}

/** Who has passed a payment on can still look at it. */
export const shownPayment = (firm: Firm, me: Person, id: unknown) =>
  rowOf(
    firm.codePayments.filter((each) => [each.lawyer_id, each.former_lawyer_id].includes(me.id)),
    id,
  )
