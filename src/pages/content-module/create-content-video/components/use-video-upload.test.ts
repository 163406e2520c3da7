/*
 * Uploads small files through `useVideoUpload` to the local service and checks the address it
 * reports, or its state after a refusal. The stored address is also fetched, to prove that the
 * content arrived there.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { fileAddress } from '@/platform/files'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../server/testing'
import { useVideoUpload } from './use-video-upload'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const film = (name: string) => fileAddress(new File(['film'], name))

test.each([
  ['庭审.mp4', /\/files\/1001\/\w{32}\.mp4$/],
  ['庭审.MOV', /\/files\/convert_data\/\w{32}\.mp4$/],
])('%s is played from where the storage keeps it', async (name, address) => {
  const stored = vi.fn()
  // `useVideoUpload` registers a cleanup with the current scope, so it is run inside one.
  const upload = effectScope().run(() => useVideoUpload(stored))!
  await upload.upload(film(name))
  // `upload` resolves once the transfer has begun, not when it ends, hence the waiting.
  await vi.waitFor(() => expect(stored).toHaveBeenCalledWith(expect.stringMatching(address)))
  const response = await service.app.request(stored.mock.lastCall![0])
  expect(await response.text()).toBe('film')
})

test('what the storage refuses is no video, and can be sent again', async () => {
  const stored = vi.fn()
  const upload = effectScope().run(() => useVideoUpload(stored))!
  await upload.upload(film('一.mp4'))
  await vi.waitFor(() => expect(stored).toHaveBeenCalledOnce())
  // The next form carries a policy that the storage does not know.
  const policies = service.firm.uploadPolicies
  vi.spyOn(policies, 'some').mockReturnValueOnce(false)
  await upload.upload(film('二.mp4'))
  await vi.waitFor(() => expect(upload.hasFailed.value).toBe(true))
  expect(upload.isStored.value).toBe(false)
  // Still the one call for the first film: a refused file is never reported as stored.
  expect(stored).toHaveBeenCalledOnce()
  // Without an argument the last path is used, so this sends 二.mp4 again.
  await upload.upload()
  await vi.waitFor(() => expect(upload.isStored.value).toBe(true))
})
