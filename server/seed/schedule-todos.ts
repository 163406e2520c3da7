import dayjs from 'dayjs'
import type { Guarded } from '../area.ts'
import type { Seed } from '../firm.ts'
import type { Code } from '../../src/api/base.ts'
import type { ScheduleStatus } from '../../src/api/schedule-record.ts'

/** What somebody has noted down to do until a day; it shares its numbers with the schedules. */
export interface ScheduleTodo {
  id: number
  person_id: number
  title: string
  end_time: string
  /** Codes of the option list remind_node_list. */
  remind_nodes: number[]
  /** A `ScheduleType`. */
  type: number
  status: Code<typeof ScheduleStatus>
}

declare module '../firm.ts' {
  interface Firm {
    scheduleTodos: Guarded<ScheduleTodo>
  }
}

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
