/*
 * Lists the reminders still to come, shows cards for those that have fallen due, and lets a person
 * silence or read them. Both lists go through the schedules he takes part in, fetch his reminder
 * for each and walk its upcoming days. The told time of a reminder is the border between them and
 * the past: cards arise from times after it, and reading one moves it up to now.
 */
import dayjs from 'dayjs'
import type { ScheduleReminder } from '../../src/api/schedule.ts'
import type { ScheduleRemindRecord } from '../../src/api/schedule-record.ts'
import { ownRows, paged, rowOf, timeText, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { titleOf } from '../rules/cases.ts'
import { reminderOf, remindTimes, upcomingDays } from '../rules/reminders.ts'
import { scheduleRecord, spanOn, takesPart } from '../rules/schedules.ts'
import type { Person } from '../records/people.ts'
import type { Schedule } from '../records/schedules.ts'

const joined = ({ schedules }: Firm, me: Person) => schedules.filter((schedule) => takesPart(schedule, me))

/** All reminders still to come of somebody's schedules. */
function comingReminders(firm: Firm, me: Person, schedule: Schedule): ScheduleRemindRecord[] {
  const reminder = reminderOf(firm, schedule, me.id)
  const now = dayjs().unix()
  // One row for each day and reminder time ahead: two times on each of three days give six rows. A
  // time equal to now is left out here and belongs to dueCard.
  return upcomingDays(schedule, reminder).flatMap((date) =>
    remindTimes(schedule, date)
      .filter((time) => time > now)
      .map((time) => ({
        ...scheduleRecord(firm, me, schedule, date),
        date,
        remind_time: timeText(time),
        remind_admin_id: reminder.id,
        is_repeat: schedule.repeat_set > 0,
      })),
  )
}

/** The card of the next occurrence of which a reminder has fallen due. */
function dueCard(firm: Firm, me: Person, schedule: Schedule): ScheduleReminder[] {
  const reminder = reminderOf(firm, schedule, me.id)
  const now = dayjs().unix()
  // The lower bound is excluded and the upper included: with told at 100 and now at 200, the times
  // 101 to 200 are due.
  const isDue = (time: number) => time > reminder.told && time <= now
  // The search stops at the first day that fits, so a schedule has at most one card. A set is_due
  // makes the first upcoming day fit without a look at its times.
  const date = upcomingDays(schedule, reminder).find(
    (day) => reminder.is_due || remindTimes(schedule, day).some(isDue),
  )
  // An empty list lets flatMap pass over a schedule with nothing due.
  if (!date) return []
  const { id, category } = schedule
  const { start, end } = spanOn(schedule, date)
  return [
    {
      id,
      date,
      remind_record_id: reminder.id,
      category,
      title: titleOf(firm, schedule),
      start_time: start,
      end_time: end,
    },
  ]
}

export const calls: Calls = {
  '/api/schedule/get_remind_list_for_app'(body, { firm, me }) {
    const reminders = joined(firm, me).flatMap((schedule) => comingReminders(firm, me, schedule))
    return paged(
      reminders.sort((one, other) => one.remind_time.localeCompare(other.remind_time)),
      body,
    )
  },
  '/api/schedule/do_not_remind_again'({ remind_admin_id, date, repeat_opereate_set }, { firm, me }) {
    const { silenced } = rowOf(ownRows(firm.reminders, me), remind_admin_id)
    // This is the list of the stored reminder itself, so pushing to it is all that is needed to
    // keep the choice.
    silenced.push({ day: String(date), scope: Number(repeat_opereate_set) })
  },
  '/api/schedule/get_unread_list': (_, { firm, me }) =>
    joined(firm, me).flatMap((schedule) => dueCard(firm, me, schedule)),
  '/api/schedule/set_read'({ remind_record_id }, { firm, me }) {
    const reminder = rowOf(ownRows(firm.reminders, me), remind_record_id)
    // The maximum keeps told from moving backwards. Clearing is_due matters as much: left set, it
    // would bring the card back at the next call whatever told says.
    Object.assign(reminder, { told: Math.max(reminder.told, dayjs().unix()), is_due: false })
  },
}
