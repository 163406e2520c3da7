/*
 * Checks that the tabs of the hub keep their own state. A filter is set among the tasks and a view
 * among the demands; after each change of tab the pressed button must be the one chosen there
 * before.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { click, elements, mountPages, settle, tap } from '@/platform/pages/testing'
import { signIn, startLocalEdition } from '../../../server/testing'
import Hub from './my-taking-order.vue'

/**
 * Comparing the whole list also rules out a second pressed button.
 */
const pressed = () => elements('[aria-pressed="true"]').map(({ textContent }) => textContent!.trim())
async function openTab(name: string) {
  click(elements('[role="tab"]').find(({ textContent }) => textContent!.includes(name))!)
  await settle()
}
const shows = (text: string) => vi.waitFor(() => expect(document.body.textContent).toContain(text), 5000)

test('a look at another tab changes neither the filter of the tasks nor the view of the demands', async () => {
  setActivePinia(createPinia())
  startLocalEdition()
  await signIn()
  await mountPages({ '/pages/order/my-taking-order': Hub })
  await shows('待接单')
  await tap('进行中 2')
  await openTab('需求')
  await tap('已接单')
  await shows('联系用户')
  await openTab('zav')
  expect(pressed()).toEqual(['进行中 2'])
  await openTab('需求')
  expect(pressed()).toEqual(['已接单'])
})
