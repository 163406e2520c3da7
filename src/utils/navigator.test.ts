/*
 * Goes back twice in quick succession from the top of three pages and expects just one page to
 * close.
 */
import { expect, test } from 'vitest'
import { getCurrentPages, navigateBack, navigateTo } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import { $navigateBack } from './navigator'

test.each([
  ['a double tap', [$navigateBack, $navigateBack]],
  ["a tap followed by the phone's own back", [$navigateBack, navigateBack]],
])('%s leaves one page', async (_, taps) => {
  await mountPages({ '/list': () => null, '/form': () => null, '/picker': () => null })
  navigateTo({ url: '/form' })
  await new Promise<void>((success) => navigateTo({ url: '/picker', success }))
  for (const tap of taps) tap()
  // Longer than the 200 ms that `$navigateBack` waits, so a second step back would have happened
  // by now.
  await new Promise((resolve) => setTimeout(resolve, 250))
  expect(getCurrentPages().at(-1)!.route).toBe('form')
})
