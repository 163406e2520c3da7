/*
 * Checks where a to-do leads, with navigation mocked so that the address can be read back. The
 * tables cover which kinds are left to the computer, which page and parameters a kind opens, and
 * which kinds open nothing. Some kinds are marked as read once their page is there, others are
 * left to their page, and the flags and counts tell these apart.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { ToDoItemRecord } from '@/api/to-do-record'
import { isWebOnly, openToDo } from './open-to-do'

/**
 * Hoisted because `vi.mock` moves above the imports and its factory needs this function.
 */
const opened = vi.hoisted(() => vi.fn())
vi.mock('./navigator', () => ({ $navigateTo: opened }))
beforeEach(() => opened.mockReset())

/**
 * With `status` 3 a renewal opens as a form; a row sets 2 to get the approval.
 */
const todo = (fields: Partial<ToDoItemRecord>) =>
  ({ id: 5, type: 2, type_text: '任务', status: 3, relate_id: 7, ...fields }) as ToDoItemRecord

// The first three rows match by label, by `ptype` and by `type`; the last matches none of these.
test.each<[Partial<ToDoItemRecord>, boolean]>([
  [{ type_text: '退款', ptype: 'todo_case_break_off' }, true],
  [{ type_text: '审批', ptype: 'todo_linkuan_apply' }, true],
  [{ type: 'todo_archive_request', ptype: '' }, true],
  [{ ptype: 'todo_contract_apply' }, false],
])('%o is left to the computer: %s', (fields, expected) => {
  expect(isWebOnly(todo(fields))).toBe(expected)
})

const renewalForm = '/pages/apply/case/project_apply_renewal'

test.each<[Partial<ToDoItemRecord>, string, object, boolean]>([
  [
    { ptype: 'todo_contract_apply', status: 2 },
    '/pages/approve/approve-page',
    { id: 7, projectId: 7, origin: 'todo', approve_type: 'project_approve_renewal' },
    true,
  ],
  [{ ptype: 'todo_contract_apply' }, renewalForm, { id: 7, projectId: 7, origin: 'todo' }, true],
  [
    { ptype: 'todo_project_allot_fenguan_confirm' },
    '/pages/case/pages/allot/allot-detail',
    { from: 'todoList', ptype: 'todo_project_allot_fenguan_confirm', todoId: 5 },
    false,
  ],
  [
    { ptype: 'todo_project_allot' },
    '/pages/case/pages/allot/allot',
    { from: 'todoList', ptype: 'todo_project_allot', allotId: 7 },
    false,
  ],
  [{ ptype: 'todo_step_task_time' }, '/pages/case/detail/program/task-detail', { id: 7, type: 1 }, false],
  [{ ptype: 'project_task_sponsor' }, '/pages/case/pages/task/task-detail', { id: 7 }, false],
  [
    { ptype: 'todo_finance_wages' },
    '/pages/wallet/departmentalWallet',
    { ...todo({ ptype: 'todo_finance_wages' }), _from: 'todoList' },
    false,
  ],
  [{ ptype: 'todo_yfw_allot_lawyer' }, '/pages/order/task-detail', { id: 7 }, false],
  [
    { ptype: 'todo_case_adjournment' },
    '/pages/approve/case/project_approve_postpone',
    { id: 7, approve_type: 'project_approve_postpone' },
    true,
  ],
  [
    { ptype: 'todo_affix_apply' },
    '/pages/approve/approve-page',
    { id: 7, approve_type: 'doc_approve_stamp' },
    true,
  ],
])('%o opens %s', (fields, page, params, isMarked) => {
  const markRead = vi.fn()
  openToDo(todo(fields), markRead)
  const { url, success } = opened.mock.lastCall![0]
  const [path, query] = url.split('?')
  expect(path).toBe(page)
  // The query carries all parameters as one encoded JSON text behind a prefix of seven characters.
  expect(JSON.parse(decodeURIComponent(query.slice(7)))).toEqual(params)
  expect(markRead, 'not before the page is there').not.toHaveBeenCalled()
  // Kinds whose page ends the to-do itself pass no `success`, hence the optional call.
  success?.()
  expect(markRead).toHaveBeenCalledTimes(isMarked ? 1 : 0)
})

// A known kind without a page is marked at once, and a renewal in approval without a `relate_id`
// does nothing. 'constructor' shows that a name inherited from `Object.prototype` is not taken for
// a page.
test.each<[Partial<ToDoItemRecord>, number]>([
  [{ ptype: 'todo_refund_apply' }, 1],
  [{ ptype: 'todo_contract_apply', status: 2, relate_id: 0 }, 0],
  [{ ptype: 'constructor' }, 0],
])('%o opens nothing', (fields, marks) => {
  const markRead = vi.fn()
  openToDo(todo(fields), markRead)
  expect(opened).not.toHaveBeenCalled()
  expect(markRead).toHaveBeenCalledTimes(marks)
})
