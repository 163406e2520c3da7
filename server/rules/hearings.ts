import dayjs from 'dayjs'
import { ScheduleCategory, ScheduleType } from '../../src/api/schedule-record.ts'
import { refuse } from '../answer.ts'
import { remove, textOf, timeText, type SentTo, type Caller } from '../area.ts'
import { stagesOf } from './cases.ts'
import type { Firm } from '../firm.ts'
import { colleaguesOf, everybodyIn } from './organisation.ts'
import { addSchedule, logSchedule, tellPeople } from './schedule-people.ts'
import type { Case } from '../records/cases.ts'
import { stageStatus, type LawsuitStage } from '../records/lawsuit-stages.ts'
import { usualReminders, type Schedule } from '../records/schedules.ts'

/** The stage to which a hearing belongs that is entered in the calendar; other business has none. */
export function stageInCourt(firm: Firm, each: Case): LawsuitStage | undefined {
  const stages = stagesOf(firm, each)
  return stages.find(({ status }) => status !== stageStatus.over) ?? stages.at(-1)
}

/** It can also have ended early: whoever was there has finished it. */
function isOver({ start, end, finished }: Schedule) {
  const now = dayjs().unix()
  return end < now || (start < now && Object.values(finished).flat().length > 0)
}

/** The stage's next hearing, else its last. */
function hearingOf({ schedules }: Firm, { id }: LawsuitStage): Schedule | undefined {
  const hearings = schedules
    .filter(({ stage_id }) => stage_id === id)
    .toSorted((one, other) => one.start - other.start)
  return hearings.find((hearing) => !isOver(hearing)) ?? hearings.at(-1)
}

/** One without an end ends as it starts. */
export function hearingTimes(firm: Firm, stage: LawsuitStage) {
  const { start, end = 0 } = hearingOf(firm, stage) ?? {}
  return { start_time: timeText(start), end_time: end === start ? '' : timeText(end) }
}

const comingHearings = ({ schedules }: Firm, { id }: Case) =>
  schedules.filter(
    (schedule) =>
      schedule.category === ScheduleCategory.Court && schedule.relate_id === id && !isOver(schedule),
  )

/** Whoever joins a case comes to its hearings, and whoever leaves it does not; somebody always goes there. */
export function renewHearings(caller: Caller, each: Case, joined: number[], left: number[]) {
  const lead = each.team[0].admin_id
  for (const hearing of comingHearings(caller.firm, each)) {
    const former = { ...hearing }
    const people = new Set([...hearing.admin_ids, ...joined].filter((id) => !left.includes(id)))
    hearing.admin_ids = people.size ? [...people] : [lead]
    if (left.includes(hearing.creator_id)) hearing.creator_id = lead
    tellPeople(caller, former, hearing)
  }
}

export function cancelHearings(caller: Caller, each: Case) {
  for (const hearing of comingHearings(caller.firm, each)) {
    remove(caller.firm.schedules, hearing)
    tellPeople(caller, hearing, undefined)
  }
}

export type SentStage = SentTo<'/api/project/edit_agency_step_for_app' | '/api/project/start_agency_step'>

/** Takes a hearing to a stage and its court, unless it had a place of its own. */
function takeAlong({ lawsuitStages }: Firm, hearing: Schedule, stage: LawsuitStage, site: string) {
  const former = lawsuitStages.find(({ id }) => id === hearing.stage_id)?.site ?? ''
  const isInCourt = !hearing.place || (!!former && hearing.place.startsWith(former))
  hearing.stage_id = stage.id
  if (isInCourt && site !== former) Object.assign(hearing, { place: site, lng: undefined, lat: undefined })
}

/** Takes the stage's hearings to its court and sets the time of the next, of which everybody hears once. */
export function setHearing(caller: Caller, each: Case, stage: LawsuitStage, body: SentStage) {
  const { firm } = caller
  const [start_time, end_time, site] = [body.start_time, body.end_time, body.site].map(textOf)
  const [start, end] = [dayjs(start_time), dayjs(end_time || start_time)]
  if (start_time && !(start.isValid() && end.isValid())) refuse('请选择开庭时间')
  if (end.isBefore(start)) refuse('开庭结束时间不能早于开始时间')

  const schedules = firm.schedules.filter(({ relate_id }) => relate_id === each.id)
  const former = schedules.map((schedule) => ({ ...schedule }))
  // What stands at that time may have been entered while the stage before still ran.
  for (const hearing of comingHearings(firm, each))
    if (hearing.stage_id === stage.id || hearing.start === start.unix()) takeAlong(firm, hearing, stage, site)
  const shown = hearingTimes(firm, stage)
  // Without an end, the hearing at that time keeps its own.
  if (start_time && (start_time !== shown.start_time || (end_time && end_time !== shown.end_time)))
    setTime(caller, each, stage, { start: start.unix(), end: end.unix(), place: site })
  schedules.forEach((schedule, index) => tellPeople(caller, former[index], schedule))
}

/** After a hearing that is over, a day to come is that of another, for the whole team. */
function setTime(
  caller: Caller,
  each: Case,
  stage: LawsuitStage,
  { place, ...times }: Pick<Schedule, 'start' | 'end' | 'place'>,
) {
  const { firm, me } = caller
  const span = { ...times, is_all_day: false, duration_set: 0 }
  const known = hearingOf(firm, stage)
  if (known && (!isOver(known) || span.start < dayjs().unix())) {
    Object.assign(known, span)
    return logSchedule(caller, known, '编辑了日程')
  }
  const members = each.team.map(({ admin_id }) => admin_id)
  addSchedule(caller, {
    ...span,
    category: ScheduleCategory.Court,
    type: ScheduleType.Business,
    title: '',
    repeat_set: 0,
    remind_nodes: usualReminders[ScheduleCategory.Court],
    place,
    remark: '',
    relate_id: each.id,
    stage_id: stage.id,
    admin_ids: everybodyIn(firm, colleaguesOf(firm, me), members).map(({ id }) => id),
  })
}
