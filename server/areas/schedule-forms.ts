/*
 * Reads the forms for normal and court schedules, saves them and finds clashes in time. A form is
 * first turned into a span, then held against the participants' other schedules, and comes out as
 * a SentSchedule without those who are in court then. Adding hands that to addSchedule; editing
 * decides whether the whole schedule moves or some occurrences split off as a new one. Spans are
 * in Unix seconds and days are text, and occurrences taken out of a schedule are listed in its
 * removed.
 */
import dayjs from 'dayjs'
import { ScheduleCategory, ScheduleType, type TimeClashResult } from '../../src/api/schedule-record.ts'
import { activitiesOf } from '../rules/activities.ts'
import { refuse } from '../answer.ts'
import { nextId, numbersOf, textOf, type SentTo, type Caller, type Calls } from '../area.ts'
import { caseOf, openCase } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import { stageInCourt } from '../rules/hearings.ts'
import { sentReminders } from '../rules/reminders.ts'
import { addSchedule, logSchedule, tellPeople, type SentSchedule } from '../rules/schedule-people.ts'
import {
  dayText,
  daysFrom,
  editableSchedule,
  fallsOn,
  occurrenceOf,
  repeats,
  spanOn,
  takesPart,
  whoFinished,
} from '../rules/schedules.ts'
import type { Person } from '../records/people.ts'
import { scopes } from '../records/schedule-options.ts'
import type { Schedule, Stretch } from '../records/schedules.ts'

const { Normal, Court, Task } = ScheduleCategory

type SentForm<Kind extends 'normal' | 'court' = 'normal' | 'court'> =
  SentTo<`/api/schedule/${'add' | 'edit'}_${Kind}_app`>
type SentSpan = SentForm | SentTo<'/api/schedule/check_time_clash'>

function sentSpan({ is_all_day, start_time, end_time, duration_set }: SentSpan) {
  const isAllDay = Number(is_all_day) === 1
  // A length in minutes wins over the end that was sent: a start at 14:00 with 90 ends at 15:30
  // whatever end_time says. Without a usable length, or for a whole day, end_time counts.
  const minutes = isAllDay ? 0 : Number(duration_set) || 0
  const start = dayjs(textOf(start_time))
  const end = minutes ? start.add(minutes, 'minute') : dayjs(textOf(end_time))
  if (!start.isValid() || !end.isValid()) refuse('请选择日程时间')
  if (end.isBefore(start)) refuse('结束时间不能早于开始时间')
  // The difference is cut to full years, so nine years and eleven months pass and exactly ten are
  // refused. The limit also bounds the number of days that during has to walk through.
  if (end.diff(start, 'year') >= 10) refuse('日程不能超过十年')
  // The end of a whole day is stretched to 23:59:59, so its last day counts in full.
  return {
    is_all_day: isAllDay,
    duration_set: minutes,
    start: start.unix(),
    end: (isAllDay ? end.endOf('day') : end).unix(),
  }
}

type Span = Pick<Schedule, 'start' | 'end'>

/** What has no end takes a minute at least. */
const endOf = ({ start, end }: Span) => Math.max(end, start + 60)

/**
 * Spans that merely touch do not overlap: 9:00 to 10:00 leaves 10:00 to 11:00 free. A schedule
 * with no length at 10:00 counts until 10:01 and so does clash with the second.
 */
const overlaps = (one: Span, other: Span) => one.start < endOf(other) && endOf(one) > other.start

/** The schedules that take place at some time of a span, which may last for years; some began before it. */
function during(schedules: Schedule[], span: Span) {
  // An occurrence that began before the span can reach into it by no more than the longest length
  // of the repeating schedules. The leading 0 keeps the result from being -Infinity when there are
  // no schedules.
  const longest = Math.max(
    0,
    ...schedules.map(({ repeat_set, start, end }) => (repeat_set ? end - start : 0)),
  )
  const first = dayjs.unix(span.start - longest).startOf('day')
  // The difference is cut to full days, so one is added to include the day the span ends on. For
  // 10:00 to 11:00 on the 5th and a longest length of twelve hours, first is the start of the 4th,
  // the difference is 1, and two days are tried.
  const days = daysFrom(dayText(first.unix()), dayjs.unix(span.end).diff(first, 'day') + 1)
  return schedules.filter((schedule) =>
    schedule.repeat_set
      ? days.some((day) => fallsOn(schedule, day) && overlaps(spanOn(schedule, day), span))
      : overlaps(schedule, span),
  )
}

/** Whoever has left the firm meanwhile keeps his place. */
const sentPeople = ({ people }: Firm, { lawfirm_id }: Person, ids: unknown) => {
  // Ids that belong to nobody with the caller's lawfirm_id drop out without a message, so the
  // result may be shorter than the list sent.
  const wanted = numbersOf(ids)
  return people.filter((person) => person.lawfirm_id === lawfirm_id && wanted.includes(person.id))
}

/** What the participants have at that time, apart from the schedule itself that is being changed. */
function clashes(firm: Firm, me: Person, body: SentSpan, id?: unknown) {
  const span = sentSpan(body)
  const people = sentPeople(firm, me, body.admin_ids)
  // Tasks do not count as clashes. For a new schedule id is undefined, which becomes NaN and
  // equals no number, so nothing is left out on its account.
  const others = firm.schedules.filter(
    (each) =>
      each.category !== Task && each.id !== Number(id) && people.some((person) => takesPart(each, person)),
  )
  const rivals = during(others, span)
  // Only hearings keep a person out. Other rivals merely set hasOthers: three rivals of which two
  // are hearings make it true. Each person ends up in exactly one of inCourt and free.
  const sessions = rivals.filter(({ category }) => category === Court)
  return {
    rivals,
    hasOthers: sessions.length < rivals.length,
    inCourt: people.filter((person) => sessions.some((session) => takesPart(session, person))),
    free: people.filter((person) => !sessions.some((session) => takesPart(session, person))),
  }
}

/** What both forms send; whoever is in court at that time is left out, as the question before promised. */
function sentSchedule(firm: Firm, me: Person, body: SentForm, id: unknown) {
  const { inCourt, free } = clashes(firm, me, body, id)
  // Refused only when hearings take everybody; as long as one person is free, the schedule is
  // saved for those who are.
  if (inCourt.length && !free.length) refuse('该时段所有参与人都有开庭日程，请重新选择参与人')
  const { lng, lat } = body
  // An empty or zero coordinate is stored as undefined.
  return {
    ...sentSpan(body),
    remind_nodes: sentReminders(body.remind_nodes),
    place: textOf(body.court),
    lng: lng ? Number(lng) : undefined,
    lat: lat ? Number(lat) : undefined,
    remark: textOf(body.remark),
    admin_ids: free.map(({ id }) => id),
  }
}

function sentNormal(firm: Firm, me: Person, body: SentForm<'normal'>, id?: unknown): SentSchedule {
  const title = textOf(body.title) || refuse('请输入普通日程标题')
  const type = Number(body.type)
  const repeat_set = Number(body.repeat_set)
  // Only a business schedule keeps its case; for the other types a relate_id is ignored and 0 is
  // stored.
  const hasCase = type === ScheduleType.Business && !!body.relate_id
  // A repeat_set without an entry in repeats is stored as 0, which means no repetition.
  return {
    ...sentSchedule(firm, me, body, id),
    category: Normal,
    type,
    title,
    repeat_set: repeats[repeat_set] ? repeat_set : 0,
    relate_id: hasCase ? caseOf(firm, me, body.relate_id).id : 0,
  }
}

function sentCourt(firm: Firm, me: Person, body: SentForm<'court'>, id?: unknown): SentSchedule {
  const relate_id = Number(body.relate_id) || refuse('请选择开庭案件')
  // Found only when the hearing being changed already belongs to this same case. It stays
  // undefined for a new hearing or when another case is picked, and the case must then pass
  // openCase.
  const known = firm.schedules.find(
    (schedule) =>
      schedule.id === Number(id) && schedule.category === Court && schedule.relate_id === relate_id,
  )
  // Who has left the case can still move his own hearing.
  const each = known ? caseOf(firm, me, relate_id) : openCase(firm, me, relate_id)
  // A known hearing keeps the stage it was made for, even if the case has moved on since;
  // otherwise the stage now in court is taken.
  const stage = known ? firm.lawsuitStages.find(({ id }) => id === known.stage_id) : stageInCourt(firm, each)
  const sent = sentSchedule(firm, me, body, id)
  // What follows the spread overrides it: a hearing has no title of its own and does not repeat.
  // An empty place is filled from the site of the stage, if there is one.
  return {
    ...sent,
    category: Court,
    type: ScheduleType.Business,
    title: '',
    repeat_set: 0,
    place: sent.place || (stage?.site ?? ''),
    relate_id: each.id,
    stage_id: stage?.id,
  }
}

/** What is an occurrence's own moves with it: who has finished it, and whether it was taken out. */
function movedMarks(
  schedule: Schedule,
  day: string,
  sent: SentSchedule,
): Pick<Schedule, 'finished' | 'removed'> {
  const own = whoFinished(schedule, day)
  // Without repetition there is one set of finishers and no gaps to carry along.
  if (!sent.repeat_set) return { finished: { '': own }, removed: [] }
  // Whole days between the old day and the new one. If the 10th moves to the 12th the distance is
  // 2, so a mark on the 17th goes to the 19th and a gap on the 3rd to the 5th.
  const distance = dayjs(dayText(sent.start)).diff(day, 'day')
  const moved = (each: string) => dayjs(each).add(distance, 'day').format('YYYY-MM-DD')
  // A schedule that only now begins to repeat has its finishers put under the day it had, so they
  // are shifted like all others.
  const finished = schedule.repeat_set ? schedule.finished : { [day]: own }
  return {
    finished: Object.fromEntries(Object.entries(finished).map(([each, ids]) => [moved(each), ids])),
    removed: schedule.removed.map((stretch) => ({ ...stretch, day: moved(stretch.day) })),
  }
}

/** A schedule whose occurrences all move as far as one of them; nothing where its rule would miss that one then. */
function moveAll(schedule: Schedule, day: string, sent: SentSchedule): Schedule | undefined {
  const isFirst = day === dayText(schedule.start)
  // A changed rule may take over the whole schedule only from its first occurrence; from a later
  // one it would rewrite those before. Undefined makes edit split the schedule instead.
  if (!isFirst && sent.repeat_set !== schedule.repeat_set) return undefined
  // The first start shifts by as much as the edited occurrence did. If the first is on the 1st at
  // 9:00 and the one on the 8th at 9:00 moves to the 9th at 10:00, the schedule now starts on the
  // 2nd at 10:00.
  const start = schedule.start + sent.start - spanOn(schedule, day).start
  const span = { start, end: start + sent.end - sent.start }
  // The order of the spreads matters: sent holds the start and end of the edited occurrence, and
  // span must override them with those of the first. This is a new object, so the stored schedule
  // is untouched until edit accepts it.
  const moved = { ...schedule, ...sent, ...span, ...movedMarks(schedule, day, sent) }
  return fallsOn(moved, dayText(sent.start)) ? moved : undefined
}

/** Makes one or more occurrences a schedule of their own, which keeps what was written about them. */
function splitOff(firm: Firm, schedule: Schedule, stretch: Stretch, sent: SentSchedule): Schedule {
  const id = nextId()
  // Must be read before the stretch is pushed to removed. Otherwise a repeating split would
  // inherit that gap, moved to its own first day, and lose the very occurrence being saved.
  const marks = movedMarks(schedule, stretch.day, sent)
  const split = { ...schedule, ...sent, ...marks, id, quiet_until: dayjs().unix() }
  schedule.removed.push(stretch)
  firm.schedules.push(split)
  // The log is copied, not moved: the old schedule keeps its entries, and the copies need ids of
  // their own.
  for (const entry of activitiesOf(firm, { relate_type: 'schedule', relate_id: schedule.id }))
    firm.activities.push({ ...entry, id: nextId(), relate_id: id })
  return split
}

/** Answers with the occurrence as saved. A new rule holds from its day on; what lies before stays as it was. */
function edit(
  caller: Caller,
  body: SentTo<'/api/schedule/edit_normal_app' | '/api/schedule/edit_court_app'>,
  sent: SentSchedule,
) {
  const { firm, me } = caller
  const schedule = editableSchedule(firm, me, body.id)
  const { day, scope, meant } = occurrenceOf(schedule, body)
  // Falsy both for a narrower scope and when moveAll finds that the schedule cannot move as a
  // whole.
  const moved = scope === scopes.all && moveAll(schedule, day, sent)
  // The assignment below overwrites the schedule in place, so its former state has to be copied
  // first for tellPeople.
  const former = moved ? { ...schedule } : meant
  // Three ways to save: the whole schedule moves and keeps its id; a single occurrence splits off
  // and stops repeating; or this and all later ones split off under the sent rule. The last also
  // takes the edits of the whole that moveAll declined.
  const saved = moved
    ? Object.assign(schedule, moved)
    : scope === scopes.this
      ? splitOff(firm, schedule, { day, scope }, { ...sent, repeat_set: 0 })
      : splitOff(firm, schedule, { day, scope: scopes.thisAndLater }, sent)
  const date = dayText(sent.start)
  logSchedule(caller, saved, '编辑了日程')
  tellPeople(caller, former, saved)
  return { id: saved.id, date }
}

const mostNamed = 2

/**
 * The edit calls pass the id on so that a schedule does not clash with itself; the add calls have
 * none to pass.
 */
export const calls: Calls = {
  '/api/schedule/check_time_clash'(body, { firm, me }): TimeClashResult {
    const { rivals, hasOthers, inCourt } = clashes(firm, me, body, body.id)
    // The count still covers everybody in court: with five of them, two are named and count is 5.
    const named = inCourt.slice(0, mostNamed).map(({ name }) => name)
    return {
      time_clash: rivals.length > 0,
      not_court_clash: hasOthers,
      court_clash: { name: named.join('、'), count: inCourt.length },
    }
  },
  '/api/schedule/add_normal_app': (body, caller) =>
    addSchedule(caller, sentNormal(caller.firm, caller.me, body)),
  '/api/schedule/add_court_app': (body, caller) =>
    addSchedule(caller, sentCourt(caller.firm, caller.me, body)),
  '/api/schedule/edit_normal_app': (body, caller) =>
    edit(caller, body, sentNormal(caller.firm, caller.me, body, body.id)),
  '/api/schedule/edit_court_app': (body, caller) =>
    edit(caller, body, sentCourt(caller.firm, caller.me, body, body.id)),
}
