/*
 * Checks that a picker overtaken by another navigation still settles its promise, so its caller is
 * not left waiting.
 */
import { expect, test } from 'vitest'
import { getCurrentPages } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import { $navigateTo } from './navigator'
import { pick } from './picker'

test('gives no answer when another page opens instead of the picker', async () => {
  await mountPages({
    '/form': () => null,
    '/pages/contacts/index': () => null,
    '/pages/map/place': () => null,
  })
  const answer = pick('/pages/contacts/index', 'picked')
  // Comes within the picker's debounce, whose overtaken callback runs `fail` and so resolves with
  // undefined.
  const opened = new Promise<void>((success) => $navigateTo({ url: '/pages/map/place', success }))
  expect(await answer).toBeUndefined()
  await opened
  expect(getCurrentPages().map(({ route }) => route)).toEqual(['form', 'pages/map/place'])
})
