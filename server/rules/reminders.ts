import dayjs from 'dayjs'
import type { RemindNode } from '../../src/api/schedule-record.ts'
import { nextId, records, textOf } from '../area.ts'
import type { Firm } from '../firm.ts'
import { daysFrom, dayText, fallsOn, isCovered, spanOn, whoFinished } from './schedules.ts'
import type { Reminder, Schedule } from '../records/schedules.ts'

/** As a form sends them: minutes beforehand, or a time. */
export const sentReminders = (nodes: unknown) =>
  records<RemindNode>(nodes).map(({ type, value }): RemindNode =>
    Number(type) === 1 ? { type: 1, value: Number(value) } : { type: 2, value: textOf(value) },
  )

/** Days into the future. */
const horizon = 31

/** What somebody is told of a schedule. */
export function reminderOf({ reminders }: Firm, { id, quiet_until }: Schedule, person_id: number): Reminder {
  const known = reminders.find((each) => each.schedule_id === id && each.person_id === person_id)
  if (known) return known
  const reminder: Reminder = {
    id: nextId(),
    schedule_id: id,
    person_id,
    told: quiet_until,
    is_due: false,
    silenced: [],
  }
  reminders.push(reminder)
  return reminder
}

/** The occurrences that are neither over nor finished, and of which the person still wants to hear. */
export function upcomingDays(schedule: Schedule, { person_id, silenced }: Reminder): string[] {
  const now = dayjs()
  const days = schedule.repeat_set ? daysFrom(now.format('YYYY-MM-DD'), horizon) : [dayText(schedule.start)]
  return days.filter(
    (day) =>
      fallsOn(schedule, day) &&
      spanOn(schedule, day).end >= now.unix() &&
      !whoFinished(schedule, day).includes(person_id) &&
      !isCovered(silenced, day),
  )
}

/** Somebody's reminders in the order in which their schedules come next. */
export function nextReminders(firm: Firm, person_id: number): Reminder[] {
  return firm.schedules
    .filter(({ admin_ids }) => admin_ids.includes(person_id))
    .flatMap((schedule) => {
      const reminder = reminderOf(firm, schedule, person_id)
      return upcomingDays(schedule, reminder)
        .slice(0, 1)
        .map((day) => ({ reminder, start: spanOn(schedule, day).start }))
    })
    .sort((one, other) => one.start - other.start)
    .map(({ reminder }) => reminder)
}

/** In the morning, where a schedule has no time of its own. */
const morning = 9 * 3600

/** Of a repeated schedule a chosen time tells the next occurrence after it. */
const isNextAfter = (time: number, schedule: Schedule, day: string) =>
  !schedule.repeat_set ||
  daysFrom(dayText(time), horizon).find(
    (each) => fallsOn(schedule, each) && spanOn(schedule, each).start >= time,
  ) === day

/** When an occurrence is told of, in seconds. */
export function remindTimes(schedule: Schedule, day: string): number[] {
  const { start } = spanOn(schedule, day)
  const begin = schedule.is_all_day ? start + morning : start
  const preset = schedule.remind_nodes.filter(({ type }) => type === 1)
  const chosen = schedule.remind_nodes.filter(({ type }) => type === 2)
  return [
    ...preset.map(({ value }) => begin - Number(value) * 60),
    ...chosen.map(({ value }) => dayjs(value).unix()).filter((time) => isNextAfter(time, schedule, day)),
  ]
}
