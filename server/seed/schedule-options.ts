/*
 * Supplies the choices offered for schedules and a calendar of special days. The choices are fixed
 * lists, apart from the types, which come from the firm's own options. For the calendar, each rest
 * period is spread into single dates and joined with the weekends that are worked.
 */
import dayjs from 'dayjs'
import type { Seed } from '../firm.ts'
import { scopes } from '../records/schedule-options.ts'
import { coded } from '../rules/options.ts'

/**
 * The number of days counts the first one too, so 2026-01-01 with 3 lasts until 2026-01-03.
 */
const rests: [first: string, days: number][] = [
  ['2026-01-01', 3],
  ['2026-02-15', 9],
  ['2026-04-04', 3],
  ['2026-05-01', 5],
  ['2026-06-19', 3],
  ['2026-09-25', 3],
  ['2026-10-01', 7],
  ['2027-01-01', 3],
  ['2027-02-05', 7],
  ['2027-04-03', 3],
  ['2027-05-01', 5],
  ['2027-06-09', 1],
  ['2027-09-15', 1],
  ['2027-10-01', 7],
]

const workingWeekends = [
  '2026-01-04',
  '2026-02-14',
  '2026-02-28',
  '2026-05-09',
  '2026-09-20',
  '2026-10-10',
  '2027-01-31',
  '2027-02-13',
  '2027-04-25',
  '2027-05-08',
  '2027-09-26',
  '2027-10-09',
]

const restDays = rests.flatMap(([first, days]) =>
  Array.from({ length: days }, (_, index) => dayjs(first).add(index, 'day').format('YYYY-MM-DD')),
)

const seed: Seed = {
  /** Reminders and durations are coded by their minutes. */
  scheduleOptions: ({ options }) => ({
    type_list: options.daily_type,
    remind_node_list: coded({
      0: '日程开始时',
      5: '提前5分钟',
      15: '提前15分钟',
      30: '提前30分钟',
      60: '提前1小时',
      120: '提前2小时',
      1440: '提前1天',
    }),
    court_remind_node_list: coded({
      30: '开庭前30分钟',
      60: '开庭前1小时',
      120: '开庭前2小时',
      1440: '开庭前1天',
      4320: '开庭前3天',
      10080: '开庭前7天',
    }),
    duration_set: [
      ...coded({
        30: '30分钟',
        60: '1小时',
        90: '1.5小时',
        120: '2小时',
        180: '3小时',
        240: '4小时',
        480: '8小时',
      }),
      { code: 0, name: '自定义结束时间' },
    ],
    repeat_set: coded({ 1: '每天', 2: '每周', 3: '每月' }),
    repeat_opereate_set: [
      { code: scopes.this, name: '仅此日程' },
      { code: scopes.thisAndLater, name: '此日程及以后的日程' },
      { code: scopes.all, name: '所有重复日程' },
    ],
  }),
  // Maps a date to 1 for a rest day or 2 for a weekend day that is worked; ordinary dates are
  // absent. If a date stood in both lists, the 2 would win, because it comes later.
  holidays: () =>
    Object.fromEntries([...restDays.map((day) => [day, 1]), ...workingWeekends.map((day) => [day, 2])]),
}
export default seed
