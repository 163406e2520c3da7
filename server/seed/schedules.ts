/*
 * Builds the firm's schedules from a table whose days are relative to today, so that the calendar
 * looks current whenever the data is made. For each row a distance in working days becomes a date,
 * a part of a case's name becomes that case, and hearings also get coordinates and the case's
 * current stage. The schedules of the program are appended in an id range of their own. The firm's
 * cases must be there before, since the rows look them up.
 */
import dayjs from 'dayjs'
import type { Code } from '../../src/api/base.ts'
import { ScheduleCategory } from '../../src/api/schedule-record.ts'
import { today } from '../area.ts'
import type { Firm, Seed } from '../firm.ts'
import { cities } from '../map/cities.ts'
import { type Schedule, usualReminders } from '../records/schedules.ts'
import { currentStage, stagesOf } from '../rules/cases.ts'
import { isWorkday } from '../rules/work-logs.ts'
import { programSchedules } from './program.ts'

const { Court, Normal, Task } = ScheduleCategory

/** The day is so many working days from now; a case is named by a part of its name. Without a time it lasts all day. */
type Row = [
  category: Code<typeof ScheduleCategory>,
  type: number,
  title: string,
  day: number,
  start: string,
  minutes: number,
  place: string,
  caseName: string,
  repeat: number,
  ...people: number[],
]

const rows: Row[] = [
  [Normal, 3, '客户来访：确认证据清单', 1, '09:30', 60, '栖岚律所第二会议室', '青檐', 0, 1001, 1009],
  [Court, 3, '', 2, '14:00', 180, '杭州市云畈区人民法院第六法庭', '青檐', 0, 1001, 1009],
  [Normal, 2, '民商事诉讼部周例会', 3, '17:00', 60, '栖岚律所大会议室', '', 2, 1001, 1007, 1008, 1009, 1010],
  [Court, 3, '', 1, '10:00', 90, '杭州市云畈区人民法院第二法庭', '序里', 0, 1002, 1020],
  [Normal, 3, '尽职调查进场会', 1, '13:30', 120, '苕原新能源会议室', '苕原', 0, 1003, 1013],
  [Normal, 3, '争议解决部案件讨论', 1, '15:00', 60, '砚溪律所会议室', '', 0, 2003, 2032],

  [Normal, 1, '党支部主题党日：参观五四宪法历史资料陈列馆', 0, '', 0, '', '', 0, 1007, 1001, 1009, 1010],
  [Normal, 3, '与澜栎建设核对工程量签证单', 0, '09:30', 90, '栖岚律所第一会议室', '澜栎', 0, 1001, 1007],
  [Court, 3, '', 0, '14:30', 120, '杭州市云畈区人民法院第三法庭', '澜栎', 0, 1001, 1007],
  [Task, 3, '提交证据目录及副本', 0, '18:00', 0, '', '青檐', 0, 1001, 1009],
  [Task, 3, '申请财产保全', 0, '18:00', 0, '', '澜栎', 0, 1001, 1007],
  [Normal, 4, '实习律师面试', 0, '16:00', 60, '栖岚律所第三会议室', '', 0, 1008, 1011],
  [Normal, 2, '值班律师：接待大厅', 0, '09:00', 480, '栖岚律所接待大厅', '', 0, 1010],
  [Normal, 4, '整理本周工作日志', 0, '17:30', 30, '', '', 2, 1001],
  [Normal, 3, '起草代理词', 1, '14:00', 120, '', '青檐', 0, 1001],
  [Task, 3, '领取开庭传票', 1, '18:00', 0, '', '越陌', 0, 1001, 1009],
  [Normal, 2, '合伙人月度会议', 4, '09:30', 120, '栖岚律所大会议室', '', 3, 1005, 1001, 1002, 1007],
  [Court, 3, '', 6, '09:00', 180, '杭州市云畈区人民法院第四法庭', '霁川', 0, 1007, 1001],
  [Court, 3, '', 9, '09:30', 120, '杭州市云畈区人民法院第七法庭', '瓯栾', 0, 1001, 1010],
  [Normal, 3, '客户电话会议：调解方案', -2, '10:30', 30, '', '青檐', 0, 1001, 1009],
  [Court, 3, '', -4, '09:30', 120, '杭州市云畈区人民法院第五法庭', '瓯栾', 0, 1001, 1010],
  [Normal, 3, '核对装修付款记录和聊天记录', 7, '10:00', 60, '栖岚律所第二会议室', '王思砚与', 0, 1001, 1011],
  [Court, 3, '', 12, '09:00', 120, '杭州市云畈区人民法院第一法庭', '王思砚与', 0, 1001, 1011],
]

/**
 * Walks one day at a time and counts down only on working days. A distance of 1 from a Friday
 * before an ordinary weekend thus ends on Monday, and a negative one walks back. With 0 the loop
 * doesn't run and today is returned, even if it is a day off.
 */
function workday(firm: Firm, distance: number) {
  const step = Math.sign(distance)
  let day = dayjs()
  for (let left = Math.abs(distance); left > 0; left -= Number(isWorkday(firm, day.format('YYYY-MM-DD'))))
    day = day.add(step, 'day')
  return day.format('YYYY-MM-DD')
}

function makeSchedule(row: Row, index: number, firm: Firm): Schedule {
  const [category, type, title, distance, time, duration_set, place, caseName, repeat_set, ...admin_ids] = row
  // A hearing of today waits for the next working day.
  const isOff = category === Court && !isWorkday(firm, today())
  // The substitute distance counts only for a row of day 0: on a day off `isOff` turns that 0 into
  // 1, while any other distance stays as it is.
  const day = dayjs(`${workday(firm, distance || Number(isOff))} ${time || '00:00'}`)
  // A row with a time but 0 minutes, such as a task due at 18:00, ends at the moment it starts.
  const end = time ? day.add(duration_set, 'minute') : day.endOf('day')
  // The first case whose name contains the text is taken, so the text must fit one case and no
  // earlier one. A hearing can't do without a case, because its stage is read from it below.
  const relation = caseName ? firm.cases.find(({ name }) => name.includes(caseName))! : undefined
  const [lng, lat] = category === Court ? cities.杭州市 : []
  // An ordinary schedule without a place gets no reminders. One that lies in the past and doesn't
  // repeat counts as finished for all of its people, and the first of them is the creator.
  return {
    id: 6001 + index,
    category,
    type,
    title,
    is_all_day: !time,
    start: day.unix(),
    end: end.unix(),
    duration_set,
    repeat_set,
    remind_nodes: place || category !== Normal ? usualReminders[category] : [],
    place,
    lng,
    lat,
    remark: '',
    relate_id: relation?.id ?? 0,
    stage_id: category === Court ? currentStage(stagesOf(firm, relation!))?.id : undefined,
    admin_ids,
    creator_id: admin_ids[0],
    // A card would cover what somebody has just begun to look at.
    quiet_until: dayjs().add(1, 'hour').unix(),
    finished: distance < 0 && !repeat_set ? { '': admin_ids } : {},
    removed: [],
  }
}

const seed: Seed = {
  // The rows take ids from 6001 and the program's schedules from 20001, so either list can grow
  // without moving the other's ids.
  schedules: (firm) => [
    ...rows.map((row, index) => makeSchedule(row, index, firm)),
    ...programSchedules(firm).map((schedule, index) => ({ id: 20_001 + index, ...schedule })),
  ],
  reminders: () => [],
}
export default seed
