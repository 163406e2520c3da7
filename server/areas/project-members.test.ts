import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { PROJECT_ROLE_TYPE_ENUM } from '@/api/case-enums'
import { CaseTaskStatus } from '@/api/case-task-record'
import { answerOf } from '@/api/request'
import type { Service } from '../service.ts'
import { payByCode } from '../rules/code-payments.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const { LeadLawyer, CoCounseL } = PROJECT_ROLE_TYPE_ENUM
const [case_id, group_id, hearing_id] = [5001, '8404', 6002]
const [lead, colleague, lawyer, assistant, cashier] = [1001, 1009, 1010, 1011, 1025]

/**
 * A mandate of 1 is truthy, so lead and co-counsel pass the check that refuses these roles without
 * one.
 */
const member = (admin_id: number, role: number) => ({ admin_id, project_role_ids: [role], mandate: 1 })

/**
 * Shows only the rows added after the count was taken, so count has to be read before the change
 * under test.
 */
const toldSince = (count: number) =>
  service.firm.notifications
    .slice(count)
    .map(({ person_id, type_code, relate_id }) => [person_id, type_code, relate_id])

test('whoever joins or leaves a case hears of it, and its group goes along', async () => {
  const { notifications, groups } = service.firm
  const count = notifications.length
  const [task] = service.firm.caseTasks
  // Gives the task to the colleague, who is missing from the new list, so that the change has a
  // task to take back.
  Object.assign(task, { project_id: case_id, lawyer_id: colleague, status: CaseTaskStatus.UnderWay })
  const admin_list = [
    member(lawyer, LeadLawyer),
    member(lead, CoCounseL),
    member(assistant, 2),
    member(cashier, 2),
  ]
  await answerOf($api.project.editMemberForApp({ id: case_id, admin_list }))
  // The lead and the assistant stay in the team, and no row is expected for them.
  expect(toldSince(count)).toEqual([
    [lawyer, 'project_add_member', case_id],
    [cashier, 'project_add_member', case_id],
    [colleague, 'project_del_member', case_id],
    [lawyer, 'court_schedule', hearing_id],
    [cashier, 'court_schedule', hearing_id],
    [colleague, 'exit_court_schedule', hearing_id],
  ])
  const { members } = groups.find(({ id }) => id === group_id)!
  expect(members[0]).toBe(String(lawyer))
  expect(members).toContain(String(lead))
  expect(members).not.toContain(String(colleague))
  // The cashier joins the case and its hearing, yet is expected to stay out of the group.
  expect(members).not.toContain(String(cashier))
  expect(task).toMatchObject({ lawyer_id: 0, status: CaseTaskStatus.Unassigned })
  const todo = { person_id: lawyer, type_code: 'project_task_lawyer', relate_id: task.id, finish_time: '' }
  expect(service.firm.todos).toContainEqual(expect.objectContaining(todo))
})

test("a case's order and its group pass to whoever leads it from now on", async () => {
  const { orders, groups } = service.firm
  const order = orders.find(({ id }) => id === 7014)!
  // Ties the group to the order's case, so one change of team moves both.
  groups.find(({ id }) => id === group_id)!.project_id = order.project_id
  const mayRefund = async () =>
    (await answerOf($api.order.info({ order_id: order.id }))).button_option.begin_refund
  const conversation = () => answerOf($api.dialog.getInfo({ conversation_id: `GROUP${group_id}` }))
  expect(await mayRefund()).toBe(true)

  const admin_list = [member(lawyer, LeadLawyer)]
  await answerOf($api.project.editMemberForApp({ id: order.project_id, admin_list }))
  expect(await mayRefund()).toBeFalsy()
  await expect(conversation()).rejects.toThrow()

  // mayRefund and conversation ask as the person signed in, so the same calls now answer for the
  // new lead.
  await signIn('13800000010')
  expect(await mayRefund()).toBe(true)
  expect(await conversation()).toMatchObject({ type: 'GROUP' })
})

// The changes are functions because the table is built before beforeEach has started a service.
test.each([
  [
    '13800000010',
    'after its members were changed',
    () => $api.project.editMemberForApp({ id: case_id, admin_list: [member(lawyer, LeadLawyer)] }),
  ],
  ['13800000009', 'after the former one has left', () => $api.admin.cancelAccount('13800000001')],
])('%s, who leads a case %s, leads all of it', async (account, _, change) => {
  const { firm } = service
  const { h5_url } = await answerOf($api.paymentAccount.caseViewAccount({ project_id: case_id }))
  payByCode(service, h5_url.split('code=')[1], { amount: 880, name: '李望舒', mobile: '13911220001' })
  const payment = firm.codePayments.at(-1)!
  await answerOf(change())
  expect(firm.schedules.find(({ id }) => id === hearing_id)!.admin_ids).not.toContain(lead)

  await signIn(account)
  const { edit, can_finish } = await answerOf($api.schedule.detailCourtForApp({ id: hearing_id }))
  expect([edit, can_finish]).toEqual([true, true])
  const { rows } = await answerOf($api.todo.list({ tab: 1, type: 3, status: 0, page: 1 }))
  expect(rows.map(({ relate_id }) => relate_id)).toContain(payment.received_id)
  // Nothing is compared here: a refusal rejects and so fails the test.
  await answerOf($api.cases.getAllotDataRequest({ id: payment.received_id }))
  await answerOf($api.financial.cancelProjectRelateProject({ id: payment.id }))
})

test('the deadline of somebody who leaves a case is the business of its lead lawyer', async () => {
  const { schedules, todos } = service.firm
  // join gives '1011' only where the assistant is the one person on the schedule, so nobody else
  // is left on it to take it over.
  const deadline = schedules.find(
    ({ relate_id, end, admin_ids }) => relate_id === case_id && end && admin_ids.join() === `${assistant}`,
  )!
  const admin_list = [member(lead, LeadLawyer), member(colleague, CoCounseL)]
  await answerOf($api.project.editMemberForApp({ id: case_id, admin_list }))
  expect(deadline.admin_ids).toEqual([lead])
  const own = { person_id: lead, relate_id: deadline.id, finish_time: '' }
  expect(todos.at(-1)).toMatchObject(own)

  await answerOf($api.project.editMemberForApp({ id: case_id, admin_list: [member(colleague, LeadLawyer)] }))
  expect(todos.at(-1)).toMatchObject({ ...own, person_id: colleague })
})
