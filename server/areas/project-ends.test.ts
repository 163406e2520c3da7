/*
 * Plays through the ways a case ends or goes on: the end of a stage, the end of the case, its
 * archive, the end of a membership, and a renewal. A test applies as the default user, lets decide
 * answer as the head of the firm, and then compares the stored records with what the API tells.
 * The service is new for each test, but inside a test the steps build on one another, so their
 * order matters.
 */
import dayjs from 'dayjs'
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { CASE_STATUS_ENUM } from '@/api/case-enums'
import { answerOf, type ApiCallResult } from '@/api/request'
import { ToDoStatus } from '@/api/to-do-record'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const { project, flow, todo } = $api
const { Filed, EndingStep, Ending, Ended, Archiving, Archived, Accepted, Renewing } = CASE_STATUS_ENUM

/** The head of the firm decides on the newest application. */
async function decide(how: 'pass' | 'refuse') {
  // The newest approval is the last in the array, so decide must follow straight after the
  // application it is meant for.
  const { id, approve_type } = service.firm.approvals.at(-1)!
  await signIn('13800000005')
  await answerOf(flow[how]({ id, approve_type, comment: '阅' }))
  // Signing in again without a number returns to the default user, so the test goes on as the
  // applicant.
  await signIn()
}

const file = () => service.firm.files[0]

test('a lawsuit goes through the end of its stage, its own end and its archive, each sent back once', async () => {
  const id = 5001
  // The status is read from the list of cases as a user would see it. If the search does not
  // return the case, the stored record answers instead.
  const card = async () => {
    const { rows } = await answerOf(
      project.getList({ search: '杭州青檐建材有限公司与苏州沐桥', page_size: 50 }),
    )
    const found = rows.find((row) => row.id === id)
    return found?.status ?? service.firm.cases.find((each) => each.id === id)!.status
  }
  const attachments = [{ category_id: 1141, date: '', url: file().url }]
  // Each row holds the call, then the status before it, while it waits, and once it is passed. The
  // rows depend on their order: the stage returns the case to Filed, from which it can be ended,
  // and the archive needs the Ended that the second row leaves.
  const steps: [() => Promise<ApiCallResult>, before: number, meanwhile: number, after: number][] = [
    [
      () => project.endStepForApp({ id, attachments: file().url, category_id: 1141 }),
      Filed,
      EndingStep,
      Filed,
    ],
    [() => project.end({ id, finish_digest: '已判决', end_exp: '顺利', attachments }), Filed, Ending, Ended],
    [() => project.applyArchive({ id, attachments: file().id }), Ended, Archiving, Archived],
  ]
  const { start } = service.firm.schedules.find(({ title }) => title === '提交证据目录及副本')!
  // The start is in Unix seconds, and the schedule is asked for by day, so the date is worked out
  // from the record and not written here.
  const date = dayjs.unix(start).format('YYYY-MM-DD')
  const planned = async () => {
    const { rows } = await answerOf($api.schedule.getListForApp({ category: 4, date, page: 1 }))
    return rows.filter(({ relate_name }) => relate_name.startsWith('杭州青檐建材')).length
  }
  expect(await planned()).toBe(1)
  for (const [apply, before, meanwhile, after] of steps) {
    expect(await card()).toBe(before)
    await answerOf(apply())
    expect(await card()).toBe(meanwhile)
    // While one application waits, the same one again must be refused, or a case could have two
    // open at once.
    await expect(answerOf(apply())).rejects.toThrow('该案件当前不能进行此操作')
    await decide('refuse')
    // A refusal puts the case back to the status it had, which is what lets the next line apply
    // again.
    expect(await card()).toBe(before)
    await answerOf(apply())
    await decide('pass')
    expect(await card()).toBe(after)
  }
  // The stored file whose id went with the archive application is now the dossier of the case.
  expect(service.firm.cases.find((each) => each.id === id)!.dossier).toMatchObject({ id: file().id })
  // The entry counted as 1 at the start has left the schedule now that the case is over.
  expect(await planned()).toBe(0)
})

test('with a membership end the tasks that nobody has begun', async () => {
  const { firm } = service
  const { userVip } = $api
  const id = 5065
  const attachments = [{ category_id: 1141, date: '', url: file().url }]
  expect(await answerOf(userVip.getTaskRedCount())).toBe(23)
  await answerOf(project.end({ id, finish_digest: '已办结', end_exp: '顺利', attachments }))
  await decide('pass')
  expect(await answerOf(userVip.getTaskRedCount())).toBe(6)
  const tasks = firm.caseTasks.filter(({ project_id }) => project_id === id)
  // In stored order: three of the seven tasks now stand at -1, while the others are at 41 or 31.
  expect(tasks.map(({ status }) => status)).toEqual([41, 41, 31, -1, -1, -1, 41])
  const { id: user_vip_id, user_ids } = firm.memberships.find(({ project_id }) => project_id === id)!
  const [{ id: user_vip_right_id }] = await answerOf(userVip.getRightOption({ user_vip_id }))
  const contact = { contact_name: '徐嘉禾', contact_phone: '13900003035' }
  const task = { user_vip_id, user_id: user_ids[0], user_vip_right_id, title: '', ...contact }
  // The right can still be looked up after the end, but a new task on it is refused.
  await expect(answerOf(userVip.addTask(task))).rejects.toThrow('该会员服务已结束')
})

test('the reminder of a renewal follows its approval, and the case takes over what was agreed', async () => {
  const id = 5006
  const stored = () => service.firm.cases.find((each) => each.id === id)!
  // The reminder is looked up afresh on each call, under either wording of its text, so each check
  // sees its present state.
  const reminder = () =>
    service.firm.todos.find(
      ({ content }) => content.includes('青檐建材有限公司常年') || content.includes('青檐建材常年'),
    )!
  const { admin_list = [], contractor, charge_type } = await answerOf(project.getApplyRenewalInfo({ id }))
  // The terms differ from the old ones on purpose: one member of the team instead of all, new
  // dates and a new fee, so that the last check can tell that they were taken over.
  const renewal = {
    id,
    start_end_time: ['2027-06-05', '2028-06-05'],
    admin_list: admin_list.slice(0, 1),
    contractor,
    charge_type,
    pay_type: 1,
    amount: 90_000,
    is_norm: 1 as const,
    paper_copies: 2,
    contract: [],
  }
  await answerOf(project.applyRenewal(renewal))
  expect(stored().status).toBe(Renewing)
  // While the renewal waits, the reminder points at the approval and no longer at the case.
  expect(reminder()).toMatchObject({
    relate_id: service.firm.approvals.at(-1)!.id,
    status: ToDoStatus.InApproval,
  })
  // Put off, or overdue again, it still leads to the approval.
  await answerOf(todo.delay({ id: reminder().id, day: 3 }))
  // The end is set to yesterday directly in the record, because the call above can only put it off
  // by days.
  reminder().end_time = dayjs().subtract(1, 'day').format('YYYY-MM-DD HH:mm')
  const { rows } = await answerOf(todo.list({ tab: 1, type: 0, status: ToDoStatus.InApproval }))
  expect(rows.map((row) => row.id)).toContain(reminder().id)
  await decide('refuse')
  // After a refusal the reminder leads to case 5006 again and is open, with no finish time, so a
  // second application can be made.
  expect(reminder()).toMatchObject({ relate_id: id, status: ToDoStatus.Waiting, finish_time: '' })

  await answerOf(project.applyRenewal(renewal))
  await decide('pass')
  expect(reminder().finish_time).toBeTruthy()
  // The array must match in length too, so the team has shrunk to the one member who was sent.
  expect(stored()).toMatchObject({
    status: Accepted,
    start_end_time: renewal.start_end_time,
    amount: 90_000,
    team: [{ admin_id: 1001 }],
  })
  // Of the year before, 16,000 of 80,000 are still owed, and what was paid for it pays nothing of the new one.
  const books = { amount: 106_000, receipt_amount: 0, unreceipt_amount: 106_000 }
  // 16,000 carried over and 90,000 newly agreed make 106,000, with nothing received against it.
  expect(await answerOf(project.getFinanceInfo({ id }))).toMatchObject(books)
})
