/*
 * Works with the document pages as a user would: moving, searching, sharing, renaming, applying
 * for a seal and choosing by a long press. Files are ticked first, and the buttons pressed
 * afterwards act on that choice. Several pages can lie on top of each other, so the helpers look
 * for entries on the uppermost one, while `press` searches the whole document and so also reaches
 * dialogs.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, openPage, putFinger } from './browser'

/**
 * Pages underneath are `inert`; the last one without that mark is the one in use.
 */
const shown = (page: Page) => page.locator('[data-page]:not([inert])').last()
const tick = (page: Page, name: string) =>
  shown(page)
    .getByRole('checkbox', { name: `选择${name}` })
    .tap()
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap()

test('a lawyer files a document, finds it again and sends it on', async () => {
  const page = await openApp()
  await openPage(page, '/pages/document/main')
  await shown(page).getByText('我的文件夹').tap()
  await tick(page, '律所介绍.pdf')
  await press(page, '移动')
  await page.getByRole('dialog').getByText('开庭准备').tap()
  // The dialog's name confirms that the folder has been entered before the file is moved there.
  await page.getByRole('dialog', { name: '移动到 开庭准备' }).waitFor()
  await press(page, '移动到此')
  await shown(page).getByText('律所介绍.pdf').waitFor({ state: 'detached' })

  await press(page, '搜索')
  await shown(page).getByPlaceholder('搜索名称').fill('律所介绍')
  // The location shown with a search result is itself a link into that folder.
  await shown(page).getByText('位置：开庭准备').tap()
  await tick(page, '庭审提纲.docx')
  await press(page, '分享')
  await press(page, '复制链接')
  await page.getByText('复制成功').waitFor()
  // The dot does not match a line break, so the file name and the code must stand on one line.
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/庭审提纲.docx.*提取码/)

  // Up leads back to the page that shows the folder, past the search.
  await shown(page).locator('.f-nav-bar').getByRole('button', { name: '关闭' }).tap()
  await press(page, '我的文件夹')
  await shown(page).getByText('办案费用测算.xlsx').waitFor()
  await shown(page).getByRole('button', { name: '返回' }).tap()
  await page.locator('[data-page="/pages/document/main"]:not([inert])').waitFor()
})

test('a link that the clipboard refuses waits for another tap, and a new name for its place', async () => {
  const page = await openApp()
  await openPage(page, '/pages/document/folder')
  await tick(page, '办案费用测算.xlsx')
  await page.evaluate(() => {
    const { clipboard } = navigator
    const write = clipboard.writeText.bind(clipboard)
    // Closes both ways of copying: the old command reports failure, and `writeText` rejects once
    // after putting the original back. The first tap therefore fails and the next one works.
    document.execCommand = () => false
    clipboard.writeText = async () => {
      clipboard.writeText = write
      throw new Error('too late')
    }
  })
  await press(page, '分享')
  await press(page, '复制链接')
  // A second button offers the link again, and this new tap has to succeed.
  await press(page, '复制')
  await page.getByText('复制成功').waitFor()

  await press(page, '更多')
  await press(page, '重命名')
  const name = page.getByPlaceholder('请输入文件夹名称')
  // A slash is not allowed in a name, so the dialog stays open with a message and the name can be
  // corrected.
  await name.fill('2026/2027费用')
  await press(page, '确定')
  await page.getByText('文件名称不能包含').waitFor()
  await name.fill('费用')
  await press(page, '确定')
  // Only 费用 was typed; the extension is kept from the old name.
  await shown(page).getByText('费用.xlsx').waitFor()
})

test('a seal that was applied for from the search is not offered there again', async () => {
  const page = await openApp()
  await openPage(page, '/pages/document/search')
  await shown(page).getByPlaceholder('搜索名称').fill('尽职调查清单')
  await tick(page, '尽职调查清单.docx')
  await press(page, '用印')
  await shown(page).getByText('请选择').tap()
  for (const type of ['客户资料', '沟通记录', '往来函件']) await page.getByText(type, { exact: true }).tap()
  await press(page, '确定')
  await press(page, '提交')
  // Submitting leads back to the search, whose result is still there to be ticked.
  await page.locator('[data-page="/pages/document/search"]:not([inert])').waitFor()
  await tick(page, '尽职调查清单.docx')
  // The same file now offers to withdraw the application, so the search has to know of it without
  // a new query.
  await press(page, '撤销申请')
  await press(page, '确认')
  await page.getByText('撤销成功').waitFor()
})

test('a long press begins to choose, with the entry under the finger', async () => {
  const page = await openApp()
  await openPage(page, '/pages/document/index')
  await shown(page).getByText('我的文件夹').tap()
  const { x, y } = (await shown(page).getByText('合同范本').boundingBox())!
  const finger = await putFinger(page, x + 5, y + 5)
  // The choice has to begin while the finger is still down.
  await shown(page).getByText('已选择1项').waitFor()
  await finger.lift()
  // Lifting the finger must neither open the folder nor undo the choice.
  await shown(page).getByRole('checkbox', { name: '选择合同范本', checked: true }).waitFor()
})
