/*
 * Drives `useCaseClash` with a stubbed check call whose promises the tests settle themselves, and
 * so decide whether an answer comes before or after a later change of the form. A trigger only
 * schedules the check; `flushPromises` lets it be sent, and `answer` then settles the oldest open
 * question.
 */
import { flushPromises } from '@vue/test-utils'
import { shallowRef } from 'vue'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import type { ApiCallResult } from '@/api/request'
import type { ProfitClashAnswer } from '@/api/profit-clash-record'
import type { StepToast } from '@/utils/page-toast'
import { useCaseClash } from './use-case-clash'

const tip = (id: number, level_name = '1级') => ({ id, level: 1, level_name })

const answered = (code: number, tips: ProfitClashAnswer['tips'] = [], msg = '') =>
  [null, { data: { code, msg, data: { tips } } }] as unknown as ApiCallResult<ProfitClashAnswer>

/** A form whose checks are answered by hand, in the order in which they were sent. */
function openForm() {
  const open = vi.fn<StepToast['open']>()
  const answers: ((answer: ApiCallResult<ProfitClashAnswer>) => void)[] = []
  const send = vi
    .spyOn($api.project, 'profitClashCheckNew')
    .mockImplementation(() => new Promise((resolve) => answers.push(resolve)))
  // The same object is returned for each read, so a field changed after a trigger still reaches
  // the request.
  const form = { category_id: 1, category_ids: [], agency_steps: [], current_step: null }
  const clash = useCaseClash(shallowRef({ open, close: vi.fn() }), () => form)
  const answer = async (...given: Parameters<typeof answered>) => {
    // Calling this with no open question throws, so a request that was never sent fails the test
    // here.
    answers.shift()!(answered(...given))
    await flushPromises()
  }
  const named = () => clash.tipList.value.map(({ id }) => id)
  return { ...clash, form, open, send, answer, named }
}

test('each party is asked about once for a change, with the form as it then stands', async () => {
  const { triggerProfitClashCheck, form, send, answer, named } = openForm()
  // The repeated 2 collapses, as parties are kept in a map by kind and id.
  triggerProfitClashCheck({ client_ids: [1, 2, 2] })
  triggerProfitClashCheck({ mandator_client_ids: [1] })
  triggerProfitClashCheck({ client_ids: [1, 2] })
  form.category_id = 38
  await flushPromises()
  expect(send.mock.calls.map(([request]) => request)).toEqual([
    expect.objectContaining({ mandator_client_ids: [1], category_id: 38, return_type: 'tips' }),
    expect.objectContaining({ client_ids: [1], category_id: 38 }),
    expect.objectContaining({ client_ids: [2], category_id: 38 }),
  ])
  // Only the first tip of an answer is kept, so 9 is never named. The second answer, about client
  // 1, brings none, which leaves 1 from the mandator and 2 from the client.
  await answer(1, [tip(1), tip(9)])
  await answer(1)
  await answer(1, [tip(2)])
  expect(named()).toEqual([1, 2])
})

test('an answer about a party that is gone, or to an older question, changes nothing', async () => {
  const { triggerProfitClashCheck, answer, named } = openForm()
  triggerProfitClashCheck({ client_ids: [1, 2] })
  await flushPromises()
  triggerProfitClashCheck({ client_ids: [2] })
  await flushPromises()
  await answer(1, [tip(1)])
  // This settles the first question about party 2, which the second trigger has already replaced
  // with a newer one.
  await answer(1, [tip(2)])
  expect(named()).toEqual([])
  await answer(1, [tip(2)])
  expect(named()).toEqual([2])
  triggerProfitClashCheck({ client_ids: [] })
  expect(named()).toEqual([])
})

test('a failed check keeps the earlier tip and is made up for before the case goes out', async () => {
  const { triggerProfitClashCheck, askAgain, open, send, answer, named } = openForm()
  triggerProfitClashCheck({ client_ids: [1] })
  await flushPromises()
  await answer(1, [tip(1)])
  triggerProfitClashCheck({ client_ids: [1] })
  await flushPromises()
  // The tip stays because a failure records only its reason, and a triggered check shows no toast.
  await answer(0, [], '检测失败')
  expect([named(), open.mock.calls]).toEqual([[1], []])

  // Fake timers have to be in place before `askAgain` starts its pause of 1000 ms after the toast;
  // `refused` settles only when that has passed.
  vi.useFakeTimers()
  const refused = askAgain()
  await answer(0, [], '检测失败')
  expect(open).toHaveBeenCalledWith({ content: '检测失败', duration: 1 })
  await vi.advanceTimersByTimeAsync(1000)
  vi.useRealTimers()
  await refused

  const settled = askAgain()
  await answer(1)
  await settled
  expect(named()).toEqual([])
  // With the last question answered, none is open, so asking again sends nothing.
  const asked = send.mock.calls.length
  await askAgain()
  expect(send).toHaveBeenCalledTimes(asked)
})
