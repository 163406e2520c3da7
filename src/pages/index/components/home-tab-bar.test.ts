/*
 * Mounts the tab bar in a bare page and switches the local server between refusing and answering,
 * to see which tabs appear and whether the bar is visible. Each test starts with a fresh store and
 * a signed-in user.
 */
import { createPinia, setActivePinia } from 'pinia'
import { defineComponent, h } from 'vue'
import { expect, test, vi } from 'vitest'
import { navigateBack, navigateTo } from '@/platform/pages'
import { mountPages, settle } from '@/platform/pages/testing'
import { hideTabbar, INFORMATION } from '@/utils/tab-bar'
import { signIn, startLocalEdition } from '../../../../server/testing'
import HomeTabBar from './home-tab-bar.vue'

const shell = defineComponent(() => () => h(HomeTabBar, { modelValue: INFORMATION }))

test('a shell that is shown again has its bar back, and the case tab that a bad line withheld', async () => {
  setActivePinia(createPinia())
  const service = startLocalEdition()
  await signIn()
  service.disturbance.mode = 'refusing'
  const { top } = await mountPages({ '/shell': shell })
  // Asks for the top page at each call, since navigation changes which page that is.
  const names = () => top().find('.f-tab-bar').text()
  expect(names()).not.toContain('案件')
  navigateTo({ url: '/shell' })
  await settle()
  // The bar is hidden while the second shell is on top, so going back must both show it and fetch
  // the case tab.
  hideTabbar()
  service.disturbance.mode = 'normal'
  navigateBack()
  await vi.waitFor(() => expect(names()).toContain('案件'))
  expect(top().find('.f-tab-bar').attributes('style') ?? '').not.toContain('none')
})

test('the bar starts as this user last knew it', async () => {
  setActivePinia(createPinia())
  const service = startLocalEdition()
  await signIn()
  const { top } = await mountPages({ '/shell': shell })
  await vi.waitFor(() => expect(top().text()).toContain('案件'))
  service.disturbance.mode = 'refusing'
  const restarted = await mountPages({ '/shell': shell })
  // Checked without waiting and while the server refuses, so the tab can only come from what was
  // kept.
  expect(restarted.top().text()).toContain('案件')
})
