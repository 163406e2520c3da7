/*
 * Checks the tabs of three consultation pages. The first test uses the data of the local edition,
 * the second replaces both calls for totals so that large and zero counts can be compared between
 * the pages.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { elements, mountPages, tap } from '@/platform/pages/testing'
import { signIn, startLocalEdition } from '../../../server/testing'
import ConsultationList from '../customer-service/index.vue'
import ConsultReceiveList from './consult-receive-list.vue'
import MyConsultations from './index.vue'

beforeEach(async () => {
  startLocalEdition()
  await signIn()
})

const textsOf = (selector: string) => elements(selector).map(({ textContent }) => textContent!.trim())

test('another tab brings its own consultations', async () => {
  await mountPages({ '/list': ConsultReceiveList })
  await vi.waitFor(() => expect(textsOf('.consultation-card strong')).toContain('冯知微的咨询'))
  // The label includes the count, so this also needs exactly one ended consultation in the data.
  await tap('已结束 1')
  await vi.waitFor(() => expect(textsOf('.consultation-card strong')).toEqual(['朱明礼的咨询']))
})

// The same totals read differently: 123 is cut to 99+ in the list of all but written out in my
// own, and a zero is only written by the first page.
test.each([
  ['those to take', ConsultReceiveList, ['3未接单', '咨询中 99+', '已结束 0']],
  ['all', ConsultationList, ['全部 99+', '3未接单', '咨询中 99+', '已结束']],
  ['my own', MyConsultations, ['全部 123', '公益咨询 123', '定向咨询']],
])('the tabs of %s tell how many there are', async (_, page, tabs) => {
  const totals = { all: 123, 0: 3, 1: 120, 2: 0, SERVICE: 123, LAWSERVICE: 0 }
  // No error comes first, then the totals twice, under data and under result.
  const answer = [null, { data: { code: 1, data: totals }, result: totals }] as never
  vi.spyOn($api.dialog, 'customerServiceListTotal').mockResolvedValue(answer)
  vi.spyOn($api.dialog, 'serviceDialogListTotal').mockResolvedValue(answer)
  await mountPages({ '/list': page })
  await vi.waitFor(() => expect(textsOf('[role=tab]')).toEqual(tabs))
})
