/*
 * Tests the conversation list: pinning, unread counts, hiding, and which clients count as served.
 * Each test has a fresh service, acts through a call or on the firm's records, and then asks for
 * the list again, because the effect has to show there and not just in the answer to the call.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { CASE_STATUS_ENUM } from '@/api/case-enums'
import { answerOf } from '@/api/request'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

test('a dialog of the online desk can be pinned', async () => {
  // Asked anew each time, since an earlier answer would not show the pin.
  const desk = async () => {
    const { rows } = await answerOf($api.dialog.get_dialog_list({ filter_customer: 'online' }))
    return rows![0]
  }
  const { conversation_id } = await desk()
  await answerOf($api.dialog.topping({ conversation_id, is_pinned: 1 }))
  expect(await desk()).toMatchObject({ conversation_id, is_pinned: 1 })
})

test('a conversation counts what came after the last word of its reader', async () => {
  const colleague = async () => {
    const { rows } = await answerOf($api.dialog.get_dialog_list({ filter_customer: 'lawyer' }))
    return rows!.find(({ conversation_id }) => conversation_id === 'C2C1009')!
  }
  const write = (from: string, to: string) =>
    service.messaging.post({
      from,
      to,
      conversationType: 'C2C',
      type: 'TIMTextElem',
      payload: { text: '好' },
    })
  // The caller's own message comes first: it brings the count to 0, whatever was unread before, so
  // the two replies give exactly 2.
  write('1001', '1009')
  expect((await colleague()).unread_count).toBe(0)
  write('1009', '1001')
  write('1009', '1001')
  const { id, unread_count } = await colleague()
  expect(unread_count).toBe(2)
  // Moves the read mark to the last message without a new one being written.
  await $api.dialog.initUnreadNum({ id })
  expect((await colleague()).unread_count).toBe(0)
})

test('a conversation taken off the list can still be found', async () => {
  const conversation_id = 'C2C1007'
  // With 100 rows to a page, a missing conversation is hidden and not merely on a later page.
  const listed = async () =>
    (await answerOf($api.dialog.get_dialog_list({ page_size: 100 }))).rows.map((row) => row.conversation_id)
  expect(await listed()).toContain(conversation_id)
  await answerOf($api.dialog.hidden({ conversation_id }))
  expect(await listed()).not.toContain(conversation_id)
  // Search and sharing both still offer what the list leaves out.
  const found = await answerOf(
    $api.dialog.searchConversationList({ type: 'C2C', keyword: '贺云庭', page: 1, page_size: 20 }),
  )
  expect(found.rows).toMatchObject([{ conversation_id }])
  expect(await answerOf($api.dialog.shareList())).toContainEqual(expect.objectContaining({ conversation_id }))
})

/**
 * Status 0 asks for clients with something still going on, 1 for those with nothing left;
 * user_type 0 lets both kinds of client through.
 */
const served = async (service_status: 0 | 1 = 0) => {
  const query = { filter_customer: 'service', service_status, user_type: 0, page_size: 100 } as const
  return (await answerOf($api.dialog.get_dialog_list(query))).rows.map((row) => row.conversation_id)
}

test('a client whose case is over is served no more while its archive is decided on', async () => {
  const { cases, clients } = service.firm
  const client = clients.find(({ name }) => name.startsWith('台州椒屿模具'))!
  cases.find(({ client_ids }) => client_ids.includes(client.id))!.status = CASE_STATUS_ENUM.Archiving
  expect(await served(1)).toContain(`C2C${client.id}`)
})

test('a client is served as long as the lawyer has an open order of his', async () => {
  const { orders, dialogs } = service.firm
  // Whoever already has a dialog is passed over, so that taking the order is what brings the
  // client onto the list.
  const visitors = dialogs.map(({ peer }) => Number(peer))
  const { id: order_id, client_id } = orders.find(
    (order) => !order.taker_id && !visitors.includes(order.client_id),
  )!
  expect(await served()).not.toContain(`C2C${client_id}`)
  await answerOf($api.order.getOrder({ order_id }))
  expect(await served()).toContain(`C2C${client_id}`)
  // Giving the order back undoes the effect, as being served is worked out at each call and not
  // stored.
  await answerOf($api.order.cancelGetOrder({ order_id, reason: '利益冲突' }))
  expect(await served()).not.toContain(`C2C${client_id}`)
})
