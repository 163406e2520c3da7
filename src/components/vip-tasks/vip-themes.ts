import { VipTaskStatus } from '@/api/vip-task-record'

const { Cancelled, Unconfirmed, Waiting, UnderWay, Finished } = VipTaskStatus

/** The colours of a task's statuses, as the case's own tabs have them. */
export const vipThemes: Record<number, string> = {
  [Cancelled]: 'gray',
  [Unconfirmed]: 'orange',
  [Waiting]: 'red',
  [UnderWay]: 'blue',
  [Finished]: 'green',
}
