/*
 * Checks when the login page may show the phone's offer of its own number, with the phone replaced
 * by a promise that the test settles at a chosen moment. The offer is read from the shared system
 * layer.
 */
import { expect, test, vi } from 'vitest'
import { getCurrentPages, navigateTo } from '@/platform/pages'
import { elements, mountPages, settle, tap } from '@/platform/pages/testing'
import { systemLayer } from '@/platform/system'
import { startLocalEdition } from '../../../server/testing'
import Login from './login.vue'

/**
 * Hoisted, because the mock below is moved above the imports and needs this object by then.
 */
const phone = vi.hoisted(() => ({ tell: (_: object) => {} }))
vi.mock('@/platform/device-link', () => ({
  onDeviceMessage() {},
  // Each question puts its own resolver into `tell`, so an answer reaches the latest one.
  deviceReport: () => new Promise((resolve) => (phone.tell = resolve)),
}))

async function tellNumber() {
  for (let question = 0; question < 2; question++) {
    // Answers twice, and settling in between lets a follow-up question be asked first.
    phone.tell({ number: '138****0001', token: 'vouched' })
    await settle()
  }
}

test.each([
  ['is offered on the login page', false],
  ['covers no other page', true],
])('a number that the phone is slow to tell %s', async (_, leaves) => {
  startLocalEdition()
  await mountPages({ '/pages/login/login': Login, '/other': () => null })
  if (leaves) navigateTo({ url: '/other' })
  await vi.waitFor(() => expect(getCurrentPages()).toHaveLength(leaves ? 2 : 1))
  await tellNumber()
  expect(systemLayer.authorisation?.number).toBe(leaves ? undefined : '138****0001')
  // The layer outlives the test, so the offer is cleared for the next one.
  systemLayer.authorisation = undefined
})

test('a login that has begun is only covered by what its user taps for', async () => {
  startLocalEdition()
  await mountPages({ '/pages/login/login': Login })
  // Touching a field counts as having begun, and from then on a late number is not offered
  // unasked.
  elements('input')[0].dispatchEvent(new Event('pointerdown', { bubbles: true }))
  await tellNumber()
  expect(systemLayer.authorisation).toBeUndefined()
  await tap('本机号码一键登录')
  await tellNumber()
  expect(systemLayer.authorisation).toBeDefined()
  systemLayer.authorisation = undefined
})
