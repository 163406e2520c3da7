/*
 * Drives the membership task calls through the app's own `$api` and checks both the answers and
 * the records in `service.firm`. A service is started and a user signed in before each test. The
 * first test takes one task from refused attempts through allotment to its end, switching users on
 * the way, so its steps depend on their order; the second edits a task without a title.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { VipTaskStatus } from '@/api/vip-task-record'
import { storage } from '@/platform/storage'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const openTodos = (relate_id: number) =>
  service.firm.todos
    .filter(
      (todo) => todo.relate_id === relate_id && todo.type_code.startsWith('todo_yfw') && !todo.finish_time,
    )
    .map(({ person_id, type_code }) => [person_id, type_code])

test('a new task looks for a lawyer, who then has it to do until it is finished', async () => {
  const { firm } = service
  const { id: user_vip_id, user_ids } = firm.memberships[1]
  const rights = await answerOf($api.userVip.getRightOption({ user_vip_id }))
  const form = {
    user_vip_id,
    user_id: user_ids[1],
    title: '核对供货清单',
    contact_name: '徐嘉禾',
    contact_phone: '13900003035',
  }
  const add = (user_vip_right_id: number, lawyer_id?: number) =>
    answerOf($api.userVip.addTask({ ...form, user_vip_right_id, lawyer_id }))
  await expect(add(rights.find(({ disabled }) => disabled)!.id)).rejects.toThrow('已用完')
  // Counted before the refused call, to prove afterwards that a rejected lawyer leaves no task
  // behind.
  const tasks = firm.vipTasks.length
  const stranger = firm.people.find(({ lawfirm_id, is_lawyer }) => is_lawyer && lawfirm_id !== 1)!
  await expect(add(rights[0].id, stranger.id)).rejects.toThrow('不存在')
  expect(firm.vipTasks).toHaveLength(tasks)
  await add(rights[0].id)
  const { id } = firm.vipTasks.at(-1)!
  expect(openTodos(id)).toEqual([[1001, 'todo_yfw_allot_lawyer']])
  // This user gets an empty waiting list although the task is waiting.
  await signIn('13800000005')
  const { rows } = await answerOf(
    $api.userVip.getAllTaskList({ status: VipTaskStatus.Waiting, page_size: 100 }),
  )
  expect(rows).toEqual([])
  await signIn()

  // Nobody of the case's team.
  const colleague = firm.people.find(({ id: person }) => person === 1010)!
  await answerOf($api.userVip.allotTask({ id, lawyer_id: colleague.id }))
  expect(openTodos(id)).toEqual([[colleague.id, 'todo_yfw_quick_complete']])
  // The task now belongs to the colleague, so the user who gave it out may not follow it.
  await expect(answerOf($api.userVip.followTask({ id, finish_content: '已完成' }))).rejects.toThrow(
    '当前不能',
  )

  storage.clear()
  await signIn(colleague.mobile)
  await answerOf($api.userVipTask.addComment({ id, content: '今天下午给出清单' }))
  await answerOf($api.userVip.followTask({ id, is_finish: 1, finish_content: '已发回核对结果', doc_ids: [] }))
  const { task_info, do_info, button_option } = await answerOf($api.userVip.taskDetail({ id }))
  expect([task_info!.status, do_info!.finish_content]).toEqual([41, '已发回核对结果'])
  expect(button_option.follow).toBe(false)
  expect(openTodos(id)).toEqual([])
})

test('a title that nobody wrote follows the type of the task', async () => {
  const { firm } = service
  const { id: user_vip_id, user_ids } = firm.memberships[1]
  // Needs two rights that still have something left, and whose type texts differ.
  const [review, draft] = await answerOf($api.userVip.getRightOption({ user_vip_id }))
  const contact = { contact_name: '徐嘉禾', contact_phone: '13900003035' }
  const form = { user_id: user_ids[0], ...contact, content: '' }
  await answerOf($api.userVip.addTask({ ...form, user_vip_id, user_vip_right_id: review.id }))
  const task = firm.vipTasks.at(-1)!
  // Neither call sends a title. `task` stays valid after the edit because editTask writes into the
  // stored object.
  await answerOf($api.userVip.editTask({ ...form, id: task.id, user_vip_right_id: draft.id }))
  expect(task.title).toBe(draft.type_text)
})
