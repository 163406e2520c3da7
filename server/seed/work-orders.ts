import dayjs from 'dayjs'
import type { Seed } from '../firm.ts'

/** What customer service hands to somebody of the firm. */
export interface WorkOrder {
  id: number
  person_id: number
  title: string
  /** Seconds. */
  createtime: number
}

declare module '../firm.ts' {
  interface Firm {
    workOrders: WorkOrder[]
  }
}

/** The age is in minutes. */
const rows: [person: number, age: number, title: string][] = [
  [1001, 35, '何其瑞询问合同审查的进度'],
  [1001, 210, '林晚照希望更换承办律师'],
]

const seed: Seed = {
  workOrders: () =>
    rows.map(([person_id, age, title], index) => ({
      id: 8601 + index,
      person_id,
      title,
      createtime: dayjs().subtract(age, 'minute').unix(),
    })),
}
export default seed
