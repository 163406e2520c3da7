/*
 * Checks the task and node calls through the client API against a local service, comparing the
 * answers with the records in service.firm. Tasks are looked up by their properties, while case
 * 5001 and the people 1001 and 1009 are expected in the starting data. Records taken from
 * service.firm are live objects, so a later assertion on them sees what the calls in between have
 * changed.
 */
import dayjs from 'dayjs'
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { CASE_STATUS_ENUM } from '@/api/case-enums'
import { answerOf } from '@/api/request'
import { endCase } from '../rules/case-teams.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
// Started anew for each test, because the tests alter the firm's records directly.
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const { progress, schedule, project } = $api
/**
 * An open task that still needs a result. It searches at each call, so once the task found is
 * finished, another call gives a different one.
 */
const task = () =>
  service.firm.nodeTasks.find(({ needs_result, finish_time }) => needs_result && !finish_time)!

test('a node task is one record with its day on the schedule, whichever of them is finished', async () => {
  const { id, schedule_id } = task()
  // The calendar is asked for the day on which the schedule entry starts; the row is then found by
  // the task's id, which it carries as relate_id.
  const date = dayjs.unix(service.firm.schedules.find((each) => each.id === schedule_id)!.start)
  const onDay = async () => {
    const { rows } = await answerOf(
      schedule.getListForApp({ category: 4, date: date.format('YYYY-MM-DD'), page: 1 }),
    )
    const { status, need_dialog } = rows.find(({ relate_id }) => relate_id === id)!
    return { status, need_dialog }
  }
  expect(await onDay()).toEqual({ status: 1, need_dialog: true })
  // Refused because the task needs a result and none is stored or sent.
  await expect(answerOf(progress.taskSwitch({ id, status: 2 }))).rejects.toMatchObject({ failure: null })
  // Finishes the same task by way of the message to the client, which also marks it as sent; the
  // later check of is_send relies on this.
  await answerOf(
    progress.sendUserTaskApp({ id, node_external_name: '保全', external_name: '保全', operate: 'finish' }),
  )
  expect(await onDay()).toEqual({ status: 2, need_dialog: false })
  expect(await answerOf(progress.taskInfoForApp({ id: schedule_id }))).toMatchObject({
    id,
    status: 2,
    is_send: 1,
  })
  await answerOf(progress.taskSwitch({ id, status: 1 }))
  expect((await onDay()).status).toBe(1)
})

test('a finished task keeps its date through a slip, and loses it when it is finished anew', async () => {
  // The case is known to the schedule entry and not read from the task, hence the second lookup.
  const finished = service.firm.nodeTasks.find(({ finish_time, schedule_id }) => {
    const { relate_id } = service.firm.schedules.find(({ id }) => id === schedule_id)!
    return finish_time && relate_id === 5001
  })!
  // The date is copied as text, while `finished` remains the live record that the switches change.
  const { id, finish_time } = finished
  const tick = (status: number) => answerOf(progress.taskSwitch({ id, status }))
  await tick(1)
  await tick(2)
  expect(finished.finish_time).toBe(finish_time)
  await tick(1)
  // Moves the recorded reopening back by 60, so that finishing no longer counts as undoing a slip.
  // Without this line the former date would return, as it did in the first round.
  finished.reopened!.at -= 60
  await tick(2)
  expect(finished.finish_time).toBe(dayjs().format('YYYY-MM-DD'))
})

test('whoever is given a task has it to do until it is finished', async () => {
  const { id, schedule_id } = service.firm.nodeTasks.find(({ finish_time, schedule_id }) => {
    const { relate_id, admin_ids } = service.firm.schedules.find((each) => each.id === schedule_id)!
    return !finish_time && relate_id === 5001 && admin_ids[0] === 1001
  })!
  const { name, remind_nodes, result_status, is_send } = await answerOf(
    progress.taskInfoForApp({ id: schedule_id }),
  )
  // Everything but the executor is sent back as it was read, so the first edit does nothing but
  // hand the task from 1001 to 1009.
  const task = { id, name, remind_nodes, result_status, is_send, executor_admin_id: 1009, file_ids: [] }
  await answerOf(progress.editTask(task))
  // Kept as an object, so the next edit must update this very to-do; a second one in its place
  // would fail the check of content and end_time.
  const todo = service.firm.todos.at(-1)!
  expect(todo).toMatchObject({
    person_id: 1009,
    type_code: 'todo_step_task_time',
    relate_id: schedule_id,
    finish_time: '',
  })
  const [start_time, end_time] = ['2027-03-01 09:00', '2027-03-04 18:00']
  // The executor is the same as before, so giveTo skips the handover and just renews the to-do.
  await answerOf(progress.editTask({ ...task, name: '补充证据', start_time, end_time }))
  expect(todo).toMatchObject({ content: '补充证据', end_time })
  await answerOf(progress.taskSwitch({ id, status: 2, result_status: 1 }))
  expect(todo.finish_time).not.toBe('')

  const isOpen = () => service.firm.todos.some((each) => each.relate_id === schedule_id && !each.finish_time)
  await answerOf(progress.taskSwitch({ id, status: 1 }))
  const isPlanned = async () => {
    // 2 March lies between the start on the 1st and the end on the 4th, so a task of several days
    // must show on a day in its middle.
    const { rows } = await answerOf(schedule.getListForApp({ category: 4, date: '2027-03-02', page: 1 }))
    return rows.some(({ relate_id }) => relate_id === id)
  }
  expect([isOpen(), await isPlanned()]).toEqual([true, true])
  // Type 2 addresses the task and status 2 says that it does not apply. The edit that follows must
  // not bring its to-do or its calendar row back.
  await answerOf(progress.nodeTaskSwitch({ id, status: 2, type: 2 }))
  await answerOf(progress.editTask({ ...task, start_time, end_time }))
  expect([isOpen(), await isPlanned()]).toEqual([false, false])
  await answerOf(progress.nodeTaskSwitch({ id, status: 1, type: 2 }))
  expect([isOpen(), await isPlanned()]).toEqual([true, true])
})

test('a finished task stays in the calendar of a case that is over, where nobody opens it again', async () => {
  const { firm } = service
  const { id, schedule_id } = task()
  const { start, relate_id } = firm.schedules.find((each) => each.id === schedule_id)!
  const date = dayjs.unix(start).format('YYYY-MM-DD')
  const mayTick = async () => {
    const { rows } = await answerOf(schedule.getListForApp({ category: 4, date, page: 1 }))
    return rows.find((row) => row.id === schedule_id)!.can_finish
  }
  await answerOf(progress.taskSwitch({ id, status: 2, result_status: 1 }))
  expect(await mayTick()).toBe(true)
  // Ends the case directly in the records, without an application, after the task was finished.
  endCase(
    firm,
    firm.cases.find((each) => each.id === relate_id)!,
    CASE_STATUS_ENUM.Ended,
  )
  expect(await mayTick()).toBe(false)
})

test('a node counts the tasks that its list shows, parts aside', async () => {
  const id = 5001
  const [{ code }] = await answerOf(project.getPassAgencyStepList({ id }))
  const { node_list } = await answerOf(progress.getProjectNodeList({ id, step_id: code }))
  const [first] = node_list
  const tasks = await answerOf(progress.getProjectTaskList({ id: first.id }))
  // The first task has two parts as children. They are left out of task_num, which equals the
  // number of rows at the top level.
  expect([first.task_num, tasks[0].children!.length]).toEqual([tasks.length, 2])
})

test('a file reaches the client by way of the documents of the case', async () => {
  const { id, schedule_id, files } = service.firm.nodeTasks.find((each) => each.files.length)!
  const offered = async () =>
    (await answerOf(progress.getSendUserTaskInfoForApp({ id: schedule_id }))).file_list.length
  // The task has a file, but none is offered until sync_to_project has put it among the documents.
  expect(await offered()).toBe(0)
  await answerOf(progress.syncToProject({ task_id: id, file_id: files[0].file.id }))
  expect(await offered()).toBe(1)
  const { rows } = await answerOf(project.getDocList({ id: 5001, page: 1, page_size: 99 }))
  expect(rows.map(({ filename }) => filename)).toContain(files[0].file.filename)
})
