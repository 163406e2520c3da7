/*
 * Tests the documents of a case: one file is uploaded, found by search and opened, and a folder of
 * two thousand is scrolled to see that few rows exist at a time. Uploads and search have pages of
 * their own above the case, so each step names the page, the tab or the dialog that it works in.
 */
import { expect, test } from 'vitest'
import { openApp, openPage } from './browser'

test('a lawyer finds, adds and opens the files of a case', async () => {
  const page = await openApp()
  const tab = await openPage(page, '/pages/case/detail/index?id=5003&tab=relatedDoc')
  await tab.getByText('证据材料').click()

  await tab.getByRole('button', { name: '添加' }).click()
  // The wait begins before the tap, since the chooser may open at once.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '图片', exact: true }).click()
  await (await chooser).setFiles({ name: '勘验.png', mimeType: 'image/png', buffer: Buffer.from('x') })
  await page.getByRole('dialog').getByText('现场照片').click()
  await page.getByRole('button', { name: '上传到此（1）' }).click()
  const transfers = page.locator('[data-page="/pages/document/processing-list"]')
  await transfers.getByText('已完成 1').waitFor()
  await transfers.getByRole('button', { name: '返回' }).click()

  await tab.getByRole('button', { name: '搜索' }).click()
  const search = page.locator('[data-page="/pages/case/detail/related-doc/search"]')
  await search.getByPlaceholder('搜索名称').fill('勘验')
  // Tapping the place in the search result leads to that folder in the tab, where the file is then
  // opened.
  await search.getByText('位置：现场照片').click()
  // After a slow download, browsers ask for a second tap.
  const windowsAfterTap = async () => {
    await tab.getByText('勘验.png').click()
    return page.context().pages().length
  }
  // Taps about once a second for up to ten seconds, until the context holds a second page; that
  // page is the sign that the file has opened.
  await expect.poll(windowsAfterTap, { interval: 1000, timeout: 10_000 }).toBeGreaterThan(1)
})

test('a folder of two thousand files draws only those in sight', async () => {
  const page = await openApp()
  const tab = await openPage(page, '/pages/case/detail/index?id=5002&tab=relatedDoc')
  await tab.getByText('证据材料').click()
  await tab.getByText('施工日志').click()
  await tab.getByText('全部 2000').waitFor()
  const files = tab.locator('.file-list li')
  const newest = await files.first().innerText()
  // Each round brings the last drawn row into view and waits until another row is the last.
  // Without that wait the next round could scroll to the same row again.
  for (let screens = 0; screens < 8; screens++) {
    const last = await files.last().innerText()
    await files.last().scrollIntoViewIfNeeded()
    await expect.poll(() => files.last().innerText()).not.toBe(last)
  }
  // After eight rounds the rows passed on the way must have been taken out again, or the count
  // would keep growing towards 2000.
  expect(await files.count()).toBeLessThan(60)

  // Another order is shown from its beginning; by name, the newest diary comes first again.
  await tab.getByRole('button', { name: '排序' }).click()
  await page.getByRole('button', { name: '按名称' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect.poll(() => files.first().innerText()).toBe(newest)

  // The way up is at hand wherever the user is.
  await tab.getByRole('button', { name: '证据材料' }).click()
  await tab.getByText('证据目录.xlsx').waitFor()
})
