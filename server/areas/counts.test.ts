/*
 * Checks two counters through the client's API: the requests that wait for a lawyer, and the
 * unread messages of a conversation. Each test gets a new local edition, so the counts start from
 * the same records. The tests reach into `service` for what the API alone would not give them,
 * such as an order's id or a message written by the other person.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { setupRequestInterceptor } from '@/api/interceptor'
import type { ApiCallResult } from '@/api/request'
import { storage } from '@/platform/storage'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

// Installed once for the whole module, as it belongs to the client and not to the edition that
// each test starts anew.
setupRequestInterceptor(() => {})

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const dataOf = async <T>(call: Promise<ApiCallResult<T>>) => (await call)[1]!.data.data

test('an order goes to whoever is first, and waits for nobody else', async () => {
  const waiting = async () => (await dataOf($api.consult.waitTotal<{ wait_total: number }>())).wait_total
  const before = await waiting()
  const { id: order_id } = service.firm.orders[0]
  expect((await $api.order.getOrder({ order_id }))[1]!.data.code).toBe(1)
  // Compared with the earlier count, since other kinds of request are counted, too.
  expect(await waiting()).toBe(before - 1)
  storage.clear()
  await signIn('13800000010')
  expect((await $api.order.getOrder({ order_id }))[1]!.data).toMatchObject({
    code: 0,
    msg: '手慢了，已被其他律师接单',
  })
})

test('a conversation counts what came after the last word of its reader', async () => {
  type Row = { id: number; conversation_id: string; unread_count: number }
  const colleague = async () => {
    const { rows } = await dataOf($api.dialog.get_dialog_list<{ rows: Row[] }>({ filter_customer: 'lawyer' }))
    // The conversation is named after the other person: 'C2C' followed by the id 1009.
    return rows.find(({ conversation_id }) => conversation_id === 'C2C1009')!
  }
  // Posts straight into the messaging service, so one test can write for both sides without
  // signing in again.
  const write = (from: string, to: string) =>
    service.messaging.post({
      from,
      to,
      conversationType: 'C2C',
      type: 'TIMTextElem',
      payload: { text: '好' },
    })
  // Writing counts as having read everything before it, so one's own message leaves nothing
  // unread.
  write('1001', '1009')
  expect((await colleague()).unread_count).toBe(0)
  write('1009', '1001')
  write('1009', '1001')
  const { id, unread_count } = await colleague()
  expect(unread_count).toBe(2)
  // Opening the conversation resets the two messages to 0 without an answer being written.
  await $api.dialog.initUnreadNum({ id })
  expect((await colleague()).unread_count).toBe(0)
})
