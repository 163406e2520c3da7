/*
 * Checks how orders and demands are shared out among lawyers, by calling the client's own API
 * against a local edition. Each test starts a new edition and signs in, then signs in as a second
 * lawyer to see what is left for that one.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import type { ApiCallResult } from '@/api/request'
import { storage } from '@/platform/storage'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * The answer is the second element of the pair that a call resolves to, and the payload lies two
 * levels below it.
 */
const dataOf = async <T>(call: Promise<ApiCallResult<T>>) => (await call)[1]!.data.data

test('an order goes to whoever is first, and waits for nobody else', async () => {
  const waiting = async () => (await dataOf($api.consult.waitTotal())).wait_total
  const before = await waiting()
  const { id: order_id } = service.firm.orders[0]
  expect((await $api.order.getOrder({ order_id }))[1]!.data.code).toBe(1)
  // The count includes tasks and demands as well, so the test compares it with the earlier value
  // instead of a fixed number.
  expect(await waiting()).toBe(before - 1)
  storage.clear()
  await signIn('13800000010')
  expect((await $api.order.getOrder({ order_id }))[1]!.data).toMatchObject({
    code: 0,
    msg: '手慢了，已被其他律师接单',
  })
})

test('a demand that the lawyer has declined is offered to the others only', async () => {
  // The demand must be untaken and before its deadline.
  const { id } = service.firm.demands.find(
    ({ taker_id, deadline }) => !taker_id && deadline > Date.now() / 1000,
  )!
  // The large page keeps the demand from being missed merely because it stands on a later one.
  const offered = async () =>
    (await dataOf($api.consult.wait_index({ pageSize: 100 }))).rows.map((row) => row.id)
  expect(await offered()).toContain(id)
  await $api.consult.cancelConsultOrder({ consult_id: id })
  expect(await offered()).not.toContain(id)
  await signIn('13800000010')
  expect(await offered()).toContain(id)
})
