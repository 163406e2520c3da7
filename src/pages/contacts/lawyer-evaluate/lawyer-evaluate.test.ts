/*
 * Opens the evaluation page against a fresh local service for each test and counts the evaluation
 * boxes. The cases cover narrowing by a tag, recovery after a refused load, and a failure of the
 * tags alone.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { elements, mountPages, tap } from '@/platform/pages/testing'
import type { Service } from '../../../../server/service'
import { signIn, startLocalEdition } from '../../../../server/testing'
import LawyerEvaluate from './index.vue'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const open = (id: number) =>
  mountPages({ '/pages/contacts/lawyer-evaluate/index': LawyerEvaluate }, `lawyerId=${id}`)
const count = (wanted: number) => vi.waitFor(() => expect(elements('.kx-evaluate-box')).toHaveLength(wanted))

test('a tag leaves the evaluations that carry it', async () => {
  await open(1001)
  await count(10)
  // The tag is tapped by its whole label, and 4 of the 10 evaluations must remain.
  await tap('收费合理4')
  await count(4)
})

test('a retry brings the tags with their evaluations', async () => {
  // Set before the page is mounted, so that its first load already fails and offers the retry.
  service.disturbance.mode = 'refusing'
  await open(1001)
  await vi.waitFor(() => expect(elements('.load-state button')).toHaveLength(1))
  service.disturbance.mode = 'normal'
  await tap('重新加载')
  await count(10)
  await tap('收费合理4')
  await count(4)
})

test('evaluations stand without their tags when these are refused', async () => {
  const tags = vi.spyOn($api.lawyerDetail, 'getLawyerAlTags').mockRejectedValue(new Error('offline'))
  vi.spyOn(console, 'error').mockImplementation(() => {})
  await open(1001)
  await count(10)
  expect(tags).toHaveBeenCalled()
})
