/*
 * Checks how node tasks are ticked off in their list and changed in their editor, with both pages
 * mounted over a service inside the test. All tests work on one case, whose records `titled` hands
 * out for direct changes. Two spies count the status changes and the list's loads; they live as
 * long as the module, so their calls are forgotten before each test.
 */
import { config } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { pageUrl } from '@/platform/pages'
import { mountPages, settle } from '@/platform/pages/testing'
import { $navigateTo } from '@/utils/navigator'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../server/testing'
import EditTask from './edit-task.vue'
import NodeList from './node-list.vue'

// Test Utils puts these on every component that it mounts, so that templates can use them without
// the application's own setup.
config.global.mocks = { $api, $navigateTo }

/**
 * Without an implementation of its own a spy passes each call on, so the service still answers.
 */
const taskSwitch = vi.spyOn($api.progress, 'taskSwitch')
const getTasks = vi.spyOn($api.progress, 'getProjectTaskList')

const caseId = 5001
let service: Service

beforeEach(async () => {
  service = startLocalEdition()
  // Assigned, not added: each test gets a store of its own and none is left from the test before.
  config.global.plugins = [createPinia()]
  await signIn()
  // Comes after the sign-in, so that only calls of the test itself are counted.
  taskSwitch.mockClear()
  getTasks.mockClear()
})

/**
 * The title stands on the schedule, so the task is found through its `schedule_id`. The record is
 * the service's own, and changes to it must come before a page loads it.
 */
const titled = (title: string) => {
  const { id } = service.firm.schedules.find((each) => each.relate_id === caseId && each.title === title)!
  return service.firm.nodeTasks.find(({ schedule_id }) => schedule_id === id)!
}
const page = '/pages/case/detail/program/'

async function openNode(name: string) {
  const { id } = service.firm.programNodes.find((each) => each.project_id === caseId && each.name === name)!
  // An empty page, there only so that a navigation to the form has somewhere to go.
  const form = { render: () => undefined }
  const { app, top } = await mountPages(
    { [`${page}node-list`]: NodeList, [`${page}finish-send-task-form`]: form },
    `title=${name}&id=${id}&index=4`,
  )
  // Looks the row up anew at each call, as a reload may draw other elements.
  const box = (task: string) =>
    app
      .findAll('.node-task')
      .find((row) => row.text().includes(task))!
      .get('[role=checkbox]')
  await vi.waitFor(() => expect(top().find('.node-task').exists()).toBe(true))
  return { top, box }
}

test('ticks show at once, and the list reloads when the last of them was taken', async () => {
  // A task with `is_send` would open the form instead of being ticked at once.
  for (const title of ['领取裁判文书', '告知上诉期限']) titled(title).is_send = false
  const { top, box } = await openNode('裁判')
  expect(top().get('h1').text()).toBe('裁判（0/2）')
  // Keeps the answers back, so that the test decides when each change is confirmed.
  const answers: (() => void)[] = []
  const answerLater = () =>
    new Promise<never>((resolve) =>
      answers.push(() => resolve([null, { data: { code: 1, msg: '', data: null } }] as never)),
    )
  // Holds for the next two calls only.
  taskSwitch.mockImplementationOnce(answerLater).mockImplementationOnce(answerLater)
  await box('领取裁判文书').trigger('click')
  await box('告知上诉期限').trigger('click')
  const states = () =>
    ['领取裁判文书', '告知上诉期限'].map((task) => box(task).attributes('aria-checked')).join()
  expect(states()).toBe('true,true')
  answers[0]()
  await settle()
  // The single load is that of the opening. The first answer starts no reload, because the second
  // change has joined the chain meanwhile and `send` reloads only behind its last call.
  expect([states(), getTasks.mock.calls.length]).toEqual(['true,true', 1])
  answers[1]()
  await vi.waitFor(() => expect(getTasks).toHaveBeenCalledTimes(2))
})

test.each([
  ['one of which the client gets a copy opens the form', { is_send: true }, 'finish-send-task-form'],
  ['one that needs a result asks for it', { is_send: false, needs_result: true }, '准予日期'],
])('finishing %s before anything is sent', async (_, kind, shown) => {
  Object.assign(titled('告知上诉期限'), kind)
  const { box } = await openNode('裁判')
  await box('告知上诉期限').trigger('click')
  await vi.waitFor(() => expect(document.body.innerHTML).toContain(shown))
  // Both kinds first ask for more, so neither a request goes out nor does the tick change yet.
  expect(taskSwitch).not.toHaveBeenCalled()
  expect(box('告知上诉期限').attributes('aria-checked')).toBe('false')
})

async function edit(title: string) {
  const task = titled(title)
  const { top } = await mountPages(
    { '/below': { render: () => undefined }, [`${page}edit-task`]: EditTask },
    '',
  )
  // Opened from '/below' instead of being mounted on top, so that there is a page to go back to.
  // The editor takes the schedule's id, not the task's own.
  $navigateTo({ url: pageUrl(`${page}edit-task`, { id: task.schedule_id }) })
  await vi.waitFor(() => expect(top().text()).toContain('编辑任务'))
  return { task, top, leave: () => top().get('[aria-label=返回]').trigger('click') }
}

test('the editor only goes back while its task has not come, and else saves on the way', async () => {
  const saving = vi.spyOn($api.progress, 'editTask')
  // The first editor's request never settles; the second editor gets a real answer, as this holds
  // once.
  vi.spyOn($api.progress, 'taskInfoForApp').mockReturnValueOnce(new Promise(() => {}))
  const early = await edit('提交证据目录及副本')
  await early.leave()
  await vi.waitFor(() => expect(early.top().attributes('data-page')).toBe('/below'))
  expect(saving).not.toHaveBeenCalled()

  const { task, top, leave } = await edit('提交证据目录及副本')
  await vi.waitFor(() => expect(top().find('textarea').exists()).toBe(true))
  // An empty name is not saved, and the editor stays open, as the next steps still use its field.
  await top().get('textarea').setValue('')
  await leave()
  await settle()
  expect(saving).not.toHaveBeenCalled()
  await top().get('textarea').setValue('提交补充证据')
  await top().get('[aria-label=确定]').trigger('click')
  await vi.waitFor(() => expect(top().attributes('data-page')).toBe('/below'))
  // Asks the service again: the new name is stored and the file was not lost with it.
  const saved = await answerOf($api.progress.taskInfoForApp({ id: task.schedule_id }))
  expect(saved).toMatchObject({ name: '提交补充证据', file_list: [{ filename: '证据目录及副本.docx' }] })
})
