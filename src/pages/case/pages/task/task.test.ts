/*
 * Follows a case's tasks through the publishing, detail and lawyer pages, from the form's checks
 * to assignment, completion and cancellation. `open` mounts all three pages, so that one can lead
 * to another, and returns helpers that wait for a text or tap a button. The tests then look at
 * both sides: what the page shows, and what the service's own task record holds.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { CaseTaskStatus } from '@/api/case-task-record'
import { mountPages, settle } from '@/platform/pages/testing'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../server/testing'
import PublishTask from './publish-task.vue'
import TaskDetail from './task-detail.vue'
import TaskSelectLawyer from './task-select-lawyer.vue'

const caseId = 5065
const folder = '/pages/case/pages/task'
let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * Gives the service's own record and not a copy, so tests can see what a request changed in it, or
 * change it behind the page's back.
 */
const taskWith = (status: number) =>
  service.firm.caseTasks.find((task) => task.project_id === caseId && task.status === status)!

async function open(page: 'publish-task' | 'task-detail', query: string) {
  const pages = {
    'publish-task': PublishTask,
    'task-detail': TaskDetail,
    'task-select-lawyer': TaskSelectLawyer,
  }
  // The page to open has to come first. It keeps that place when the spread names it again.
  const others = Object.entries(pages).map(([name, component]) => [`${folder}/${name}`, component])
  const { app, top } = await mountPages(
    { [`${folder}/${page}`]: pages[page], ...Object.fromEntries(others) },
    query,
  )
  const shows = (text: string) => vi.waitFor(() => expect(top().text()).toContain(text))
  // A part of the text is enough, so several buttons can match; the last in the document is taken.
  const tap = (text: string) =>
    top()
      .findAll('button, [role=button], [role=radio]')
      .findLast((each) => each.text().includes(text))!
      .trigger('click')
  return { app, top, shows, tap }
}

/**
 * Passes every check of the form; each case below spoils a part of it.
 */
const complete = {
  project_task_set_id: 4,
  title: '解答加班费问题',
  contact_name: '冉星野',
  contact_phone: '13800138000',
  lawyer_id: 1011,
  expect_finish_time_text: '2027-03-01 18:00',
}

// The second case spoils both the number and the lawyer but expects the message about the number,
// which fixes the order of the checks.
test.each<[string, Partial<typeof complete>, string]>([
  ['a title', { title: '' }, '请输入任务标题'],
  ['a mobile number before anybody who handles it', { contact_phone: '0571 8888', lawyer_id: 0 }, '手机号码'],
  ['somebody who handles it', { lawyer_id: 0 }, '请选择办理律师'],
  ['a time', { expect_finish_time_text: '' }, '请选择要求完成时间'],
])('a task needs %s', async (_, missing, text) => {
  const record = { ...complete, project_id: caseId, content: '', doc_list: [], ...missing }
  // Replaces the next answer only, in the pair of error and response that the calls give.
  vi.spyOn($api.projectTask, 'getEditTaskDetail').mockResolvedValueOnce([
    null,
    { data: { code: 1, msg: '', data: record } },
  ] as never)
  // The spy may still hold calls from an earlier test, so the count starts afresh.
  const sending = vi.spyOn($api.projectTask, 'editTask').mockClear()
  const { shows, tap } = await open('publish-task', `id=${caseId}&editId=5305`)
  await shows('法律咨询')
  await tap('提交')
  await shows(text)
  expect(sending).not.toHaveBeenCalled()
})

test('an edited task keeps its files and its type, and goes out once', async () => {
  const task = taskWith(CaseTaskStatus.UnderWay)
  const sending = vi.spyOn($api.projectTask, 'editTask').mockClear()
  const { top, shows, tap } = await open('publish-task', `id=${caseId}&editId=${task.id}`)
  await shows('面料采购框架协议')
  await top().get('input').setValue('审查采购协议')
  await tap('提交')
  // The second tap comes before success is shown and must not send the task again.
  await tap('提交')
  await shows('提交成功')
  expect(sending).toHaveBeenCalledTimes(1)
  // The task id is the string from the page's query, whereas the project id is a number.
  expect(sending.mock.lastCall![0]).toMatchObject({ id: String(task.id), project_id: caseId })
  // Only the title was typed, so the type and the file must have survived the round trip through
  // the form.
  expect(task).toMatchObject({ title: '审查采购协议', type: 3, files: [{ imagetype: 'docx' }] })
})

test('a task that nobody has is offered to the user, and the lawyer he picks gets it', async () => {
  const task = taskWith(CaseTaskStatus.Unassigned)
  const { top, shows, tap } = await open('task-detail', `id=${task.id}`)
  await shows('待受理')
  await tap('分配')
  await shows('要求完成时间')
  // Looked up at each use, because the lawyer page is opened and closed in between.
  const lawyer = () =>
    top()
      .findAll('.kx-cell')
      .find((cell) => cell.text().startsWith('办理律师'))!
  expect(lawyer().text()).toContain('沈亦舟')
  await lawyer().get('.cell-row').trigger('click')
  await shows('选择办理律师')
  await shows('丁晓岚')
  await tap('丁晓岚')
  // Going back is enough to hand over the picked lawyer; nothing is saved until the assignment is
  // confirmed.
  await top().get('[aria-label=返回]').trigger('click')
  await vi.waitFor(() => expect(lawyer().text()).toContain('丁晓岚'))
  await tap('确定')
  await shows('进行中')
  expect(task.lawyer_id).toBe(1011)
  // Assigning also adds a to-do for the picked lawyer. No time was chosen, so it has none.
  expect(service.firm.todos.at(-1)).toMatchObject({ person_id: 1011, relate_id: task.id, finish_time: '' })
})

test('a finished task shows its result at once and offers nothing more', async () => {
  const task = taskWith(CaseTaskStatus.UnderWay)
  const { top, shows, tap } = await open('task-detail', `id=${task.id}`)
  await shows('需求完成时间')
  await tap('完成')
  await shows('确认完成')
  await top().get('.kx-popup textarea').setValue('已发回修改稿')
  await tap('确认完成')
  await shows('结束服务时间')
  await shows('已发回修改稿')
  // The page was not opened again, so the new state must have removed the buttons by itself.
  expect(top().find('.kx-fixed-bottom-button').exists()).toBe(false)
})

test('a refused cancellation leaves the question open', async () => {
  const task = taskWith(CaseTaskStatus.UnderWay)
  const { shows, tap } = await open('task-detail', `id=${task.id}`)
  await shows('取消')
  await tap('取消')
  await shows('确认取消该任务')
  // The page still takes the task for one under way, so it sends a request that the service now
  // refuses.
  task.status = CaseTaskStatus.Finished
  await tap('确认')
  await shows('该任务当前不能进行此操作')
  // Gives the question time to close wrongly before it is looked for again.
  await settle()
  await shows('确认取消该任务')
})
