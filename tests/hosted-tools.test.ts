/*
 * Checks that steps inside a framed tool and pages of the app share the phone's history without
 * getting mixed up.
 */
import { expect, test } from 'vitest'
import { openApp, openPage } from './browser'

test('a hosted tool keeps its steps to itself, and the phone goes back page by page afterwards', async () => {
  const app = await openApp()
  const count = (wanted: number) =>
    app.waitForFunction((wanted) => document.querySelectorAll('[data-page]').length === wanted, wanted)
  const open = () =>
    app.evaluate(() => {
      const token = encodeURIComponent(JSON.parse(localStorage['quillmora:token']))
      const address = `${location.origin}/h5/pages/tools/company-search?token=${token}&deviceType=app`
      return `/pages/ai/tools-h5?url=${encodeURIComponent(address)}`
    })
  await openPage(app, await open())
  const tool = app.frameLocator('iframe')
  for (const company of ['青檐', '澜栎']) {
    await tool.getByPlaceholder('请输入企业名称').fill(company)
    await tool.getByRole('button', { name: company }).click()
    await tool.getByText('所属行业').waitFor()
    // This step back belongs to the tool: it returns to its search, where the second company can
    // be entered.
    if (company === '青檐') await app.evaluate(() => history.back())
  }
  await openPage(app, '/pages/personal/my-answer')
  // Too late: the page that it means lies beneath another.
  const frame = app.frames().find((each) => each.url().includes('/h5/'))!
  await frame.evaluate(() => parent.postMessage([{ action: 'navigateBack' }], '*'))
  // Gives the posted message a turn to be handled; otherwise the count could hold merely because
  // nothing had happened yet.
  await app.evaluate(() => new Promise((next) => setTimeout(next)))
  // The index page, the tool and the answers are all still there.
  await count(3)
  await app.goBack()
  await count(2)
  await app.evaluate(() => $navigateBack())
  await count(1)
  // The tool's own steps must be gone from the history too, or later steps back would seem to do
  // nothing.
  await app.waitForFunction(() => history.state.depth === 1)

  await openPage(app, '/pages/personal/my-answer')
  await app.goBack()
  await count(1)
  expect(await app.evaluate(() => history.state.depth)).toBe(1)
})
