/*
 * Runs the store with its real queues and upload code over a fake transfer layer that sends
 * nothing. Each transfer that starts is added to the sent array, uploads and downloads alike, and
 * a test plays the server by calling success, fail or report on it. Indexes into sent therefore
 * follow the order of starting, not the order of adding. Fake timers hold back the copies that the
 * store makes for display until a test moves the clock.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { setupUploads } from '@/api/upload'
import { reportFault } from '@/platform/fault'
import { storage } from '@/platform/storage'
import type { DownloadOptions, TransferProgress, UploadOptions } from '@/platform/transfer'
import { useFileProcessStore } from './file-process'

type Sent = Pick<UploadOptions, 'url' | 'header' | 'formData' | 'success' | 'fail'> & {
  report: (progress: TransferProgress) => void
}

/**
 * Vitest runs vi.mock ahead of the imports, so the array that its factory refers to is created as
 * early.
 */
const sent = vi.hoisted((): Sent[] => [])

vi.mock('@/platform/fault', () => ({ reportFault: vi.fn() }))

vi.mock('@/platform/transfer', () => {
  function start(options: UploadOptions & DownloadOptions) {
    const transfer = { ...options, report: () => {} } as Sent
    sent.push(transfer)
    return {
      // An abort ends the transfer through its fail callback, so that the queue stops waiting and
      // can go on to the next entry.
      abort: () => options.fail?.({ errMsg: 'transfer:fail abort' }),
      onProgressUpdate: (listener: Sent['report']) => (transfer.report = listener),
    }
  }
  return { uploadFile: start, downloadFile: start }
})
vi.mock('@/platform/downloads', () => ({ keepDownload: async () => {} }))

const file = (name: string, filesize = 10) => ({ filename: name, url: `blob:${name}`, filesize })
const stored = (id: number) => JSON.stringify({ code: 1, msg: '', data: { id, filesize: 12 } })
/**
 * Moving the clock by zero lets pending promises settle, while a copy due in 500 ms stays pending.
 */
const answered = () => vi.advanceTimersByTimeAsync(0)

async function answer(index: number, data: string, statusCode = 200) {
  sent[index].success?.({ statusCode, data })
  await answered()
}

let store: ReturnType<typeof useFileProcessStore>
/**
 * Reads the queue itself, since the store's copy may lag behind by half a second.
 */
const listed = () => store.fileUpload.fileList.map(({ filename, status }) => `${filename} ${status}`)

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'log').mockReturnValue()
  setActivePinia(createPinia())
  // With the user's record at hand an upload starts within addFile itself; without it, the record
  // has to be fetched first.
  storage.set('userInfo', { id: 1001, lawfirm_id: 1 })
  store = useFileProcessStore()
  // Emptied in place, because the mock goes on pushing to this same array.
  sent.length = 0
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

describe('adding uploads', () => {
  const many = (count: number) => Array.from({ length: count }, (_, index) => file(`${index}`))

  // Both bounds are inclusive: 200 files and 50,000,000 bytes pass, 201 files or 50,000,001 bytes
  // do not.
  test.each([
    ['200 files', many(200), undefined],
    ['one more', many(201), '文件数量超出限制'],
    ['a file of 50 MB', [file('a', 50_000_000)], undefined],
    ['a larger one among others', [file('a'), file('b', 50_000_001)], '文件大小超出限制'],
  ])('%s', (_, files, refusal) => {
    expect(store.fileUpload.addFile(files)).toBe(refusal)
    expect(store.uploadList).toHaveLength(refusal ? 0 : files.length)
    // One transfer runs at a time, so even 200 accepted files start a single one.
    expect(sent).toHaveLength(refusal ? 0 : 1)
  })
})

test.each<[string, () => void, string[]]>([
  ['a stored file leaves the queue', () => answer(0, `\n${stored(7)} `), ['b waiting']],
  ['a refusal', () => answer(0, '{"code":0,"msg":"","data":null}'), ['a error', 'b waiting']],
  ['a success without a record', () => answer(0, '{"code":1,"data":null}'), ['a error', 'b waiting']],
  ['a failing server', () => answer(0, stored(7), 500), ['a error', 'b waiting']],
  ['an answer that is none', () => answer(0, '<html>'), ['a error', 'b waiting']],
  ['a broken connection', () => sent[0].fail?.({ errMsg: 'fail timeout' }), ['a error', 'b waiting']],
])('the next upload starts after %s', async (_, act, left) => {
  store.fileUpload.addFile([file('a'), file('b')])
  act()
  await answered()
  // The second upload has started but still reads waiting, since only a progress report changes
  // that to ing.
  expect(listed()).toEqual(left)
  expect(sent).toHaveLength(2)
})

test('an upload that is sent but not answered holds back the next one, and may still fail', async () => {
  store.fileUpload.addFile([file('a')])
  // With all bytes sent showProgress sets success, yet the entry stays the running one until its
  // answer, so b cannot start.
  sent[0].report({ progress: 100, bytes: 10, totalBytes: 10 })
  store.fileUpload.addFile([file('b')])
  expect([listed(), sent.length]).toEqual([['a success', 'b waiting'], 1])
  // The body holds a valid record, but the status 502 decides, and the shown success turns into an
  // error.
  await answer(0, stored(7), 502)
  expect([listed(), sent.length]).toEqual([['a error', 'b waiting'], 2])
})

test('every upload goes out under the login of its moment', async () => {
  storage.set('token', 'old')
  store.fileUpload.addFile([file('a'), file('b')])
  // The first file went out when it was added and carries the old token; the second starts after
  // the answer and reads the new one.
  storage.set('token', 'new')
  await answer(0, stored(1))
  expect(sent.map(({ header }) => header?.authorization)).toEqual(['old', 'new'])
})

test.each([
  ['fetched first', { id: 5, lawfirm_id: 2 }, [{ aid: 5, lid: 2, filename: 'a' }], 'a waiting'],
  ['out of reach', undefined, [], 'a error'],
])("a user's record that is missing and %s", async (_, record, forms, left) => {
  storage.remove('userInfo')
  // Stands in for fetching the user's record. In the second case it stores nothing, so no transfer
  // starts and the entry fails.
  setupUploads(async () => record && storage.set('userInfo', record))
  store.fileUpload.addFile([file('a')])
  await answered()
  expect([sent.map(({ formData }) => formData), listed()]).toEqual([forms, [left]])
})

test('a stored file goes to whoever queued it, and one receiver cannot stop the others', async () => {
  const [library, order] = [
    vi.fn(() => {
      throw new Error('gone')
    }),
    vi.fn(),
  ]
  store.fileUpload.addFile([{ ...file('a'), extParams: { folder: 3 } }], library)
  store.fileUpload.addFile([file('b')], order)
  await answer(0, stored(1))
  await answer(1, stored(2))
  expect(library).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({
      id: 1,
      status: 'success',
      totalBytes: 12,
      originFileData: expect.objectContaining({ url: 'blob:a', extParams: { folder: 3 } }),
    }),
  )
  expect(order).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ id: 2 }))
  // The throwing receiver is reported once, and its file still counts as taken, so both ids reach
  // the finished list.
  expect(reportFault).toHaveBeenCalledExactlyOnceWith(new Error('gone'))
  expect(store.uploadSucessList.map(({ id }) => id)).toEqual([1, 2])
})

test('uploads wait for the line', async () => {
  const line = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(true)
  store.fileUpload.addFile([file('a'), file('b')])
  line.mockReturnValue(false)
  // A failure without a line puts the entry back to waiting instead of error, and nothing starts
  // until the online event.
  sent[0].fail?.({ errMsg: 'fail' })
  await answered()
  expect([listed(), sent.length]).toEqual([['a waiting', 'b waiting'], 1])
  line.mockReturnValue(true)
  dispatchEvent(new Event('online'))
  // Index 1 is the second try of a, whose first try was index 0; b follows as index 2.
  await answer(1, stored(1))
  await answer(2, stored(2))
  expect([listed(), store.uploadSucessList.length]).toEqual([[], 2])
})

test('an upload is finished once it lies where it belongs, and is not sent twice for that', async () => {
  // Refuses the file once with false, then accepts it.
  const receive = vi.fn().mockResolvedValueOnce(false).mockResolvedValue(true)
  store.fileUpload.addFile([file('a')], receive)
  await answer(0, stored(1))
  expect([listed(), store.uploadSucessList]).toEqual([['a error'], []])
  // The upload has arrived already, so the retry only calls the receiver again and sent stays at
  // 1. The copy given here may still read waiting, as the queue looks up its own entry by
  // transferId and checks the status there.
  store.fileUpload.retry(store.uploadList[0])
  await answered()
  expect([listed(), store.uploadSucessList.length, sent.length]).toEqual([[], 1, 1])
})

test('a close mark takes out the entry it was shown for, though the list has moved on', async () => {
  const receive = vi.fn()
  store.fileUpload.addFile([file('a'), file('b'), file('c')], receive)
  // Copies taken before the first answer, as a page would hold them.
  const [first, second] = store.uploadList
  await answer(0, stored(1))
  // This entry has left the queue by now, so nothing happens; removing by position would have hit
  // b.
  store.fileUpload.remove(first)
  expect(listed()).toEqual(['b waiting', 'c waiting'])
  // This one is running: its transfer is aborted, and c starts as index 2.
  store.fileUpload.remove(second)
  await answered()
  await answer(2, stored(3))
  expect(receive.mock.calls.map(([{ id }]) => id)).toEqual([1, 3])
  expect([listed(), store.uploadList]).toEqual([[], []])
})

test('the end of a login ends everything, and what comes later counts for the next login only', async () => {
  const receive = vi.fn()
  store.fileUpload.addFile([file('failed'), file('done'), file('running'), file('waiting')], receive)
  store.fileDownload.addFile([file('report')], receive)
  // The order of starting is failed 0, report 1, done 2, running 3, and later new 4, as the two
  // queues run side by side. The empty answer makes the first upload fail.
  await answer(0, '')
  await answer(2, stored(1))
  store.resetUserData()
  store.fileUpload.addFile([file('new')])
  // Arrives after the abort for an entry that is no longer listed, so neither the receiver nor the
  // finished list gets it.
  await answer(3, stored(2))
  expect(receive).toHaveBeenCalledOnce()
  expect([store.uploadSucessList, store.downloadList, listed()]).toEqual([[], [], ['new waiting']])
  expect(sent).toHaveLength(5)
})

test('pages see progress at most twice a second, and always its last state', async () => {
  store.fileUpload.addFile([file('a')])
  const seen = new Set([store.uploadList])
  for (let progress = 1; progress <= 99; progress++) {
    sent[0].report({ progress, bytes: progress, totalBytes: 100 })
    await vi.advanceTimersByTimeAsync(10)
    seen.add(store.uploadList)
  }
  // The report at 0 ms plans a copy for 500 ms, and the one at 500 ms plans the next for 1000 ms,
  // after the loop has ended at 990 ms. That leaves the list from adding the file and one copy.
  expect(seen.size).toBe(2)
  // Lets the pending copy run, which takes the last report though none follows it.
  await vi.advanceTimersByTimeAsync(500)
  expect(store.uploadList[0]).toMatchObject({ status: 'ing', progress: 99, currentBytes: 99 })
})

test('a download ends as a local file under its own id', async () => {
  store.fileDownload.addFile([{ id: 5, filename: '合同.pdf', url: 'https://files/5' }])
  // The cast is needed because sent types its callbacks as those of an upload, whose answer has no
  // tempFilePath.
  sent[0].success?.({ statusCode: 200, tempFilePath: 'blob:5' } as never)
  await answered()
  expect(store.downloadList).toEqual([])
  expect(store.downloadSucessList).toMatchObject([
    { id: 5, url: 'blob:5', fullurl: 'blob:5', status: 'success', progress: 100 },
  ])
})
