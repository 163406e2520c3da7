/*
 * Creates, edits, finishes and shows a person's own to-dos, and logs each change. Forms pass
 * sentTodo and existing rows are fetched by ownTodo; both may refuse, and they run before anything
 * is stored or logged.
 */
import type { TodoRecord } from '../../src/api/schedule-record.ts'
import { activitiesOf } from '../rules/activities.ts'
import { refuse } from '../answer.ts'
import { nextId, numbersOf, textOf, type SentTo, type Calls } from '../area.ts'
import { logActivity } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import { todoOf } from '../rules/schedules.ts'
import type { Person } from '../records/people.ts'

const longest = 255

function sentTodo({
  title,
  end_time,
  remind_nodes,
  type,
}: SentTo<'/api/schedule/add_todo' | '/api/schedule/edit_todo'>) {
  const text = textOf(title)
  // Both ends are included: 255 characters pass, 256 do not.
  if (!text || text.length > longest) refuse(`待办内容需为1至${longest}个字符`)
  return {
    title: text,
    end_time: String(end_time),
    remind_nodes: numbersOf(remind_nodes),
    type: Number(type),
  }
}

const ownTodo = (firm: Firm, me: Person, id: unknown) => todoOf(firm, me, id) ?? refuse('已删除')

/**
 * To-dos are logged under the type of schedules, and the detail counts its entries under that same
 * type; changing one alone would break the count.
 */
const log = (firm: Firm, me: Person, id: number, title: string) =>
  logActivity(firm, me, id, { relate_type: 'schedule', title })

export const calls: Calls = {
  '/api/schedule/detail_todo_for_app'(body, { firm, me }): TodoRecord {
    const { person_id, ...todo } = ownTodo(firm, me, body.id)
    const dynamic_log_count = activitiesOf(firm, { relate_type: 'schedule', relate_id: todo.id }).length
    return { ...todo, dynamic_log_count, edit: true, delete: true }
  },
  '/api/schedule/add_todo'(body, { firm, me }) {
    const id = nextId()
    // The status starts at 1, and sentTodo runs before the push, so a refused title stores
    // nothing.
    firm.scheduleTodos.push({ id, person_id: me.id, status: 1, ...sentTodo(body) })
    log(firm, me, id, '创建了待办')
  },
  '/api/schedule/edit_todo'(body, { firm, me }) {
    const todo = ownTodo(firm, me, body.id)
    // The form brings no status, so a finished to-do stays finished when it is edited.
    Object.assign(todo, sentTodo(body))
    log(firm, me, todo.id, '编辑了待办')
  },
  '/api/schedule/set_todo_status'({ id, status }, { firm, me }) {
    const todo = ownTodo(firm, me, id)
    // Anything but 2 reopens it, and the log text follows the stored value, not the one sent.
    todo.status = Number(status) === 2 ? 2 : 1
    log(firm, me, todo.id, todo.status === 2 ? '完成了待办' : '重新打开了待办')
  },
}
