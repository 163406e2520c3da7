/*
 * Tests the popup that moves a user from one firm to another, with a local service and its
 * messaging running. Each test begins signed in to the first firm; `openPopup` then mounts the
 * popup, picks the other firm and returns the confirm button with a spy on list loads. The tests
 * compare token, user info and messaging identity after a switch that works, one whose messaging
 * login fails and one that is refused.
 */
import { createPinia, setActivePinia } from 'pinia'
import { defineComponent, h, shallowRef } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { messaging } from '@/platform/messaging'
import { mountPages } from '@/platform/pages/testing'
import { storage } from '@/platform/storage'
import { getImUserInfoStore, initImStorage } from '@/utils/im-helper'
import { getUserInfo, setUserInfo } from '@/utils/userInfo'
import type { Service } from '../../../../server/service'
import { startLocalEdition, startMessaging } from '../../../../server/testing'
import OrgListPop from './org-list-pop.vue'

let service: Service
beforeEach(async () => {
  setActivePinia(createPinia())
  service = startLocalEdition()
  await startMessaging(service)
  // Signing in takes two steps: the account login yields a `device_id`, and `selectOri` exchanges
  // it, with the chosen `admin_id`, for a token. The token is stored before the user info is
  // loaded.
  const clientId = 'phone'
  const account = { clientId, password: 'Firm2027', account: '13800000003' }
  const [, first] = await $api.admin.accountLogin(account)
  const { device_id } = first!.result
  const [, login] = await $api.admin.selectOri({ clientId, device_id, admin_id: 1003 })
  storage.set('token', login!.result.token)
  await setUserInfo()
})

async function openPopup(onChange: () => void) {
  const popup = shallowRef<InstanceType<typeof OrgListPop>>()
  const listed = vi.fn()
  await mountPages({
    '/page': defineComponent(() => () => h(OrgListPop, { ref: popup, onOnGetList: listed })),
  })
  await vi.waitFor(() => expect(listed).toHaveBeenCalledOnce())
  popup.value!.open({ onChange })
  await vi.waitFor(() => expect(document.querySelectorAll('.org-item')).toHaveLength(2))
  const [here, there] = document.querySelectorAll<HTMLElement>('.org-item')
  const confirm = document.querySelector<HTMLButtonElement>('.buttons .f-button-primary')!
  // The current firm starts out checked, and confirming is disabled until another one is picked.
  // Not every DOM implementation reflects `ariaChecked`, hence the fallback to the attribute.
  expect([here.ariaChecked ?? here.getAttribute('aria-checked'), confirm.disabled]).toEqual(['true', true])
  there.click()
  await vi.waitFor(() => expect(confirm.disabled).toBe(false))
  return { confirm, listed }
}

test('whoever learns of the switch finds the new firm everywhere', async () => {
  const former = storage.get('token')
  const seen: unknown[] = []
  // Records the state inside the callback, so the test proves that the user info and the token
  // have changed by the time a listener hears of the switch.
  const { confirm, listed } = await openPopup(() =>
    seen.push(getUserInfo()?.lawfirm_id, storage.get('token') === former),
  )
  confirm.click()
  await vi.waitFor(() => expect(service.messaging.online()).toEqual(['2003']))
  expect(seen).toEqual([2, false])
  expect(listed.mock.lastCall![0].find(({ is_login }: { is_login: number }) => is_login).admin_id).toBe(2003)
})

test('a switch whose messaging login fails leaves nothing of the former firm', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  // Stores the former messaging identity first, so that a leftover would be noticed below.
  initImStorage({ id: '1003', sig: 'former', name: '', avatar: '' })
  // Only the next messaging login fails.
  vi.spyOn(messaging, 'login').mockRejectedValueOnce({ code: 2801, message: '网络异常' })
  const { confirm, listed } = await openPopup(() => {})
  confirm.click()
  // The list loads a second time, so the switch completes despite the failed login.
  await vi.waitFor(() => expect(listed).toHaveBeenCalledTimes(2))
  expect(getImUserInfoStore()?.id).toBe('2003')
})

test('a refused switch changes nothing', async () => {
  const former = storage.get('token')
  const onChange = vi.fn()
  const { confirm } = await openPopup(onChange)
  service.disturbance.mode = 'refusing'
  confirm.click()
  await vi.waitFor(() => expect(document.body.textContent).toContain('请求失败'))
  // The token is the same, the firm is still 1 and the callback hasn't run.
  expect([storage.get('token'), getUserInfo()?.lawfirm_id, onChange.mock.calls.length]).toEqual([
    former,
    1,
    0,
  ])
})
