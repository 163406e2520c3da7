/*
 * Switches the running server's disturbance and checks what the app's API client makes of it, as a
 * pair of error and response.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import type { Mode } from './disturbance.ts'
import type { Service } from './service.ts'
import { signIn, startLocalEdition } from './testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

// A bad status, a refusal or a page of HTML still counts as a response, so the error is null. Just
// the dropped connection fills the error's place.
test.each<[Mode, object]>([
  ['failing', [null, { statusCode: 500 }]],
  ['dropped', [{ errMsg: 'request:fail Failed to fetch' }]],
  ['refusing', [null, { data: { code: 0, msg: '服务繁忙，请稍后再试' } }]],
  ['nonsense', [null, { data: expect.stringContaining('<h1>') }]],
])('meets the app as a %s server', async (mode, outcome) => {
  service.disturbance.mode = mode
  expect(await $api.admin.getUserInfo()).toMatchObject(outcome)
})

test('ends the login of one call', async () => {
  // The first call uses the flag up, so the sign-in after it gets through.
  service.disturbance.endsLogin = true
  expect(await $api.admin.getUserInfo()).toEqual([expect.objectContaining({ loginEnded: true })])
  await signIn()
  expect((await $api.admin.getUserInfo())[1]!.data.code).toBe(1)
})
