/*
 * Mounts one row of a transfer list and checks its amounts, its state and its speed. Fake timers
 * let a test pass whole seconds between changes of the moved bytes. They also tell, by the count
 * of timers left, whether measuring has stopped.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { TransferItem } from '@/store/file-transfer/file-transfer'
import FFileUploadItem from './f-file-upload-item.vue'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const file: TransferItem = { filename: '笔录.pdf', url: '', filesize: 8_000_000, status: 'waiting' }
const facts = (row: ReturnType<typeof mount>) => row.findAll('span').map((part) => part.text())

// totalBytes goes before filesize where it is given: 8.10 MB, not 8.00. A transfer that runs but
// has moved nothing shows the bare 0 it starts with.
test.each<[Partial<TransferItem>, 'upload' | 'download', string[]]>([
  [{}, 'upload', ['0 B/8.00 MB', '等待上传']],
  [{}, 'download', ['0 B/8.00 MB', '等待下载']],
  [
    { status: 'error', currentBytes: 4_000_000, totalBytes: 8_100_000 },
    'upload',
    ['4.00 MB/8.10 MB', '上传失败，点击重试'],
  ],
  [{ status: 'success' }, 'download', ['0 B/8.00 MB', '下载成功']],
  [{ status: 'ing' }, 'upload', ['0 B/8.00 MB', '0']],
])('%o in the mode %s reads %j', (state, mode, texts) => {
  expect(facts(mount(FFileUploadItem, { props: { file: { ...file, ...state }, mode } }))).toEqual(texts)
})

test('the speed is what moved within the last second, until all has moved', async () => {
  const row = mount(FFileUploadItem, { props: { file } })
  const speeds: string[] = []
  const move = async (currentBytes: number) => {
    await row.setProps({ file: { ...file, status: 'ing', currentBytes } })
  }
  const wait = async () => {
    await vi.advanceTimersByTimeAsync(1000)
    speeds.push(facts(row)[1])
  }
  await move(512 * 1024)
  speeds.push(facts(row)[1])
  await move(1024 * 1024)
  await move(2.5 * 1024 * 1024)
  await wait()
  await wait()
  await move(8_000_000)
  await wait()
  // Speeds divide by 1024. The first bytes are measured at once, then 2.5 less 0.5 MB make 2.00 in
  // the next second, and a still second gives 0. The last step is 8,000,000 less 2,621,440 bytes,
  // or 5.13 MB.
  expect(speeds).toEqual(['512.00 KB/s', '2.00 MB/s', '0 B/s', '5.13 MB/s'])
  expect(vi.getTimerCount()).toBe(0)
})

test('a row that goes away stops measuring', () => {
  const row = mount(FFileUploadItem, { props: { file: { ...file, status: 'ing', currentBytes: 9 } } })
  expect(vi.getTimerCount()).toBe(1)
  row.unmount()
  expect(vi.getTimerCount()).toBe(0)
})
