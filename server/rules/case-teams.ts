import { CASE_STATUS_ENUM, PROJECT_ROLE_TYPE_ENUM } from '../../src/api/case-enums.ts'
import type { TeamMemberData } from '../../src/api/case-form-record.ts'
import { refuse } from '../answer.ts'
import { numbersOf, records, rowOf, today, type Caller } from '../area.ts'
import { joinGroup } from '../chats/conversations.ts'
import { removeMember } from '../chats/groups.ts'
import type { Firm } from '../firm.ts'
import type { Case, CaseMember } from '../records/cases.ts'
import type { Person } from '../records/people.ts'
import { allotStatus } from '../records/received-payments.ts'
import { toAllotTodo } from './allotments.ts'
import { amend } from './amendments.ts'
import { booksOf, paymentsOf } from './books.ts'
import { memberData } from './case-edit-info.ts'
import { renewCaseTasks } from './case-tasks.ts'
import { logActivity, pendingApproval } from './cases.ts'
import { handOverPayments } from './code-payments.ts'
import { renewHearings } from './hearings.ts'
import { renewVipTasks } from './membership-tasks.ts'
import { tell } from './notifications.ts'
import { hasLeft, successorOf } from './organisation.ts'
import { renewTodo, taskDaysOf, taskTodo } from './program.ts'
import { whoFinished } from './schedules.ts'
import { finishTodos, passTodos } from './todos.ts'

const { LeadLawyer, CoCounseL } = PROJECT_ROLE_TYPE_ENUM
const { Unwound, Archived, Revoked } = CASE_STATUS_ENUM

const toRenewTodo = 'todo_contract_apply'

/** Who leads comes first. */
export function teamOf({ people }: Firm, me: Person, value: unknown): CaseMember[] {
  const colleagues = people.filter(({ lawfirm_id }) => lawfirm_id === me.lawfirm_id)
  const team = records<TeamMemberData>(value).map(({ admin_id, project_role_ids, mandate }) => ({
    admin_id: rowOf(colleagues, admin_id).id,
    roles: numbersOf(project_role_ids),
    mandate: Number(mandate) || 0,
  }))
  const lead = team.find(({ roles }) => roles.includes(LeadLawyer)) ?? refuse('主办律师不能为空')
  if (team.some(({ roles }) => !roles.length)) refuse('请为每位成员选择案件角色')
  return [lead, ...team.filter((member) => member !== lead)]
}

/** What a form sends. Whoever leaves while it is decided on is replaced, so that it can still be agreed to. */
export function checkedTeam(firm: Firm, me: Person, value: unknown): CaseMember[] {
  const team = teamOf(firm, me, value)
  const lead = team[0].admin_id
  return successorOf(firm, lead).id === lead ? team : refuse('离职人员不能担任主办律师')
}

function tellMember(
  caller: Caller,
  { id, name }: Case,
  person_id: number,
  type_code: 'project_add_member' | 'project_del_member',
  news: string,
) {
  if (person_id === caller.me.id) return
  const told = { category: 'business', type_name: '案件成员', relate_id: id } as const
  tell(caller, person_id, { ...told, type_code, title: `${news}“${name}”` })
}

/** Who leaves the case leaves its group, too; of those who join, the lawyers come in. */
function renewGroups({ firm, messaging }: Caller, { id, team }: Case, joined: number[], left: number[]) {
  const lead = team[0].admin_id
  const lawyers = firm.people.filter((person) => person.is_lawyer && [lead, ...joined].includes(person.id))
  for (const group of firm.groups.filter(({ project_id }) => project_id === id)) {
    for (const account of left.map(String)) {
      if (group.members.includes(account) && !group.agents.includes(account))
        removeMember(messaging, group, account)
    }
    joinGroup(
      firm,
      group,
      lawyers.map((person) => String(person.id)),
    )
    group.members = [String(lead), ...group.members.filter((account) => account !== String(lead))]
  }
}

/**
 * Whoever has left a case cannot open its tasks any more, so others have to take them. What nobody has begun when the
 * case ends is over, too.
 */
export function releaseTasks(firm: Firm, each: Case, left: number[]) {
  renewCaseTasks(firm, each, left)
  renewVipTasks(firm, each)
  const lead = each.team[0].admin_id
  for (const day of taskDaysOf(firm, each)) {
    if (whoFinished(day, '').length) continue
    if (left.includes(day.creator_id)) day.creator_id = lead
    const others = day.admin_ids.filter((person) => !left.includes(person))
    const isPassed = others.length < day.admin_ids.length
    if (isPassed) {
      day.admin_ids = others.length ? others : [lead]
      passTodos(firm, day, day.admin_ids[0], taskTodo)
    }
    if (!each.end_case_time && !(isPassed && day.end)) continue
    const task = firm.nodeTasks.find(({ schedule_id }) => schedule_id === day.id)!
    renewTodo(firm, task)
  }
}

/** The one place where a case ends. */
export function endCase(firm: Firm, each: Case, status: Case['status']) {
  Object.assign(each, { status, end_case_time: today() })
  finishTodos(firm, each, toRenewTodo)
  releaseTasks(firm, each, [])
}

/** Tells those who have joined or left a case since its team last heard of it. */
export function announceTeam(caller: Caller, each: Case) {
  const members = each.team.map(({ admin_id }) => admin_id)
  // Whoever was named for it may have left the firm before that was agreed to.
  const joined = members.filter(
    (id) => !each.told_ids.includes(id) && !hasLeft(caller.firm, rowOf(caller.firm.people, id)),
  )
  const left = each.told_ids.filter((id) => !members.includes(id))
  each.told_ids = members
  for (const id of joined) tellMember(caller, each, id, 'project_add_member', '您已加入案件')
  for (const id of left) tellMember(caller, each, id, 'project_del_member', '您已退出案件')
  renewGroups(caller, each, joined, left)
  renewHearings(caller, each, joined, left)
  releaseTasks(caller.firm, each, left)
}

/** What only the lead lawyer can do is his successor's. */
function passToLead(caller: Caller, each: Case, former: number) {
  const { firm } = caller
  const lead = each.team[0].admin_id
  if (each.status !== CASE_STATUS_ENUM.Unaccepted) renewHearings(caller, each, [lead], [])
  // While a renewal is decided, the reminder of it has the number of its application.
  for (const record of [each, ...firm.approvals.filter(({ project_id }) => project_id === each.id)])
    passTodos(firm, record, lead, toRenewTodo)
  for (const payment of paymentsOf(firm, each)) passTodos(firm, payment, lead, toAllotTodo)
  handOverPayments(firm, each, former)
}

/** The one place where a case gets its team; that of a draft hears of it once the case is sent. */
export function setTeam(caller: Caller, each: Case, team: CaseMember[]) {
  // A case that is just being made has no team yet.
  const former = (each.team as CaseMember[] | undefined)?.[0].admin_id
  const lead = successorOf(caller.firm, team[0].admin_id, team).id
  each.team = underLead(team, lead)
  if (each.status !== CASE_STATUS_ENUM.Unaccepted) announceTeam(caller, each)
  if (former && former !== lead) passToLead(caller, each, former)
}

/** The same team under another lead lawyer, with whom the former one goes on as co-counsel. */
function underLead(team: CaseMember[], admin_id: number): CaseMember[] {
  const [former, ...others] = team
  if (former.admin_id === admin_id) return team
  const known = others.find((member) => member.admin_id === admin_id)
  const otherRoles = ({ roles }: CaseMember) =>
    roles.filter((role) => role !== LeadLawyer && role !== CoCounseL)
  return [
    { admin_id, roles: [LeadLawyer, ...(known ? otherRoles(known) : [])], mandate: former.mandate },
    { ...former, roles: [CoCounseL, ...otherRoles(former)] },
    ...others.filter((member) => member !== known),
  ]
}

/** Puts another lead lawyer into an application that waits, if it names the former one as such. */
export function renameLead({ firm, me }: Caller, each: Case, former: number, meant = former) {
  const sent = pendingApproval(firm, each)?.sent
  if (!records(sent?.admin_list).some(({ admin_id }) => Number(admin_id) === former)) return
  const team = teamOf(firm, me, sent!.admin_list)
  if (team[0].admin_id !== former) return
  const lead = successorOf(firm, meant, team).id
  sent!.admin_list = underLead(team, lead).map((member) => memberData(firm, member))
}

/** Gives a case another lead lawyer, who may have worked on it before. */
export function changeLead(caller: Caller, each: Case, admin_id: number) {
  const { firm, me } = caller
  renameLead(caller, each, each.team[0].admin_id, admin_id)
  tellMember(caller, each, admin_id, 'project_add_member', '您已接任主办律师，案件')
  each.told_ids = [...each.told_ids, admin_id]
  amend(firm, each, () => setTeam(caller, each, underLead(each.team, admin_id)))
  logActivity(firm, me, each.id, { title: '更换了主办律师' })
}

/** A case that has ended has yet to be archived. */
const over: number[] = [Unwound, Archived, Revoked]

/** All money has come and was shared out. */
const isSettled = (firm: Firm, each: Case) =>
  booksOf(firm, each).isCleared &&
  paymentsOf(firm, each).every(({ status }) => status === allotStatus.allotted)

/** The cases that somebody leads and has to care for. */
export const ledBy = (firm: Firm, { id }: Person) =>
  firm.cases.filter(
    (each) => each.team[0].admin_id === id && !(over.includes(each.status) && isSettled(firm, each)),
  )
