import { beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import { mountPages, settle } from '@/platform/pages/testing'
import { systemLayer, waitingText } from '@/platform/system'
import type { DownloadOptions, TransferProgress } from '@/platform/transfer'
import KxVersionUpdate from './kx-version-update.vue'

const installed = vi.hoisted(() => [] as string[])
const fetched: DownloadOptions[] = []
let report: (progress: TransferProgress) => void

vi.mock('@/platform/app-update', () => ({
  installUpdate: (version: string) => installed.push(version),
}))
vi.mock('@/platform/transfer', () => ({
  downloadFile(options: DownloadOptions) {
    fetched.push(options)
    return { abort() {}, onProgressUpdate: (listener: typeof report) => (report = listener) }
  },
}))

async function tapUpdate(downloadurl: string) {
  const pageData = { version: '2.31.0', release_date: '2027-03-01', release_content: '修复', downloadurl }
  await mountPages({
    '/page': defineComponent(() => () => h(KxVersionUpdate, { pageData, show: true })),
  })
  document.querySelector<HTMLElement>('.kx-version-update .f-button')!.click()
  await settle()
}

beforeEach(() => void (installed.length = fetched.length = 0))

test('shows a progress that only grows, then installs', async () => {
  await tapUpdate('https://example.com/app.apk')
  const texts = [0, 38, 37].map((progress) => {
    report({ progress, bytes: progress, totalBytes: 100 })
    return waitingText.value
  })
  expect(texts).toEqual(['已连接到服务器', '正在下载: 38%', '正在下载: 38%'])
  expect(installed).toEqual([])
  fetched[0].success!({ statusCode: 200, tempFilePath: 'blob:app' })
  fetched[0].complete!()
  expect([installed, systemLayer.toast, waitingText.value]).toEqual([['2.31.0'], '下载完成', undefined])
})

test('installs nothing after a failed download', async () => {
  await tapUpdate('https://example.com/app.apk')
  fetched[0].success!({ statusCode: 404, tempFilePath: 'blob:none' })
  fetched[0].complete!()
  expect([installed, systemLayer.toast]).toEqual([[], '下载失败'])
})

test('fetches no package from an address that is not secure', async () => {
  await tapUpdate('http://example.com/app.apk')
  expect([fetched, installed]).toEqual([[], ['2.31.0']])
})
