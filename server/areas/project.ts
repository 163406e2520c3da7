/*
 * Lists and counts the caller's cases, keeps their stars, and deletes or cancels a case. The tabs,
 * the list and the star list all start from `myCases`, which applies every filter except the role,
 * so the count on a tab and the rows behind it follow the same rules. Deleting and cancelling
 * first ask `caseFor` whether the case offers that action, then settle what hangs on it.
 */
import type { CaseRoleTab } from '../../src/api/case-record.ts'
import { CASE_STATUS_ENUM, PROJECT_ROLE_TYPE_ENUM } from '../../src/api/case-enums.ts'
import { ScheduleCategory } from '../../src/api/schedule-record.ts'
import { listOf, numbersOf, paged, remove, searched, type SentTo, type Calls } from '../area.ts'
import { refuse } from '../answer.ts'
import { keepForm } from '../rules/approvals.ts'
import { booksOf } from '../rules/books.ts'
import { endTodo } from '../rules/case-tasks.ts'
import { release } from '../rules/case-outcomes.ts'
import { endCase } from '../rules/case-teams.ts'
import {
  caseFor,
  caseOf,
  caseRow,
  clientIdsOf,
  hasRole,
  isStarred,
  logActivity,
  stagesOf,
} from '../rules/cases.ts'
import { releasePayments } from '../rules/code-payments.ts'
import type { Firm } from '../firm.ts'
import { allCauses, valuesUnder } from '../rules/options.ts'
import type { Case } from '../records/cases.ts'
import type { Person } from '../records/people.ts'

/**
 * The id is the role that `hasRole` checks; 0 belongs to the tab for all roles, and a list call
 * without a role falls back to it.
 */
const roleTabs = [
  { id: 0, label: '全部' },
  { id: PROJECT_ROLE_TYPE_ENUM.LeadLawyer, label: '主办' },
  { id: PROJECT_ROLE_TYPE_ENUM.CoCounseL, label: '协办' },
  { id: PROJECT_ROLE_TYPE_ENUM.Contractor, label: '承揽' },
]

/**
 * Only these fields can be chosen by `time_type`, so a query cannot sort or filter by another
 * field of the case.
 */
const times = ['accept_time', 'register_time', 'end_case_time', 'archive_time'] as const

/** Whether one of the codes was asked for, or none at all. */
const isAsked = (asked: number[], own: number[]) => !asked.length || own.some((code) => asked.includes(code))

type CaseQuery = SentTo<'/api/project/get_list_for_app' | '/api/project/get_star_list'>

/** The clients of the branches and kinds that were asked for; nothing when all are welcome. */
function askedClients({ clients }: Firm, query: CaseQuery) {
  const [industries, ownerships] = [numbersOf(query.industry), numbersOf(query.ownership_text)]
  // Undefined means no filter, while an empty set means that no client fits and so no case is
  // listed.
  if (!industries.length && !ownerships.length) return
  const fitting = clients.filter(
    ({ industry, ownership_text }) =>
      isAsked(industries, [industry]) && isAsked(ownerships, [ownership_text]),
  )
  return new Set(fitting.map(({ id }) => id))
}

/** The caller's cases after all filters but the role, newest first. */
export function myCases(firm: Firm, me: Person, query: CaseQuery) {
  // The chosen field serves both the date range and the sorting; an unknown name falls back to the
  // time of acceptance.
  const time = times.find((each) => each === query.time_type) ?? 'accept_time'
  const [from, to] = listOf(query.start_end_time).map(String)
  // A status code of 'registered' reads the option list 'registered_status'. A code without such a
  // list sets no limit.
  const group = firm.options[`${query.status_code}_status`]?.map(({ code }) => code)
  // Missing, zero and unreadable values all become 0, which switches the filter off.
  const status = Number(query.status) || 0
  const category = Number(query.category_id) || 0
  const causes = numbersOf(query.category_ids)
  // A chosen cause brings in those beneath it, so picking a broad one also finds cases filed under
  // a narrower one.
  const allowed = causes.length ? [...causes, ...valuesUnder(allCauses(firm), causes)] : []
  const clients = askedClients(firm, query)
  const cases = firm.cases.filter(
    (each) =>
      hasRole(each, me) &&
      (!group || group.includes(each.status)) &&
      (!status || each.status === status) &&
      (!category || each.category_id === category) &&
      (!from || (each[time] >= from && each[time] <= to)) &&
      isAsked(allowed, each.category_ids) &&
      (!clients || clientIdsOf(each).some((id) => clients.has(id))),
  )
  // The filter above has made a new array, so sorting in place does not disturb the order of
  // `firm.cases`.
  return searched(cases, query.search, (each) => [
    each.name,
    each.number,
    ...stagesOf(firm, each).map(({ site_case_number }) => site_case_number),
  ]).sort((one, other) => (one[time] === other[time] ? 0 : one[time] < other[time] ? 1 : -1))
}

/**
 * Each tab is counted by itself, so a person with two roles on a case counts it under both.
 */
const countedTabs = (cases: Case[], me: Person): CaseRoleTab[] =>
  roleTabs.map((tab) => ({ ...tab, total: cases.filter((each) => hasRole(each, me, tab.id)).length }))

/** What is kept of a case goes with it; what also stands by itself lets go of it. */
function forget(firm: Firm, { id, team }: Case) {
  const isOther = ({ project_id }: { project_id: number }) => project_id !== id
  firm.lawsuitStages = firm.lawsuitStages.filter(isOther)
  firm.testimonies = firm.testimonies.filter(isOther)
  firm.limitations = firm.limitations.filter(isOther)
  firm.caseContacts = firm.caseContacts.filter(isOther)
  firm.paymentCodes = firm.paymentCodes.filter(isOther)
  // The open items are ended while the tasks are still in the list; the next line drops them.
  for (const task of firm.caseTasks) if (task.project_id === id) endTodo(firm, task)
  firm.caseTasks = firm.caseTasks.filter(isOther)
  // Court dates go with the case; other schedules stay and only lose their link below.
  firm.schedules = firm.schedules.filter(
    ({ category, relate_id }) => category !== ScheduleCategory.Court || relate_id !== id,
  )
  for (const each of [...firm.schedules, ...firm.logEntries]) if (each.relate_id === id) each.relate_id = 0
  // The id alone is not enough, since activities of other kinds use `relate_id` too.
  firm.activities = firm.activities.filter(
    ({ relate_type, relate_id }) => relate_type !== 'project' || relate_id !== id,
  )
  firm.libraries.delete(id)
  const order = firm.orders.find(({ project_id }) => project_id === id)
  // The order outlives the case, and the first team member is kept as its taker, so the team must
  // not be empty.
  if (order) Object.assign(order, { project_id: 0, taker_id: team[0].admin_id })
  // The filter gives a separate array, so clearing `project_id` does not upset the loop. The form
  // is kept while the approval still points to the case.
  for (const approval of firm.approvals.filter(({ project_id }) => project_id === id)) {
    // It still shows what was applied for.
    keepForm(firm, approval)
    approval.project_id = 0
  }
  for (const followed of firm.stars.values()) followed.delete(id)
}

export const calls: Calls = {
  '/api/project/get_role_tab': (body, { firm, me }) => countedTabs(myCases(firm, me, body), me),

  '/api/project/get_list_for_app'(body, { firm, me }) {
    const role = Number(body.role_list) || 0
    const cases = myCases(firm, me, body).filter((each) => hasRole(each, me, role))
    return paged(cases, body, (each) => caseRow(firm, me, each))
  },
  '/api/project/get_star_list'(body, { firm, me }) {
    const cases = myCases(firm, me, body).filter((each) => isStarred(firm, me, each))
    return paged(cases, body, (each) => caseRow(firm, me, each))
  },
  '/api/project/set_star'({ id, is_star }, { firm, me }) {
    // The first star of a person creates the set, which must be stored for the star to last.
    const stars = firm.stars.get(me.id) ?? new Set()
    firm.stars.set(me.id, stars)
    // A star is added only to a case that `caseOf` finds for the caller; removing one needs just
    // the id.
    if (Number(is_star)) stars.add(caseOf(firm, me, id).id)
    else stars.delete(Number(id))
  },

  '/api/project/del_for_app'({ id }, { firm, me }) {
    const each = caseFor(firm, me, id, 'delete')
    releasePayments(firm, each)
    forget(firm, each)
    // The case itself goes last, so the steps before it can still find it in the firm.
    remove(firm.cases, each)
  },
  '/api/project/cancel_case'({ id }, { firm, me }) {
    const each = caseFor(firm, me, id, 'cancel_case')
    const isOrdered = firm.orders.some(({ project_id }) => project_id === each.id)
    // Checked before anything changes: a case with an order and money received keeps its state
    // until the refund is made.
    if (isOrdered && booksOf(firm, each).received) refuse('用户已付款，请先在订单中退款')
    endCase(firm, each, CASE_STATUS_ENUM.Revoked)
    release(firm, each)
    logActivity(firm, me, each.id, { title: '取消了案件' })
  },
}
