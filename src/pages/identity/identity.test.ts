/*
 * Signs in with accounts of one or several identities, opens the choice of identity and checks
 * which page comes next and what the store then holds. The page that asked is named in the store
 * beforehand and, once an identity is chosen, is opened with a mark in its parameters. Without
 * such a page, or on cancelling, the user returns to the start page.
 */
import { createPinia, setActivePinia } from 'pinia'
import { defineComponent, h } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { getCurrentPages, navigateTo, usePage } from '@/platform/pages'
import { click, elements, mountPages } from '@/platform/pages/testing'
import type { RouteUrl } from '@/routes'
import { useApproveIdentityStore } from '@/store/modules/approve-identity'
import { signIn, startLocalEdition } from '../../../server/testing'
import Identity from './index.vue'

beforeEach(() => void startLocalEdition())

/**
 * Prints its own parameters, so a test can read from the document how it was opened.
 */
const asking = defineComponent(() => {
  const { params } = usePage()
  return () => h('output', JSON.stringify(params))
})

async function choose(account: string, url?: string) {
  await signIn(account)
  await mountPages({ '/start': asking, '/asking': asking, '/identity': Identity })
  setActivePinia(createPinia())
  const store = useApproveIdentityStore()
  // An earlier identity is already set, so the tests can tell that it is replaced by a choice and
  // removed by a cancel.
  store.setIdentity({ id: 1, department_name: '以前的部门', duty_name: '律师' })
  store.setCbData({ cbOptions: { url: url as RouteUrl } })
  navigateTo({ url: '/identity' })
  return store
}

/**
 * Searches only inside the popup, by a part of the button's text.
 */
const press = (text: string) =>
  click(elements('.identity-popup button').find(({ textContent }) => textContent!.includes(text))!)
const top = () => getCurrentPages().at(-1)!.route

// The second row shows that the mark joins the parameters the address already has.
test.each([
  ['/asking', '{"HAS_IDENTITY_KEY":"1"}'],
  ['/asking?id=5', '{"id":"5","HAS_IDENTITY_KEY":"1"}'],
])('whoever has one identity goes on to %s at once', async (url, params) => {
  const store = await choose('13800000010', url)
  await vi.waitFor(() => expect(document.body.textContent).toContain(params))
  expect(store.identity).toMatchObject({ id: 1010, duty_name: '律师' })
})

test('whoever has several must choose; without a page that asked, the choice goes back', async () => {
  const store = await choose('13800000001')
  await vi.waitFor(() => expect(document.querySelectorAll('.identity-popup [role="radio"]')).toHaveLength(2))
  // Confirming with nothing chosen must only bring up the hint; the choice stays open for the taps
  // that follow.
  press('确定')
  await vi.waitFor(() => expect(document.body.textContent).toContain('请选择身份'))
  press('合伙人会议 - 委员')
  press('确定')
  await vi.waitFor(() => expect(top()).toBe('start'))
  expect(store.identityId).toBe(11001)
})

// No page is mounted at `/gone`. The single identity would otherwise be taken at once, but now it
// stays listed, and the user can still cancel.
test('a page that cannot be opened leaves the choice in sight', async () => {
  await choose('13800000010', '/gone')
  await vi.waitFor(() => expect(document.querySelectorAll('.identity-popup [role="radio"]')).toHaveLength(1))
  press('取消')
  await vi.waitFor(() => expect(top()).toBe('start'))
})

test('a cancelled choice leaves no identity', async () => {
  const store = await choose('13800000001', '/asking')
  await vi.waitFor(() => expect(document.querySelector('.identity-popup [role="radio"]')).toBeTruthy())
  press('取消')
  await vi.waitFor(() => expect(top()).toBe('start'))
  // Not the earlier id 1 either: cancelling clears what was set before.
  expect(store.identityId).toBeUndefined()
})
