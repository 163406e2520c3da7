import dayjs, { type Dayjs } from 'dayjs'
import type { Option } from '../../src/api/base.ts'
import { PROJECT_ROLE_TYPE_ENUM } from '../../src/api/case-enums.ts'
import {
  ScheduleCategory,
  ScheduleStatus,
  type RemindNode,
  type ScheduleDetail,
  type ScheduleRecord,
} from '../../src/api/schedule-record.ts'
import { parseJson } from '../../src/utils/plain.ts'
import { refuse } from '../answer.ts'
import { rowOf, timeText, type SentTo } from '../area.ts'
import { hasRole, isInsider, titleOf } from './cases.ts'
import type { Firm } from '../firm.ts'
import { colleaguesOf, everybodyIn, hasLeft } from './organisation.ts'
import { scopes } from '../records/schedule-options.ts'
import type { Person } from '../records/people.ts'
import type { NodeTask } from '../records/program.ts'
import type { Schedule, Stretch } from '../records/schedules.ts'

const { Open, Finished } = ScheduleStatus
const { LeadLawyer } = PROJECT_ROLE_TYPE_ENUM

export const dayText = (seconds: number) => dayjs.unix(seconds).format('YYYY-MM-DD')

export const isCovered = (stretches: Stretch[], wanted: string) =>
  stretches.some(
    ({ day, scope }) =>
      scope === scopes.all || wanted === day || (scope === scopes.thisAndLater && wanted > day),
  )

/** By the code of `repeat_set`. */
export const repeats: Record<number, (first: Dayjs, day: Dayjs) => boolean> = {
  1: () => true,
  2: (first, day) => first.day() === day.day(),
  3: (first, day) => first.date() === day.date(),
}

/** Whether an item falls on a day; a repeated one only counts where an occurrence begins. */
export function fallsOn({ start, end, repeat_set, removed }: Schedule, day: string): boolean {
  const first = dayText(start)
  if (day < first || isCovered(removed, day)) return false
  if (!repeat_set) return day <= dayText(Math.max(start, end - 1))
  return repeats[repeat_set](dayjs(first), dayjs(day))
}

/** The day on which began what takes place on a day. Nothing does once its own occurrence was taken out. */
export function beginOn(schedule: Schedule, day: string): string | undefined {
  const { start, end, repeat_set, removed } = schedule
  if (!repeat_set) return fallsOn(schedule, day) ? dayText(start) : undefined
  if (isCovered(removed, day)) return undefined
  const nights = dayjs(dayText(Math.max(start, end - 1))).diff(dayText(start), 'day')
  const first = dayjs(day).subtract(nights, 'day').format('YYYY-MM-DD')
  return daysFrom(first, nights + 1).findLast((each) => fallsOn(schedule, each))
}

/** When the occurrence of a day begins and ends, in seconds. */
export function spanOn({ start, end, repeat_set }: Schedule, day: string) {
  if (!repeat_set) return { start, end }
  const begin = dayjs(`${day} ${dayjs.unix(start).format('HH:mm')}`).unix()
  return { start: begin, end: begin + end - start }
}

export const daysFrom = (first: string, count: number) =>
  Array.from({ length: count }, (_, index) => dayjs(first).add(index, 'day').format('YYYY-MM-DD'))

/** The day of the occurrence that a caller means: a pushed schedule is opened without one, and shows the next. */
export function occurrenceDay(schedule: Schedule, date: unknown): string {
  if (!schedule.repeat_set) return dayText(schedule.start)
  if (date) return beginOn(schedule, String(date)) ?? refuse(deleted)
  const first = dayText(Math.max(schedule.start, dayjs().unix()))
  return daysFrom(first, 62).find((day) => fallsOn(schedule, day)) ?? dayText(schedule.start)
}

const deleted = '已删除'

/** The colleagues whose schedules somebody may see: heads see the firm, partners their department. */
export function teamOf(firm: Firm, me: Person): Person[] {
  if (me.duty_level > 2) return []
  const colleagues = colleaguesOf(firm, me)
  return me.duty_level === 1 ? colleagues : everybodyIn(firm, colleagues, [me.department_id])
}

export const takesPart = ({ admin_ids }: Schedule, { id }: Person) => admin_ids.includes(id)

const isOwn = (schedule: Schedule, me: Person) => takesPart(schedule, me) || schedule.creator_id === me.id

export const ownSchedules = ({ schedules }: Firm, me: Person) =>
  schedules.filter((schedule) => isOwn(schedule, me))

/** Whether one of its people has sent its card into a chat that somebody reads. */
function hasCard({ messages, groups }: Firm, { id, creator_id, admin_ids }: Schedule, me: Person) {
  const senders = [creator_id, ...admin_ids].map(String)
  const chats = groups.filter(({ members }) => members.includes(String(me.id))).map((group) => group.id)
  return messages.some(
    ({ from, to, payload, isRevoked }) =>
      'extension' in payload &&
      payload.data === 'schedule' &&
      parseJson<{ id: number }>(payload.extension)?.id === id &&
      senders.includes(from) &&
      !isRevoked &&
      [String(me.id), ...chats].includes(to),
  )
}

/** A schedule into which the caller may look. */
export function scheduleOf(firm: Firm, me: Person, id: unknown): Schedule {
  const schedule = firm.schedules.find((each) => each.id === Number(id)) ?? refuse(deleted)
  const { category, relate_id } = schedule
  const mayLook =
    isOwn(schedule, me) ||
    teamOf(firm, me).some((mate) => takesPart(schedule, mate)) ||
    (category === ScheduleCategory.Task && isInsider(firm, rowOf(firm.cases, relate_id), me)) ||
    hasCard(firm, schedule, me)
  return mayLook ? schedule : refuse('您无权查看该日程')
}

/** What the caller means: an occurrence, or with it all that follow or the whole schedule. */
export function occurrenceOf(
  schedule: Schedule,
  {
    date,
    repeat_opereate_set,
  }: SentTo<'/api/schedule/del' | '/api/schedule/edit_normal_app' | '/api/schedule/edit_court_app'>,
) {
  const day = occurrenceDay(schedule, date)
  const scope = schedule.repeat_set ? Number(repeat_opereate_set ?? scopes.all) : scopes.all
  const repeat_set = scope === scopes.this ? 0 : schedule.repeat_set
  return { day, scope, meant: { ...schedule, ...spanOn(schedule, day), repeat_set } }
}

/** Whoever made it, or takes part once that one has left; a hearing is the business of whoever leads its case, too. */
function mayChange(firm: Firm, me: Person, schedule: Schedule): boolean {
  const { category, creator_id, relate_id } = schedule
  // The day of a node task changes with the task.
  if (category === ScheduleCategory.Task) return false
  return (
    creator_id === me.id ||
    (takesPart(schedule, me) && hasLeft(firm, rowOf(firm.people, creator_id))) ||
    (category === ScheduleCategory.Court && hasRole(rowOf(firm.cases, relate_id), me, LeadLawyer))
  )
}

/** One that he may change. */
export function editableSchedule(firm: Firm, me: Person, id: unknown): Schedule {
  const schedule = scheduleOf(firm, me, id)
  return mayChange(firm, me, schedule) ? schedule : refuse('您无权修改或删除该日程')
}

export const todoOf = ({ scheduleTodos }: Firm, me: Person, id: unknown) =>
  scheduleTodos.find((todo) => todo.id === Number(id) && todo.person_id === me.id)

const nodeTaskOf = ({ nodeTasks }: Firm, { id }: Schedule): NodeTask | undefined =>
  nodeTasks.find(({ schedule_id }) => schedule_id === id)

const finishedKey = ({ repeat_set }: Schedule, day: string) => (repeat_set ? day : '')

export const whoFinished = (schedule: Schedule, day: string) =>
  schedule.finished[finishedKey(schedule, day)] ?? []

/** Everybody finishes a schedule for himself, but a node task for all. */
export function setFinished(schedule: Schedule, me: Person, day: string, isFinished: boolean) {
  const { category, admin_ids } = schedule
  const ids = category === ScheduleCategory.Task ? admin_ids : [me.id]
  const others = whoFinished(schedule, day).filter((id) => !ids.includes(id))
  schedule.finished[finishedKey(schedule, day)] = isFinished ? [...others, ...ids] : others
}

const categoryTexts: Record<number, string> = {
  [ScheduleCategory.Normal]: '普通日程',
  [ScheduleCategory.Court]: '开庭日程',
  [ScheduleCategory.Task]: '节点任务',
}

/** A node task is ticked while its case goes on, by whoever still works on that. */
function mayFinish(firm: Firm, me: Person, schedule: Schedule): boolean {
  const each = schedule.category === ScheduleCategory.Task && rowOf(firm.cases, schedule.relate_id)
  return takesPart(schedule, me) && (!each || (!each.end_case_time && isInsider(firm, each, me)))
}

/** One occurrence as all lists show it. */
export function scheduleRecord(firm: Firm, me: Person, schedule: Schedule, day: string): ScheduleRecord {
  const { id, category, type, relate_id, admin_ids, creator_id } = schedule
  const { start, end } = spanOn(schedule, day)
  const timeOf = schedule.is_all_day ? dayText : timeText
  const finished = whoFinished(schedule, day)
  const statusOf = (ids: number[]) =>
    ids.length && ids.every((each) => finished.includes(each)) ? Finished : Open
  const task = nodeTaskOf(firm, schedule)
  return {
    id,
    category,
    category_text: categoryTexts[category],
    type,
    title: titleOf(firm, schedule),
    is_all_day: schedule.is_all_day ? 1 : 0,
    start_time: timeOf(start),
    end_time: timeOf(end),
    start_time_text: timeText(start),
    relate_id: task?.id ?? relate_id,
    relate_name: relate_id ? rowOf(firm.cases, relate_id).name : '',
    status: statusOf(takesPart(schedule, me) ? [me.id] : admin_ids),
    can_finish: mayFinish(firm, me, schedule),
    create_name: rowOf(firm.people, creator_id).name,
    admin_info: admin_ids.map((each) => {
      const { name, avatar, gender, duty_name } = rowOf(firm.people, each)
      return { id: each, name, avatar, gender, duty_name, status: statusOf([each]) }
    }),
    need_dialog: !!task && asksForResult(task, schedule),
  }
}

/** One that is finished needs none to be opened again. */
export const asksForResult = ({ needs_result, result_status }: NodeTask, schedule: Schedule) =>
  needs_result && !result_status && !whoFinished(schedule, '').length

const namesOf = (list: Option[], codes: unknown[]) =>
  codes.map((code) => list.find((option) => option.code === Number(code))?.name ?? '')

export const remindersText = (nodes: RemindNode[], offered: Option[]) =>
  nodes
    .map(({ type, value }) =>
      type === 1 ? namesOf(offered, [value])[0] : dayjs(value).format('YYYY-MM-DD HH:mm'),
    )
    .join('、')

export function repeatText({ start, repeat_set }: Schedule) {
  const first = dayjs.unix(start)
  return ['', '每天', `每周${'日一二三四五六'[first.day()]}`, `每月${first.date()}日`][repeat_set]
}

/** One occurrence as its own page and form show it. */
export function scheduleDetail(firm: Firm, me: Person, schedule: Schedule, day: string): ScheduleDetail {
  const { category, remind_nodes, duration_set, repeat_set, place, lng, lat, remark, creator_id } = schedule
  const { remind_node_list, court_remind_node_list } = firm.scheduleOptions
  const offered = category === ScheduleCategory.Court ? court_remind_node_list : remind_node_list
  return {
    ...scheduleRecord(firm, me, schedule, day),
    date: day,
    duration_set,
    repeat_set,
    repeat_set_text: repeatText(schedule),
    remind_nodes,
    remind_nodes_text: remindersText(remind_nodes, offered),
    court: place,
    lng,
    lat,
    remark,
    create_info: { name: rowOf(firm.people, creator_id).name },
    edit: mayChange(firm, me, schedule),
    delete: mayChange(firm, me, schedule),
  }
}
