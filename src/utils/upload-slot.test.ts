import { effectScope, ref } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import type { UploadOutcome } from '@/api/upload'
import { settle } from '@/platform/pages/testing'
import type { TransferProgress } from '@/platform/transfer'
import { createUploadItem, createUploadSlot, FILESTATUS, useUploads, type UploadSlot } from './upload-slot'

interface Running {
  filename: string
  progress: (progress: TransferProgress) => void
  end: (outcome: UploadOutcome) => Promise<unknown>
}
const started: Running[] = []

vi.mock('@/api/upload', async (actual) => ({
  ...(await actual<object>()),
  uploadEntry({ filename }: { filename: string }, progress: Running['progress']) {
    let resolve: (outcome: UploadOutcome) => void
    const outcome = new Promise<UploadOutcome>((answer) => (resolve = answer))
    const end = (result: UploadOutcome) => (resolve(result), settle())
    started.push({ filename, progress, end })
    return { outcome, abort: () => resolve({ failure: 'aborted' }) }
  },
}))

const size = 2048
const stored = {
  file: { id: 7, filename: 'a', filesize: size, imagetype: 'pdf', url: '/7', fullurl: 'https://x/7' },
}

function uploadList(slot: UploadSlot, names: string) {
  const items = ref(
    [...names].map((filename) => createUploadItem({ filename, filesize: size, imagetype: 'pdf', url: '' })),
  )
  const scope = effectScope()
  const events = { stored: vi.fn() }
  const uploads = scope.run(() => useUploads(slot, () => items.value, events))!
  return { items, events, leave: () => scope.stop(), ...uploads }
}

const names = () => started.map(({ filename }) => filename).join('')

beforeEach(() => void started.splice(0))

test.each<[UploadOutcome, object]>([
  [stored, { status: FILESTATUS.UPLOADED, id: 7, remoteUrl: 'https://x/7' }],
  [{ failure: 'refused' }, { status: FILESTATUS.UPLOADFAIL, progress: 100, totalBytesSent: size }],
  [{ failure: 'broken' }, { status: FILESTATUS.UPLOADFAIL, progress: 50, totalBytesSent: 1024 }],
  [{ failure: 'aborted' }, { status: FILESTATUS.UPLOADING, progress: 50 }],
])('an upload that ends with %o leaves %o', async (outcome, left) => {
  const { items, events, startNext } = uploadList(createUploadSlot(), 'a')
  startNext()
  started[0].progress({ progress: 50, bytes: 1024, totalBytes: 2100 })
  await started[0].end(outcome)
  expect(items.value[0]).toMatchObject(left)
  expect(events.stored).toHaveBeenCalledTimes(outcome.file ? 1 : 0)
})

test('more than the file itself is never shown as sent', () => {
  const { items, startNext } = uploadList(createUploadSlot(), 'a')
  startNext()
  started[0].progress({ progress: 100, bytes: 2100, totalBytes: 2100 })
  expect(items.value[0].totalBytesSent).toBe(size)
})

test('lists share their slot: one file at a time, the own ones first, none of a list that has gone', async () => {
  const slot = createUploadSlot()
  const [first, second, third] = ['ab', 'c', 'd'].map((files) => uploadList(slot, files))
  first.startNext()
  second.startNext()
  void third.upload(third.items.value[0])
  second.leave()
  expect(names()).toBe('a')
  await started[0].end(stored)
  expect(names()).toBe('ab')
  await started[1].end({ failure: 'broken' })
  expect(names()).toBe('abd')
  expect(second.items.value[0].status).toBe(FILESTATUS.PREUPLOAD)
})

test('a list ends only its own upload, and the next one starts', async () => {
  const slot = createUploadSlot()
  const [first, second] = ['ab', 'c'].map((files) => uploadList(slot, files))
  first.startNext()
  second.abort()
  first.abort(first.items.value[1])
  await settle()
  expect(names()).toBe('a')
  first.items.value.shift()
  first.abort()
  await settle()
  expect(names()).toBe('ab')
})

test('what a list that goes has begun ends with it, and makes room', async () => {
  const slot = createUploadSlot()
  const [first, second] = ['a', 'b'].map((files) => uploadList(slot, files))
  first.startNext()
  second.startNext()
  first.leave()
  await settle()
  expect(names()).toBe('ab')
  expect(first.events.stored).not.toHaveBeenCalled()
})

test('a failed upload starts again from nothing', async () => {
  const { items, startNext, upload } = uploadList(createUploadSlot(), 'a')
  startNext()
  await started[0].end({ failure: 'refused' })
  void upload(items.value[0])
  expect(items.value[0]).toMatchObject({ status: FILESTATUS.UPLOADING, progress: 0, totalBytesSent: 0 })
})
