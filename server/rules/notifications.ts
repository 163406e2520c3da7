/*
 * Records a notification for a person and sends the same news as a message.
 */
import dayjs from 'dayjs'
import type { RemindRecord } from '../../src/api/remind.ts'
import { nextId, type Visitor } from '../area.ts'

/** Tells somebody something now; it also stands among the service's messages. */
export function tell(
  { firm, messaging }: Visitor,
  person_id: number,
  told: Pick<RemindRecord, 'category' | 'type_code' | 'type_name' | 'title' | 'relate_id'> &
    Partial<Pick<RemindRecord, 'approve_status'>>,
) {
  const { notifications } = firm
  // `told` may replace the default `approve_status`, but `status` and the time come after it and
  // stay as set here.
  notifications.push({
    id: nextId(),
    person_id,
    approve_status: 0,
    ...told,
    status: 1,
    remind_time: dayjs().format('YYYY-MM-DD HH:mm:ss'),
  })
  const { type_code, type_name, title, relate_id } = told
  // Leaves `category` and `approve_status` out of the message.
  const notice = { type_code, type_name, title, relate_id }
  messaging.notify(String(person_id), 'system-dynamic', `[${type_name}]`, notice)
}
