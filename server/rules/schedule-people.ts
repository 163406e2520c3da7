/*
 * Adds schedules and tells the people concerned what changed for them. The news follows from
 * comparing the participants before and after: whoever is new gets an invitation, whoever stays
 * hears of a move, and whoever is dropped hears of a cancellation. Creating a schedule is the case
 * with nothing before, so everybody in it is invited except the caller, who gets no news of his
 * own doing.
 */
import dayjs from 'dayjs'
import { ScheduleCategory } from '../../src/api/schedule-record.ts'
import { nextId, timeText, type Caller } from '../area.ts'
import { logActivity, titleOf } from './cases.ts'
import { tell } from './notifications.ts'
import { dayText, repeatText } from './schedules.ts'
import type { Schedule } from '../records/schedules.ts'

export type SentSchedule = Omit<Schedule, 'id' | 'creator_id' | 'quiet_until' | 'finished' | 'removed'>

function beginText(schedule: Schedule) {
  const { is_all_day, start, repeat_set } = schedule
  const begin = is_all_day ? dayText(start) : timeText(start)
  return `时间：${begin}${repeat_set ? `起，${repeatText(schedule)}` : ''}`
}

/**
 * An empty place is filtered out, so that no comma is left dangling.
 */
const whereAndWhen = (schedule: Schedule) =>
  [beginText(schedule), schedule.place && `地点：${schedule.place}`].filter(Boolean).join('，')

/**
 * Other changes, such as a new remark or repeat rule, do not count as a move, and those who stay
 * hear nothing of them.
 */
const isMoved = (was: Schedule, is: Schedule) =>
  was.start !== is.start || was.end !== is.end || was.place !== is.place

/**
 * Tells everybody whom a schedule concerns what has become of it: from what it was, with nothing before it was made, and
 * what it is, with nothing once it is cancelled.
 */
export function tellPeople(caller: Caller, was: Schedule | undefined, is: Schedule | undefined) {
  const { firm, me } = caller
  // At least one of the two must be given; the newer state supplies title and kind.
  const schedule = (is ?? was)!
  const kind = schedule.category === ScheduleCategory.Court ? 'court_schedule' : 'normal_schedule'
  const title = `“${titleOf(firm, schedule)}”`
  const say = (ids: number[], type_code: string, type_name: string, news: string) => {
    const told = { category: 'personal', type_code, type_name, relate_id: schedule.id } as const
    for (const id of ids) if (id !== me.id) tell(caller, id, { ...told, title: me.name + news })
  }
  // A missing side counts as an empty list. With 1 and 2 before and 2 and 3 now, 3 is invited, 2
  // hears of a move if there was one, and 1 hears of the cancellation.
  const [before, now] = [was?.admin_ids ?? [], is?.admin_ids ?? []]
  if (is) {
    const joined = now.filter((id) => !before.includes(id))
    say(joined, kind, '日程邀请', `邀请您参加${title}，${whereAndWhen(is)}`)
  }
  if (was && is && isMoved(was, is)) {
    const stayed = now.filter((id) => before.includes(id))
    say(stayed, kind, '日程变更', `更改了${title}，${whereAndWhen(is)}`)
  }
  // Nobody needs to hear that he misses what is over.
  if (was && (was.repeat_set || was.end >= dayjs().unix())) {
    const left = before.filter((id) => !now.includes(id))
    say(left, `exit_${kind}`, '日程取消', `取消了您的日程${title}，${beginText(was)}`)
  }
}

export const logSchedule = ({ firm, me }: Caller, { id }: Schedule, title: string) =>
  logActivity(firm, me, id, { relate_type: 'schedule', title })

export function addSchedule(caller: Caller, sent: SentSchedule) {
  const { firm, me } = caller
  const made = { id: nextId(), creator_id: me.id, quiet_until: dayjs().unix(), finished: {}, removed: [] }
  // `made` is spread last, so an id or creator in the sent data cannot replace the ones set here.
  const schedule: Schedule = { ...sent, ...made }
  firm.schedules.push(schedule)
  logSchedule(caller, schedule, '创建了日程')
  tellPeople(caller, undefined, schedule)
}
