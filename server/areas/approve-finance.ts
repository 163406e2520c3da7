/*
 * Takes in applications that concern money and property, and gives back their details, the data to
 * start one again and the choices their forms offer. Every application goes through start, which
 * checks the cases named, builds the form's body for a title and files the approval with what was
 * sent. Whatever depends on a filed approval, such as write-offs and saved payees, is stored only
 * after start has returned.
 */
import type {
  ApplicantRecord,
  ExpenseEntry,
  MaintainOptions,
  SavedPayee,
} from '../../src/api/application-record.ts'
import type { ReimburseBody } from '../../src/api/approval-finance-record.ts'
import type { ApprovalWith } from '../../src/api/approval-record.ts'
import { writeOffsFor, writtenOffBy } from '../rules/advances.ts'
import { refuse } from '../answer.ts'
import { forms, totalOf, type SentExpenses } from '../rules/approval-forms/finance.ts'
import { staff } from '../rules/approval-forms/form.ts'
import { apply, approvalDetail, approvalOf, detailCall, formOf } from '../rules/approvals.ts'
import { ownRows, paged, rowOf, records, type Body, type Caller, type Calls, type Handler } from '../area.ts'
import { openCase } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import type { SentFor } from '../records/approvals.ts'
import type { Person } from '../records/people.ts'

type Kind = keyof typeof forms

/**
 * Counts UTF-16 units of the title without the ellipsis: 30 stay whole, while 35 become the first
 * 30 and "…".
 */
const longest = 30

/** The reason, or where none was given the first thing that is asked for. */
function titleOf({ remark, fee_info, maintain_info, scrap_info }: Body): string {
  // Object() turns a missing maintain_info and scrap_info into an empty object, so reading the
  // name gives undefined instead of failing.
  const item = records(fee_info)[0]?.name ?? Object(maintain_info ?? scrap_info).property_info_name
  // An empty remark counts as none, because || passes over it.
  const title = String(remark || item).trim()
  return title.length > longest ? `${title.slice(0, longest)}…` : title
}

/** What is spent on a case is asked for by those who may see its inside. */
function start(caller: Caller, approve_type: Kind, sent: SentFor<Kind>, projects: unknown[] = []) {
  // Entries without a case are passed over. openCase is called only for its check, and before
  // apply, so that nothing is filed when it refuses.
  for (const id of projects) if (id) openCase(caller.firm, caller.me, id)
  // The body serves for the title alone; what gets filed is sent, as it came in.
  const body = forms[approve_type](caller.firm, sent, caller.me)
  return apply(caller, { approve_type, title: titleOf(body as unknown as Body), sent })
}

/**
 * May hold undefined for expenses that belong to no case; start skips those.
 */
const projectsIn = ({ info }: SentExpenses) => records<ExpenseEntry>(info).map(({ project_id }) => project_id)

/** Whom somebody has had paid is offered to him the next time. */
function savePayee({ payees }: Firm, me: Person, sent: SentExpenses) {
  const { receive_type, receive_name, bank_name, bank_account } = sent
  // Only receive_type 2 leaves a payee behind, whether it comes as a number or as text.
  if (Number(receive_type) !== 2) return
  const payee = {
    receive_name: String(receive_name),
    bank_name: String(bank_name),
    bank_account: String(bank_account),
  }
  // The bank account alone decides. The same account under another name adds nothing, and the name
  // saved first stays.
  const isKnown = ownRows(payees, me).some((known) => known.bank_account === payee.bank_account)
  if (!isKnown) payees.push({ person_id: me.id, ...payee })
}

/**
 * Assets belong to a law firm, so everyone in it chooses from the same ones.
 */
const assetsOf = ({ assets }: Firm, me: Person) =>
  assets.filter(({ lawfirm_id }) => lawfirm_id === me.lawfirm_id)

/** What the applicant fills in again. */
const restart =
  <Form>(approve_type: Kind): Handler<Form, { id?: unknown }> =>
  ({ id }, { firm, me }) => {
    const approval = approvalOf(firm, me, id, approve_type)
    // Others may be able to open the approval, but its form is handed back to the applicant alone.
    if (approval.admin_id !== me.id) refuse('只有申请人可以重新发起')
    return (formOf(firm, approval) as { body: Form }).body
  }

export const calls: Calls = {
  '/api/approve/reimburse'(sent, caller) {
    const { firm, me } = caller
    // Worked out before anything is filed, from the advances chosen and the total claimed, so a
    // refusal here leaves no approval behind.
    const writeOffs = writeOffsFor(firm, me, sent.payout_ids, totalOf(sent))
    const { id } = start(caller, 'normal_approve_reimburse', sent, projectsIn(sent))
    // The write-offs need the id of the approval, which exists only now. writtenOffBy finds them
    // by it for the detail.
    firm.writeOffs.push(...writeOffs.map((each) => ({ claim_id: id, ...each })))
    savePayee(firm, me, sent)
  },
  '/api/approve/payout'(sent, caller) {
    start(caller, 'normal_approve_payout', sent, projectsIn(sent))
    // Comes after start, so a refused application doesn't add to the saved payees.
    savePayee(caller.firm, caller.me, sent)
  },
  '/api/approve/borrow': (sent, caller) =>
    void start(caller, 'normal_approve_borrow', sent, [sent.project_id]),
  '/api/approve/linkuan': (sent, caller) =>
    void start(caller, 'normal_approve_linkuan', sent, [sent.project_id]),
  '/api/approve/claim': (sent, caller) => void start(caller, 'normal_approve_claim', sent),
  '/api/approve/purchase': (sent, caller) => void start(caller, 'normal_approve_purchase', sent),
  '/api/approve/maintain'(sent, caller) {
    // Looked up among the assets of the caller's law firm, and refused if scrapped before an
    // approval is filed. The list in apply_maintain leaves scrapped assets out, but one can be
    // scrapped after that list was fetched.
    const { isScrapped } = rowOf(assetsOf(caller.firm, caller.me), sent.property_info_id)
    if (isScrapped) refuse('该资产已报废')
    start(caller, 'normal_approve_maintain', sent)
  },

  '/api/approve/detail_reimburse_for_app'({ id }, { firm, me }) {
    const detail = approvalDetail(firm, me, id, 'normal_approve_reimburse')
    const { body } = detail as ApprovalWith<ReimburseBody>
    // The stored body is copied, not changed; payout_list is put together anew at each request.
    // The id may come as text, while write-offs are looked up by number.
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
    property_info_list: assetsOf(firm, me).filter(({ isScrapped }) => !isScrapped),
  }),
}
