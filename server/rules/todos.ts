import dayjs from 'dayjs'
import { ToDoStatus, ToDoTab } from '../../src/api/to-do-record.ts'
import { nextId, ownRows } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../seed/people.ts'
import type { Todo } from '../seed/todos.ts'

/** Nobody waits any longer for what is overdue by a month. */
function tabOf({ finish_time, end_time }: Todo): number {
  if (finish_time) return ToDoTab.Done
  return dayjs().diff(end_time, 'day') > 30 ? ToDoTab.Lapsed : ToDoTab.Open
}

/** Gives somebody something to do. */
export function addTodo(
  { todos }: Firm,
  todo: Pick<Todo, 'person_id' | 'type_code' | 'type_text' | 'content' | 'relate_id' | 'end_time'>,
) {
  todos.push({
    id: nextId(),
    ...todo,
    status: ToDoStatus.Waiting,
    create_time: dayjs().format('YYYY-MM-DD HH:mm'),
    finish_time: '',
    is_read: false,
  })
}

/** Nobody has to do any more what these kinds of to-dos ask about a record. */
export function finishTodos({ todos }: Firm, record: { id: number }, ...kinds: string[]) {
  for (const todo of todos) {
    if (kinds.includes(todo.type_code) && todo.relate_id === record.id)
      todo.finish_time ||= dayjs().format('YYYY-MM-DD HH:mm')
  }
}

/** What was done about a record was taken back. */
export function reopenTodos({ todos }: Firm, record: { id: number }, kind: string) {
  for (const todo of todos) {
    if (todo.type_code === kind && todo.relate_id === record.id) todo.finish_time = ''
  }
}

/** Somebody's to-dos on one of the tabs: what is due first, or what was done last, leads. */
export function todosOn(firm: Firm, me: Person, tab: number): Todo[] {
  const key = (todo: Todo) => todo.finish_time || todo.end_time
  const rows = ownRows(firm.todos, me)
    .filter((todo) => tabOf(todo) === tab)
    .sort((one, other) => key(one).localeCompare(key(other)))
  return tab === ToDoTab.Open ? rows : rows.reverse()
}
