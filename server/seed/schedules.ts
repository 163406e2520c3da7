import dayjs from 'dayjs'
import type { Firm, Seed } from '../firm.ts'

export interface Schedule {
  id: number
  /** 1 normal, 2 a court session. */
  category: number
  /** 2 the firm's affairs, 3 business, 4 other. */
  type: number
  title: string
  /** Seconds. */
  start: number
  end: number
  /** 0 once, 1 daily, 2 weekly, 3 monthly. */
  repeat_set: number
  /** The address, or the court. */
  place: string
  /** The case, if any. */
  relate_id: number
  admin_ids: number[]
}

/** Tells one person of one occurrence. */
export interface Reminder {
  id: number
  schedule_id: number
  person_id: number
  /** Seconds. */
  remind_time: number
  is_read: boolean
}

declare module '../firm.ts' {
  interface Firm {
    schedules: Schedule[]
    reminders: Reminder[]
  }
}

/** The day is so many working days from now; a case is named by its client and cause. */
type Row = [
  category: number,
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
  [1, '客户来访：确认证据清单', 1, '09:30', 60, '栖岚律所第二会议室', '杭州青檐建材有限公司', 0, 1001, 1009],
  [
    2,
    '买卖合同纠纷一审开庭',
    2,
    '14:00',
    150,
    '杭州市云畈区人民法院第六法庭',
    '杭州青檐建材有限公司',
    0,
    1001,
    1009,
  ],
  [1, '民商事诉讼部周例会', 3, '17:00', 45, '栖岚律所大会议室', '', 2, 1001, 1007, 1008, 1009, 1010, 1011],
  [
    2,
    '著作权侵权纠纷庭前会议',
    1,
    '10:00',
    90,
    '杭州市云畈区人民法院第二法庭',
    '杭州序里文化',
    0,
    1002,
    1020,
  ],
  [1, '尽职调查进场会', 1, '13:30', 120, '苕原新能源会议室', '湖州苕原', 0, 1003, 1013],
  [1, '争议解决部案件讨论', 1, '15:00', 60, '砚溪律所会议室', '', 0, 2003, 2032],
]

function workday(distance: number) {
  let day = dayjs()
  for (let left = distance; left > 0; left -= Number(day.day() % 6 > 0)) day = day.add(1, 'day')
  return day.format('YYYY-MM-DD')
}

function makeSchedule(row: Row, index: number, { cases }: Firm): Schedule {
  const [category, title, day, time, minutes, place, caseName, repeat_set, ...admin_ids] = row
  const start = dayjs(`${workday(day)} ${time}`).unix()
  return {
    id: 6001 + index,
    category,
    type: caseName ? 3 : 2,
    title,
    start,
    end: start + minutes * 60,
    repeat_set,
    place,
    relate_id: caseName ? cases.find(({ name }) => name.startsWith(caseName))!.id : 0,
    admin_ids,
  }
}

const seed: Seed = {
  schedules: (firm) => rows.map((row, index) => makeSchedule(row, index, firm)),
  reminders: ({ schedules }) =>
    schedules
      .flatMap(({ id, start, admin_ids }) =>
        admin_ids.map((person_id) => ({
          schedule_id: id,
          person_id,
          remind_time: start - 3600,
          is_read: false,
        })),
      )
      .map((reminder, index) => ({ ...reminder, id: 6101 + index })),
}
export default seed
