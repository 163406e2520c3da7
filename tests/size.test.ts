/*
 * Sets limits on what the app loads, draws and asks for. codeOf adds up the scripts and styles
 * loaded so far, so the cost of a further page is the difference between two calls. The other
 * tests check that a long list reuses its row elements, and that the rows of a team share one
 * request.
 */
import type { Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { signIn } from '../scripts/sign-in.mjs'
import { pageUrl } from '../src/platform/pages/params'
import { openApp, openPage, quiet } from './browser'

/** The script and style that the app has loaded, without what it fetches ahead. */
async function codeOf(app: Page) {
  await app.waitForLoadState('networkidle')
  return app.evaluate(() => {
    const entries = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
    const code = entries.filter(({ name }) => /\.(js|css)$/.test(name))
    // encodedBodySize is the size before decompression, so the limits apply to what crosses the
    // line.
    return { files: code.length, kilobytes: code.reduce((sum, each) => sum + each.encodedBodySize / 1000, 0) }
  })
}

test('a phone on a bad line has little to load for the login page, the first page after it and all others', async () => {
  const app = await openApp({ account: '' })
  // The replacement does not run its callback, so work put off until the browser is idle does not
  // start and is not counted. An init script takes effect at the next load, hence the reload.
  await app.addInitScript(() => void (window.requestIdleCallback = () => 0))
  await app.reload()
  await app.locator('[data-page="/pages/login/login"]').waitFor()
  const login = await codeOf(app)
  expect(login.files).toBeLessThanOrEqual(6)
  // The lower limit catches a measurement that has missed the code altogether.
  expect(login.kilobytes).toBeGreaterThan(20)
  expect(login.kilobytes).toBeLessThan(101)

  await signIn(app)
  const home = await codeOf(app)
  expect(home.kilobytes - login.kilobytes).toBeLessThan(30)

  // What pages share comes at once, so a heavy library in it has to be imported when it is needed.
  await openPage(app, '/pages/personal/setting')
  expect((await codeOf(app)).kilobytes - home.kilobytes).toBeLessThan(220)
})

test('the rows of a long list are drawn by those that have left it', async () => {
  const app = await openApp()
  const members = Array.from({ length: 1000 }, (_, user_id) => ({ user_id, nickname: `成员${user_id}` }))
  const page = await openPage(app, pageUrl('/pages/im/chat/remove-group-member', members))
  const scroller = page.locator('.page-scroll')
  const scrollTo = async (index: number) => {
    // The index becomes a share of the full height: 300 of 1000 members scrolls to 0.3 of it,
    // where 成员300 has to appear.
    await scroller.evaluate((element, part) => element.scrollTo(0, element.scrollHeight * part), index / 1000)
    await page.getByText(`成员${index}`, { exact: true }).waitFor()
  }
  await scrollTo(300)
  // The handles stay bound to the elements drawn around 300. If one has left the document at 500,
  // it was thrown away instead of being filled anew.
  const rows = await page.locator('.long-list > li').elementHandles()
  await scrollTo(500)
  const stay = await Promise.all(rows.map((row) => row.evaluate(({ isConnected }) => isConnected)))
  expect(stay).not.toContain(false)
})

test('the rows of a team ask once for the colleagues that each of them offers', async () => {
  const app = await openApp()
  const asked: Route[] = []
  // The requests are held so that the rows ask while no answer is there yet. Sharing that begins
  // only with a finished answer would show up as several requests.
  await app.route('**/common/get_admin_list', (route) => void asked.push(route))
  const page = await openPage(app, '/pages/case/pages/edit-member/edit-member?projectId=5001')
  await page.getByText('编辑成员（').waitFor()
  await expect.poll(() => asked.length).toBeGreaterThan(0)
  for (const route of asked) await route.continue()
  await quiet(app)
  expect(asked).toHaveLength(1)
})
