import dayjs from 'dayjs'
import { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import { yuan } from '../../src/utils/money.ts'
import { refuse } from '../answer.ts'
import { askApprovers, buttonsOf, keepForm, officeOf, refundSum } from './approvals.ts'
import { failures, outcomes } from './approval-outcomes.ts'
import { rowOf, type Caller } from '../area.ts'
import { logActivity } from './cases.ts'
import type { Firm } from '../firm.ts'
import { tell } from './notifications.ts'
import { settleReminder } from './renewals.ts'
import { approvalKinds, type Approval, type ApprovalDecision } from '../records/approvals.ts'
import type { Case } from '../records/cases.ts'
import type { Person } from '../records/people.ts'

const { DaiShenPi, YiCheXiao } = APPROVE_STATUS_ENUM
/** Decisions, and how the approval then stands. */
export const { YiTongGuo: agreed, YiTuiHui: refused } = APPROVE_STATUS_ENUM
export const abstained = 6

/** What was decided about follows: a case moves on, or stands where it stood before. */
function settle(caller: Caller, approval: Approval) {
  const { firm, me } = caller
  const { project_id, approve_type, type_text, status } = approval
  // All that was ever applied for goes on showing its record as it was.
  for (const each of firm.approvals)
    if (each === approval || (project_id && each.project_id === project_id)) keepForm(firm, each)
  const isPassed = status === agreed
  const each = firm.cases.find(({ id }) => id === project_id)
  if (each) {
    each.status = approval.project_status as Case['status']
    settleReminder(firm, each, approval, isPassed)
  }
  const follow = isPassed ? outcomes[approve_type] : failures[approve_type]
  follow?.(caller, approval)
  if (isPassed && !approval.copied.length)
    approval.copied = officeOf(firm, rowOf(firm.people, approval.admin_id)).map(({ id }) => id)
  if (!each) return
  const verbs: Record<number, string> = { [agreed]: '通过', [refused]: '退回', [YiCheXiao]: '撤销' }
  logActivity(firm, me, each.id, { title: `${verbs[status]}了${type_text}申请` })
}

/** The decider's to-do is done; those of the others go, once nobody waits for them. */
function endTodos(firm: Firm, me: Person, { id, approve_type, received }: Approval) {
  const isOpen = (todo: Firm['todos'][number]) =>
    todo.type_code === approvalKinds[approve_type].todo && todo.relate_id === id && !todo.finish_time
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
  settle(caller, approval)
  const { id, approve_type, type_text, title, admin_id } = approval
  for (const notification of firm.notifications) {
    if (notification.type_code === approve_type && notification.relate_id === id)
      notification.approve_status = status
  }
  if (status === YiCheXiao) return
  const told = { category: 'business', type_code: approve_type, type_name: type_text, relate_id: id } as const
  const outcome = status === agreed ? '已通过' : '被退回'
  tell(caller, admin_id, { ...told, title: `您的${type_text}“${title}”${outcome}`, approve_status: status })
}

type Decision = Pick<ApprovalDecision, 'operate_type'> & Partial<ApprovalDecision>

/** Takes one person's decision, after which the next one has to decide, or the approval is over. */
function take(caller: Caller, approval: Approval, decision: Decision) {
  const { firm, me } = caller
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
  askApprovers(caller, approval)
}

/** Nobody pays more back than he has read of. */
function checkRefund(firm: Firm, approval: Approval) {
  const refund = refundSum(firm, approval)
  if (refund > (approval.refund ?? refund))
    refuse(`客户又有付款，通过后将退款${yuan(refund)}，请查看后再审批`)
}

export function decide(caller: Caller, approval: Approval, decision: Decision) {
  const { firm, me } = caller
  const { status, received, steps, step, project_id } = approval
  if (status !== DaiShenPi) refuse('该审批已处理，请刷新后查看')
  if (!received.includes(me.id)) refuse('该审批当前不需要您处理')
  if (decision.operate_type === abstained && !buttonsOf(firm, me, approval).waiver)
    refuse('其他审批人均已弃权，请您作出决定')
  if (decision.operate_type === agreed && !steps[step + 1]) checkRefund(firm, approval)
  const each = firm.cases.find(({ id }) => id === project_id)
  const former = structuredClone({ approval, each, todos: firm.todos })
  try {
    take(caller, approval, decision)
  } catch (reason) {
    // What can't be carried out was not decided, and a form that was only kept on the way goes again.
    Object.assign(approval, { form: undefined }, former.approval)
    if (each) Object.assign(each, { form: undefined }, former.each)
    firm.todos = former.todos
    throw reason
  }
}

export function cancel(caller: Caller, approval: Approval) {
  if (approval.admin_id !== caller.me.id) refuse('只有申请人可以撤销审批')
  if (approval.status !== DaiShenPi) refuse('该审批已处理，无法撤销')
  finish(caller, approval, YiCheXiao)
}
