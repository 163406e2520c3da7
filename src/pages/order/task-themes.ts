import { VipTaskStatus } from '@/api/vip-task-record'

const { Waiting, UnderWay, Finished } = VipTaskStatus

/** The colours of a membership task's statuses. */
export const taskThemes: Record<number, string> = {
  [Waiting]: 'orange',
  [UnderWay]: 'blue',
  [Finished]: 'green',
}
