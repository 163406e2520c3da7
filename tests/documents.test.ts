/*
 * Drives the document upload list and the preview page in a browser. Files go in through the
 * phone's file chooser, and the answer of the upload gives the address that the preview then
 * opens. Opening can end in a new window, a download, a message or an aborted request, so the
 * tests watch those events and the number of pages. Each test gets its own page and leaves nothing
 * for the next.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { pageUrl } from '../src/platform/pages/params'
import { openApp, openBlock, openPage } from './browser'

const preview = (page: Page, url: string, filename: string) =>
  openPage(page, pageUrl('/pages/common/doc-view/doc-view', { url, filename }))

const openButton = { name: '用其他应用打开' }

/**
 * Works on whatever page is on top and fails if the tap brings no popup, so a returned text also
 * proves that a window came up.
 */
async function openWindow(page: Page) {
  // A burst of taps counts once.
  await page.waitForTimeout(300)
  const button = page.getByRole('button', openButton)
  // The wait starts together with the tap, since a popup that came before it would be missed.
  const [window] = await Promise.all([page.waitForEvent('popup'), button.tap()])
  // With no opener, the document in the new window cannot reach back into the app.
  expect(await window.evaluate(() => opener)).toBeNull()
  return window.locator('body').innerText()
}

async function chooseFromPhone(page: Page, files: Record<string, string>) {
  const button = page.getByRole('button', { name: '从手机选择' })
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button.tap()])
  await chooser.setFiles(
    Object.entries(files).map(([name, text]) => ({ name, mimeType: '', buffer: Buffer.from(text) })),
  )
}

test('chosen local files reach the upload list, and a stored one is fetched once to be read', async () => {
  const { page, block } = await openBlock('documents')
  await block.getByRole('button', { name: '选择本地文件' }).tap()
  await chooseFromPhone(page, { '甲.txt': '甲方', '乙.txt': '乙方', '丙.txt': '丙方' })

  const row = (name: string) => page.getByRole('checkbox', { name })
  const ticked = page.getByRole('checkbox', { checked: true }).locator('.kx-file-media-box-name')
  // Chosen files arrive ticked, so this tap takes 丙 out and leaves 甲 and 乙.
  await row('丙').tap({ force: true })
  expect(await ticked.allInnerTexts()).toEqual(['甲', '乙'])
  await page.getByRole('button', { name: '下载记录' }).tap()
  await page.getByRole('button', { name: '微信' }).tap()
  await expect.poll(() => ticked.count()).toBe(0)
  await row('丙').tap()
  await row('甲').tap()
  // 丙 is ticked before 甲, yet the first answer must belong to 甲.txt: uploads follow the list, not
  // the order of ticking.
  const stored = page.waitForResponse('**/upload_file')
  await page.getByRole('button', { name: '上传 (2)' }).tap()
  const { data } = await (await stored).json()
  await expect.poll(() => block.innerText()).toMatch(/甲.*丙/s)
  expect([data.filename, await block.innerText()]).toEqual(['甲.txt', expect.not.stringContaining('乙')])

  const requests: string[] = []
  page.on('request', (request) => requests.push(request.url()))
  // A name cut to its length may end in half an emoji.
  await preview(page, `${data.url}?from=list`, '甲\ud83d.txt')
  expect(await openWindow(page)).toBe('甲方')
  expect(await openWindow(page)).toBe('甲方')
  // Two windows cost one request. The address already has a query, so the name joins with &, and
  // the half emoji is gone from it.
  expect(requests.filter((url) => url.startsWith(data.url))).toEqual([
    `${data.url}?from=list&filename=${encodeURIComponent('甲.txt')}`,
  ])
})

test('a drawing is saved and never shown', async () => {
  const { page, block } = await openBlock('documents')
  await block.getByText('应用图标.svg').tap()
  const button = page.getByRole('button', openButton)
  const [download] = await Promise.all([page.waitForEvent('download'), button.tap()])
  expect(download.suggestedFilename()).toBe('应用图标.svg')
  await page.getByText('已保存').waitFor()
  expect(page.context().pages()).toEqual([page])
})

test('a document that the browser no longer opens waits for another tap', async () => {
  const page = await openApp()
  const top = await preview(page, new URL('/static/icon-180.png', page.url()).href, '图标.png')
  // What browsers do when the tap lies too far back; the one of the tests lets every window pass.
  await page.evaluate(() => {
    // Only the first call gets null; the stub puts the real function back, so the second tap opens
    // a window.
    const { open } = globalThis
    globalThis.open = () => {
      globalThis.open = open
      return null
    }
  })
  await top.getByRole('button', openButton).tap()
  await top.getByText('请再点一次打开').waitFor()
  await openWindow(page)
})

test.each([
  ['javascript:alert(1)//http://', '文件不存在'],
  ['blob:http://localhost/0', '文件不存在'],
  ['/files/gone.pdf', '下载失败，请重试'],
])('opening %s says %s', async (url, text) => {
  const page = await openApp()
  const top = await preview(page, url.startsWith('/') ? new URL(url, page.url()).href : url, 'a.pdf')
  await top.getByRole('button', openButton).tap()
  await page.getByText(text).waitFor()
  expect(page.context().pages()).toEqual([page])
})

test('leaving the preview ends the download', async () => {
  const page = await openApp()
  // The handler neither answers nor aborts, so the request hangs until the page gives it up.
  await page.route('**/slow.pdf?*', () => {})
  const top = await preview(page, new URL('/files/slow.pdf', page.url()).href, 'slow.pdf')
  await top.getByRole('button', openButton).tap()
  await page.getByRole('progressbar').waitFor()
  const aborted = page.waitForEvent('requestfailed')
  await top.getByRole('button', { name: '返回' }).tap()
  expect((await aborted).url()).toContain('slow.pdf')
})
