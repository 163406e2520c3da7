/*
 * Follows the `theme-color` meta tag while a page with the bar is scrolled, left and returned to.
 * The colour at the top is read first and serves as the reference at the end.
 */
import { expect, test } from 'vitest'
import { navigateBack, navigateTo } from '@/platform/pages'
import { mountPages, settle } from '@/platform/pages/testing'
import FadingBar from './fading-bar.vue'

test('the status bar has the text of a scrolled page again when the user comes back to it', async () => {
  document.head.innerHTML = '<meta name="theme-color" />'
  const behind = () => document.querySelector('meta')!.getAttribute('content')
  const { top } = await mountPages({ '/order': FadingBar, '/other': { template: '<p />' } })
  const blue = behind()
  expect(blue).not.toBe('#ffffff')

  const scroller = top().get('.page-scroll').element
  scroller.scrollTop = 300
  scroller.dispatchEvent(new Event('scroll'))
  await settle()
  expect(behind()).toBe('#ffffff')

  // Back at the top, but left before anything settles: the other page must keep white, and the
  // bar's colour returns only with its page.
  scroller.scrollTop = 0
  scroller.dispatchEvent(new Event('scroll'))
  navigateTo({ url: '/other' })
  await settle()
  expect(behind()).toBe('#ffffff')
  navigateBack()
  await settle()
  expect(behind()).toBe(blue)
})
