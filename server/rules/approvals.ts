import dayjs from 'dayjs'
import type { FeeCut, RefundTerms } from '../../src/api/approval-case-record.ts'
import type { ApprovalButtons, ApprovalDetail, ApprovalHeader } from '../../src/api/approval-record.ts'
import { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import { sum, sumAmounts } from '../../src/utils/money.ts'
import { refuse } from '../answer.ts'
import { fillers } from './approval-forms/index.ts'
import { nextId, numbersOf, ownRows, records, rowOf, type Body, type Caller, type Handler } from '../area.ts'
import type { Firm } from '../firm.ts'
import { hiddenFrom, isInsider } from './cases.ts'
import { tell } from './notifications.ts'
import { colleaguesOf, isHeadOf } from './organisation.ts'
import {
  approvalKinds,
  type Approval,
  type ApprovalKind,
  type ApprovalStep,
  type SentFor,
  type AppliedKind,
} from '../records/approvals.ts'
import type { Case } from '../records/cases.ts'
import type { Person } from '../records/people.ts'
import { todosOf } from './todos.ts'

const { DaiShenPi, YiTongGuo, YiCheXiao, YiTuiHui } = APPROVE_STATUS_ENUM

/** Who decides on what a colleague applies for: the head of the law firm, or for the head a partner, if he has one. */
export const approverOf = (firm: Firm, me: Person): Person =>
  colleaguesOf(firm, me)
    .filter(({ id }) => id !== me.id)
    .toSorted((one, other) => one.duty_level - other.duty_level)
    .at(0) ?? me

/** Those who file what was decided, and keep the archive. */
export const officeOf = (firm: Firm, me: Person): Person[] =>
  colleaguesOf(firm, me).filter(({ duty_name }) => duty_name.startsWith('行政'))

/** The team of a case as it stands, and as an application names it. */
export const teamIn = (each: Case | undefined, { admin_list }: { admin_list?: unknown }) =>
  [...(each?.team ?? []), ...records(admin_list)].map(({ admin_id }) => Number(admin_id))

/**
 * Who decides on an application, one group after the other. A conflict of interest is looked into first, by nobody who
 * works on the case.
 */
export function stepsFor(firm: Firm, me: Person, hasClash: boolean, team: number[]): ApprovalStep[] {
  const partners = colleaguesOf(firm, me).filter(
    ({ id, duty_level }) => duty_level === 2 && id !== me.id && !team.includes(id),
  )
  const reviewers = hasClash ? partners.slice(0, 2).map(({ id }) => id) : []
  const head: ApprovalStep = { name: '主任审批', type: 0, people: [approverOf(firm, me).id], decisions: [] }
  return reviewers.length
    ? [{ name: '利益冲突审查', type: 2, people: reviewers, decisions: [] }, head]
    : [head]
}

const applicant = ({ admin_id }: Approval) => [admin_id]
const receipts = ({ sent }: Approval) => numbersOf(sent?.attachments)
const documents = ({ sent }: Approval) => records(sent?.doc_info).map(({ id }) => Number(id))

/** What an application is about where that is no case, bid or cooperation. All others stand for themselves. */
const subjects: Partial<Record<ApprovalKind, (approval: Approval) => unknown[]>> = {
  normal_approve_reimburse: receipts,
  normal_approve_payout: receipts,
  normal_approve_borrow: receipts,
  normal_approve_linkuan: receipts,
  doc_approve_change: documents,
  doc_approve_revoke: documents,
  normal_approve_maintain: ({ sent }) => [Number(sent?.property_info_id)],
  personnel_approve_entry: ({ title }) => [title],
  personnel_approve_worker: applicant,
  personnel_approve_leave: applicant,
  personnel_approve_transfer: ({ sent }) => [Number(sent?.id)],
}

/** Once agreed to, nothing is left to apply for. */
const lasting: ApprovalKind[] = [
  'project_approve_accept',
  'project_approve_end',
  'project_approve_archive',
  'project_approve_bid',
  'project_approve_bid_end',
  'project_approve_consociation',
  'normal_approve_reimburse',
  'normal_approve_payout',
  'normal_approve_borrow',
  'normal_approve_linkuan',
]

function isAboutSame(firm: Firm, one: Approval, other: Approval): boolean {
  if (one.project_id) return one.project_id === other.project_id
  const subjectsOf = one.approve_type === other.approve_type && subjects[one.approve_type]
  if (!subjectsOf) return false
  keepForm(firm, other)
  const own = subjectsOf(one)
  return subjectsOf(other).some((subject) => own.includes(subject))
}

/** A record has one application at a time, and none for what was agreed to for good. */
function rivalOf(firm: Firm, approval: Approval): Approval | undefined {
  const { approve_type } = approval
  const isSettled = (other: Approval) =>
    other.status === YiTongGuo && other.approve_type === approve_type && lasting.includes(approve_type)
  return firm.approvals.find(
    (other) =>
      other !== approval &&
      (other.status === DaiShenPi || isSettled(other)) &&
      isAboutSame(firm, approval, other),
  )
}

type Application = Pick<Approval, 'approve_type' | 'title'> &
  Partial<Pick<Approval, 'type_text' | 'project_id' | 'project_status' | 'sent'>>

/** What the applicant has filled in, without the signature of the call. */
const unsigned = ({ appId, timestamp, sign, ...filled }: Body) => filled

/** Starts an approval, which its approver then has to do. It shows its record as it stands now. */
export function apply(caller: Caller, { sent, ...application }: Application, hasClash = false): Approval {
  const { firm, me } = caller
  const each = firm.cases.find(({ id }) => id === application.project_id)
  const steps = stepsFor(firm, me, hasClash, teamIn(each, sent ?? {}))
  const approval: Approval = {
    id: nextId(),
    type_text: approvalKinds[application.approve_type].name,
    project_id: 0,
    project_status: 0,
    ...application,
    ...(sent && { sent: unsigned(sent) }),
    admin_id: me.id,
    create_time: dayjs().format('YYYY-MM-DD HH:mm'),
    status: DaiShenPi,
    steps,
    step: 0,
    received: steps[0].people,
    copied: [],
    read: [],
  }
  const rival = rivalOf(firm, approval)
  if (rival)
    refuse(rival.status === DaiShenPi ? '已有申请正在审批，请勿重复提交' : '该申请已审批通过，请勿重复提交')
  const former = firm.approvals.find(({ id }) => id === Number(caller.restart_id))
  if (former && !buttonsOf(firm, me, former).restart) refuse('该申请当前不能重新发起，请刷新后查看')
  keepForm(firm, approval)
  approval.refund = refundSum(firm, approval)
  if (former) former.isSentAgain = true
  firm.approvals.push(approval)
  askApprovers(caller, approval)
  return approval
}

/** Whoever has to decide now gets it to do, or is told where the kind has no to-do. */
export function askApprovers(caller: Caller, approval: Approval) {
  const { todos, people } = caller.firm
  for (const todo of todosOf(approval)) todos.push({ id: nextId(), is_read: false, ...todo })
  const { id, approve_type, type_text, title, admin_id, status, received } = approval
  if (approvalKinds[approve_type].todo) return
  for (const person of received) {
    tell(caller, person, {
      category: 'business',
      type_code: approve_type,
      type_name: type_text,
      title: `${rowOf(people, admin_id).name}的${type_text}“${title}”待您审批`,
      relate_id: id,
      approve_status: status,
    })
  }
}

/** Its own case, and those that its expenses or documents name. */
function casesOf(firm: Firm, approval: Approval): Case[] {
  const { body } = Object(keepForm(firm, approval)) as { body?: Body }
  const parts = [body, ...records(body?.info), ...records(body?.doc_info)]
  const ids = [approval.project_id, ...parts.map((part) => Object(part?.relate_info).id)]
  return firm.cases.filter(({ id }) => ids.includes(id))
}

/** Whoever takes part in an approval may see it, and whoever has been told of it or sees what it is about. */
function isConcernedWith(firm: Firm, me: Person, approval: Approval): boolean {
  const { id, approve_type, admin_id, steps, copied } = approval
  const kinds = [approve_type, approvalKinds[approve_type].todo]
  return (
    [admin_id, ...copied, ...steps.flatMap(({ people }) => people)].includes(me.id) ||
    isHeadOf(firm, me, admin_id) ||
    [...ownRows(firm.todos, me), ...ownRows(firm.notifications, me)].some(
      ({ relate_id, type_code }) => relate_id === id && kinds.includes(type_code),
    ) ||
    firm.writeOffs.some(
      ({ advance_id, claim_id }) =>
        advance_id === id && isConcernedWith(firm, me, rowOf(firm.approvals, claim_id)),
    ) ||
    casesOf(firm, approval).some((each) => isInsider(firm, each, me))
  )
}

/** An approval that concerns the caller. */
export function approvalOf(firm: Firm, me: Person, id: unknown, approve_type?: unknown): Approval {
  const approval = rowOf(firm.approvals, Number(id))
  if (approve_type !== undefined && approval.approve_type !== approve_type) refuse('该审批不存在')
  return isConcernedWith(firm, me, approval) ? approval : refuse('您无权查看该审批')
}

/** What the caller may do now. */
export function buttonsOf(firm: Firm, me: Person, approval: Approval): ApprovalButtons {
  const { status, received, admin_id, approve_type, project_id, project_status, isSentAgain } = approval
  const decides = status === DaiShenPi && received.includes(me.id)
  // Who asks to read an archive cannot take that back.
  if (approve_type === 'archive_borrow_request') return { refuse: decides, pass: decides, agree: decides }
  const isOwn = admin_id === me.id
  const hasLostCase = project_status && !project_id
  // A month's wages are confirmed anew in the department's wallet.
  const isOpenAgain = (status === YiTuiHui || status === YiCheXiao) && approve_type !== 'finance_approve_wage'
  return {
    waiver: decides && received.length > 1,
    refuse: decides,
    pass: decides,
    cancel: isOwn && status === DaiShenPi,
    restart: isOwn && !hasLostCase && isOpenAgain && !isSentAgain && !rivalOf(firm, approval),
  }
}

export function headerOf(
  { people, departments }: Firm,
  {
    admin_id,
    type_text,
    create_time,
    status,
  }: Pick<Approval, 'admin_id' | 'type_text' | 'create_time'> & { status: ApprovalHeader['approve_status'] },
): ApprovalHeader {
  const { name, department_id } = rowOf(people, admin_id)
  return {
    approve_type_full_text: type_text,
    originator_name: name,
    originator_dept_name: rowOf(departments, department_id).name,
    approve_create_time: create_time,
    approve_status: status,
  }
}

/** What was applied for. To show it, use `keepForm`: a sample of the start makes new files at each call. */
export const formOf = (firm: Firm, approval: Approval) =>
  approval.form ?? fillers[approval.approve_type]?.(firm, approval, rowOf(firm.people, approval.admin_id))

/** From now on it shows its record as that stands; one about a case follows it until it is decided on. */
export function keepForm(firm: Firm, approval: Approval) {
  const form = formOf(firm, approval)
  if (approval.status !== DaiShenPi || !approval.project_status) approval.form ??= form
  return form
}

/** What goes back to the client once it is agreed to, and to whom. */
export function refundTerms(firm: Firm, approval: Approval): Partial<RefundTerms> {
  const form = Object(formOf(firm, approval)) as FeeCut & { body?: FeeCut }
  return (form.body ?? form).refund_info ?? {}
}

export function refundSum(firm: Firm, approval: Approval): number {
  const { amount, risk_amount, receive_list } = refundTerms(firm, approval)
  return sum([amount, risk_amount, sumAmounts(receive_list)])
}

/** An application as it was sent, for its applicant, who fills it in again. */
export function ownApplication<Kind extends AppliedKind>(
  firm: Firm,
  me: Person,
  id: unknown,
  approve_type: Kind,
) {
  const approval = approvalOf(firm, me, id, approve_type)
  if (approval.admin_id !== me.id) refuse('只有申请人可以重新发起')
  keepForm(firm, approval)
  const sent: SentFor<Kind> = approval.sent!
  return { ...approval, sent }
}

/** Until its application is agreed to, a bid or cooperation is its applicant's draft. */
export function ownDraft<Draft extends { id: number }>(
  firm: Firm,
  me: Person,
  draft: Draft,
  approve_type: ApprovalKind,
): Draft {
  const former = firm.approvals.filter(
    (each) => each.project_id === draft.id && each.approve_type === approve_type,
  )
  if (!former.some((each) => buttonsOf(firm, me, each).restart))
    refuse('该申请当前不能重新发起，请刷新后查看')
  // They go on showing what was sent then.
  for (const each of former) keepForm(firm, each)
  return draft
}

/** An approval as its kind's page shows it. Whoever got a copy has read it then. */
export function approvalDetail<Detail extends ApprovalDetail>(
  firm: Firm,
  me: Person,
  sentId: unknown,
  kind: ApprovalKind,
) {
  const approval = approvalOf(firm, me, sentId, kind)
  const { id, approve_type, project_id, steps, copied, read } = approval
  if (copied.includes(me.id) && !read.includes(me.id)) read.push(me.id)
  const form = keepForm(firm, approval)
  if (steps.at(-1)!.people.includes(me.id)) approval.refund = refundSum(firm, approval)
  const each = firm.cases.find((one) => one.id === project_id)
  return {
    ...form,
    ...(each && hiddenFrom(firm, each, me)),
    instanceid: `flow-${id}`,
    approve_type,
    ...(project_id && { project_id }),
    header: headerOf(firm, approval),
    button_option: buttonsOf(firm, me, approval),
  } as Detail
}

/** Answers with an approval of one kind. */
export const detailCall =
  <Detail extends ApprovalDetail>(approve_type: ApprovalKind): Handler<Detail, { id?: unknown }> =>
  ({ id }, { firm, me }) =>
    approvalDetail(firm, me, id, approve_type)
