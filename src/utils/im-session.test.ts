/*
 * Runs `loginIM` against a local edition of the server and checks which identity is left in
 * storage and who is online. Each case starts logged out, with a former user's identity stored, so
 * that a kept, replaced or removed identity can be told apart.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { messaging } from '@/platform/messaging'
import { storage } from '@/platform/storage'
import type { Service } from '../../server/service'
import { signIn, startLocalEdition, startMessaging } from '../../server/testing'
import { getImUserInfoStore, initImStorage } from './im-helper'
import { loginIM } from './im-session'

const former = { id: '1005', sig: 'old', name: '陆明谦', avatar: '' }

let service: Service
beforeEach(async () => {
  storage.clear()
  messaging.logout()
  service = startLocalEdition()
  await startMessaging(service)
  initImStorage(former)
})

// The id goes in as a number and has to come out as "1001"; the name is taken from the stored
// `userInfo`, not from the login answer.
test('stores who has signed in, with the id as text', async () => {
  const login = await signIn()
  storage.set('userInfo', { name: '沈亦舟' })
  await loginIM({ ...login, im_user_id: Number(login.im_user_id), avatar: 'a.png' })
  const user = { id: '1001', sig: login.im_user_sig, name: '沈亦舟', avatar: 'a.png' }
  expect(getImUserInfoStore()).toEqual(user)
  expect(service.messaging.online()).toEqual(['1001'])
})

// The last column is the identity left behind. The first two failures happen before anything is
// written, so the former user stays; an expired signature removes the identity just stored.
test.each([
  ['用户未登录, 无法进行IM登录', '', '1001', former],
  ['登录失败, 缺少IM ID', 'token', undefined, former],
  ['IM登录失败: 签名已过期', 'token', '1001', undefined],
])('says "%s"', async (message, token, im_user_id, left) => {
  storage.set('token', token)
  await expect(loginIM({ im_user_id, im_user_sig: 'wrong', avatar: '' })).rejects.toThrow(message)
  expect(getImUserInfoStore()).toEqual(left)
  expect(service.messaging.online()).toEqual([])
})

test('a login that only the line has broken leaves the new identity for the next attempt', async () => {
  const login = await signIn()
  vi.spyOn(messaging, 'login').mockRejectedValueOnce({ code: 2801, message: '网络异常，请稍后再试' })
  await expect(loginIM(login)).rejects.toThrow('网络异常')
  expect(getImUserInfoStore()).toMatchObject({ id: '1001', sig: login.im_user_sig })
})
