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
