/*
 * Registers a case from its form and saves later changes to it. addCase and editCase share one
 * path: the team is checked, fill writes the form into the case and renews its team, stages and
 * contacts, and submit then leaves a draft, registers a consultation at once or applies for
 * approval. A case made from an order also takes over the money paid for it. The order of these
 * steps matters, because submit reads what fill has stored.
 */
import dayjs from 'dayjs'
import type { SealedFile } from '../../src/api/approval-record.ts'
import type { CaseContact } from '../../src/api/case-parties-record.ts'
import type { CaseFormData, FeeSectionData } from '../../src/api/case-form-record.ts'
import { CASE_STATUS_ENUM, CATEGORY_ENUM, ENTRUST_TYPE_ENUM } from '../../src/api/case-enums.ts'
import { refuse } from '../answer.ts'
import { receive } from './allotments.ts'
import { shownOf } from './amendments.ts'
import { contractOf } from './approval-forms/cases.ts'
import { apply } from './approvals.ts'
import { listOf, nextId, numbersOf, records, rowOf, type Caller } from '../area.ts'
import { booksOf } from './books.ts'
import { editInfo, feeFields, formIn, pickFrom, type SentCase } from './case-edit-info.ts'
import { feeOf } from './case-fees.ts'
import { announceTeam, checkedTeam, setTeam, teamOf } from './case-teams.ts'
import { clientIdsOf, currentStage, logActivity, stagesOf } from './cases.ts'
import { hasClash } from './clashes.ts'
import { knownClients } from './clients.ts'
import { fileEngagement } from './engagements.ts'
import type { Firm } from '../firm.ts'
import { labelOf } from './options.ts'
import { actionsOf } from './orders.ts'
import type { Order } from '../records/orders.ts'
import { caseName, nextCaseNumber } from './case-names.ts'
import type { Case, StoredCaseForm } from '../records/cases.ts'
import { stageStatus } from '../records/lawsuit-stages.ts'
import type { Person } from '../records/people.ts'

/** What the case itself holds, or only its form needs. */
const notKept: string[] = [
  'category_id',
  'category_ids',
  'bid_type',
  'content',
  'start_end_time',
  'case_level',
  'remark',
  'admin_list',
  'contractor',
  'attachments_info',
  'formStatus',
  'commit',
  'order_id',
] satisfies (keyof CaseFormData)[]

/** Of the rest, what others read as lists of records. */
const keptLists: string[] = [
  'mandator_client_list',
  'client_list',
  'opposite_client_list',
  'contact_list',
  'receive_list',
  'risk_percent_info',
] satisfies (keyof CaseFormData)[]

/** All else is kept as it was sent. */
function keptPart(firm: Firm, body: SentCase) {
  // The names come from what shownOf returns for this form, less those in notKept; a field outside
  // them is not stored even if it was sent. Lists go through records, so that later readers can
  // rely on their shape.
  const kept = Object.keys(shownOf(firm, body)).filter((name) => !notKept.includes(name))
  return Object.fromEntries(
    Object.entries(pickFrom(body, kept)).map(([name, value]) => [
      name,
      keptLists.includes(name) ? records(value) : value,
    ]),
  )
}

/** The parties on both sides, as a form names them. */
export const partiesOf = (firm: Firm, me: Person, form: SentCase) => ({
  mandator_client_ids: partyIds(firm, me, form.mandator_client_list),
  client_ids: partyIds(firm, me, form.client_list),
  opposite_client_ids: partyIds(firm, me, form.opposite_client_list),
})

/** The ids of parties that the caller's law firm knows. */
function partyIds(firm: Firm, me: Person, value: unknown): number[] {
  const known = knownClients(firm, me)
  // The id is taken from the row found among the known clients, not from the form. The Set lets a
  // party that was named twice count once.
  return [...new Set(records(value).map(({ id }) => rowOf(known, id).id))]
}

/** What a case is about and between whom, from which it has its name. */
export function subjectOf(firm: Firm, me: Person, body: SentCase) {
  const category_id = Number(body.category_id)
  const { mandator_client_ids: mandator_ids, opposite_client_ids, ...parties } = partiesOf(firm, me, body)
  // A form without a client list means that the mandators are themselves the clients.
  const client_ids = parties.client_ids.length ? parties.client_ids : mandator_ids
  const category_ids = numbersOf(body.category_ids)
  const nameOf = (id: number | undefined) => id && rowOf(firm.clients, id).name
  const content = String(body.content ?? '')
  // The name prefers the chosen causes, joined by 、, and falls back on the free text when none is
  // chosen.
  const subject = category_ids.map((cause) => labelOf(firm.causes[category_id] ?? [], cause)).join('、')
  return {
    category_id,
    category_ids,
    mandator_ids,
    client_ids,
    opposite_client_ids,
    content,
    name: caseName(
      category_id,
      subject || content,
      nameOf(client_ids[0]) || '',
      nameOf(opposite_client_ids[0]) || '',
    ),
  }
}

/** Gives a case other terms of its fee, and with them other fields of its form. */
export function setFee(
  firm: Firm,
  each: Case,
  fee: Partial<FeeSectionData>,
  others: Pick<SentCase, 'is_norm' | 'paper_copies' | 'contract'> = {},
) {
  // formIn also serves a case that has no stored form: the derived one is taken as the base and is
  // stored from here on.
  const former = Object.entries(formIn(firm, each))
  // All former fee fields go, not just those that are replaced. Otherwise a receive_list would
  // stay behind after a change from instalments to a single payment.
  const kept = former.filter(([name]) => !(feeFields as readonly string[]).includes(name))
  each.form = { ...Object.fromEntries(kept), ...fee, ...others } as StoredCaseForm
  // The stored amount has to follow the terms, so it is computed from the new fee alone.
  each.amount = feeOf({ ...fee })
}

/** Takes over what the form sent, and names the case after it. */
export function fill(caller: Caller, each: Case, body: SentCase) {
  const { firm, me } = caller
  // Parties, team and category are worked out before anything is assigned, so a form refused up to
  // that point leaves the case as it was.
  const subject = subjectOf(firm, me, body)
  const { category_id } = subject
  const [client_id] = clientIdsOf(subject)
  const team = teamOf(firm, me, body.admin_list)
  // A missing category is NaN and matches nothing, and the check on code keeps an entry with code
  // 0 from being chosen.
  if (!firm.options.case_type.some(({ code }) => code && code === category_id)) refuse('请选择业务类型')
  Object.assign(each, {
    ...subject,
    source: client_id ? rowOf(firm.clients, client_id).source : 0,
    bid_type: Number(body.bid_type) || ENTRUST_TYPE_ENUM.Entrust,
    case_levels: numbersOf(body.case_level),
    contract_remark: String(body.remark ?? ''),
    start_end_time: listOf(body.start_end_time).map(String),
    amount: feeOf(body),
    form: keptPart(firm, body),
  } satisfies Partial<Record<keyof Case, unknown>>)
  // These come after the assignment because renewStages picks its steps by the category just
  // stored in the case.
  setTeam(caller, each, team)
  renewStages(firm, each, body)
  renewContacts(firm, each, body)
}

/** The current stage is under way, with the positions that the parties have in it; what is known of a stage stays. */
function renewStages(
  firm: Firm,
  each: Case,
  { agency_steps, current_step, client_list, opposite_client_list }: SentCase,
) {
  // The old stages are fetched before they are taken out of the firm's list, since their ids,
  // sites and other data are carried over below. A stage whose step is no longer chosen is not put
  // back.
  const former = stagesOf(firm, each)
  firm.lawsuitStages = firm.lawsuitStages.filter((stage) => !former.includes(stage))
  const current = Number(current_step)
  // Positions by party id, from both sides together. They are written to the current stage alone;
  // other stages keep the ones they had.
  const positions = Object.fromEntries(
    [...records(client_list), ...records(opposite_client_list)].map((party) => [
      Number(party.id),
      Number(party.lawsuit_position),
    ]),
  )
  // The steps follow the firm's order for the category, not the order in which the form sent them.
  // The comparison of places below depends on that.
  const steps = (firm.agencySteps[each.category_id] ?? []).filter(({ code }) =>
    numbersOf(agency_steps).includes(code),
  )
  // Is -1 when the current step is not among those chosen; then no stage counts as current or
  // over.
  const place = steps.findIndex(({ code }) => code === current)
  // Compared with the stages as they were before this save. If the current step is the same, known
  // stages keep their status; if it moved, all are set anew.
  const isUnmoved = currentStage(former)?.step === current
  for (const [index, { code }] of steps.entries()) {
    const isCurrent = index === place
    const known = former.find(({ step }) => step === code)
    // With four steps and the third as current, the first two are over, the third is under way and
    // the fourth is waiting.
    const status = isCurrent ? stageStatus.underWay : index < place ? stageStatus.over : stageStatus.waiting
    const stage = known ?? {
      id: nextId(),
      project_id: each.id,
      step: code,
      positions: {},
      site: '',
      site_case_number: '',
      bench: [],
    }
    firm.lawsuitStages.push({
      ...stage,
      // A stage that is over does not begin again because the form was saved.
      status: known && isUnmoved ? known.status : status,
      ...(isCurrent && { positions }),
    })
  }
}

function renewContacts(firm: Firm, each: Case, { contact_list }: SentCase) {
  // Contacts are replaced as a whole and get new ids with each save, so nothing should hold on to
  // a contact's id.
  firm.caseContacts = firm.caseContacts.filter(({ project_id }) => project_id !== each.id)
  for (const { name, mobile, is_main } of records<CaseContact>(contact_list)) {
    firm.caseContacts.push({
      id: nextId(),
      project_id: each.id,
      name: String(name),
      mobile: String(mobile),
      is_main: Number(is_main) ? 1 : 0,
    })
  }
}

/** A draft waits for its lawyer, everything else for the head of the firm; a consultation needs no approval. */
function submit(caller: Caller, each: Case, commit: unknown) {
  const { firm, me } = caller
  // A draft ends here: it gets no number, no application and no new status.
  if (commit === 'save') return logActivity(firm, me, each.id, { title: '暂存了案件' })
  const { id, name, category_id } = each
  // A number is given at the first real submission and kept when the case is submitted again.
  each.number ||= nextCaseNumber(firm, each.accept_time)
  logActivity(firm, me, id, { title: '登记了案件' })
  if (category_id === CATEGORY_ENUM.Consult) {
    each.status = CASE_STATUS_ENUM.Registered
    // The consultation goes straight to its filed contract. editInfo supplies the stored files in
    // full, where the form itself holds only references to them.
    const form = editInfo(firm, each)
    fileEngagement(firm, each, {
      contract_info: contractOf(firm, me, { ...form }, form.contract_info),
      attachments_info: form.attachments_info as SealedFile[],
    })
    return announceTeam(caller, each)
  }
  const application = {
    approve_type: 'project_approve_accept',
    title: name,
    project_id: id,
    project_status: CASE_STATUS_ENUM.Unaccepted,
  } as const
  // The form is certain to be there because fill has stored it just before. The last argument
  // leaves the case's own id for the search for clashes, and the status moves to Accepting only
  // after the application was made.
  apply(caller, application, hasClash(firm, me, partiesOf(firm, me, each.form!), id))
  each.status = CASE_STATUS_ENUM.Accepting
  announceTeam(caller, each)
}

/** What a client was asked for an order is what its case asks for. */
export function checkFee(asked: number, form: SentCase) {
  // Compares totals, so the client's 6,000 may be split into two instalments of 3,000.
  if (feeOf(form) !== asked) refuse(`收费金额应与订单金额${asked}元一致，请刷新后重试`)
}

/** The order of which a form registers the case. */
export function orderToRegister(firm: Firm, me: Person, form: SentCase) {
  // Only an order taken by the caller is found. For a form without order_id the number is NaN, and
  // the result is undefined, as for someone else's order.
  const order = firm.orders.find(({ id, taker_id }) => id === Number(form.order_id) && taker_id === me.id)
  if (!order) return undefined
  // One order leads to one case at most; takeOver sets this link.
  if (order.project_id) refuse('该订单已登记案件')
  const { register, create_project } = actionsOf(firm, me, order)
  if (!register && !create_project) refuse('该订单当前不能登记案件')
  checkFee(booksOf(firm, order).asked, form)
  return order
}

/** From now on the case holds what the client has paid for the order. */
function takeOver(firm: Firm, order: Order, each: Case) {
  const { received: amount } = booksOf(firm, order)
  order.project_id = each.id
  const { name: payer } = rowOf(firm.clients, order.client_id)
  // An order on which nothing was paid creates no payment. Otherwise the sum is booked once, under
  // the order's own creation time.
  if (amount) receive(firm, { project_id: each.id, payer, amount, time: order.createtime })
}

export function addCase(caller: Caller, body: SentCase, order?: Order): Case {
  const { firm, me } = caller
  checkedTeam(firm, me, body.admin_list)
  // The cast hides that name, team, amount and form are still missing. fill has to run before
  // anything reads them.
  const each = {
    id: nextId(),
    number: '',
    status: CASE_STATUS_ENUM.Unaccepted,
    former_fees: 0,
    is_batch: 0,
    complete: 0,
    accept_time: dayjs().format('YYYY-MM-DD'),
    register_time: '',
    end_case_time: '',
    archive_time: '',
    digest: '',
    creator_id: me.id,
    told_ids: [] as number[],
  } as Case
  fill(caller, each, body)
  // The case joins the firm only after fill has accepted the form, and it has its place and an
  // empty library before a payment or an application refers to its id.
  firm.cases.push(each)
  firm.libraries.set(each.id, [])
  if (order) takeOver(firm, order, each)
  submit(caller, each, body.commit)
  return each
}

export function editCase(caller: Caller, each: Case, body: SentCase) {
  // Takes the same path as a new case, without an order. Saving as a draft leaves the number and
  // status as they are, while any other commit submits the case again.
  checkedTeam(caller.firm, caller.me, body.admin_list)
  fill(caller, each, body)
  submit(caller, each, body.commit)
}
