/*
 * Gives three open to-dos, due at 18:00 some days from today. Whatever follows the day count in a
 * row becomes its reminders, so the first gets 60 and 1440.
 */
import dayjs from 'dayjs'
import type { Seed } from '../firm.ts'

const rows: [person: number, type: number, title: string, days: number, ...reminders: number[]][] = [
  [1001, 3, '寄出委托代理合同原件', 1, 60, 1440],
  [1001, 2, '提交第四季度报销单', 3, 0],
  [1002, 3, '回复著作权登记补正通知', 2, 60],
]

const seed: Seed = {
  scheduleTodos: () =>
    rows.map(([person_id, type, title, days, ...remind_nodes], index) => ({
      id: 6301 + index,
      person_id,
      title,
      end_time: dayjs().add(days, 'day').format('YYYY-MM-DD 18:00'),
      remind_nodes,
      type,
      status: 1,
    })),
}
export default seed
