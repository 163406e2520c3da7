import type { Action } from '../console.ts'

const action: Action = {
  group: '手机',
  title: '到期提醒',
  note: '每位律师的下一次提醒现在到期；回到应用时显示',
  fields: { kind: { label: '提醒', options: { schedules: '日程', todos: '待办' } } },
  run({ firm }, { kind }) {
    if (kind === 'todos') firm.todos.forEach((todo) => (todo.is_read = false))
    else firm.reminders.forEach((reminder) => Object.assign(reminder, { remind_time: 0, is_read: false }))
  },
}
export default action
