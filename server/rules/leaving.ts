import { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import { ORDER_STATUS_ENUM } from '../../src/api/order-record.ts'
import { refuse } from '../answer.ts'
import { ownRows, remove, rowOf, type Caller } from '../area.ts'
import { leaveGroup, ownerOf } from '../chats/groups.ts'
import { approverOf, askApprovers } from './approvals.ts'
import { booksOf } from './books.ts'
import { changeLead, ledBy, releaseTasks, renameLead } from './case-teams.ts'
import { casesOf } from './cases.ts'
import { passOpenPayments } from './code-payments.ts'
import { leaveDesk } from './desk.ts'
import type { Firm } from '../firm.ts'
import { renewHearings } from './hearings.ts'
import { colleaguesOf, evermore, leaderOf, successorOf } from './organisation.ts'
import { isUnpaid, ownOrders, passOrder, statusOf } from './orders.ts'
import { approvalKinds } from '../records/approvals.ts'
import type { Person } from '../records/people.ts'
import { passTodos, todosAbout } from './todos.ts'
import { ledDepartments, toConfirmWages } from './wallets.ts'

/** Without a head nobody could decide for the firm. */
export function checkSuccessor(firm: Firm, me: Person) {
  const heads = colleaguesOf(firm, me).filter(({ duty_level }) => duty_level === 1)
  if (heads.length === 1 && heads[0] === me)
    refuse(`您是${rowOf(firm.lawfirms, me.lawfirm_id).name}唯一的主任，请先由他人接任再注销`)
}

function passOnApprovals(caller: Caller) {
  const { firm, me } = caller
  for (const approval of firm.approvals.filter(({ status }) => status === APPROVE_STATUS_ENUM.DaiShenPi)) {
    const next = approverOf(firm, rowOf(firm.people, approval.admin_id)).id
    const passedOn = (ids: number[]) => [...new Set(ids.map((id) => (id === me.id ? next : id)))]
    for (const step of approval.steps.slice(approval.step)) step.people = passedOn(step.people)
    if (!approval.received.includes(me.id)) continue
    for (const todo of todosAbout(firm, me, approval, approvalKinds[approval.approve_type].todo))
      remove(firm.todos, todo)
    const isAsked = approval.received.includes(next)
    approval.received = passedOn(approval.received)
    if (!isAsked) askApprovers(caller, { ...approval, received: [next] })
  }
}

/** Any lawyer can take what a client has paid for; what he has yet to pay for is off. */
function giveBackOrders(firm: Firm, me: Person) {
  for (const order of ownOrders(firm, me).filter(({ project_id }) => !project_id)) {
    const status = statusOf(firm, order)
    if (isUnpaid(status)) order.status = ORDER_STATUS_ENUM.YiGuanBi
    if (status === ORDER_STATUS_ENUM.FuWuZhong) order.taker_id = 0
  }
}

/**
 * Whoever takes the caller's post over leads his cases, too, and serves his open orders. If nobody is named,
 * `successorOf` finds somebody, since the caller counts as gone by now.
 */
export function handOver(caller: Caller, receiver = caller.me.id) {
  const { firm, me } = caller
  for (const each of ledBy(firm, me)) changeLead(caller, each, successorOf(firm, receiver, each.team).id)
  for (const each of firm.cases) renameLead(caller, each, me.id)
  const successor = successorOf(firm, receiver).id
  passOpenPayments(caller, me, successor)
  // After his last day, he could not confirm them any more.
  for (const department of ledDepartments(firm, me))
    passTodos(
      firm,
      department,
      (leaderOf(firm, department.id, evermore) ?? successorOf(firm, me.id)).id,
      toConfirmWages,
    )
  for (const order of ownOrders(firm, me)) {
    const isOpen = statusOf(firm, order) < ORDER_STATUS_ENUM.YiWanJie || booksOf(firm, order).received > 0
    if (!order.project_id && isOpen) passOrder(order, successor)
  }
}

/** What waits for somebody who never signs in again goes to others. */
export function leaveForGood(caller: Caller) {
  const { firm, me } = caller
  giveBackOrders(firm, me)
  handOver(caller)
  for (const each of casesOf(firm, me)) {
    renewHearings(caller, each, [], [me.id])
    releaseTasks(firm, each, [me.id])
  }
  for (const group of firm.groups) {
    if (!group.project_id && ownerOf(group) === String(me.id)) leaveGroup(group, String(me.id))
  }
  passOnApprovals(caller)
  leaveDesk(firm, me)
  const person_id = successorOf(firm, me.id).id
  for (const todo of ownRows(firm.todos, me)) {
    // What the bar asks of him each year is nobody else's to do.
    if (!todo.finish_time && todo.type_code !== 'todo_inspecte_notice')
      Object.assign(todo, { person_id, is_read: false })
  }
}
