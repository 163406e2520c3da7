/*
 * Mounts pages that consist of a navigation bar, taps its back button and reads the page stack.
 * Moves between pages take time, so settle runs before the stack is read.
 */
import { h } from 'vue'
import { expect, test, vi } from 'vitest'
import { getCurrentPages, navigateTo } from '@/platform/pages'
import { mountPages, settle } from '@/platform/pages/testing'
import FNavBar from './f-nav-bar.vue'

const routes = () => getCurrentPages().map(({ route }) => route)

test('goes back one page, and from the only page to the tab shell', async () => {
  const { top } = await mountPages({ '/list': FNavBar, '/detail': FNavBar, '/pages/index/index': FNavBar })
  const goBack = async () => {
    await top().find('[aria-label="返回"]').trigger('click')
    await settle()
  }
  navigateTo({ url: '/detail' })
  await settle()
  await goBack()
  expect(routes()).toEqual(['list'])
  // With one page left there is nothing to go back to, so the tab shell takes its place.
  await goBack()
  expect(routes()).toEqual(['pages/index/index'])
})

test('leaves the way back to a page that asks for it', async () => {
  const onBack = vi.fn()
  const { top } = await mountPages({
    '/editor': () => h(FNavBar, { disabledBack: true, onBack }),
    '/pages/index/index': FNavBar,
  })
  await top().find('[aria-label="返回"]').trigger('click')
  await settle()
  // With disabledBack the page gets the tap's event and stays where it is.
  expect(onBack).toHaveBeenCalledExactlyOnceWith(expect.any(Event))
  expect(routes()).toEqual(['editor'])
})
