/*
 * Turns what applicants sent for money, goods and assets into the bodies that the approval pages
 * show. The kind picks a builder from `forms`, which gets the firm, what was sent and the
 * applicant. Where nothing was sent yet, a sample is made and kept on the approval, so the next
 * reading starts from the same data. Ids are looked up in the firm's tables for the names shown
 * beside them. Wages go another way: they are added up from the firm's salaries instead of being
 * read from a form.
 */
import type {
  BorrowBody,
  ClaimBody,
  MaintainBody,
  PayoutBody,
  PurchaseBody,
  ReimburseBody,
  WageApproval,
} from '../../../src/api/approval-finance-record.ts'
import type {
  ExpenseEntry,
  FeeLine,
  MoneyRequest,
  PurchaseEntry,
  PurchaseForm,
} from '../../../src/api/application-record.ts'
import type { ApprovalDetail } from '../../../src/api/approval-record.ts'
import { currency, sum, sumAmounts } from '../../../src/utils/money.ts'
import { records, rowOf, type Body, type Unchecked } from '../../area.ts'
import { filesById } from '../../files.ts'
import type { Firm } from '../../firm.ts'
import type { SentFor } from '../../records/approvals.ts'
import type { Person } from '../../records/people.ts'
import { branchOf } from '../organisation.ts'
import { salaryRecord } from '../salaries.ts'
import { nameOf } from '../options.ts'
import { cardOf } from './cases.ts'
import { samples } from './finance-samples.ts'
import { attach, staff, text, type Filler } from './form.ts'

/**
 * Only the type changes here: '12.50' stays a string and 12.5 a number, so the page gets the
 * amount as it was typed.
 */
const money = (value: unknown) => value as string | number

/**
 * Without a case the result is an empty object, so spreading it adds no `relate_info` key at all;
 * an id of 0 or '' counts as no case too.
 */
function related(firm: Firm, id: unknown) {
  if (!id) return {}
  const each = rowOf(firm.cases, Number(id))
  return { relate_info: { id: each.id, ...cardOf(firm, each) } }
}

/** The price of so many pieces, to the cent. */
const priceOf = ({ num, amount }: Unchecked<PurchaseEntry>) =>
  sumAmounts([{ amount: Number(num) * Number(amount) }])

export type SentExpenses = SentFor<'normal_approve_reimburse' | 'normal_approve_payout'>

/** Of expenses or purchases, as the kind says. */
export const totalOf = ({ son_type, info, fee_info }: SentExpenses): number =>
  Number(son_type) === 1
    ? sumAmounts(records<ExpenseEntry>(info).flatMap((group) => records<FeeLine>(group.fee_info)))
    : sumAmounts(records<PurchaseEntry>(fee_info).map((line) => ({ amount: priceOf(line) })))

/**
 * Only a `son_type` of 1 means expenses; any other value takes the purchase path. `totalOf` splits
 * at the same value, so both must change together, or the sum would come from the list that is not
 * shown.
 */
function items(firm: Firm, sent: SentExpenses) {
  if (Number(sent.son_type) === 1) {
    // The case belongs to the group and not to the line, so all lines of one group share its
    // `relate_info`.
    const info = records<ExpenseEntry>(sent.info).map(({ project_id, fee_info }) => ({
      ...related(firm, project_id),
      fee_info: records<FeeLine>(fee_info).map(({ use, amount, abstract }) => ({
        use: text(use),
        amount: money(amount),
        abstract: text(abstract),
      })),
    }))
    return { son_type: 1, info }
  }
  // The total of a line is worked out with `priceOf` and not taken from what was sent: 3 pieces at
  // 20 give 60. `totalOf` adds up the same prices, so the lines agree with the sum.
  const fee_info = records<PurchaseEntry>(sent.fee_info).map((line) => ({
    purchase_plan_id: Number(line.purchase_plan_id),
    purchase_plan_name: rowOf(firm.purchasePlans, line.purchase_plan_id).consumable_name,
    num: Number(line.num),
    amount: money(line.amount),
    total: priceOf(line),
    ...(line.model ? { model: text(line.model) } : {}),
  }))
  return { son_type: 2, fee_info }
}

/**
 * Only the name depends on the person; bank and account number are the same for everybody.
 */
export const ownAccount = ({ name }: Person) => ({
  receive_name: name,
  bank_name: '中国工商银行杭州云畈支行',
  bank_account: '6222021202018844561',
})

/**
 * A missing or zero `receive_type`, '0' included, is shown as ''. Type 2 takes the payee as typed;
 * everything else, the empty one too, falls back to the applicant's own account.
 */
const payout = (firm: Firm, sent: SentExpenses, applicant: Person): PayoutBody => ({
  ...items(firm, sent),
  total_amount: totalOf(sent),
  remark: text(sent.remark),
  attachments_info: filesById(firm, sent.attachments),
  receive_type: sent.receive_type && Number(sent.receive_type) ? Number(sent.receive_type) : '',
  ...(Number(sent.receive_type) === 2
    ? {
        receive_name: text(sent.receive_name),
        bank_name: text(sent.bank_name),
        bank_account: text(sent.bank_account),
      }
    : ownAccount(applicant)),
})

const reimburse = (
  firm: Firm,
  sent: SentFor<'normal_approve_reimburse'>,
  applicant: Person,
): ReimburseBody => {
  // Departments are narrowed to the applicant's `lawfirm_id` before the lookup, so the id of a
  // department elsewhere in the firm is not among them.
  const own = firm.departments.filter(({ lawfirm_id }) => lawfirm_id === applicant.lawfirm_id)
  const { id, name } = rowOf(own, sent.undertake_department_id)
  // Everything but the department is the same as for a payout, so a change to `payout` reaches
  // both kinds.
  return { ...payout(firm, sent, applicant), undertake_department_id: id, undertake_department_name: name }
}

/**
 * Serves both `normal_approve_borrow` and `normal_approve_linkuan`. An `abstract` that was not
 * sent leaves no key behind, while one sent as null is kept as ''.
 */
const borrow = (
  firm: Firm,
  {
    project_id,
    fee_info,
    amount,
    remark,
    attachments,
  }: SentFor<'normal_approve_borrow' | 'normal_approve_linkuan'>,
): BorrowBody => {
  // `Object` turns undefined or null into {}, so taking the fields apart does not throw when
  // `fee_info` is missing; `use` then becomes ''.
  const { use, abstract }: Unchecked<MoneyRequest['fee_info']> = Object(fee_info)
  return {
    ...related(firm, project_id),
    fee_info: { use: text(use) },
    amount: money(amount),
    ...(abstract === undefined ? {} : { abstract: text(abstract) }),
    remark: text(remark),
    attachments_info: filesById(firm, attachments),
  }
}

/**
 * Names come from the first group of goods alone, whereas `purchase` searches the children of
 * every group. The order of `firm.goods` therefore matters here.
 */
const claim = (
  firm: Firm,
  { fee_info, remark }: SentFor<'normal_approve_claim'>,
  applicant: Person,
): ClaimBody => ({
  ...staff(firm, applicant),
  fee_info: records(fee_info).map(({ consumable_id, num }) => ({
    consumable_id: Number(consumable_id),
    name: nameOf(firm.goods[0].children, consumable_id),
    num: Number(num),
  })),
  remark: text(remark),
})

const purchase = (
  firm: Firm,
  { fee_info, remark, attachments }: SentFor<'normal_approve_purchase'>,
): PurchaseBody => ({
  fee_info: records<PurchaseForm['fee_info'][number]>(fee_info).map(
    ({ consumable_id, num, unit, amount }) => ({
      consumable_id: Number(consumable_id),
      name: nameOf(
        firm.goods.flatMap(({ children }) => children),
        consumable_id,
      ),
      num: Number(num),
      unit: Number(unit),
      unit_text: nameOf(firm.units, unit),
      amount: money(amount),
    }),
  ),
  attachments_info: filesById(firm, attachments),
  remark: text(remark),
})

/**
 * The same asset goes under `maintain_info` for a `son_type` of 1 and under `scrap_info` for any
 * other, so the body has just one of the two keys.
 */
const maintain = (
  firm: Firm,
  { son_type, property_info_id, remark }: SentFor<'normal_approve_maintain'>,
  applicant: Person,
): MaintainBody => {
  const { name, no } = rowOf(firm.assets, property_info_id)
  const asset = { property_info_name: name, property_info_no: no, remark: text(remark) }
  return {
    ...staff(firm, applicant),
    son_type: Number(son_type),
    property_info_id: Number(property_info_id),
    remark: text(remark),
    ...(Number(son_type) === 1 ? { maintain_info: asset } : { scrap_info: asset }),
  }
}

/** A department's salaries of a month. */
const wage: Filler<WageApproval> = (firm, { sent }) => {
  // Unlike for the kinds in `forms`, no sample is made here: `sent` must already be there, or
  // reading the department throws.
  const { id, name } = rowOf(firm.departments, sent!.department_id)
  const month = text(sent!.source_date)
  // The month is compared as text, so `source_date` has to be written exactly like a salary's
  // `month`. Where none match, the totals are taken over an empty list.
  const salaries = firm.salaries
    .filter((salary) => salary.department_id === id && salary.month === month)
    .map((salary) => salaryRecord(firm, salary))
  const total = (field: 'gross_wage' | 'person_social_security' | 'tax' | 'real_wage_cost_pay') =>
    currency(sum(salaries.map((salary) => salary[field])))
  // Gross pay is shown only in the lines of the attached sheet; what is paid out stands both there
  // and in the body, from one and the same figure.
  const [gross, paid] = [total('gross_wage'), total('real_wage_cost_pay')]
  return {
    branch_name: branchOf(firm, id).name,
    source_date: month,
    all_social_security: total('person_social_security'),
    tax: total('tax'),
    real_wage_cost_pay: paid,
    doc_info: attach(firm, `${name}工资表.xlsx`, `应发：${gross}`, `实发：${paid}`),
  }
}

/** What the kind's page shows of an application as it was sent; by `approve_type`. */
export const forms = {
  normal_approve_reimburse: reimburse,
  normal_approve_payout: payout,
  normal_approve_borrow: borrow,
  normal_approve_linkuan: borrow,
  normal_approve_claim: claim,
  normal_approve_purchase: purchase,
  normal_approve_maintain: maintain,
} satisfies Record<string, (firm: Firm, sent: Body, applicant: Person) => object>

/** Those of the start are made up as the app would have sent them. */
const filler =
  (kind: keyof typeof forms): Filler<ApprovalDetail> =>
  (firm, approval, applicant) => ({
    body: forms[kind](firm, (approval.sent ??= samples[kind](firm, approval, applicant)), applicant),
  })

/**
 * A filler is made for each key of `forms`, so a new kind needs an entry there and one in
 * `samples`. Wages stand apart because their filler returns its fields directly, without a `body`
 * around them.
 */
export const finance = {
  ...Object.fromEntries((Object.keys(forms) as (keyof typeof forms)[]).map((kind) => [kind, filler(kind)])),
  finance_approve_wage: wage,
}
