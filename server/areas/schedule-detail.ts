/*
 * Serves the detail page of a schedule: one occurrence of it, the court facts of a hearing,
 * finishing, deleting, and the log with its comments. A repeating schedule is stored once, so the
 * calls that concern a single occurrence take a date along and work out its day first. Deleting
 * and the log also accept the number of a to-do: they look among the to-dos first and turn to the
 * schedules only when none is found.
 */
import type { DynamicLogDay, DynamicLogRecord } from '../../src/api/activity-record.ts'
import type { Page } from '../../src/api/base.ts'
import type { CourtScheduleDetail, ScheduleDetail } from '../../src/api/schedule-record.ts'
import { byDay } from '../../src/components/dynamic-list/by-day.ts'
import { activityPage, addComment } from '../rules/activities.ts'
import { refuse } from '../answer.ts'
import { remove, rowOf, type Calls, type Handler, type SentTo } from '../area.ts'
import { logActivity, optionName } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import { tellPeople } from '../rules/schedule-people.ts'
import {
  editableSchedule,
  occurrenceDay,
  occurrenceOf,
  scheduleDetail,
  scheduleOf,
  setFinished,
  takesPart,
  todoOf,
} from '../rules/schedules.ts'
import type { Person } from '../records/people.ts'
import { scopes } from '../records/schedule-options.ts'
import type { Schedule } from '../records/schedules.ts'

const detail: Handler<ScheduleDetail, SentTo<`/api/schedule/detail_${'normal' | 'court'}_for_app`>> = (
  { id, date },
  { firm, me },
) => {
  const schedule = scheduleOf(firm, me, id)
  return scheduleDetail(firm, me, schedule, occurrenceDay(schedule, date))
}

/** What a court session shows of its case and the stage there. */
function courtInfo(firm: Firm, { relate_id, stage_id }: Schedule) {
  const each = rowOf(firm.cases, relate_id)
  // A stage or step that is not found leaves its texts empty instead of failing the whole detail.
  const stage = firm.lawsuitStages.find(({ id }) => id === stage_id)
  // The stage holds only the code of its step, and the steps are kept by the category of the case,
  // so both are needed to find the name.
  const step = firm.agencySteps[each.category_id]?.find(({ code }) => code === stage?.step)
  const bench = stage?.bench ?? []
  return {
    site_case_number: stage?.site_case_number ?? '',
    client_names: each.client_ids.map((id) => rowOf(firm.clients, id).name).join('、'),
    juror_info_text: bench
      .map(
        ({ court_member_type, name }) =>
          `${optionName(firm, 'court_member_type', court_member_type)} ${name}`,
      )
      .join('、'),
    current_step_text: step?.name ?? '',
  } satisfies Partial<CourtScheduleDetail>
}

/** Schedules, to-dos and node tasks have numbers of their own, so a log is found by the number alone. */
function subjectOf(firm: Firm, me: Person, id: unknown) {
  const { id: relate_id } = todoOf(firm, me, id) ?? scheduleOf(firm, me, id)
  return { relate_type: 'schedule', relate_id } as const
}

/** The entries of schedules come by day, those of to-dos one after the other. */
const logByDay: Handler<
  Page<DynamicLogRecord | DynamicLogDay>,
  SentTo<'/api/schedule/get_dynamic_log_list_for_app' | '/api/schedule/get_task_dynamic_log_list_for_app'>
> = (body, { firm, me }) => {
  const { rows, total } = activityPage(firm, subjectOf(firm, me, body.id), body)
  if (todoOf(firm, me, body.id)) return { rows, total }
  // Grouping comes after paging: the entries of one day may be spread over two pages, and total is
  // passed on as activityPage gave it, not recounted in days.
  return {
    rows: byDay(rows).map(({ day, entries }): DynamicLogDay => ({ time: day, list: entries })),
    total,
  }
}

/**
 * The court detail lays the court facts over the common detail, so where both have a key the value
 * from courtInfo wins.
 */
export const calls: Calls = {
  '/api/schedule/detail_normal_for_app': detail,
  '/api/schedule/detail_court_for_app': (body, caller) => ({
    ...detail(body, caller),
    ...courtInfo(caller.firm, scheduleOf(caller.firm, caller.me, body.id)),
  }),

  '/api/schedule/set_status'({ id, date, status }, { firm, me }) {
    const schedule = scheduleOf(firm, me, id)
    if (!takesPart(schedule, me)) refuse('只有参与人可以完成该日程')
    // Only 2 finishes; any other value reopens.
    const isFinished = Number(status) === 2
    // The day goes along so that finishing one occurrence of a repeating schedule can be told from
    // finishing another.
    setFinished(schedule, me, occurrenceDay(schedule, date), isFinished)
    const title = isFinished ? '完成了日程' : '重新打开了日程'
    logActivity(firm, me, schedule.id, { relate_type: 'schedule', title })
  },
  '/api/schedule/del'(body, caller) {
    const { firm, me } = caller
    const todo = todoOf(firm, me, body.id)
    // A to-do does not repeat and belongs to one person, so it needs neither a scope nor a notice,
    // and the call ends here.
    if (todo) return remove(firm.scheduleTodos, todo)
    const schedule = editableSchedule(firm, me, body.id)
    const { day, scope, meant } = occurrenceOf(schedule, body)
    // Only the scope of all takes the row out. A narrower one keeps the schedule and records in
    // removed the day and how far the gap reaches, so the other occurrences remain.
    if (scope === scopes.all) remove(firm.schedules, schedule)
    else schedule.removed.push({ day, scope })
    // The undefined stands for the state afterwards: nothing is left. The state before is the
    // whole schedule or just the occurrence that was meant.
    tellPeople(caller, scope === scopes.all ? schedule : meant, undefined)
  },

  '/api/schedule/get_dynamic_log_list_for_app': logByDay,
  '/api/schedule/get_task_dynamic_log_list_for_app': logByDay,
  '/api/schedule/add_dynamic': (body, { firm, me }) =>
    addComment(firm, me, subjectOf(firm, me, body.id), body),
}
