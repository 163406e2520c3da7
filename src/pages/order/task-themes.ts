import { VipTaskStatus } from '@/api/vip-task-record'

const { Cancelled, Unconfirmed, Waiting, UnderWay, Finished } = VipTaskStatus

/** The colours of a membership task's statuses. */
export const taskThemes: Record<number, string> = {
  [Cancelled]: 'gray',
  [Unconfirmed]: 'orange',
  [Waiting]: 'orange',
  [UnderWay]: 'blue',
  [Finished]: 'green',
}
