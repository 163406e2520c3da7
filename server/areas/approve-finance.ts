import type { ApplicantRecord, MaintainOptions, SavedPayee } from '../../src/api/application-record.ts'
import type { ReimburseBody } from '../../src/api/approval-finance-record.ts'
import type { ApprovalWith } from '../../src/api/approval-record.ts'
import { writeOffsFor, writtenOffBy } from '../rules/advances.ts'
import { refuse } from '../answer.ts'
import { forms, totalOf } from '../rules/approval-forms/finance.ts'
import { staff } from '../rules/approval-forms/form.ts'
import { apply, approvalDetail, approvalOf, detailCall, formOf } from '../rules/approvals.ts'
import { ownRows, paged, records, type Body, type Calls, type Handler } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../seed/people.ts'

type Kind = keyof typeof forms

/** Kinds without a type of to-do wait in the approval centre only. */
const kinds: Record<Kind, [todo_type: string, type_text: string]> = {
  normal_approve_reimburse: ['todo_payment_apply', '报销申请'],
  normal_approve_payout: ['todo_withdraw_apply', '预支申请'],
  normal_approve_borrow: ['', '借支申请'],
  normal_approve_linkuan: ['', '领款申请'],
  normal_approve_claim: ['todo_receive_apply', '领用申请'],
  normal_approve_purchase: ['todo_purchase_apply', '采购申请'],
  normal_approve_maintain: ['todo_maintain_apply', '维修/报废申请'],
}

const longest = 30

/** The reason, or where none was given the first thing that is asked for. */
function titleOf({ remark, fee_info, maintain_info, scrap_info }: Body): string {
  const item = records(fee_info)[0]?.name ?? Object(maintain_info ?? scrap_info).property_info_name
  const title = String(remark || item).trim()
  return title.length > longest ? `${title.slice(0, longest)}…` : title
}

function start(firm: Firm, me: Person, approve_type: Kind, sent: Body) {
  const body = forms[approve_type](firm, sent, me)
  const [todo_type, type_text] = kinds[approve_type]
  return apply(firm, me, {
    todo_type,
    approve_type,
    type_text,
    title: titleOf(body as unknown as Body),
    form: { body },
    sent,
  })
}

const submission =
  (kind: Kind): Handler<void> =>
  (sent, { firm, me }) =>
    void start(firm, me, kind, sent)

/** Whom somebody has had paid is offered to him the next time. */
function savePayee({ payees }: Firm, me: Person, sent: Body) {
  const { receive_type, receive_name, bank_name, bank_account } = sent
  if (Number(receive_type) !== 2) return
  const payee = {
    receive_name: String(receive_name),
    bank_name: String(bank_name),
    bank_account: String(bank_account),
  }
  const isKnown = ownRows(payees, me).some((known) => known.bank_account === payee.bank_account)
  if (!isKnown) payees.push({ person_id: me.id, ...payee })
}

/** What the applicant fills in again. */
const restart =
  <Form>(approve_type: Kind): Handler<Form> =>
  ({ id }, { firm, me }) => {
    const approval = approvalOf(firm, me, { id, approve_type })
    if (approval.admin_id !== me.id) refuse('只有申请人可以重新发起')
    return (formOf(firm, approval) as { body: Form }).body
  }

export const calls: Calls = {
  '/api/approve/reimburse'(sent, { firm, me }) {
    const writeOffs = writeOffsFor(firm, me, sent.payout_ids, totalOf(sent))
    const { id } = start(firm, me, 'normal_approve_reimburse', sent)
    firm.writeOffs.push(...writeOffs.map((each) => ({ claim_id: id, ...each })))
    savePayee(firm, me, sent)
  },
  '/api/approve/payout'(sent, { firm, me }) {
    start(firm, me, 'normal_approve_payout', sent)
    savePayee(firm, me, sent)
  },
  '/api/approve/borrow': submission('normal_approve_borrow'),
  '/api/approve/linkuan': submission('normal_approve_linkuan'),
  '/api/approve/claim': submission('normal_approve_claim'),
  '/api/approve/purchase': submission('normal_approve_purchase'),
  '/api/approve/maintain': submission('normal_approve_maintain'),

  '/api/approve/detail_reimburse_for_app'({ id }, { firm, me }) {
    const detail = approvalDetail(firm, me, { id, approve_type: 'normal_approve_reimburse' })
    const { body } = detail as ApprovalWith<ReimburseBody>
    return { ...detail, body: { ...body, payout_list: writtenOffBy(firm, Number(id)) } }
  },
  '/api/approve/detail_payout_for_app': detailCall('normal_approve_payout'),
  '/api/approve/detail_borrow_for_app': detailCall('normal_approve_borrow'),
  '/api/approve/detail_linkuan_for_app': detailCall('normal_approve_linkuan'),
  '/api/approve/detail_claim_for_app': detailCall('normal_approve_claim'),
  '/api/approve/detail_purchase_for_app': detailCall('normal_approve_purchase'),
  '/api/approve/detail_maintain_for_app': detailCall('normal_approve_maintain'),
  '/api/approve/detail_claim': restart('normal_approve_claim'),
  '/api/approve/detail_maintain': restart('normal_approve_maintain'),

  '/api/approve/get_receive_info_list': (query, { firm, me }) =>
    paged(ownRows(firm.payees, me), query, ({ receive_name, bank_name, bank_account }): SavedPayee => ({
      receive_name,
      bank_name,
      bank_account,
    })),
  '/api/approve/apply_claim': (_, { firm, me }): ApplicantRecord => staff(firm, me),
  '/api/approve/apply_maintain': (_, { firm, me }): MaintainOptions => ({
    ...staff(firm, me),
    property_info_list: firm.assets,
  }),
}
