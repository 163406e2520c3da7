import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import type { LoginResult } from '@/api/admin'
import type { ApiCallResult } from '@/api/request'
import type { Service } from '../service.ts'
import { startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(() => {
  service = startLocalEdition()
})

const bodyOf = async (call: Promise<ApiCallResult<LoginResult>>) => (await call)[1]!.data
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

test.each([
  [2, 2],
  [1, 2],
  [-1, -1],
])('lets a new device wait until a trusted one answers %i', async (answer, is_auth) => {
  const { data } = await enter('13800000002')
  expect(data).toEqual({ is_auth: 1, device_id: expect.any(Number) })
  const check = { ...phone, device_id: data.device_id, mobile: '13800000002' }
  expect((await bodyOf($api.admin.deviceAuthCheck(check))).data.is_auth).toBe(1)

  service.firm.devices.at(-1)!.auth_type = answer
  expect((await bodyOf($api.admin.deviceAuthCheck({ ...check, clientId: 'stranger' }))).code).toBe(0)
  expect((await bodyOf($api.admin.deviceAuthCheck(check))).data.is_auth).toBe(is_auth)
  // Only a permanent answer lasts.
  expect((await enter('13800000002')).data.is_auth).toBe(answer === 2 ? 2 : 1)
})

test('keeps one login for each device', async () => {
  await enter('13800000001')
  const { size } = service.firm.sessions
  await enter('13800000001')
  expect(service.firm.sessions.size).toBe(size)
})

test('lets somebody in two law firms choose one', async () => {
  const { data } = await enter('13800000003')
  expect(data).toMatchObject({ is_auth: 3, lawfirm_list: [{ admin_id: 1003 }, { admin_id: 2003 }] })
  const choice = { ...phone, device_id: data.device_id, mobile: '13800000003' }
  expect((await bodyOf($api.admin.selectOri({ ...choice, admin_id: 1001 }))).code).toBe(0)
  expect((await bodyOf($api.admin.selectOri({ ...choice, admin_id: '2003' }))).data.token).toBeTruthy()
  // The choice belongs to one login.
  expect((await bodyOf($api.admin.selectOri({ ...choice, admin_id: 1003 }))).code).toBe(0)
})
