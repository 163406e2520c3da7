import dayjs from 'dayjs'
import { ToDoStatus, ToDoTab, type ToDoItemRecord } from '../../src/api/to-do-record.ts'
import { refuse } from '../answer.ts'
import { ownRows, paged, rowOf, type Calls } from '../area.ts'
import { coded } from '../rules/options.ts'
import type { Todo } from '../records/todos.ts'
import { todosOn } from '../rules/todos.ts'

const tabs = { [ToDoTab.Open]: '待处理', [ToDoTab.Done]: '已完成', [ToDoTab.Lapsed]: '已失效' }
const types = coded({
  1: '审批',
  2: '任务',
  3: '分配',
  4: '工资',
  5: '年检',
  6: '续约',
  7: '退款',
  8: '保全',
})
const { Waiting, Overdue, PutOff, InApproval } = ToDoStatus
const statuses = { [Waiting]: '待处理', [Overdue]: '逾期', [PutOff]: '已延期', [InApproval]: '审批中' }

/**
 * Type texts must be among those above, as a text without a match would throw here.
 */
const typeOf = ({ type_text }: Todo) => types.find(({ name }) => name === type_text)!.code
const isInApproval = ({ status }: Todo) => status === InApproval
/**
 * What is finished or in approval keeps its stored status, even after its end has passed.
 */
const statusOf = (todo: Todo) =>
  !todo.finish_time && !isInApproval(todo) && dayjs().isAfter(todo.end_time) ? Overdue : todo.status

function shown(todo: Todo): ToDoItemRecord {
  // Takes out the fields the client does not get under these names; type_code goes out as ptype.
  const { is_read, person_id, type_code, ...record } = todo
  const status = statusOf(todo)
  return {
    ...record,
    type: typeOf(todo),
    ptype: type_code,
    status,
    status_text: todo.finish_time ? '已完成' : statuses[status as keyof typeof statuses],
  }
}

export const calls: Calls = {
  '/v1/user/api/todo/option': () => ({ tab: coded(tabs), type: types, status: coded(statuses) }),
  '/v1/user/api/todo/list'({ tab, type, status, ...page }, { firm, me }) {
    // 0 or a missing filter fits every to-do.
    const fits = (wanted: unknown, code: number) => !Number(wanted) || Number(wanted) === code
    const rows = todosOn(firm, me, Number(tab) || ToDoTab.Open).filter(
      (todo) => fits(type, typeOf(todo)) && fits(status, statusOf(todo)),
    )
    return paged(rows, page, shown)
  },
  '/v1/user/api/todo/delay'({ id, day }, { firm, me }) {
    const days = Number(day)
    if (!Number.isInteger(days) || days < 1 || days > 30) refuse('延期天数为 1 至 30 天')
    const todo = rowOf(todosOn(firm, me, ToDoTab.Open), id)
    // What is overdue is put off from today.
    const from = dayjs().isAfter(todo.end_time) ? dayjs() : dayjs(todo.end_time)
    // Three days from an end of 05-10 09:00 give 05-13 09:00, but if that end has passed, they
    // count from the present minute.
    todo.end_time = from.add(days, 'day').format('YYYY-MM-DD HH:mm')
    // A to-do in approval gets the later end but keeps its status.
    if (!isInApproval(todo)) todo.status = PutOff
  },
  '/v1/user/api/todo/wait_list': (_, { firm, me }) =>
    todosOn(firm, me, ToDoTab.Open).filter(({ is_read }) => !is_read),
  '/v1/user/api/todo/set_read'({ id }, { firm, me }) {
    rowOf(ownRows(firm.todos, me), id).is_read = true
  },
}
