/*
 * Answers the calendar's reading calls: the list of a day, the marks of a month, the team's
 * schedules, holidays, and what lies ahead for a client. Handlers first choose schedules, one's
 * own through ownSchedules or the team's through teamSchedules, and then ask beginOn which of them
 * touch a day. Days are YYYY-MM-DD texts throughout, so comparing them as strings compares them as
 * dates. Nothing here changes the firm's records.
 */
import dayjs from 'dayjs'
import type { ScheduleCard } from '../../src/api/chat-record.ts'
import { ScheduleCategory, type MonthTypeDay, type ScheduleRecord } from '../../src/api/schedule-record.ts'
import { numbersOf, type SentTo, type Calls } from '../area.ts'
import { clientIdsOf, optionName } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import {
  beginOn,
  dayText,
  daysFrom,
  occurrenceDay,
  ownSchedules,
  scheduleRecord,
  takesPart,
  teamOf,
} from '../rules/schedules.ts'
import type { Person } from '../records/people.ts'
import type { Schedule } from '../records/schedules.ts'

/**
 * A category that is 0, missing or not a number lets every schedule through.
 */
const ofCategory = (schedules: Schedule[], category: unknown) =>
  schedules.filter((schedule) => !Number(category) || schedule.category === Number(category))

/**
 * Filtering the schedules and not the mates lists a meeting once, however many of the team take
 * part.
 */
const teamSchedules = (firm: Firm, team: Person[]) =>
  firm.schedules.filter((schedule) => team.some((mate) => takesPart(schedule, mate)))

/** What takes place on a day, if it does; what began on an earlier one lasts all of it. */
function rowOn(firm: Firm, me: Person, schedule: Schedule, day: string): ScheduleRecord | [] {
  // beginOn gives the day on which the occurrence that covers this day began, which may be an
  // earlier one. The empty array for no occurrence disappears in the flatMap of dayList.
  const begin = beginOn(schedule, day)
  if (!begin) return []
  const record = scheduleRecord(firm, me, schedule, begin)
  // A night shift from 05-06 to 05-07 has begin 05-06 when 05-07 is listed, so there it counts as
  // lasting all day and dayList puts it on top.
  return begin < day ? { ...record, is_all_day: 1 } : record
}

/** All of a day: what has no time first, then as the hours go. */
function dayList(firm: Firm, me: Person, schedules: Schedule[], date: unknown) {
  const day = String(date)
  const rows = schedules
    .flatMap((schedule) => rowOn(firm, me, schedule, day))
    .sort(
      (one, other) =>
        other.is_all_day - one.is_all_day || one.start_time_text.localeCompare(other.start_time_text),
    )
  // The list is not paged, so total is simply its length.
  return { rows, total: rows.length }
}

const longestSpan = 366

function daysOf({
  start_time,
  end_time,
}: SentTo<'/api/schedule/get_month_type_list_app' | '/api/schedule/get_holiday_set'>): string[] {
  // A start that is no date gives no days. longestSpan limits the list, however far away the end
  // lies.
  const days = dayjs(String(start_time)).isValid() ? daysFrom(String(start_time), longestSpan) : []
  // The end day itself is included: 05-13 to 05-15 gives three days, and an end before the start
  // gives none.
  return days.filter((day) => day <= String(end_time))
}

function monthTypes(schedules: Schedule[], day: string): MonthTypeDay {
  const items = schedules.filter((schedule) => beginOn(schedule, day))
  // Each type is named once, so three meetings of type 2 make one mark, and a day without
  // schedules keeps its entry with an empty list.
  return {
    date: day,
    type: [...new Set(items.map(({ type }) => type))],
    has_court: items.some(({ category }) => category === ScheduleCategory.Court),
  }
}

/** What a client is told of a schedule in one of his cases. */
function scheduleCard(firm: Firm, me: Person, schedule: Schedule): ScheduleCard {
  const day = occurrenceDay(schedule, '')
  const { id, title, start_time, end_time, relate_name } = scheduleRecord(firm, me, schedule, day)
  return {
    id,
    type_text: optionName(firm, 'daily_type', schedule.type),
    title,
    start_end_time: [start_time, end_time],
    relate_name,
    is_court: schedule.category === ScheduleCategory.Court,
  }
}

export const calls: Calls = {
  '/api/schedule/select_config': (_, { firm }) => firm.scheduleOptions,
  '/api/schedule/show_team': (_, { firm, me }) => teamOf(firm, me).length > 0,
  '/api/schedule/lately_info': (_, { firm, me }) => ({
    type: firm.schedules.findLast(({ creator_id }) => creator_id === me.id)?.type ?? 1,
  }),

  '/api/schedule/get_list_for_app'({ category, date }, { firm, me }) {
    const { rows, total } = dayList(firm, me, ofCategory(ownSchedules(firm, me), category), date)
    const isOthers = ({ create_name }: ScheduleRecord) => create_name !== me.name
    // An empty create_name tells the client that the schedule is the reader's own.
    return { rows: rows.map((row) => ({ ...row, create_name: isOthers(row) ? row.create_name : '' })), total }
  },
  '/api/schedule/get_team_list_for_app'({ admin_ids, date }, { firm, me }) {
    const chosen = numbersOf(admin_ids)
    // Without chosen ids the whole team is shown. Ids from outside the team have no effect,
    // because the filter starts from the team.
    const team = teamOf(firm, me).filter(({ id }) => !chosen.length || chosen.includes(id))
    return dayList(firm, me, teamSchedules(firm, team), date)
  },
  /** Those who have something to do on the day. */
  '/api/schedule/get_team_member_list_for_app'({ date }, { firm, me }) {
    // The day's schedules are picked once, before each mate is checked against them.
    const schedules = firm.schedules.filter((schedule) => beginOn(schedule, String(date)))
    return teamOf(firm, me)
      .filter((mate) => schedules.some((schedule) => takesPart(schedule, mate)))
      .map(({ id, name }) => ({ id, name }))
  },
  '/api/schedule/get_month_type_list_app'(body, { firm, me }) {
    // The category narrows only one's own schedules; the team tab ignores it.
    const schedules =
      body.tab_type === 'team'
        ? teamSchedules(firm, teamOf(firm, me))
        : ofCategory(ownSchedules(firm, me), body.category)
    return daysOf(body).map((day) => monthTypes(schedules, day))
  },
  /** What is still to come, the next first. */
  '/v1/user/app/schedule/project_schedule_list'({ ids }, { firm, me }) {
    // The way leads from client ids to the cases those clients have a part in, and from there to
    // schedules by relate_id. Tasks are left out.
    const clients = numbersOf(ids)
    const cases = firm.cases.filter((each) => clientIdsOf(each).some((id) => clients.includes(id)))
    // An end such as "2030-05-06 10:00" sorts after "2030-05-06", so what ended earlier today is
    // still listed until the day is over.
    const today = dayText(Date.now() / 1000)
    return ownSchedules(firm, me)
      .filter(
        ({ category, relate_id }) =>
          category !== ScheduleCategory.Task && cases.some(({ id }) => id === relate_id),
      )
      .map((schedule) => scheduleCard(firm, me, schedule))
      .filter(({ start_end_time: [, end] }) => end >= today)
      .toSorted((one, other) => one.start_end_time[0].localeCompare(other.start_end_time[0]))
  },
  '/api/schedule/get_holiday_set': (body, { firm }) =>
    daysOf(body)
      .filter((date) => firm.holidays[date])
      .map((date) => ({ date, status: firm.holidays[date] })),
}
