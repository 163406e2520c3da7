/*
 * Mounts the settings page against a local service and checks what the user reads on it and what
 * stays in storage afterwards. Before each test a new store, service and login are made; the test
 * then prepares its data, opens the page, acts through clicks and typing, and waits for a text or
 * a route. The outcome is read from the page, from `storage` and `localStorage`, and straight from
 * `service.firm`.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { getCurrentPages } from '@/platform/pages'
import { mountPages, settle, tap, type } from '@/platform/pages/testing'
import { storage } from '@/platform/storage'
import { setUserInfo, setUserInfoStorage } from '@/utils/userInfo'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import Setting from './setting.vue'

let service: Service
beforeEach(async () => {
  setActivePinia(createPinia())
  service = startLocalEdition()
  await signIn()
  await setUserInfo()
})

const open = () => mountPages({ '/setting': Setting, '/pages/login/login': { render: () => null } })
const text = () => document.body.textContent!
const press = (selector: string) => document.querySelector<HTMLElement>(selector)!.click()

test.each([
  ['2', true],
  [2, true],
  [1, false],
  [undefined, false],
])('auth_type %j offers the account security: %j', async (auth_type, offered) => {
  setUserInfoStorage({ auth_type })
  await open()
  expect(text().includes('账号安全')).toBe(offered)
})

test.each([
  [1, '更新通知'],
  [2, '最新版本 1.1.0'],
])('an update of the kind %i shows %s, and nothing installs itself', async (update_type, shown) => {
  const release = { update_type, version: '1.1.0', release_date: '', release_content: '', downloadurl: '' }
  service.firm.releases.push(release)
  const reload = vi.spyOn(location, 'reload')
  await open()
  await vi.waitFor(() => expect(text()).toContain(shown))
  expect(text().includes('更新通知')).toBe(update_type === 1)
  expect(reload).not.toHaveBeenCalled()
})

test('only a check by hand tells that there is nothing newer', async () => {
  await open()
  // Lets the work started by opening finish first; otherwise the absence below could merely mean
  // that no answer had come yet.
  await settle()
  expect(text()).not.toContain('当前已是最新版本')
  ;[...document.querySelectorAll<HTMLElement>('.cell-item .cell-row')][2].click()
  await vi.waitFor(() => expect(text()).toContain('当前已是最新版本'))
})

test('a tap on the filing line ends the login here, even when the server refuses', async () => {
  await open()
  // Refusing starts only after the page has opened, so that loading it is not affected.
  service.disturbance.mode = 'refusing'
  press('.filing')
  await vi.waitFor(() => expect(getCurrentPages().at(-1)!.route).toBe('pages/login/login'))
  expect(storage.get('token')).toBeUndefined()
})

// "13" is filled in but has 2 characters where 3 are the least; the third number is well formed
// but belongs to another account.
test.each([
  ['', '手机号不能为空', false],
  ['13', '手机号格式不正确,允许3-20位数字和-符号', false],
  ['13800000002', '手机号与当前账号不一致', false],
  ['13800000001', '注销成功', true],
])('cancelling the account of "%s" says %s and keeps the login here', async (phone, answer, closed) => {
  // As the article editor spells it.
  const article = 'quillmora:own-1001-typed-article-new'
  localStorage.setItem(article, '{"title":"未写完的文章"}')
  await open()
  await tap('注销账号', '.cell-item .cell-row')
  const field = document.querySelector<HTMLInputElement>('.base-modal input')!
  await type(field, phone)
  await tap('确定', '.base-modal button')
  // The second question comes only after the format check: "" and "13" stop at the field, the two
  // numbers of 11 digits go on to it.
  if (phone.length > 2) await tap('注销', '.base-modal button')
  await vi.waitFor(() => expect(text()).toContain(answer))
  expect(service.firm.accounts.every(({ mobile }) => mobile !== '13800000001')).toBe(closed)
  expect(localStorage.getItem(article) === null).toBe(closed)
  expect(storage.get('token')).toBeTruthy()
})
