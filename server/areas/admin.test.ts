/*
 * Tests login and the closing of accounts through the app's API, with a local edition started anew
 * for each test. The login tests follow a device from its first request over the answer of a
 * trusted one to the choice of a law firm. The closing tests check that open work passes to
 * colleagues, and that the only head of a firm is kept. Some steps read or set the firm's data
 * directly.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { PROJECT_ROLE_TYPE_ENUM } from '@/api/case-enums'
import { ORDER_STATUS_ENUM } from '@/api/order-record'
import { answerOf, type ApiCallResult } from '@/api/request'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

const { FuWuZhong } = ORDER_STATUS_ENUM

let service: Service
beforeEach(() => {
  service = startLocalEdition()
})

/**
 * Gives the whole body, so that a test can look at the code of a refusal; `answerOf` would reject
 * instead.
 */
const bodyOf = async <Data>(call: Promise<ApiCallResult<Data>>) => (await call)[1]!.data
/**
 * Names the same client as `enter` does, since a waiting login answers only to the client that
 * asked for it.
 */
const phone = { clientId: 'phone', client_id: 'phone' }
const enter = (account: string) =>
  bodyOf(
    $api.admin.accountLogin({ account, password: 'Firm2027', clientId: 'phone', client_name: 'Phone（1）' }),
  )

test.each([
  ['the password', () => $api.admin.accountLogin({ account: '13800000001', password: 'Firm2027' }), 1],
  ['the code', () => $api.admin.codeLogin({ mobile: '13800000001', captcha: '1234' }), 1],
  ['a wrong password', () => $api.admin.accountLogin({ account: '13800000001', password: 'firm2027' }), 0],
  ['a wrong code', () => $api.admin.codeLogin({ mobile: '13800000001', captcha: '4321' }), 0],
  ['no account', () => $api.admin.accountLogin(), 0],
  ['a closed account', () => $api.admin.codeLogin({ mobile: '13800000004', captcha: '1234' }), 0],
])('answers a login with %s', async (_, login, code) => {
  const body = await bodyOf(login())
  expect(body.code).toBe(code)
  expect(!!body.data?.token).toBe(code === 1)
})

// The first number is the answer, the second what the waiting phone then reads: once (1) and for
// good (2) both let it in as 2, a refusal stays -1.
test.each([
  [2, 2],
  [1, 2],
  [-1, -1],
])('lets a new device wait until a trusted one answers %i', async (answer, is_auth) => {
  const { data } = await enter('13800000002')
  expect(data).toEqual({ is_auth: 1, device_id: expect.any(Number) })
  const check = { ...phone, device_id: data.device_id, mobile: '13800000002' }
  expect((await bodyOf($api.admin.deviceAuthCheck(check))).data.is_auth).toBe(1)

  // Takes the place of a trusted device's answer. The login above has just added this device, so
  // it is the last one.
  service.firm.devices.at(-1)!.auth_type = answer
  expect((await bodyOf($api.admin.deviceAuthCheck({ ...check, clientId: 'stranger' }))).code).toBe(0)
  expect((await bodyOf($api.admin.deviceAuthCheck(check))).data.is_auth).toBe(is_auth)
  // Only a permanent answer lasts.
  expect((await enter('13800000002')).data.is_auth).toBe(answer === 2 ? 2 : 1)
})

test('keeps one login for each device', async () => {
  await enter('13800000001')
  // Counted after the first login: the second may replace that session but not add another.
  const { size } = service.firm.sessions
  await enter('13800000001')
  expect(service.firm.sessions.size).toBe(size)
})

test('lets somebody in two law firms choose one', async () => {
  const { data } = await enter('13800000003')
  expect(data).toMatchObject({ is_auth: 3, lawfirm_list: [{ admin_id: 1003 }, { admin_id: 2003 }] })
  const choice = { ...phone, device_id: data.device_id, mobile: '13800000003' }
  // 1001 is not among the two choices offered, so it is refused, and the login can still be used
  // for a proper choice.
  expect((await bodyOf($api.admin.selectOri({ ...choice, admin_id: 1001 }))).code).toBe(0)
  expect((await bodyOf($api.admin.selectOri({ ...choice, admin_id: '2003' }))).data.token).toBeTruthy()
  // The choice belongs to one login.
  expect((await bodyOf($api.admin.selectOri({ ...choice, admin_id: 1003 }))).code).toBe(0)
})

test('what waits for somebody who closes his account goes to others', async () => {
  const { cases, approvals, orders } = service.firm
  // Both lists are drawn up before the accounts close, while the rows still name their old owners.
  // They hold the live rows, so later changes show in them.
  const paid = orders.filter(({ taker_id, status }) => taker_id === 1001 && status === FuWuZhong)
  const waiting = approvals.filter(({ received }) => received.includes(1005))
  for (const mobile of ['13800000005', '13800000001']) {
    await signIn(mobile)
    expect(await bodyOf($api.admin.cancelAccount(mobile))).toMatchObject({ code: 1 })
  }
  // No approval may be left without anybody to decide, nor with the one who has gone.
  expect(waiting.filter(({ received }) => !received.length || received.includes(1005))).toEqual([])
  const lead = cases.find(({ id }) => id === 5001)!.team[0]
  expect(lead).toMatchObject({ admin_id: 1009, roles: [PROJECT_ROLE_TYPE_ENUM.LeadLawyer] })

  // A colleague who stays has to find the handed-over work with his own login.
  await signIn('13800000006')
  const { rows } = await answerOf($api.order.waitList({ page: 1, pageSize: 100 }))
  const unserved = paid.filter(({ project_id }) => !project_id).map(({ id }) => id)
  // An empty list would let the next check pass without testing anything.
  expect(unserved).not.toEqual([])
  expect(rows.map(({ id }) => id)).toEqual(expect.arrayContaining(unserved))
  // Being named is not enough: the new approver must also be able to pass it, and `answerOf`
  // rejects if he is refused.
  const { id, approve_type } = waiting.find(({ received }) => received.includes(1006))!
  await answerOf($api.flow.pass({ id, approve_type }))
})

test('the only head of a firm cannot close his account', async () => {
  const mobile = '13800000031'
  await signIn(mobile)
  const answer = await bodyOf($api.admin.cancelAccount(mobile))
  expect(answer).toMatchObject({ code: 0, msg: expect.stringContaining('唯一的主任') })
  // The refused closing has left the account usable.
  expect((await enter(mobile)).code).toBe(1)
})
