/*
 * Checks work orders through the client API on a local service, mostly by comparing what two
 * agents see after each action. The first test takes one order through its whole life, and the
 * others cover the open count, agents of another platform and appointments. Sample records are
 * looked up by their properties, and some are changed directly to reach the state a test needs.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf, type ApiCallResult } from '@/api/request'
import type { WorkOrderAction } from '@/api/work-order-record'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * The accounts of agents 1001 and 1009. The first is signed in by default and so creates the order
 * below.
 */
const [first, second] = ['13800000001', '13800000009']
const { kfWorkOrder } = $api

/** What list, detail, client profile and count tell an agent, who may do this much. */
async function seenBy(account: string, id: number, user_id: number) {
  // The sign-in outlasts this function, so whoever calls it must sign in again before acting as
  // someone else.
  await signIn(account)
  const [row] = (await answerOf(kfWorkOrder.getMyList({ id }))).rows
  const { info, button_option, log_list } = await answerOf(kfWorkOrder.detail({ id }))
  const profile = await answerOf($api.OnlineConsult.getOnlineListForOption({ user_id }))
  // A set of size 1 means that the list, the detail and the client's profile all give the same
  // status.
  expect(
    new Set([row.status_text, info.status_text, profile.find((each) => each.id === id)!.status_text]).size,
  ).toBe(1)
  expect(row.button_option).toEqual(button_option)
  // The names keep the key order of button_option, on which the joined texts in the table below
  // depend.
  const allowed = Object.keys(button_option).filter((name) => button_option[name as WorkOrderAction])
  return { status: info.status_text, allowed: allowed.join(), logs: log_list.length, kf: info.kf_name }
}

test('two agents see the same of a work order from its beginning to its restart', async () => {
  const { id: entrance_id, peer } = service.firm.dialogs.find(({ visit }) => visit?.state === 'serving')!
  const user_id = Number(peer)
  // The order goes to a group that includes 1009, which is why the second agent may accept it.
  const group = service.firm.agentGroups.find(({ members }) => members.includes(1009))!
  const order = { entrance_id, user_id, type: 1, priority: 1, content: '希望尽快回复', member_id: group.id }
  await answerOf(kfWorkOrder.record(order))
  const { id } = service.firm.workOrders.at(-1)!

  // Each row holds who acts, the action, the status after it, then what the first and the second
  // agent may do. The first row has no action and checks the order as created. The rows build on
  // one another and cannot be reordered.
  const steps: [string, (() => Promise<ApiCallResult>) | undefined, string, string, string][] = [
    [second, undefined, '待受理', 'close', 'close,change,accept'],
    [second, () => kfWorkOrder.accept({ id }), '处理中', 'close', 'close,change,follow'],
    [second, () => kfWorkOrder.change({ id, member_id: 1001 }), '待受理', 'close,change,accept', ''],
    [first, () => kfWorkOrder.accept({ id }), '处理中', 'close,change,follow', ''],
    [
      first,
      () => kfWorkOrder.follow({ id, solve_status: 1, content: '已联系' }),
      '处理中',
      'close,change,follow',
      '',
    ],
    [first, () => kfWorkOrder.close({ id }), '已关闭', 'restart', ''],
    [first, () => kfWorkOrder.restart({ id, content: '仍未解决' }), '处理中', 'close,change,follow', ''],
  ]
  for (const [index, [account, step, status, creator, other]] of steps.entries()) {
    await signIn(account)
    if (step) await answerOf(step())
    const seen = [await seenBy(first, id, user_id), await seenBy(second, id, user_id)]
    // Creation writes the first log and each action one more, so row 0 expects 1 and the last row,
    // 6, expects 7.
    expect(seen.map((each) => [each.status, each.allowed, each.logs])).toEqual([
      [status, creator, index + 1],
      [status, other, index + 1],
    ])
  }
})

test('what is open counts for everybody whom it may concern, and for nobody else', async () => {
  const count = async (account: string) => {
    await signIn(account)
    return answerOf(kfWorkOrder.getToMeCount())
  }
  // Counts are compared with this starting value, so the test does not depend on how many orders
  // the sample data holds.
  const before = (await count(second)).count
  const { id } = service.firm.workOrders.find(({ status, member_id }) => status === 1 && member_id > 8000)!
  // The call is made by the second agent, whom count has left signed in. Accepting keeps the order
  // open, so only closing it lowers the count.
  await answerOf(kfWorkOrder.accept({ id }))
  expect((await count(second)).count).toBe(before)
  await answerOf(kfWorkOrder.close({ id }))
  expect((await count(second)).count).toBe(before - 1)
  // Someone who is no agent gets a count of zero, yet asking for the order itself is refused.
  expect(await count('13800000007')).toMatchObject({ count: 0, has_card: false })
  await expect(answerOf(kfWorkOrder.detail({ id }))).rejects.toThrow('您不是客服')
})

test('an agent of one platform cannot be given the work of another', async () => {
  const strangers = service.firm.agentGroups.find(({ platform_id }) => platform_id === 2)!
  // The caller works for another platform than this group, so the group is not accepted as a
  // recipient.
  const order = { lawfirm_id: 1, type: 1, priority: 1, content: '咨询', member_id: strangers.id }
  await expect(answerOf(kfWorkOrder.add(order))).rejects.toThrow('请选择受理客服')
})

test('an appointment says when and by whom the client will be received', async () => {
  await signIn()
  const { id } = service.firm.workOrders.find(({ book }) => book)!
  // Hands the order to the signed-in agent and sets its status directly, so that it can be
  // followed up without accepting it first.
  Object.assign(
    service.firm.workOrders.find((order) => order.id === id)!,
    { member_id: 1001, status: 2 },
  )
  const result = {
    method: 1,
    expect_date: '2027-03-01 10:00',
    lawyer_name: '宋知夏',
    lawyer_id: '' as const,
    mobile: '',
    address: '',
  }
  // The result sent here has to come back in book_desc, with method 1 turned into its text.
  await answerOf(kfWorkOrder.follow({ id, solve_status: 2, result }))
  expect((await answerOf(kfWorkOrder.detail({ id }))).info.book_desc).toMatchObject({
    method_text: '电话咨询',
    expect_time_text: '2027-03-01 10:00',
    lawyer_name: '宋知夏',
  })
})
