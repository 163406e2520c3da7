import type { CaseChangeInfo, ChangeApplyData, RefundFigures } from '../../src/api/case-form.ts'
import type { CaseChange } from '../../src/api/case-record.ts'
import { RISK_TYPE_ENUM, TYPE_AND_PAY_TYPE } from '../../src/utils/case-enums.ts'
import { listOf, records, rowOf, type Body, type Calls } from '../area.ts'
import { editInfo, filesOf } from '../case-edit-info.ts'
import { invoicedFor, receivedFor } from '../case-finance.ts'
import { feePart } from '../case-form.ts'
import { actionsOf, openCase } from '../cases.ts'
import { storedFile } from '../files.ts'
import type { Firm } from '../firm.ts'
import { labelOf } from '../options.ts'
import type { Case } from '../seed/cases.ts'

const { Phase, HalfRisk, TotalRisk } = TYPE_AND_PAY_TYPE

/** A running case with what was received for it, which pays the earlier stages first. */
function changeData(firm: Firm, each: Case): Omit<ChangeApplyData, '_projectId'> {
  const { pay_type, risk_type, amount, risk_amount, receive_list = [] } = editInfo(firm, each)
  const receipt_amount = receivedFor(firm, each)
  const isRisky = pay_type === TotalRisk || pay_type === HalfRisk
  const basic_amount = pay_type === HalfRisk ? Math.min(receipt_amount, Number(amount)) : 0
  let left = receipt_amount
  return {
    id: each.id,
    pay_type: pay_type!,
    amount,
    receive_list,
    risk_type,
    receipt_amount,
    receipt_list: receive_list.map(({ step_id = 0, step_name = '', amount: due }) => {
      const received = Math.min(left, Number(due))
      left -= received
      return { step_id, step_name, amount: received }
    }),
    basic_amount,
    risk_amount: isRisky ? receipt_amount - basic_amount : 0,
    should_risk_amount: risk_type === RISK_TYPE_ENUM.Solid ? Number(risk_amount) : 0,
    refund_mode: 3,
    refund_mode_text: '退回客户银行账户',
    amount_info: { invoice_amount: invoicedFor(firm, each), receipt_amount },
  }
}

const above = (received: number, due: unknown) => Math.max(received - (Number(due) || 0), 0)

/** What was received beyond the new terms goes back. */
function refundFigures(firm: Firm, each: Case, terms: Body): RefundFigures {
  const { receipt_amount, receipt_list, basic_amount, risk_amount } = changeData(firm, each)
  const way = Number(terms.pay_type)
  const items = records(terms.receive_list)
  const due = items.length ? items.reduce((sum, { amount }) => sum + (Number(amount) || 0), 0) : terms.amount
  const basic = basic_amount || receipt_amount
  return {
    amount: way === HalfRisk ? above(basic, terms.amount) : above(receipt_amount, due),
    receipt_amount,
    receipt_list:
      way === Phase
        ? items.map(({ step_id, step_name, amount }) => {
            const received = receipt_list.find((item) => item.step_id === Number(step_id))?.amount ?? 0
            return {
              step_id: Number(step_id),
              step_name: String(step_name),
              amount: above(received, amount),
              receipt_amount: received,
            }
          })
        : [],
    risk_amount: above(way === TotalRisk ? receipt_amount : risk_amount, terms.risk_amount),
    receipt_risk_amount: risk_amount,
    receipt_basic_amount: basic,
  }
}

const names = (list: unknown, field = 'name') =>
  listOf(list).map((entry) => String(Object(entry)[field] ?? ''))

/** The values that a change of a case shows, as texts. */
const shownValues = (firm: Firm, body: Body): Record<string, string[]> => ({
  业务类型: [labelOf(firm.caseTypes, Number(body.category_id))],
  案由: listOf(body.category_ids).map((cause) =>
    labelOf(firm.causes[Number(body.category_id)] ?? [], Number(cause)),
  ),
  委托类型: [labelOf(firm.caseFormOptions.bid_type, Number(body.bid_type))],
  监管标签: listOf(body.case_level).map((tag) => labelOf(firm.caseLevels, Number(tag))),
  委托人: names(body.mandator_client_list),
  当事人: names(body.client_list),
  其他当事人: names(body.opposite_client_list),
  承办律师: names(body.admin_list, 'admin_name'),
  备注: [String(body.remark ?? '')],
})

function changes(firm: Firm, before: Body, after: Body): CaseChange[] {
  const [former, next] = [shownValues(firm, before), shownValues(firm, after)]
  return Object.keys(former)
    .filter((label) => former[label].join() !== next[label].join())
    .flatMap((label) =>
      [former, next].map((values, index) => ({
        label,
        type: index + 1,
        create_time_text: '',
        value: values[label].join('、'),
      })),
    )
}

export const calls: Calls = {
  '/api/project/apply_change'({ id }, { firm, me }) {
    const each = openCase(firm, me, id)
    const mayChange = !!actionsOf(firm, me, each).change
    return {
      ...changeData(firm, each),
      button_option: { basicInfo: mayChange, unwind_refund_revoke: mayChange },
    }
  },
  '/api/project/edit_change_info': (body, { firm, me }) =>
    refundFigures(firm, openCase(firm, me, body.id), body),
  '/api/project/get_change_info'(body, { firm, me }): CaseChangeInfo {
    const each = openCase(firm, me, body.id)
    const before = editInfo(firm, each)
    const [old_amount_info, new_amount_info] = [feePart({ ...before }), feePart(body)]
    const isFeeChanged = JSON.stringify(old_amount_info) !== JSON.stringify(new_amount_info)
    return {
      list: changes(firm, { ...before }, body),
      contract_type_name: '服务合同',
      contract_info: before.contract_info,
      new_contract_info: filesOf(body.new_contract, ({ url }) => storedFile(firm, url)),
      is_norm: body.is_norm === undefined || body.is_norm === null ? null : Number(body.is_norm) ? 1 : 0,
      paper_copies: Number(body.paper_copies) || '',
      attachments_info: before.attachments_info,
      new_attachments_info: filesOf(body.attachments, ({ id }) => rowOf(firm.files, id)),
      ...(isFeeChanged && { old_amount_info, new_amount_info }),
    }
  },
}
