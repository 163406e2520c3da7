/*
 * Makes up to three reminders fall due for each person of the firm: open to-dos become unread, or
 * the next schedule reminders are marked as due.
 */
import { ToDoTab } from '../../src/api/to-do-record.ts'
import type { Action } from '../console.ts'
import { nextReminders } from '../rules/reminders.ts'
import { todosOn } from '../rules/todos.ts'

const action: Action = {
  group: '手机',
  title: '到期提醒',
  note: '每位律师最近的几个提醒现在到期；回到应用时显示',
  fields: { kind: { label: '提醒', options: { schedules: '日程', todos: '待办' } } },
  run({ firm }, { kind }) {
    for (const person of firm.people) {
      // The `else` belongs to this `if`, not to the loop, so a run touches either to-dos or
      // schedule reminders.
      if (kind === 'todos')
        for (const todo of todosOn(firm, person, ToDoTab.Open).slice(0, 3)) todo.is_read = false
      else for (const reminder of nextReminders(firm, person.id).slice(0, 3)) reminder.is_due = true
    }
  },
}
export default action
