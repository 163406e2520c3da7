import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { PROJECT_ROLE_TYPE_ENUM } from '@/api/case-enums'
import { CaseTaskStatus } from '@/api/case-task-record'
import { answerOf } from '@/api/request'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const { LeadLawyer, CoCounseL } = PROJECT_ROLE_TYPE_ENUM
const [case_id, group_id] = [5001, '8404']
const [lead, colleague, lawyer, cashier] = [1001, 1009, 1010, 1025]

const member = (admin_id: number, role: number) => ({ admin_id, project_role_ids: [role], mandate: 1 })

const toldSince = (count: number) =>
  service.firm.notifications
    .slice(count)
    .map(({ person_id, type_code, relate_id }) => [person_id, type_code, relate_id])

test('whoever joins or leaves a case hears of it, and its group goes along', async () => {
  const { notifications, groups } = service.firm
  const count = notifications.length
  const [task] = service.firm.caseTasks
  Object.assign(task, { project_id: case_id, lawyer_id: colleague, status: CaseTaskStatus.UnderWay })
  const admin_list = [
    member(lawyer, LeadLawyer),
    member(lead, CoCounseL),
    member(1011, 2),
    member(cashier, 2),
  ]
  await answerOf($api.project.editMemberForApp({ id: case_id, admin_list }))
  expect(toldSince(count)).toEqual([
    [lawyer, 'project_add_member', case_id],
    [cashier, 'project_add_member', case_id],
    [colleague, 'project_del_member', case_id],
  ])
  const { members } = groups.find(({ id }) => id === group_id)!
  expect(members[0]).toBe(String(lawyer))
  expect(members).toContain(String(lead))
  expect(members).not.toContain(String(colleague))
  expect(members).not.toContain(String(cashier))
  expect(task).toMatchObject({ lawyer_id: 0, status: CaseTaskStatus.Unassigned })
})

test("a case's order and its group pass to whoever leads it from now on", async () => {
  const { orders, groups } = service.firm
  const order = orders.find(({ id }) => id === 7014)!
  groups.find(({ id }) => id === group_id)!.project_id = order.project_id
  const mayRefund = async () =>
    (await answerOf($api.order.info({ order_id: order.id }))).button_option.begin_refund
  const conversation = () => answerOf($api.dialog.getInfo({ conversation_id: `GROUP${group_id}` }))
  expect(await mayRefund()).toBe(true)

  const admin_list = [member(lawyer, LeadLawyer)]
  await answerOf($api.project.editMemberForApp({ id: order.project_id, admin_list }))
  expect(await mayRefund()).toBeFalsy()
  await expect(conversation()).rejects.toThrow()

  await signIn('13800000010')
  expect(await mayRefund()).toBe(true)
  expect(await conversation()).toMatchObject({ type: 'GROUP' })
})
