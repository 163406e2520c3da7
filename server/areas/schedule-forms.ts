import dayjs from 'dayjs'
import { ScheduleCategory, ScheduleType, type TimeClashResult } from '../../src/api/schedule-record.ts'
import { refuse } from '../answer.ts'
import { listOf, type Body, type Calls } from '../area.ts'
import { caseOf, logActivity } from '../cases.ts'
import type { Firm } from '../firm.ts'
import {
  dayText,
  daysFrom,
  editableSchedule,
  fallsOn,
  nextScheduleId,
  occurrenceDay,
  spanOn,
  takesPart,
} from '../schedules.ts'
import type { Person } from '../seed/people.ts'
import { scopes } from '../seed/schedule-options.ts'
import type { Schedule } from '../seed/schedules.ts'

const { Normal, Court, Task } = ScheduleCategory

const textOf = (value: unknown) => String(value ?? '').trim()

function sentSpan({ is_all_day, start_time, end_time, duration_set }: Body) {
  const isAllDay = Number(is_all_day) === 1
  const minutes = isAllDay ? 0 : Number(duration_set) || 0
  const start = dayjs(textOf(start_time))
  const end = minutes ? start.add(minutes, 'minute') : dayjs(textOf(end_time))
  if (!start.isValid() || !end.isValid()) refuse('请选择日程时间')
  if (end.isBefore(start)) refuse('结束时间不能早于开始时间')
  return {
    is_all_day: isAllDay,
    duration_set: minutes,
    start: start.unix(),
    end: (isAllDay ? end.endOf('day') : end).unix(),
  }
}

type Span = Pick<Schedule, 'start' | 'end'>

function overlaps(schedule: Schedule, { start, end }: Span) {
  const days = daysFrom(dayText(start), dayjs.unix(end).diff(dayjs.unix(start).startOf('day'), 'day') + 1)
  return days.some((day) => {
    const span = spanOn(schedule, day)
    return fallsOn(schedule, day) && span.start < end && span.end > start
  })
}

const sentPeople = ({ people }: Firm, me: Person, ids: unknown) => {
  const wanted = listOf(ids).map(Number)
  return people.filter(({ id, lawfirm_id }) => lawfirm_id === me.lawfirm_id && wanted.includes(id))
}

/** What the participants have at that time, apart from the schedule itself that is being changed. */
function clashes(firm: Firm, me: Person, body: Body) {
  const span = sentSpan(body)
  const people = sentPeople(firm, me, body.admin_ids)
  const rivals = firm.schedules.filter(
    (each) =>
      each.category !== Task &&
      each.id !== Number(body.id) &&
      people.some((person) => takesPart(each, person)) &&
      overlaps(each, span),
  )
  const sessions = rivals.filter(({ category }) => category === Court)
  return {
    rivals,
    hasOthers: sessions.length < rivals.length,
    inCourt: people.filter((person) => sessions.some((session) => takesPart(session, person))),
    free: people.filter((person) => !sessions.some((session) => takesPart(session, person))),
  }
}

/** What both forms send; whoever is in court at that time is left out, as the question before promised. */
function sentSchedule(firm: Firm, me: Person, body: Body) {
  const { inCourt, free } = clashes(firm, me, body)
  if (inCourt.length && !free.length) refuse('该时段所有参与人都有开庭日程，请重新选择参与人')
  const { lng, lat } = body
  return {
    ...sentSpan(body),
    remind_nodes: listOf(body.remind_nodes) as Schedule['remind_nodes'],
    place: textOf(body.court),
    lng: lng ? Number(lng) : undefined,
    lat: lat ? Number(lat) : undefined,
    remark: textOf(body.remark),
    admin_ids: free.map(({ id }) => id),
  }
}

type Sent = Omit<Schedule, 'id' | 'creator_id' | 'quiet_until' | 'finished' | 'removed'>

function sentNormal(firm: Firm, me: Person, body: Body): Sent {
  const title = textOf(body.title) || refuse('请输入普通日程标题')
  const type = Number(body.type)
  const hasCase = type === ScheduleType.Business && !!body.relate_id
  return {
    ...sentSchedule(firm, me, body),
    category: Normal,
    type,
    title,
    repeat_set: Number(body.repeat_set) || 0,
    relate_id: hasCase ? caseOf(firm, me, body.relate_id).id : 0,
  }
}

function sentCourt(firm: Firm, me: Person, body: Body): Sent {
  const { id, name } = caseOf(firm, me, body.relate_id || refuse('请选择开庭案件'))
  return {
    ...sentSchedule(firm, me, body),
    category: Court,
    type: ScheduleType.Business,
    title: name,
    repeat_set: 0,
    relate_id: id,
  }
}

const fresh = () => ({ quiet_until: dayjs().unix(), finished: {}, removed: [] })

function add(firm: Firm, me: Person, sent: Sent) {
  const id = nextScheduleId(firm)
  firm.schedules.push({
    ...sent,
    ...fresh(),
    id,
    creator_id: me.id,
  })
  logActivity(firm, me, id, { relate_type: 'schedule', title: '创建了日程' })
}

/** Moves a repeated schedule as far as its occurrence was moved, so that it still begins where it did. */
function changeAll(schedule: Schedule, day: string, sent: Sent) {
  const moved = sent.start - spanOn(schedule, day).start
  const start = sent.repeat_set ? schedule.start + moved : sent.start
  Object.assign(schedule, sent, { start, end: start + sent.end - sent.start })
}

/** Answers with the occurrence as saved, which has become a schedule of its own when the others stay. */
function edit(firm: Firm, me: Person, body: Body, sent: Sent) {
  const schedule = editableSchedule(firm, me, body.id)
  const day = occurrenceDay(schedule, body.date)
  const scope = schedule.repeat_set ? Number(body.repeat_opereate_set ?? scopes.all) : scopes.all
  let id = schedule.id
  if (scope === scopes.all) changeAll(schedule, day, sent)
  else {
    id = nextScheduleId(firm)
    schedule.removed.push({ day, scope })
    const repeat_set = scope === scopes.this ? 0 : sent.repeat_set
    firm.schedules.push({ ...schedule, ...sent, ...fresh(), id, repeat_set })
  }
  logActivity(firm, me, id, { relate_type: 'schedule', title: '编辑了日程' })
  return { id, date: dayText(sent.start) }
}

const mostNamed = 2

export const calls: Calls = {
  '/api/schedule/check_time_clash'(body, { firm, me }): TimeClashResult {
    const { rivals, hasOthers, inCourt } = clashes(firm, me, body)
    const named = inCourt.slice(0, mostNamed).map(({ name }) => name)
    return {
      time_clash: rivals.length > 0,
      not_court_clash: hasOthers,
      court_clash: { name: named.join('、'), count: inCourt.length },
    }
  },
  '/api/schedule/add_normal_app': (body, { firm, me }) => add(firm, me, sentNormal(firm, me, body)),
  '/api/schedule/add_court_app': (body, { firm, me }) => add(firm, me, sentCourt(firm, me, body)),
  '/api/schedule/edit_normal_app': (body, { firm, me }) => edit(firm, me, body, sentNormal(firm, me, body)),
  '/api/schedule/edit_court_app': (body, { firm, me }) => edit(firm, me, body, sentCourt(firm, me, body)),
}
