import { ToDoStatus, type ToDoItemRecord } from '@/api/to-do-record'
import { pageUrl } from '@/platform/pages'
import type { RouteUrl } from '@/routes'
import { $navigateTo } from './navigator'
import { findToDo, goToDoPage } from './to-do'

const webOnlyLabels = ['保全', '财产', '续约', '年检', '退款', '工资卡']
const webOnlyKinds = [
  'todo_expiration_reminder',
  'todo_cancel_invalid',
  'todo_borrow_apply',
  'todo_linkuan_apply',
  'todo_archive_request',
]

/** Whether a to-do can only be dealt with on a computer. */
export const isWebOnly = ({ type_text, type, ptype }: ToDoItemRecord) =>
  webOnlyLabels.includes(type_text) || [String(type), ptype].some((kind) => webOnlyKinds.includes(kind))

/** A reminder's card knows less of a to-do than the list. */
type OpenedToDo = Pick<ToDoItemRecord, 'id' | 'ptype' | 'relate_id'> & Partial<ToDoItemRecord>
type Address = (todo: OpenedToDo) => RouteUrl

const caseTask: Address = ({ relate_id: id }) => pageUrl('/pages/case/pages/task/task-detail', { id })
const vipTask: Address = ({ relate_id: id }) => pageUrl('/pages/order/task-detail', { id })

/** Kinds whose pages themselves see to it that the to-do ends. */
const pages: Record<string, Address> = {
  todo_project_allot_fenguan_confirm: ({ id: todoId, ptype }) =>
    pageUrl('/pages/case/pages/allot/allot-detail', { from: 'todoList', ptype, todoId }),
  todo_project_allot: ({ relate_id: allotId, ptype }) =>
    pageUrl('/pages/case/pages/allot/allot', { from: 'todoList', ptype, allotId }),
  todo_step_task_time: ({ relate_id: id }) =>
    pageUrl('/pages/case/detail/program/task-detail', { id, type: 1 }),
  project_task_sponsor: caseTask,
  project_task_lawyer: caseTask,
  todo_finance_wages: (todo) => pageUrl('/pages/wallet/departmentalWallet', { ...todo, _from: 'todoList' }),
  todo_yfw_allot_lawyer: vipTask,
  todo_yfw_quick_complete: vipTask,
}

/** A renewal that was applied for is an approval; before, it is a form. */
function openRenewal({ ptype, status, relate_id: id }: OpenedToDo, markRead?: () => void) {
  const params = { id, projectId: id, origin: 'todo' }
  if (status !== ToDoStatus.InApproval) goToDoPage(ptype, params, markRead)
  else if (id)
    goToDoPage('todo_case_renewal', { ...params, approve_type: 'project_approve_renewal' }, markRead)
}

/** Opens the page of a to-do, and has it marked as read once the page is there. */
export function openToDo(todo: OpenedToDo, markRead?: () => void) {
  const { ptype, relate_id: id } = todo
  if (ptype === 'todo_contract_apply') return openRenewal(todo, markRead)
  if (Object.hasOwn(pages, ptype)) return $navigateTo({ url: pages[ptype](todo) })
  const kind = findToDo(ptype)
  if (kind?.url) goToDoPage(ptype, { id, approve_type: kind.approve_type }, markRead)
  else if (kind) markRead?.()
}
