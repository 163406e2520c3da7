/*
 * Prepares the money pages of a case: its totals, the parts of its fee, the payments received and
 * how they were shared out. The terms come from the edit form, the totals from booksOf and the
 * payments from paymentsOf, and they are joined into rows for display. Where a case has earlier
 * terms, extra rows reconcile the lists with the books. cutInvoices is the exception among
 * readers: it changes the firm's invoices.
 */
import type {
  AllotGroup,
  AllotShare,
  CaseAllotInfo,
  CaseAmountEntry,
  CaseFinanceInfo,
} from '../../src/api/case-finance-record.ts'
import { PROJECT_ROLE_TYPE_ENUM, TYPE_AND_PAY_TYPE } from '../../src/api/case-enums.ts'
import { sum, sumAmounts } from '../../src/utils/money.ts'
import { chargeNames, feeTerms } from './case-fees.ts'
import { rowOf } from '../area.ts'
import { booksOf, excess, paymentsOf, receivedInAll } from './books.ts'
import { editInfo } from './case-edit-info.ts'
import type { Firm } from '../firm.ts'
import { labelOf } from './options.ts'
import { colleaguesOf } from './organisation.ts'
import type { Case } from '../records/cases.ts'
import type { Person } from '../records/people.ts'
import {
  lawfirmRate,
  type FeePart,
  type PaymentShare,
  type ReceivedPayment,
} from '../records/received-payments.ts'

const { Disposable, Staging, TotalRisk, HalfRisk, Phase } = TYPE_AND_PAY_TYPE

/**
 * Holds issued invoices and open applications alike. invoicedFor counts just the issued ones,
 * whereas invoiceable counts both, so money already applied for cannot be applied for again.
 */
export const invoicesOf = ({ invoices }: Firm, { id }: Case) =>
  invoices.filter(({ project_id }) => project_id === id)

export const invoicedFor = (firm: Firm, each: Case) =>
  sumAmounts(invoicesOf(firm, each).filter(({ issued }) => issued))

/** What was received and is in no invoice yet, nor in an application for one. */
export const invoiceable = (firm: Firm, each: Case) =>
  excess(receivedInAll(firm, each), sumAmounts(invoicesOf(firm, each)))

/** Cuts applications for invoices, the newest first, to what is left of the money. */
export function cutInvoices(firm: Firm, each: Case) {
  const invoices = invoicesOf(firm, each)
  // With 10,000 received and applications of 6,000 and then 7,000, the invoices are 3,000 over.
  // The newest falls to 4,000 and the older one stays at 6,000.
  let over = excess(sumAmounts(invoices), receivedInAll(firm, each))
  // Issued invoices are never cut. Newest first holds as long as the firm's list runs from old to
  // new; filter makes a copy, so reverse leaves that list in its order.
  for (const invoice of invoices.filter(({ issued }) => !issued).reverse()) {
    // No more than the invoice's own amount is taken, so it cannot drop below 0, and the remainder
    // passes to the next older one. Once nothing is over, the cuts are 0.
    const cut = Math.min(over, invoice.amount)
    invoice.amount = sum([invoice.amount, -cut])
    over = sum([over, -cut])
  }
  // Removes applications that were cut to nothing. The filter runs over the invoices of the whole
  // firm, so one with amount 0 goes whichever case it belongs to.
  firm.invoices = firm.invoices.filter(({ amount }) => amount)
}

export function financeInfo(firm: Firm, each: Case): CaseFinanceInfo {
  const form = editInfo(firm, each)
  const { amount, pay_mode_type, pay_mode } = form
  const [charge_type_text, pay_type_text] = chargeNames(firm, form)
  const { asked, received, owed } = booksOf(firm, each)
  const modes = firm.caseFormOptions.pay_mode
  // feeTerms has to be spread first: its joined charge text and its amount are replaced below by
  // the kind of charge alone and by the total asked. The amount from the form survives as
  // basic_final_amount.
  return {
    ...feeTerms(firm, form),
    charge_type_text,
    pay_type_text,
    amount: asked,
    receipt_amount: received,
    unreceipt_amount: owed,
    invoice_amount: invoicedFor(firm, each),
    show_invoice: invoiceable(firm, each) > 0,
    basic_final_amount: amount ?? '',
    pay_mode_type_text: labelOf(modes, Number(pay_mode_type)),
    pay_mode_text: labelOf(modes, Number(pay_mode)),
  }
}

/** The parts of the fee, in the words that pages have pictures for. */
export function feeEntries(firm: Firm, each: Case): CaseAmountEntry[] {
  const { pay_type, amount, risk_amount, receive_list = [] } = editInfo(firm, each)
  // Serves for a single payment and also as the fallback for a way of payment that is not in the
  // table below.
  const whole: [name: string, amount: unknown, remark?: string][] = [['收费金额', each.amount]]
  const parts: Record<number, typeof whole> = {
    [Disposable]: whole,
    [Staging]: receive_list.map((item, index) => ['收费金额', item.amount, `第${index + 1}期`]),
    [TotalRisk]: [['风险收费', risk_amount]],
    [HalfRisk]: [
      ['基础收费', amount],
      ['风险收费', risk_amount],
    ],
    [Phase]: receive_list.map((item) => ['审级', item.amount, item.step_name]),
  }
  // Every row carries the contractor's name or, if no one has that role, that of the first team
  // member.
  const { admin_id } =
    each.team.find(({ roles }) => roles.includes(PROJECT_ROLE_TYPE_ENUM.Contractor)) ?? each.team[0]
  // What the books ask beyond the present amount stems from earlier terms: 50,000 asked with an
  // amount of 30,000 gives an extra row of 20,000.
  const formerDebt = sum([booksOf(firm, each).asked, -each.amount])
  // Parts that are 0, empty or not a number are left out, so a case without former debt has no row
  // for it.
  return [...(parts[pay_type!] ?? whole), ['收费金额', formerDebt, '续约前未付'] as const]
    .filter(([, due]) => Number(due))
    .map(([relate_name, due, remark = '']) => ({
      relate_name,
      admin_name: rowOf(firm.people, admin_id).name,
      create_time_text: each.accept_time,
      amount: Number(due),
      remark,
    }))
}

const partNames: Record<FeePart['kind'], string> = { basic: '基础收费', risk: '风险收费', step: '审级' }

/** A payment by the parts that it was booked for. */
function partsOf({ amount, parts }: ReceivedPayment): { name: string; amount: number; stage?: string }[] {
  // A payment booked without parts is a single row, and its sign alone decides whether it reads as
  // a refund.
  if (!parts) return [{ name: amount < 0 ? '退款' : '收费金额', amount }]
  return parts.map(({ kind, step_name, amount }) => ({
    name: partNames[kind],
    amount,
    stage: step_name,
  }))
}

/** The firm's cashier enters what arrives, and what goes back. What has paid for earlier terms is taken off. */
export function receivedEntries(firm: Firm, me: Person, each: Case): CaseAmountEntry[] {
  const colleagues = colleaguesOf(firm, me)
  const cashier = colleagues.find(({ duty_name }) => duty_name === '出纳') ?? colleagues[0]
  const entry = { admin_name: cashier.name }
  // Sorts a copy by the text of the time, newest first, which is right only while times are
  // written so that text order is time order. A payment with several parts gives one row for each.
  const entries = paymentsOf(firm, each)
    .toSorted((one, other) => other.time.localeCompare(one.time))
    .flatMap((payment) =>
      partsOf(payment).map(({ name, amount, stage = '' }) => ({
        ...entry,
        relate_name: name,
        create_time_text: payment.time,
        amount,
        remark: `${stage} ${amount < 0 ? '收款方' : '付款方'}：${payment.payer}`.trim(),
      })),
    )
  // The difference between what the books count for the present terms and all that came in. If the
  // books count 8,000 of 10,000, this is -2,000, and the rows again add up to the books.
  const settled = sum([booksOf(firm, each).received, -receivedInAll(firm, each)])
  if (!settled) return entries
  const [create_time_text] = each.start_end_time
  const former = {
    ...entry,
    relate_name: '收费金额',
    create_time_text,
    amount: settled,
    remark: '已计入续约前收费',
  }
  // The balancing row stands on top whatever its date, which is the start of the present term.
  return [former, ...entries]
}

/**
 * Looks among people first and then departments, so the two must not share ids. An id found in
 * neither throws when its name is read.
 */
const nameOf = ({ people, departments }: Firm, wanted: number) =>
  [...people, ...departments].find(({ id }) => id === wanted)!.name

/** A person or a department that gets a part of a fee, with the roles in the case. */
export function sharer(firm: Firm, { team }: Case, relate_id: number) {
  // A department is not on the team and so gets an empty list of roles.
  const roles = team.find(({ admin_id }) => admin_id === relate_id)?.roles ?? []
  return {
    relate_name: nameOf(firm, relate_id),
    project_role_text_list: firm.options.project_role_list
      .filter(({ code }) => roles.includes(code))
      .map(({ name }) => name),
  }
}

/**
 * Rounded to two decimals: 1 of 3 gives 33.33. A whole of 0 gives 0 instead of a division by zero.
 */
const percent = (part: number, whole: number) => (whole ? Math.round((part / whole) * 10_000) / 100 : 0)

/** The firm's own part is shown as a share too, so that the shares make up the payment. */
function withFirm({ people, departments }: Firm, each: Case, payment: ReceivedPayment): ReceivedPayment {
  const { amount, shares } = payment
  // A payment without shares has not been divided yet. Adding the firm's part here would show all
  // of it as the firm's.
  if (!shares.length) return payment
  const { lawfirm_id } = rowOf(people, each.team[0].admin_id)
  // The firm's part goes to the top department of the law firm to which the first team member
  // belongs. That department has to exist, or this line throws.
  const { id: relate_id } = departments.find((root) => !root.pid && root.lawfirm_id === lawfirm_id)!
  // The amount is what the other shares leave over, not the rate applied to the payment, so
  // rounding cannot make the sum differ: of 1,000 with shares of 300 and 200, 500 remain. The
  // result is a copy, and the stored payment keeps its shares.
  const own = { relate_id, rate: lawfirmRate, amount: sum([amount, -sumAmounts(shares)]) }
  return { ...payment, shares: [...shares, own] }
}

export function allotInfo(firm: Firm, each: Case): CaseAllotInfo {
  const payments = paymentsOf(firm, each).map((payment) => withFirm(firm, each, payment))
  const shares = payments.flatMap((payment) => payment.shares)
  // The total of the shares, not of the payments, so undivided payments do not lower the
  // percentages.
  const whole = sumAmounts(shares)
  // One row per receiver, in the order of first appearance. The rate is worked out anew from the
  // summed amounts, since the rates of single payments cannot be added.
  const allot_total = [...new Set(shares.map(({ relate_id }) => relate_id))].map((id): AllotShare => {
    const amount = sumAmounts(shares.filter(({ relate_id }) => relate_id === id))
    return { relate_name: nameOf(firm, id), rate: percent(amount, whole), amount }
  })
  const member = ({ relate_id, rate, amount }: PaymentShare) => ({
    ...sharer(firm, each, relate_id),
    rate,
    amount,
  })
  const allot_list = payments.map(({ amount, time, shares }): AllotGroup => ({
    receipt_amount: amount,
    receipt_time_text: time,
    member_list: shares.map(member),
  }))
  return { allot_list, allot_total }
}
