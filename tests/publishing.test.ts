/*
 * Publishes articles and a video and checks that interruptions neither lose nor double them.
 * loseAnswer lets one call reach the server but drops the reply, so the app reports a network
 * error although the entry has arrived. The tests then publish again or leave the editor, and look
 * at the list for the result. The article editor lives in an iframe, the video form in a page of
 * the app itself.
 */
import type { Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, openPage } from './browser'

/** The next call arrives, but its answer does not. */
const loseAnswer = (app: Page, call: string) =>
  app.route(
    `**/${call}`,
    async (route) => {
      // This sends the call to the server for real. With the abort alone nothing would arrive
      // there, and a repeated call could not produce a duplicate. The limit of one time lets the
      // next try through untouched.
      await route.fetch()
      await route.abort()
    },
    { times: 1 },
  )

test('an article outlives a step back and a lost answer, and stands in the list once', async () => {
  const app = await openApp()
  const list = await openPage(app, '/pages/content-module/article-content-list/index?userId=1001')
  const editor = app.frameLocator('iframe')
  const title = editor.getByRole('textbox', { name: '标题' })
  const late: Route[] = []
  // Holds the first request for the tags. Until it is answered the title must stay hidden, so that
  // nothing can be typed too early; later openings of the editor load normally.
  await app.route('**/get_tag_list', (route) => void late.push(route), { times: 1 })
  await list.getByRole('button', { name: '发文章' }).tap()
  await expect.poll(() => late.length).toBe(1)
  expect(await title.isVisible(), 'takes what it would lose').toBe(false)
  await late[0].continue()
  await title.fill('公司减资，债权人怎么办')
  await editor.getByRole('textbox', { name: '正文' }).fill('减资须通知债权人。')
  // Leaves the editor without saving, so the text found at the next opening must come from a kept
  // draft.
  await app.goBack()

  await list.getByRole('button', { name: '发文章' }).tap()
  await editor.getByText('已恢复上次未保存的内容').waitFor()
  expect(await title.inputValue()).toBe('公司减资，债权人怎么办')
  await editor.getByRole('button', { name: '下一步' }).tap()
  await editor.getByRole('button', { name: '换一换' }).tap()
  await editor.getByRole('img', { name: '封面' }).waitFor()
  await editor.getByText('公司治理').tap()
  await loseAnswer(app, 'app_add')
  await editor.getByRole('button', { name: '发布' }).tap()
  await editor.getByText('网络异常').waitFor()
  // The server already has this article, so the second call has to be recognised as the same one
  // for the list to show a single row.
  await editor.getByRole('button', { name: '发布' }).tap()

  const rows = list.getByRole('article').filter({ hasText: '公司减资' })
  await rows.getByText('审核中').waitFor()
  expect(await rows.count()).toBe(1)
})

test('an article that arrived without an answer does not stand in the next one', async () => {
  const app = await openApp()
  const list = await openPage(app, '/pages/content-module/article-content-list/index?userId=1001')
  const editor = app.frameLocator('iframe')
  const title = editor.getByRole('textbox', { name: '标题' })
  await list.getByRole('button', { name: '发文章' }).tap()
  await title.fill('减资公告怎么写')
  await editor.getByRole('textbox', { name: '正文' }).fill('载明减资的数额。')
  await editor.getByRole('button', { name: '下一步' }).tap()
  await loseAnswer(app, 'app_add')
  await editor.getByRole('button', { name: '保存' }).tap()
  await editor.getByText('网络异常').waitFor()
  const back = editor.getByRole('button', { name: '返回' })
  // The first tap returns from the second step of the editor to the first, the next one leaves for
  // the list.
  await back.tap()
  await editor.getByRole('button', { name: '下一步' }).waitFor()
  await back.tap()
  await list.getByText('减资公告怎么写').waitFor()
  await list.getByRole('button', { name: '发文章' }).tap()
  await title.waitFor()
  // The list has shown that the article arrived, so its text may no longer come back as an unsaved
  // draft, even though the app got no answer.
  expect(await title.inputValue()).toBe('')
})

test('seven taps publish a video, once, though the answer was lost', async () => {
  const app = await openApp()
  const list = await openPage(app, '/pages/content-module/video-content-list/index?userId=1001')
  await list.getByRole('button', { name: '发视频' }).tap()
  const form = app.locator('[data-page="/pages/content-module/create-content-video/index"]')
  // The event is awaited together with the tap, since the chooser may open before a later wait
  // would begin.
  const [chooser] = await Promise.all([
    app.waitForEvent('filechooser'),
    form.getByRole('button', { name: '添加视频' }).tap(),
  ])
  await chooser.setFiles('server/documents/clip.mp4')
  await form.getByLabel('标题').fill('减资三分钟')
  await form.getByText('栏目').tap()
  await form.getByRole('button', { name: '合同纠纷' }).tap()
  await form.getByRole('button', { name: '确定' }).tap()
  await form.getByRole('img', { name: '封面' }).waitFor()
  await loseAnswer(app, 'app_add')
  const publish = form.getByRole('button', { name: '发布', exact: true })
  await Promise.all([form.getByText('网络异常').waitFor(), publish.tap()])
  // The seventh tap: five lead up to the form's 发布, the sixth loses its answer and this one
  // repeats it.
  await publish.tap()

  const rows = list.getByRole('article').filter({ hasText: '减资三分钟' })
  await rows.getByText('审核中').waitFor()
  expect(await rows.count()).toBe(1)
})
