/*
 * Lists the signed-in person's reminders that are due and unread, joined with the schedule each
 * belongs to, and marks one as read. Both calls start from ownRows, so nobody reaches another
 * person's reminders.
 */
import dayjs from 'dayjs'
import { ownRows, rowOf, type Calls } from '../area.ts'

export const calls: Calls = {
  '/api/schedule/get_unread_list': (_, { firm, me }) =>
    ownRows(firm.reminders, me)
      .filter(({ remind_time, is_read }) => !is_read && remind_time <= dayjs().unix())
      .map(({ id: remind_record_id, schedule_id }) => {
        const { id, category, title, start, end } = rowOf(firm.schedules, schedule_id)
        const date = dayjs.unix(start).format('YYYY-MM-DD')
        return { id, date, remind_record_id, category, title, start_time: start, end_time: end }
      }),
  '/api/schedule/set_read'({ remind_record_id }, { firm, me }) {
    rowOf(ownRows(firm.reminders, me), remind_record_id).is_read = true
  },
}
