import dayjs from 'dayjs'
import { ToDoStatus, ToDoTab } from '../../src/api/to-do-record.ts'
import { nextId, ownRows } from '../area.ts'
import type { Firm } from '../firm.ts'
import { successorOf } from './organisation.ts'
import { approvalKinds, type Approval } from '../records/approvals.ts'
import type { Person } from '../records/people.ts'
import type { Todo } from '../records/todos.ts'

const inDays = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD HH:mm')

/** Nobody waits any longer for what is overdue by a month. */
function tabOf({ finish_time, end_time }: Todo): number {
  if (finish_time) return ToDoTab.Done
  return dayjs().diff(end_time, 'day') > 30 ? ToDoTab.Lapsed : ToDoTab.Open
}

type Task = Pick<Todo, 'person_id' | 'type_code' | 'type_text' | 'content' | 'relate_id' | 'end_time'>

/** Gives somebody something to do. */
export function addTodo({ todos }: Firm, todo: Task) {
  todos.push({
    id: nextId(),
    ...todo,
    status: ToDoStatus.Waiting,
    create_time: dayjs().format('YYYY-MM-DD HH:mm'),
    finish_time: '',
    is_read: false,
  })
}

/** Gives a task to somebody, or tells him what it is now. */
export function giveTask(firm: Firm, { end_time, ...task }: Task) {
  const given = { ...task, end_time: end_time || inDays(3) }
  const isKnown = (todo: Todo) =>
    !todo.finish_time &&
    todo.person_id === task.person_id &&
    todo.type_code === task.type_code &&
    todo.relate_id === task.relate_id
  const known = firm.todos.find(isKnown)
  if (known) Object.assign(known, given)
  else addTodo(firm, given)
}

/** What somebody has, or had, to do about a record. */
export const todosAbout = (firm: Firm, me: Person, { id }: { id: number }, ...kinds: string[]) =>
  ownRows(firm.todos, me).filter(({ relate_id, type_code }) => relate_id === id && kinds.includes(type_code))

/** Whoever has something to do is the one who may do it. */
export const hasTodo = (firm: Firm, me: Person, record: { id: number }, kind: string) =>
  todosAbout(firm, me, record, kind).some(({ finish_time }) => !finish_time)

/** Nobody has to do any more what these kinds of to-dos ask about a record. */
export function finishTodos({ todos }: Firm, record: { id: number }, ...kinds: string[]) {
  for (const todo of todos) {
    if (kinds.includes(todo.type_code) && todo.relate_id === record.id)
      todo.finish_time ||= dayjs().format('YYYY-MM-DD HH:mm')
  }
}

/** Somebody else has to do from now on what these kinds of to-dos ask about a record. */
export function passTodos({ todos }: Firm, record: { id: number }, person_id: number, ...kinds: string[]) {
  for (const todo of todos) {
    const isOpen = kinds.includes(todo.type_code) && todo.relate_id === record.id && !todo.finish_time
    if (isOpen && todo.person_id !== person_id) Object.assign(todo, { person_id, is_read: false })
  }
}

/** What was done about a record was taken back. Whoever did it may have left since. */
export function reopenTodos(firm: Firm, record: { id: number }, kind: string) {
  for (const todo of firm.todos) {
    if (todo.type_code === kind && todo.relate_id === record.id)
      Object.assign(todo, { finish_time: '', person_id: successorOf(firm, todo.person_id).id })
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

/** Everybody who must decide on an approval has it to do. */
export const todosOf = ({ id, approve_type, type_text, title, create_time, received }: Approval) =>
  (approvalKinds[approve_type].todo ? received : []).map((person_id) => ({
    person_id,
    type_code: approvalKinds[approve_type].todo,
    type_text: '审批',
    content: `${type_text}：${title}`,
    relate_id: id,
    status: ToDoStatus.Waiting as Todo['status'],
    create_time,
    end_time: inDays(2),
    finish_time: '',
  }))
