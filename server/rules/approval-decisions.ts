import dayjs from 'dayjs'
import type { ArchiveApproval } from '../../src/api/approval-case-record.ts'
import type { NoticeApproval } from '../../src/api/approval-affairs-record.ts'
import { CASE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import { refuse } from '../answer.ts'
import { addTodos, formOf, officeOf } from './approvals.ts'
import { lendOnPaper } from './archive-loans.ts'
import { nextId, rowOf, today, type Caller } from '../area.ts'
import { changeCase, unwindCase } from './case-outcomes.ts'
import { logActivity } from './cases.ts'
import { payClaim } from './claims.ts'
import type { Firm } from '../firm.ts'
import { settleCooperation } from './cooperation-applications.ts'
import { tell } from './notifications.ts'
import { renewCase, settleReminder } from './renewals.ts'
import type { Approval, ApprovalDecision } from '../seed/approvals.ts'
import type { Case } from '../seed/cases.ts'
import { stageStatus } from '../seed/lawsuit-stages.ts'
import type { Person } from '../seed/people.ts'

export const refused = -1
export const agreed = 2
export const abstained = 6
const cancelled = 3

const { Accepted, Ended, Archived } = CASE_STATUS_ENUM

type Outcome = (each: Case, approval: Approval, firm: Firm) => unknown

/** What a case becomes when its approval passes; it has its former status by then. */
const outcomes: Record<string, Outcome | undefined> = {
  project_approve_accept: (each) => (each.status = Accepted),
  project_approve_end: (each) =>
    Object.assign(each, { status: Ended, end_case_time: today(), complete: 100 }),
  project_approve_archive: (each, { form }) =>
    Object.assign(each, {
      status: Archived,
      archive_time: today(),
      dossier: (form as ArchiveApproval | undefined)?.attachments_info,
    }),
  project_approve_change: changeCase,
  project_approve_unwind_refund_revoke: unwindCase,
  project_approve_derate: unwindCase,
  project_approve_renewal: renewCase,
  project_approve_end_step(each, _, { lawsuitStages }) {
    const current = lawsuitStages.find(
      ({ project_id, status }) => project_id === each.id && status === stageStatus.underWay,
    )
    if (current) Object.assign(current, { status: stageStatus.over, end_time: today() })
  },
}

/** What was decided about follows: a case moves on, or stands where it stood before. */
function settle(firm: Firm, me: Person, approval: Approval) {
  const each = firm.cases.find(({ id }) => id === approval.project_id)
  const isPassed = approval.status === agreed
  if (each) {
    each.status = approval.project_status as Case['status']
    if (isPassed) outcomes[approval.approve_type]?.(each, approval, firm)
    settleReminder(firm, each, approval, isPassed)
    const verbs: Record<number, string> = { [agreed]: '通过', [refused]: '退回', [cancelled]: '撤销' }
    logActivity(firm, me, each.id, { title: `${verbs[approval.status]}了${approval.type_text}申请` })
  }
  if (!isPassed) return
  settleCooperation(firm, approval)
  if (approval.approve_type === 'normal_approve_reimburse') payClaim(firm, approval)
  if (approval.approve_type === 'approve_notice') publish(firm, me, approval)
  if (approval.approve_type === 'archive_borrow_request') lendOnPaper(firm, approval)
  approval.copied = officeOf(firm, rowOf(firm.people, approval.admin_id)).map(({ id }) => id)
}

function publish(firm: Firm, { lawfirm_id }: Person, approval: Approval) {
  const { publicNotices } = firm
  const { title, from_site, content, doc_list = [] } = (formOf(firm, approval) as NoticeApproval).body
  publicNotices.push({ id: nextId(), lawfirm_id, title, from_site, content, doc_list })
}

/** The decider's to-do is done; those of the others go, once nobody waits for them. */
function endTodos(firm: Firm, me: Person, { id, todo_type, received }: Approval) {
  const isOpen = (todo: Firm['todos'][number]) =>
    todo.type_code === todo_type && todo.relate_id === id && !todo.finish_time
  const own = firm.todos.find((todo) => isOpen(todo) && todo.person_id === me.id)
  if (own) own.finish_time = dayjs().format('YYYY-MM-DD HH:mm')
  firm.todos = firm.todos.filter((todo) => !isOpen(todo) || received.includes(todo.person_id))
}

/** Nobody has to decide any more. */
function finish(caller: Caller, approval: Approval, status: Approval['status']) {
  const { firm, me } = caller
  approval.status = status
  approval.received = []
  endTodos(firm, me, approval)
  settle(firm, me, approval)
  const { id, approve_type, type_text, title, admin_id } = approval
  for (const notification of firm.notifications) {
    if (notification.type_code === approve_type && notification.relate_id === id)
      notification.approve_status = status
  }
  if (status === cancelled) return
  const told = { category: 'business', type_code: approve_type, type_name: type_text, relate_id: id } as const
  const outcome = status === agreed ? '已通过' : '被退回'
  tell(caller, admin_id, { ...told, title: `您的${type_text}“${title}”${outcome}`, approve_status: status })
}

/** Takes one person's decision, after which the next one has to decide, or the approval is over. */
export function decide(
  caller: Caller,
  approval: Approval,
  decision: Pick<ApprovalDecision, 'operate_type'> & Partial<ApprovalDecision>,
) {
  const { firm, me } = caller
  if (approval.status !== 1) refuse('该审批已处理，请刷新后查看')
  if (!approval.received.includes(me.id)) refuse('该审批当前不需要您处理')
  const { type, decisions } = approval.steps[approval.step]
  const time = dayjs().format('YYYY-MM-DD HH:mm')
  decisions.push({ comment: '', doc_ids: [], ...decision, admin_id: me.id, time })
  if (decision.operate_type === refused) return finish(caller, approval, refused)

  const left = approval.received.filter((id) => id !== me.id)
  if (left.length && (type === 1 || decision.operate_type === abstained)) {
    approval.received = left
    return endTodos(firm, me, approval)
  }
  if (!approval.steps[approval.step + 1]) return finish(caller, approval, agreed)
  // The to-dos of the former step go first: the next one may be the same person's.
  approval.received = []
  endTodos(firm, me, approval)
  approval.received = approval.steps[++approval.step].people
  addTodos(firm.todos, approval)
}

export function cancel(caller: Caller, approval: Approval) {
  if (approval.admin_id !== caller.me.id) refuse('只有申请人可以撤销审批')
  if (approval.status !== 1) refuse('该审批已处理，无法撤销')
  finish(caller, approval, cancelled)
}
