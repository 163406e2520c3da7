/*
 * Drives one case through its service steps by calling the client API and reading back the
 * progress list. Finishing the open tasks moves the light forward, and a new task in an earlier
 * step moves it back. The test also reads `service.firm` directly to learn which tasks exist.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const { projectTask } = $api
const project_id = 5065

test('the service moves on when the last task of a step is finished, and back for a new one', async () => {
  // Each step becomes one string, so '1 1/4' is a lit step with one of its four tasks finished.
  const process = async () => {
    const { progress_list } = await answerOf(projectTask.getProcessData({ project_id }))
    return progress_list!.map(
      ({ is_light, finish_count, total_count }) => `${is_light} ${finish_count}/${total_count}`,
    )
  }
  expect(await process()).toEqual(['0 2/2', '1 1/4', '0 0/0'])
  for (const task of service.firm.caseTasks.filter((task) => task.project_id === project_id)) {
    if (task.status < 1 || task.status === 41) continue
    // The task is allotted before it is finished, so the loop treats tasks with and without a
    // lawyer alike.
    await answerOf(
      projectTask.allotTask({ id: task.id, lawyer_id: 1001, expect_finish_time: '2027-03-01 18:00' }),
    )
    await answerOf(projectTask.finishTask({ id: task.id, finish_content: '已办理', doc_ids: [] }))
  }
  expect(await process()).toEqual(['0 2/2', '0 4/4', '1 0/0'])
  await answerOf(
    projectTask.createTask({
      id: project_id,
      project_task_set_id: 1,
      title: '补充访谈',
      contact_name: '冉星野',
      contact_phone: '13800138000',
      lawyer_id: 1011,
      expect_finish_time: '2027-03-01 18:00',
    }),
  )
  // The first step goes from 2/2 to 2/3, so it is lit again although the second is still complete.
  expect(await process()).toEqual(['1 2/3', '0 4/4', '0 0/0'])
  const { rows } = await answerOf($api.project.getDynamicLogList({ id: project_id, page: 1, page_size: 2 }))
  expect(rows.map(({ title }) => title)).toEqual(['添加了服务任务', '完成了服务任务'])
  // The add call pushes its record last, so this is the task just made for 1011.
  const { id } = service.firm.caseTasks.at(-1)!
  const finishing = answerOf(projectTask.finishTask({ id, finish_content: '已办理', doc_ids: [] }))
  await expect(finishing).rejects.toMatchObject({ msg: '该任务当前不能进行此操作，请刷新后重试' })
})
