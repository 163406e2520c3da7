/*
 * Follows one problem report from the personal tab through the form and the list to its detail
 * page.
 */
import { expect, test } from 'vitest'
import { openApp } from './browser'

test('a technical problem goes out with its pictures and stands first in the list', async () => {
  const app = await openApp()
  // Pages beneath the current one stay in the document but are inert; this locator is evaluated
  // anew at each use, so it follows the navigation.
  const top = app.locator('[data-page]:not([inert])').last()
  await app.getByRole('tab', { name: '我的' }).tap()
  await app.getByRole('button', { name: '问题反馈' }).tap()
  await app.getByText('待处理').waitFor()
  await top.getByRole('button', { name: '问题反馈' }).tap()

  await top.getByRole('radio', { name: '技术问题' }).tap()
  const send = top.getByRole('button', { name: '提交' })
  expect(await send.isDisabled()).toBe(true)
  await top.getByRole('textbox', { name: '问题描述' }).fill('开庭提醒没有响铃，手机音量是打开的。')
  const [chooser] = await Promise.all([
    app.waitForEvent('filechooser'),
    top.getByRole('button', { name: '添加图片' }).tap(),
  ])
  await chooser.setFiles(['public/static/icon-180.png', 'public/static/icon-192.png'])
  // The button for a second picture exists only once both are in, so nothing is sent too early.
  await top.getByRole('button', { name: '移除图片2' }).waitFor()
  await send.tap()

  const card = app.locator('[data-page="/pages/personal/feedback/list"]:not([inert]) article').first()
  await card.getByText('开庭提醒没有响铃').tap()
  const detail = app.locator('[data-page="/pages/personal/feedback/detail"]')
  await detail.getByText('待处理').waitFor()
  await detail.getByRole('button', { name: '查看图片2' }).tap()
  // The count shows that both pictures were stored and that the tapped one opened.
  await app.getByRole('dialog', { name: '图片预览' }).getByText('2 / 2').waitFor()
})
