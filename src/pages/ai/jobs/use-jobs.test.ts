/*
 * Checks that `useJobs` gives back the very same array while nothing has changed, and a new one
 * once a job was added.
 */
import { effectScope } from 'vue'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { signIn, startLocalEdition } from '../../../../server/testing'
import { useJobs } from './use-jobs'

test('without news, the jobs stay the same for who draws them', async () => {
  startLocalEdition()
  await signIn()
  // Stands in for a component, so that stopping it ends the repeated asking.
  const scope = effectScope()
  const { loaded, askNow } = scope.run(() => useJobs(204))!
  await vi.waitFor(() => expect(loaded.value).toHaveLength(2))
  const before = loaded.value
  await askNow()
  // `toBe` compares identity; an equal copy would fail.
  expect(loaded.value).toBe(before)

  const file_list = before![0].file_list!.map(({ url }) => url)
  await $api.chatgpt.aiContract({ type: 204, file_list })
  await askNow()
  expect(loaded.value).toHaveLength(3)
  scope.stop()
})
