import { isDeepStrictEqual } from 'node:util'
import type { SealedFile } from '../../src/api/approval-record.ts'
import type { CaseChangeInfo, ChangeApplyData, RefundFigures } from '../../src/api/case-changes-record.ts'
import type { FeeSectionData, ReceiveItem } from '../../src/api/case-form-record.ts'
import { RISK_TYPE_ENUM, TYPE_AND_PAY_TYPE } from '../../src/api/case-enums.ts'
import { sum, sumAmounts } from '../../src/utils/money.ts'
import { $isEmpty } from '../../src/utils/plain.ts'
import { changesBetween, sidesOf } from './amendments.ts'
import { cardOf } from './approval-forms/cases.ts'
import { feeTerms } from './case-fees.ts'
import { records, rowOf, type Body } from '../area.ts'
import { booksOf, excess, paymentsOf } from './books.ts'
import { editInfo, feeFields, feePart, filesOf, pickFrom } from './case-edit-info.ts'
import { invoicedFor } from './case-finance.ts'
import { storedFile } from '../files.ts'
import type { Firm } from '../firm.ts'
import type { Approval, SentFor } from '../records/approvals.ts'
import type { Case } from '../records/cases.ts'
import type { FeePart } from '../records/received-payments.ts'

const { Staging, Phase, HalfRisk, TotalRisk } = TYPE_AND_PAY_TYPE
const { Solid, Percent } = RISK_TYPE_ENUM

type SentChange = SentFor<'project_approve_change'>

const less = (due: unknown, part: unknown) => sum([due, -Number(part)])

/** What was received pays the earlier parts of a fee first, and all that is left counts for the last one. */
function spread(received: number, dues: unknown[]): number[] {
  let left = received
  return dues.map((due, index) => {
    const part = index === dues.length - 1 ? left : Math.min(left, Number(due) || 0)
    left = less(left, part)
    return part
  })
}

type Due = Pick<FeePart, 'kind' | 'step_id'> & { due: unknown }

/** What was received for each part of a fee: what was booked for it, and its share of all else. */
function receivedParts(firm: Firm, each: Case, dues: Due[]): number[] {
  const parts = paymentsOf(firm, each).flatMap(({ parts, isFormer }) => (!isFormer && parts) || [])
  let left = booksOf(firm, each).received
  const booked = dues.map(({ kind, step_id }) => {
    const part = sumAmounts(parts.filter((one) => one.kind === kind && one.step_id === step_id))
    // An old debt may have taken some of it.
    const counted = Math.min(part, left)
    left = less(left, counted)
    return counted
  })
  const others = spread(
    left,
    dues.map(({ due }, index) => excess(due, booked[index])),
  )
  return booked.map((amount, index) => sum([amount, others[index]]))
}

/** A running case with what was received for it. */
export function changeData(firm: Firm, each: Case): Omit<ChangeApplyData, '_projectId' | 'button_option'> {
  const { pay_type, risk_type, amount, risk_amount, receive_list = [] } = editInfo(firm, each)
  const receipt_amount = booksOf(firm, each).received
  const isRisky = pay_type === TotalRisk || pay_type === HalfRisk
  const [basic_amount, risk_received] = isRisky
    ? receivedParts(firm, each, [
        { kind: 'basic', due: pay_type === HalfRisk ? amount : 0 },
        { kind: 'risk', due: risk_amount },
      ])
    : [0, 0]
  const received = receivedParts(
    firm,
    each,
    receive_list.map((item) => ({ kind: 'step', step_id: item.step_id, due: item.amount })),
  )
  return {
    ...cardOf(firm, each),
    id: each.id,
    pay_type: pay_type!,
    amount: pay_type === Staging ? each.amount : amount,
    receive_list,
    risk_type,
    receipt_amount,
    receipt_list: receive_list.map(({ step_id = 0, step_name = '' }, index) => ({
      step_id,
      step_name,
      amount: received[index],
    })),
    basic_amount,
    risk_amount: risk_received,
    // A percentage is due once the outcome is known, and is paid then.
    should_risk_amount: risk_type === Solid ? Number(risk_amount) : risk_received,
    refund_mode: 3,
    refund_mode_text: '退回客户银行账户',
    amount_info: { invoice_amount: invoicedFor(firm, each), receipt_amount },
  }
}

type Paid = ReturnType<typeof changeData>

/** Where a fee by stages stays one, each stage keeps what was received for it, and nothing is due for one that is dropped. */
function stageFigures({ pay_type, receipt_amount, receipt_list }: Paid, terms: SentChange) {
  const isKept = pay_type === Phase
  const stages = records<ReceiveItem>(terms.receive_list).map(({ step_id, step_name, amount }) => ({
    step_id: Number(step_id),
    step_name: String(step_name),
    due: amount,
  }))
  const dropped = receipt_list.filter(({ step_id }) => !stages.some((stage) => stage.step_id === step_id))
  const dues = isKept ? [...stages, ...dropped.map((stage) => ({ ...stage, due: 0 }))] : stages
  const received = isKept
    ? dues.map(({ step_id }) => receipt_list.find((stage) => stage.step_id === step_id)?.amount ?? 0)
    : spread(
        receipt_amount,
        dues.map(({ due }) => due),
      )
  return dues.map(({ step_id, step_name, due }, index) => ({
    step_id,
    step_name,
    amount: excess(received[index], due),
    receipt_amount: received[index],
  }))
}

/** What was received beyond the new terms goes back; all amounts together are the refund. */
export function refundFigures(firm: Firm, each: Case, terms: SentChange): RefundFigures {
  const paid = changeData(firm, each)
  const { receipt_amount } = paid
  const way = Number(terms.pay_type)
  const figures: RefundFigures = {
    amount: 0,
    receipt_amount,
    receipt_list: [],
    risk_amount: 0,
    receipt_risk_amount: 0,
    receipt_basic_amount: 0,
  }
  if (way === Phase) return { ...figures, receipt_list: stageFigures(paid, terms) }
  if (way !== TotalRisk && way !== HalfRisk) {
    const due = way === Staging ? sumAmounts(records<ReceiveItem>(terms.receive_list)) : terms.amount
    return { ...figures, amount: excess(receipt_amount, due) }
  }
  const basicDue = way === HalfRisk ? terms.amount : 0
  // What was paid for success so far is due by a percentage too.
  const riskDue = Number(terms.risk_type) === Percent ? paid.risk_amount : terms.risk_amount
  const [basic, risk] =
    way === paid.pay_type
      ? [paid.basic_amount, paid.risk_amount]
      : spread(receipt_amount, [basicDue, riskDue])
  return {
    ...figures,
    amount: excess(basic, basicDue),
    risk_amount: excess(risk, riskDue),
    receipt_risk_amount: risk,
    receipt_basic_amount: basic,
  }
}

/** All that goes back. */
export const refundTotal = ({ amount, risk_amount, receipt_list }: RefundFigures) =>
  sum([amount, risk_amount, sumAmounts(receipt_list)])

/** The fee that is left when the client is released from a part of it, which comes off its last parts first. */
export function remainingFee(
  firm: Firm,
  each: Case,
  released: SentFor<'project_approve_unwind_refund_revoke'>,
): Partial<FeeSectionData> {
  const fee = feePart({ ...editInfo(firm, each) })
  const { pay_type, amount, risk_amount, receive_list = [] } = fee
  const stages = records<ReceiveItem>(released.receive_list)
  if (pay_type === Phase && stages.length) {
    const partOf = (wanted?: number) => stages.find(({ step_id }) => Number(step_id) === wanted)?.amount
    return {
      ...fee,
      receive_list: receive_list.map((stage) => ({
        ...stage,
        amount: excess(stage.amount, partOf(stage.step_id)),
      })),
    }
  }
  if (pay_type === Phase || pay_type === Staging) {
    let left = Number(released.amount) || 0
    const parts = receive_list.toReversed().map((item) => {
      const due = excess(item.amount, left)
      left = excess(left, item.amount)
      return { ...item, amount: due }
    })
    return { ...fee, receive_list: parts.toReversed() }
  }
  const ofRisk = sum([released.risk_amount, excess(released.amount, amount)])
  return {
    ...fee,
    amount: excess(amount, released.amount),
    ...(fee.risk_type === Solid && { risk_amount: excess(risk_amount, ofRisk) }),
  }
}

/** The same with every success fee as an amount, since it is known by now. */
export function remainingTerms(
  firm: Firm,
  each: Case,
  released: SentFor<'project_approve_unwind_refund_revoke'>,
): Partial<FeeSectionData> {
  const { pay_type, should_risk_amount } = changeData(firm, each)
  const isRisky = pay_type === TotalRisk || pay_type === HalfRisk
  return {
    ...remainingFee(firm, each, released),
    ...(isRisky && { risk_type: Solid, risk_amount: excess(should_risk_amount, released.risk_amount) }),
  }
}

export const contractsOf = (firm: Firm, body: SentChange) =>
  filesOf(body.new_contract, ({ url }) => storedFile(firm, url)) as SealedFile[]

export const attachmentsOf = (firm: Firm, body: SentChange) =>
  filesOf(body.attachments, ({ id }) => rowOf(firm.files, id)) as SealedFile[]

/**
 * Forms send back what they got in other words: "3000" for 3000, nothing in many ways, and pictures at the address at
 * which the phone reaches them.
 */
const comparable = (value: unknown) =>
  JSON.parse(
    JSON.stringify([value], (_, part) => {
      // Of longer numbers, such as those of accounts, the last digits would be lost.
      const isAmount = typeof part === 'string' && part.length < 16 && !Number.isNaN(Number(part))
      const said = isAmount ? Number(part) : part
      if ($isEmpty(said) || !said) return undefined
      return typeof said === 'string' ? said.replace(/^https?:\/\/[^/]+/, '') : said
    }),
  )

const isSame = (one: unknown, other: unknown) => isDeepStrictEqual(comparable(one), comparable(other))

/** The terms of a fee as people read them. */
const readable = (firm: Firm, fee: Partial<FeeSectionData>) => ({
  ...feeTerms(firm, fee),
  receive_list: records(fee.receive_list).map(({ step_name, amount }) => [step_name, amount]),
})

const isSameFee = (firm: Firm, one: Body, other: Body) =>
  isSame(readable(firm, feePart(one)), readable(firm, feePart(other)))

/** What a change says for itself. */
const ownFields = [
  'remark',
  'is_norm',
  'paper_copies',
  'contract',
  'contract_info',
  'attachments',
  'attachments_info',
]
/** They are changed together. */
const feeTermFields: string[] = feeFields.filter((name) => name !== 'pay_mode' && name !== 'pay_mode_type')

function untouchedFields(firm: Firm, each: Case, sent: Body): string[] {
  const before: Body = { ...editInfo(firm, each) }
  const others = Object.keys({ ...before, ...sent }).filter(
    (name) => ![...ownFields, ...feeTermFields].includes(name) && isSame(before[name], sent[name]),
  )
  return isSameFee(firm, before, sent) ? [...others, ...feeTermFields] : others
}

/** A change as it is meant: what it left alone stays as the case has it by then. */
export function changedForm(firm: Firm, each: Case, approval: Approval): SentChange {
  const sent = approval.sent!
  const untouched = (approval.untouched ??= untouchedFields(firm, each, sent))
  // Another way of payment has other terms, of which none may stay.
  const isOutdated = (name: string) => untouched.includes(name) && feeTermFields.includes(name)
  const meant = Object.keys(sent).filter((name) => !isOutdated(name))
  return { ...pickFrom(sent, meant), ...pickFrom({ ...editInfo(firm, each) }, untouched) }
}

/** What the case form has sent, beside the case as it stands. */
export function changeInfo(firm: Firm, each: Case, body: SentChange): CaseChangeInfo {
  const before = editInfo(firm, each)
  const [oldFee, newFee] = [feePart({ ...before }), feePart(body)]
  const new_contract_info = contractsOf(firm, body)
  const new_attachments_info = attachmentsOf(firm, body)
  const is_norm = Number(body.is_norm) === 1
  return {
    // The remark of a change is its own.
    list: changesBetween(firm, before, { ...body, remark: before.remark }).flatMap((change) =>
      sidesOf(change),
    ),
    contract_type_name: '服务合同',
    is_norm: is_norm ? 1 : 0,
    paper_copies: Number(body.paper_copies) || '',
    ...((is_norm || new_contract_info.length) && {
      contract_info: before.contract_info as SealedFile[],
      new_contract_info,
    }),
    ...(new_attachments_info.length && {
      attachments_info: before.attachments_info as SealedFile[],
      new_attachments_info,
    }),
    ...(!isSameFee(firm, oldFee, newFee) && {
      old_amount_info: feeTerms(firm, oldFee),
      new_amount_info: feeTerms(firm, newFee),
    }),
  }
}
