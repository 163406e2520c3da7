import dayjs from 'dayjs'
import type { ApprovalButtons, ApprovalDetail, ApprovalHeader } from '../../src/api/approval-record.ts'
import { refuse } from '../answer.ts'
import { fillers } from './approval-forms/index.ts'
import { nextId, rowOf, type Body, type Handler } from '../area.ts'
import type { Firm } from '../firm.ts'
import { colleaguesOf } from './organisation.ts'
import type { Approval, ApprovalStep } from '../seed/approvals.ts'
import type { Person } from '../seed/people.ts'
import { todosOf } from '../seed/todos.ts'

/** Who decides on what a colleague applies for: the head of the law firm, or for the head a partner. */
const approverOf = (firm: Firm, me: Person): Person =>
  colleaguesOf(firm, me)
    .filter(({ id }) => id !== me.id)
    .toSorted((one, other) => one.duty_level - other.duty_level)[0]

/** Those who file what was decided, and keep the archive. */
export const officeOf = (firm: Firm, me: Person): Person[] =>
  colleaguesOf(firm, me).filter(({ duty_name }) => duty_name.startsWith('行政'))

/** Who decides on an application, one group after the other; a conflict of interest is looked into first. */
export function stepsFor(firm: Firm, me: Person, hasClash: boolean): ApprovalStep[] {
  const partners = colleaguesOf(firm, me).filter(({ id, duty_level }) => duty_level === 2 && id !== me.id)
  const reviewers = hasClash ? partners.slice(0, 2).map(({ id }) => id) : []
  const head: ApprovalStep = { name: '主任审批', type: 0, people: [approverOf(firm, me).id], decisions: [] }
  return reviewers.length
    ? [{ name: '利益冲突审查', type: 2, people: reviewers, decisions: [] }, head]
    : [head]
}

type Application = Pick<Approval, 'todo_type' | 'approve_type' | 'type_text' | 'title'> &
  Partial<Pick<Approval, 'project_id' | 'project_status' | 'form' | 'sent'>>

/** What the applicant has filled in, without the signature of the call. */
const unsigned = ({ appId, timestamp, sign, ...filled }: Body) => filled

/** Starts an approval, which its approver then has to do. */
export function apply(
  firm: Firm,
  me: Person,
  { sent, ...application }: Application,
  hasClash = false,
): Approval {
  const steps = stepsFor(firm, me, hasClash)
  const approval: Approval = {
    id: nextId(),
    project_id: 0,
    project_status: 0,
    ...application,
    ...(sent && { sent: unsigned(sent) }),
    admin_id: me.id,
    create_time: dayjs().format('YYYY-MM-DD HH:mm'),
    status: 1,
    steps,
    step: 0,
    received: steps[0].people,
    copied: [],
    read: [],
  }
  firm.approvals.push(approval)
  addTodos(firm.todos, approval)
  return approval
}

/** Whoever has to decide now gets it to do. */
export function addTodos(todos: Firm['todos'], approval: Approval) {
  for (const todo of todosOf(approval)) todos.push({ id: nextId(), is_read: false, ...todo })
}

/** An approval in the caller's law firm. */
export function approvalOf(firm: Firm, me: Person, { id, approve_type }: Body): Approval {
  const approval = rowOf(firm.approvals, id)
  if (approve_type !== undefined && approval.approve_type !== approve_type) refuse('该审批不存在')
  const { lawfirm_id } = rowOf(firm.people, approval.admin_id)
  return lawfirm_id === me.lawfirm_id ? approval : refuse('您无权查看该审批')
}

/** What the caller may do now. */
export function buttonsOf(
  me: Person,
  { status, received, admin_id, approve_type }: Approval,
): ApprovalButtons {
  const decides = status === 1 && received.includes(me.id)
  // Who asks to read an archive cannot take that back.
  if (approve_type === 'archive_borrow_request') return { refuse: decides, pass: decides, agree: decides }
  const isOwn = admin_id === me.id
  return {
    waiver: decides && received.length > 1,
    refuse: decides,
    pass: decides,
    cancel: isOwn && status === 1,
    restart: isOwn && (status === -1 || status === 3),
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

/** What was applied for. */
export const formOf = (firm: Firm, approval: Approval) =>
  (approval.form ??= fillers[approval.approve_type]?.(firm, approval, rowOf(firm.people, approval.admin_id)))

/** An application as it was sent, for its applicant, who fills it in again. */
export function ownApplication(firm: Firm, me: Person, id: unknown, approve_type: string) {
  const approval = approvalOf(firm, me, { id, approve_type })
  if (approval.admin_id !== me.id) refuse('只有申请人可以重新发起')
  formOf(firm, approval)
  return { ...approval, sent: approval.sent! }
}

/** An approval as its kind's page shows it. Whoever got a copy has read it then. */
export function approvalDetail<Detail extends ApprovalDetail>(firm: Firm, me: Person, body: Body) {
  const approval = approvalOf(firm, me, body)
  const { id, approve_type, project_id, copied, read } = approval
  if (copied.includes(me.id) && !read.includes(me.id)) read.push(me.id)
  return {
    ...formOf(firm, approval),
    instanceid: `flow-${id}`,
    approve_type,
    ...(project_id && { project_id }),
    header: headerOf(firm, approval),
    button_option: buttonsOf(me, approval),
  } as Detail
}

/** Answers with an approval of one kind. */
export const detailCall =
  <Detail extends ApprovalDetail>(approve_type: string): Handler<Detail> =>
  ({ id }, { firm, me }) =>
    approvalDetail(firm, me, { id, approve_type })
