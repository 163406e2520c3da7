/*
 * Opens the review result of a parsed contract and follows one refusal: the server's message is
 * shown, and trying again starts the review and leads to the list page.
 */
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import type { ApiCallResult } from '@/api/request'
import { elements, mountPages, settle, tap } from '@/platform/pages/testing'
import { signIn, startLocalEdition } from '../../../../server/testing'
import ContractReviewResult from './contract-review-result.vue'

const page = '/pages/ai/contract-review/contract-review-result'
const list = '/pages/ai/contract-review/contract-review'

test('a contract without parties is reviewed at once, and a refusal can be tried again', async () => {
  const { firm } = startLocalEdition()
  // Without parties there is no side to choose, so the review is expected to start on opening.
  Object.assign(firm.aiParses[0], { asked: 1, hasParties: false })
  await signIn()
  const refusal = [null, { data: { code: 0, msg: '今日次数已用完' } }] as ApiCallResult<never>
  // Only the first call is refused; the second reaches the local edition.
  const create = vi.spyOn($api.chatgpt, 'aiContract').mockResolvedValueOnce(refusal)

  await mountPages(
    { [page]: ContractReviewResult, [list]: { template: '<main />' } },
    'taskId=84001&type=201',
  )
  await vi.waitFor(() => expect(elements('.kx-no-data')[0]?.textContent).toContain('今日次数已用完'))
  // The id comes from the page's address, hence text and not a number.
  expect(create).toHaveBeenCalledWith(
    expect.objectContaining({ task_id: '84001', company_report: '0', bargaining: 1 }),
  )
  await tap('重新审查')
  await vi.waitFor(() => expect(elements(`[data-page="${list}"]`)).toHaveLength(1))
  await settle()
  expect(firm.aiDialogs.filter(({ model_id }) => model_id === 201)).toHaveLength(3)
})
