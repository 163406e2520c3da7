/*
 * Plays through two ways of losing an answer against the local edition: the job was made though
 * the answer got lost, and the job was never made. In the first case a repeated request must find
 * the job, in the second it must send again. Both run in one test because the second depends on
 * what the first left behind.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { $api } from '@/api'
import { answerOf, type ApiCallResult } from '@/api/request'
import { mountPages } from '@/platform/pages/testing'
import { signIn, startLocalEdition } from '../../../../server/testing'
import { useJobRequest } from './use-job-request'

test('a job that had arrived does not stand in for the next one', async () => {
  setActivePinia(createPinia())
  startLocalEdition()
  await signIn()
  const { rows } = await answerOf($api.chatgpt.index({ page: 1, page_size: 1, type: 204 }))
  const file_list = rows[0].file_list!.map(({ url }) => url)
  const jobs = {} as ReturnType<typeof useJobRequest>
  await mountPages({
    '/job': {
      setup: () => void Object.assign(jobs, useJobRequest(shallowRef(null), 204)),
      render: () => null,
    },
  })
  await jobs.prepare()
  // Taken before the spy is set, so that the mock below can still reach the real call.
  const { aiContract } = $api.chatgpt
  const lost = [{ errMsg: 'request:fail' }] as unknown as ApiCallResult<never>
  const create = vi.spyOn($api.chatgpt, 'aiContract')
  // Preparing again records the finished job as the old state, against which the next one is
  // compared.
  const done = vi.fn(() => void jobs.prepare())
  const ask = async (content: string) => {
    await jobs.request({ type: 204, content, file_list }, { done })
    await vi.waitFor(() => expect(jobs.submitting.value).toBe(false))
  }
  // The job is really made here, and only its answer is lost.
  create.mockImplementationOnce(async (body) => {
    await aiContract(body)
    return lost
  })
  await ask('甲')
  await ask('甲')
  expect(done).toHaveBeenCalledOnce()
  expect(create).toHaveBeenCalledOnce()

  // Nothing is made this time, so the newest job is still the one of 甲 and must not pass for 乙.
  create.mockResolvedValueOnce(lost)
  await ask('乙')
  await ask('乙')
  // One call for 甲 and two for 乙.
  expect(create).toHaveBeenCalledTimes(3)
  expect(done).toHaveBeenCalledTimes(2)
})
