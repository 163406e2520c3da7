/*
 * Uploads files through the demo blocks and checks progress, removal, refusal, the typing of files
 * and the content of a picture. choose makes up files of a given size and hands them to the
 * browser's file chooser. The line is slowed down or an answer replaced before the files are
 * chosen, so that the upload already meets that condition.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openBlock } from './browser'

/**
 * Maps file names to sizes in bytes. The content is just the letter a, and the MIME type is left
 * empty, so a type can be told from the name alone.
 */
async function choose(page: Page, button: Locator, files: Record<string, number>) {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button.tap()])
  await chooser.setFiles(
    Object.entries(files).map(([name, size]) => ({ name, mimeType: '', buffer: Buffer.alloc(size, 'a') })),
  )
}

const addButton = (block: Locator) => block.getByRole('button', { name: '上传文件' }).first()

test('a large upload moves steadily and makes way at once when it is stopped', async () => {
  const { page, block } = await openBlock('kx-file-upload')
  const client = await page.context().newCDPSession(page)
  // At 512 KiB a second, 10 MiB need about 20 seconds, long enough to watch the progress and to
  // stop it. The -1 leaves downloads unlimited.
  await client.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 0,
    downloadThroughput: -1,
    uploadThroughput: 512 * 1024,
  })
  await choose(page, addButton(block), { '庭审录像.zip': 10 * 1024 * 1024 })
  await choose(page, addButton(block), { '证据目录.txt': 300 })

  const bar = block.getByRole('progressbar').first()
  // The leading 0 makes the first reading count as a step too.
  const seen = [0]
  while (seen.at(-1)! < 20) {
    await page.waitForTimeout(200)
    seen.push(Number(await bar.getAttribute('aria-valuenow')))
  }
  // slice(1) shifts the list by one, so each reading is compared with the one before: 0, 4, 9
  // gives steps of 4 and 5. A bar that jumps by 15 or more between two readings fails.
  expect(Math.max(...seen.slice(1).map((percent, index) => percent - seen[index]))).toBeLessThan(15)

  await block.getByRole('button', { name: '提交' }).tap()
  await page.getByText('当前还有文件正在上传').waitFor()
  await block.getByRole('button', { name: '移除庭审录像.zip' }).tap()
  // The large file alone would keep the line for longer than this waits.
  await block.getByText('300 B').waitFor()
  expect(await block.getByText('庭审录像').count()).toBe(0)
})

test('an upload that the service refuses says so and can be repeated', async () => {
  const { page, block } = await openBlock('kx-file-upload')
  // The route answers with HTTP status 200, so the refusal can be recognised only by the body. It
  // applies once, and the repeated upload reaches the service.
  const refusal = { code: 0, msg: '存储空间不足', data: null }
  await page.route('**/upload_file', (route) => route.fulfill({ json: refusal }), { times: 1 })
  await choose(page, addButton(block), { '起诉状.txt': 300 })
  await block.getByText('上传失败').waitFor()
  await block.getByRole('button', { name: '重新上传' }).tap()
  await block.getByText('300 B').waitFor()
})

test('uploaded files get a type and go to the page that asked for them', async () => {
  const { page, block } = await openBlock('uploading-list')
  await choose(page, block.getByRole('button'), { '起诉状.pdf': 300, '照片.jpg': 300 })
  const list = page.locator('[data-page="/pages/case/pages/upload-file/uploading-list"]')
  await list.getByText('已完成 2').waitFor()
  // The last button belongs to 照片.jpg, as the check at the end shows. The type is then picked
  // through three levels, one tap for each.
  await list.getByRole('button', { name: '选择类型' }).last().tap()
  for (const type of ['诉讼仲裁', '证据', '书证']) {
    await page.getByRole('dialog').getByRole('button', { name: type, exact: true }).tap()
  }
  await list.getByRole('checkbox', { name: '照片.jpg' }).tap()
  // Two files are finished but one is ticked, so the button counts 1 and that file alone is handed
  // over.
  await list.getByRole('button', { name: '上传 (1)' }).tap()
  await block.getByText('照片.jpg（书证）').waitFor()
})

test('a chosen picture arrives with its size and content', async () => {
  const { page, block } = await openBlock('f-upload-popup')
  await block.getByRole('button').tap()
  const album = page.getByRole('dialog').getByRole('button', { name: '相册' })
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), album.tap()])
  expect(chooser.isMultiple()).toBe(true)
  await chooser.setFiles('public/static/icon-180.png')
  // The size is that of the chosen icon, and the data address below shows that the content itself
  // has arrived, not just a name.
  await block.getByText('180×180').waitFor()
  expect(await block.getByRole('presentation').getAttribute('src')).toMatch(/^data:image\/png;base64,/)
})
