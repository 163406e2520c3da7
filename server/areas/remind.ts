/*
 * Serves a person's notifications in pages or one by one, marking as read each one that passes
 * through show, and counts his open to-dos.
 */
import type { RemindRecord } from '../../src/api/remind.ts'
import { ToDoTab } from '../../src/api/to-do-record.ts'
import { ownRows, paged, rowOf, type Calls } from '../area.ts'
import type { Notification } from '../records/notifications.ts'
import { todosOn } from '../rules/todos.ts'

/** Somebody who was shown a notification has read it. */
function show(row: Notification): RemindRecord {
  // The copy is taken before the status changes, so the answer still carries the status the row
  // had until now. The owner's id is held back.
  const { person_id, ...record } = row
  row.status = 2
  return record
}

export const calls: Calls = {
  '/api/remind/count_admin_unread': (_, { firm, me }) => ({
    wait_todo: todosOn(firm, me, ToDoTab.Open).length,
  }),
  '/api/remind/get_list_for_app'({ category, time, is_new, ...page }, { firm, me }) {
    // With is_new 1 the time is a lower bound, otherwise an upper one; both include the moment
    // itself, and times are compared as text. The filters make a new array, so reversing it leaves
    // the stored order alone.
    const rows = ownRows(firm.notifications, me)
      .filter((row) => row.category === category)
      .filter(({ remind_time }) =>
        Number(is_new) === 1 ? remind_time >= String(time) : remind_time <= String(time),
      )
    return paged(rows.reverse(), page, show)
  },
  '/api/remind/get_info_for_app': ({ id }, { firm, me }) => show(rowOf(ownRows(firm.notifications, me), id)),
}
