/*
 * Runs the service pages against the local edition of the server, signed in anew before each test.
 * The first test follows the way from a service to its list of evaluations, and the second filters
 * such a list by a tag. Contents arrive after mounting, so the checks poll until they hold.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { getCurrentPages } from '@/platform/pages'
import { elements, mountPages, tap } from '@/platform/pages/testing'
import { signIn, startLocalEdition } from '../../../server/testing'
import ServiceEvaluateWithTag from './service-evaluate-with-tag.vue'
import ServiceEvaluate from './service-evaluate.vue'
import ServiceInfo from './service-info.vue'

const pages = {
  '/pages/service/service-info': ServiceInfo,
  '/pages/service/service-evaluate': ServiceEvaluate,
  '/pages/service/service-evaluate-with-tag': ServiceEvaluateWithTag,
}

beforeEach(async () => {
  startLocalEdition()
  await signIn()
})

const shown = (text: string) => vi.waitFor(() => expect(document.body.textContent).toContain(text))

// The same tap leads to different pages: 8101 opens the plain list, 8301 the one with tags.
test.each([
  ['a service of the platform', 8101, '/pages/service/service-evaluate'],
  ["a lawyer's own service", 8301, '/pages/service/service-evaluate-with-tag'],
])('%s leads to all its evaluations', async (_, id, list) => {
  await mountPages(pages, `id=${id}`)
  await shown('合同审查由经验丰富的律师办理')
  elements('.service-evaluations .title')[0].click()
  // The route comes without its leading slash, which is put back to compare it with the keys of
  // pages.
  await vi.waitFor(() => expect(`/${getCurrentPages().at(-1)!.route}`).toBe(list))
})

test('another tag replaces the evaluations of the one before', async () => {
  await mountPages({ '/list': ServiceEvaluateWithTag }, 'id=8301')
  // With ten or more boxes first, the three expected after the tap prove that the list was
  // replaced and not added to.
  await vi.waitFor(() => expect(elements('.kx-evaluate-box').length).toBeGreaterThanOrEqual(10))
  await tap('收费合理(3)')
  await vi.waitFor(() => expect(elements('.kx-evaluate-box')).toHaveLength(3))
  // Means something only after the length check, since every also holds for an empty list.
  expect(elements('.kx-evaluate-box').every(({ textContent }) => textContent!.includes('收费合理'))).toBe(
    true,
  )
})
