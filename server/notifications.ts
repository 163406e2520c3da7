/*
 * Puts a notification for one person into the firm's list, stamped with the current time.
 */
import dayjs from 'dayjs'
import type { RemindRecord } from '../src/api/remind.ts'
import { nextId } from './area.ts'
import type { Firm } from './firm.ts'

/** Tells somebody something now. */
export function tell(
  { notifications }: Firm,
  person_id: number,
  told: Pick<RemindRecord, 'category' | 'type_code' | 'type_name' | 'title' | 'relate_id'> &
    Partial<Pick<RemindRecord, 'approve_status'>>,
) {
  // Order matters: told may replace approve_status 0, but neither status nor remind_time.
  notifications.push({
    id: nextId(notifications),
    person_id,
    approve_status: 0,
    ...told,
    status: 1,
    remind_time: dayjs().format('YYYY-MM-DD HH:mm:ss'),
  })
}
