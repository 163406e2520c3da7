import dayjs from 'dayjs'
import type { CaseAction, CaseButtonOption, CaseRecord } from '../../src/api/case-record.ts'
import { ORDER_STATUS_ENUM } from '../../src/api/order-record.ts'
import { ScheduleCategory } from '../../src/api/schedule-record.ts'
import {
  APPROVE_STATUS_ENUM,
  CASE_STATUS_ENUM,
  CATEGORY_ENUM,
  PROJECT_ROLE_TYPE_ENUM,
} from '../../src/api/case-enums.ts'
import { refuse } from '../answer.ts'
import { nextId, rowOf, today } from '../area.ts'
import { booksOf } from './books.ts'
import type { Firm } from '../firm.ts'
import { nameOf } from './options.ts'
import { isHeadOf } from './organisation.ts'
import type { Activity } from '../records/activities.ts'
import { yearly, type Case } from '../records/cases.ts'
import { stageStatus, type LawsuitStage } from '../records/lawsuit-stages.ts'
import type { Person } from '../records/people.ts'
import type { Schedule } from '../records/schedules.ts'

const { Unaccepted, Registered, Accepted, Filed, Ended, Archived } = CASE_STATUS_ENUM
const { LeadLawyer, Contractor } = PROJECT_ROLE_TYPE_ENUM

/** Whether somebody has a role in the case, or with 0 any; who registered it stays with it. */
export const hasRole = ({ team, creator_id }: Case, { id }: Person, role = 0) =>
  (!role && creator_id === id) ||
  team.some(({ admin_id, roles }) => admin_id === id && (!role || roles.includes(role)))

/** The team works on a case, and the heads of its law firm look into all. */
export const isInsider = (firm: Firm, each: Case, me: Person) =>
  hasRole(each, me) || isHeadOf(firm, me, each.team[0].admin_id)

/** Whoever engages the firm for a case, and then those for whom he does. */
export const clientIdsOf = ({ mandator_ids, client_ids }: Pick<Case, 'mandator_ids' | 'client_ids'>) => [
  ...new Set([...mandator_ids, ...client_ids]),
]

/** The cases of the caller's law firm, of which every colleague may know the outlines. */
export const casesOf = ({ cases, people }: Firm, { lawfirm_id }: Person) =>
  cases.filter(({ team }) => rowOf(people, team[0].admin_id).lawfirm_id === lawfirm_id)

export const caseOf = (firm: Firm, me: Person, id: unknown): Case => rowOf(casesOf(firm, me), id)

const notInside = '您不是该案件的成员，无法查看'

/** A case whose inside the caller may see. */
export function openCase(firm: Firm, me: Person, id: unknown): Case {
  const each = caseOf(firm, me, id)
  return isInsider(firm, each, me) ? each : refuse(notInside)
}

/** Whoever decides on a case reads, too, what has changed in it and whom to ask. */
const mayRead = (firm: Firm, each: Case, me: Person) =>
  isInsider(firm, each, me) ||
  firm.approvals.some(
    ({ project_id, steps }) => project_id === each.id && steps.some(({ people }) => people.includes(me.id)),
  )

/** What the outlines of a case leave out for all others, since it leads on to where they may not look. */
export const hiddenFrom = (firm: Firm, each: Case, me: Person) =>
  mayRead(firm, each, me) ? {} : { base_change_log: false, client_change_log: false, contact_list: [] }

export function readableCase(firm: Firm, me: Person, id: unknown): Case {
  const each = caseOf(firm, me, id)
  return mayRead(firm, each, me) ? each : refuse(notInside)
}

/** A case on which the caller may do what is asked. */
export function caseFor(firm: Firm, me: Person, id: unknown, action: CaseAction): Case {
  const each = caseOf(firm, me, id)
  return actionsOf(firm, me, each)[action] ? each : refuse('该案件当前不能进行此操作，请刷新后重试')
}

export const pendingApproval = ({ approvals }: Firm, { id }: Case) =>
  approvals.find(({ project_id, status }) => project_id === id && status === APPROVE_STATUS_ENUM.DaiShenPi)

export const stagesOf = ({ lawsuitStages }: Firm, { id }: Case) =>
  lawsuitStages.filter(({ project_id }) => project_id === id)

/** The newest that has begun. */
export const currentStage = (stages: LawsuitStage[]) =>
  stages.findLast(({ status }) => status !== stageStatus.waiting)

/** In percent: as far as the current stage's tasks are done, where it has any. */
function progressOf(firm: Firm, each: Case): number {
  if (each.end_case_time) return 100
  const step = currentStage(stagesOf(firm, each))?.step
  const nodes = firm.programNodes
    .filter((node) => node.project_id === each.id && node.step === step && node.applies)
    .map(({ id }) => id)
  const tasks = firm.nodeTasks.filter(
    ({ node_id, pid, applies }) => applies && !pid && nodes.includes(node_id),
  )
  const done = tasks.filter(({ finish_time }) => finish_time)
  return tasks.length ? Math.floor((done.length / tasks.length) * 100) : each.complete
}

/** The ways in which an archive is lent. */
export const loan = { online: 1, onPaper: 2 }

/** Whether an archive is lent to somebody to be read online: for as many days as were asked for. */
const hasOnLoan = ({ approvals }: Firm, me: Person, each: Case) =>
  approvals.some(({ approve_type, admin_id, status, sent, steps }) => {
    if (
      approve_type !== 'archive_borrow_request' ||
      admin_id !== me.id ||
      status !== APPROVE_STATUS_ENUM.YiTongGuo
    )
      return false
    const agreedAt = steps.at(-1)!.decisions.at(-1)!.time
    const isThis = sent?.id === each.id && sent.type === loan.online
    return isThis && dayjs().isBefore(dayjs(agreedAt).add(Number(sent.day), 'day'))
  })

/** What the caller may do now. */
export function actionsOf(firm: Firm, me: Person, each: Case): CaseButtonOption {
  if (!hasRole(each, me)) return {}
  const { status, category_id, dossier } = each
  const leads = hasRole(each, me, LeadLawyer)
  const mayRead = leads || (status === Archived && hasOnLoan(firm, me, each))
  const decides = leads || hasRole(each, me, Contractor)
  const mayEdit = decides || each.creator_id === me.id
  const isActive = decides && (status === Accepted || status === Filed)
  // It is over without ever having been accepted.
  const isConsultation = status === Registered && category_id === CATEGORY_ENUM.Consult
  const isInCourt = stagesOf(firm, each).some((stage) => stage.status === stageStatus.underWay)
  // What was paid for a service that has ended can't go back any more.
  const isServed = firm.orders.some(
    (order) => order.project_id === each.id && order.status === ORDER_STATUS_ENUM.YiWanJie,
  )
  return {
    edit: mayEdit && (status === Unaccepted || status === Registered),
    delete: mayEdit && status === Unaccepted,
    cancel_case: decides && status === Registered && !isServed,
    cancel: pendingApproval(firm, each)?.admin_id === me.id,
    change: isActive,
    end_step: isActive && isInCourt,
    ...((isActive || (decides && isConsultation)) && { end: !isInCourt }),
    renewal: isActive && yearly.includes(category_id),
    archive: decides && status === Ended,
    view: mayRead && !!dossier,
    online_borrow: !mayRead && status === Archived,
    office_borrow: status === Archived,
    add_member: isActive,
    edit_member: isActive,
  }
}

export const optionName = ({ options }: Firm, list: string, code: number) => nameOf(options[list], code)

const statusName = (firm: Firm, status: number) =>
  ['registered_status', 'end_status', 'archive_status']
    .map((list) => optionName(firm, list, status))
    .find(Boolean) ?? ''

export const isStarred = ({ stars }: Firm, me: Person, { id }: Case) => !!stars.get(me.id)?.has(id)

/** A case as lists and its own page show it. */
export function caseRow(firm: Firm, me: Person, each: Case): CaseRecord {
  const { id, name, number, category_id, status, is_batch, archive_time } = each
  const end = yearly.includes(category_id) && each.start_end_time[1]
  const button_option = actionsOf(firm, me, each)
  const approval = button_option.cancel && pendingApproval(firm, each)
  return {
    id,
    name,
    number,
    category_id,
    category_name: optionName(firm, 'case_type', category_id),
    sponsor: rowOf(firm.people, each.team[0].admin_id).name,
    status,
    status_text: statusName(firm, status),
    is_cleared: booksOf(firm, each).isCleared ? 1 : 0,
    is_batch,
    is_star: isStarred(firm, me, each) ? 1 : 0,
    complete: progressOf(firm, each),
    show_complete: !end && !archive_time,
    expire_day: end ? Math.max(dayjs(end).diff(today(), 'day'), 0) : 0,
    show_expire_day: !!end && !each.end_case_time,
    date: each.accept_time,
    archive_time,
    ...(approval && { approve_id: approval.id, approve_type: approval.approve_type }),
    ...(button_option.view && { attachments: each.dossier }),
    button_option,
  }
}

/** A hearing goes by the present name of its case. */
export const titleOf = ({ cases }: Firm, { category, title, relate_id }: Schedule) =>
  category === ScheduleCategory.Court ? rowOf(cases, relate_id).name : title

/** Adds to the record of who did what on a case; it also tells what was done on its schedules and tasks. */
export function logActivity(
  firm: Firm,
  me: Person,
  relate_id: number,
  entry: Pick<Activity, 'title'> & Partial<Activity>,
) {
  firm.activities.push({
    id: nextId(),
    relate_type: 'project',
    relate_id,
    admin_id: me.id,
    createtime: dayjs().unix(),
    info: [],
    files: [],
    content: '',
    ...entry,
  })
  if (entry.relate_type !== 'schedule') return
  const schedule = firm.schedules.find(({ id }) => id === relate_id)
  if (!schedule?.relate_id) return
  const label = schedule.category === ScheduleCategory.Task ? '任务' : '日程'
  const info = [{ label, value: titleOf(firm, schedule) }]
  logActivity(firm, me, schedule.relate_id, { ...entry, relate_type: 'project', info })
}
