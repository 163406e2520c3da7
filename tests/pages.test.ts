/*
 * Tests how pages are stacked, left and loaded, in a real browser with the app running. The stack
 * is read from the document: every open page is an element with `data-page`, the lowest first, so
 * counts and positions of these elements tell what is open. Pages are opened through the app's
 * global navigation functions or by taps, and closed through the browser's history, which has to
 * stay in step with the stack. Each test opens an app of its own, so none depends on another.
 */
import { existsSync } from 'node:fs'
import type { Locator } from 'playwright-core'
import { describe, expect, test } from 'vitest'
import { signIn } from '../scripts/sign-in.mjs'
import { routes } from '../src/routes'
import { openApp, openPage, quiet } from './browser'

const demo = '/pages/component-demo/demo-index'
const pages = '[data-page]'
/**
 * The first route that has no view file, or undefined when all have one; the test of failing
 * navigation then leaves it out.
 */
const withoutPage = routes.map(({ path }) => path).find((path) => !existsSync(`src${path}.vue`))

describe('the page stack', () => {
  test('keeps the page beneath alive, out of reach and at its place', async () => {
    const app = await openApp()
    const page = await openPage(app, '/pages/personal/my-answer')
    await page.locator('article').first().waitFor()
    // What arrives later may move what is in view.
    await quiet(app)
    await page.locator('.page-scroll').evaluate((element) => element.scrollTo(0, 700))
    await openPage(app, `${demo}?block=f-icon`)
    // The tabs are at 0, the answers at 1 and the demo on top. A bare `inert` reads as an empty
    // string, so the check is against null.
    expect(await app.locator(pages).nth(1).getAttribute('inert')).not.toBeNull()
    await app.goBack()
    // The page on top must be gone from the document before the place of the one beneath is read.
    await app.waitForFunction(() => document.querySelectorAll('[data-page]').length === 2)
    expect(
      await app
        .locator('.page-scroll')
        .nth(1)
        .evaluate((element) => element.scrollTop),
    ).toBe(700)
  })

  test('goes back with the browser, one page at a time, and starts afresh on reload', async () => {
    const app = await openApp()
    const count = (wanted: number) =>
      app.waitForFunction((wanted) => document.querySelectorAll('[data-page]').length === wanted, wanted)
    // The same block comes twice, so one address may stand in the stack more than once. With the
    // tabs that makes four pages; one step back leaves three, and `delta: 2` leaves one.
    for (const block of ['f-icon', 'f-space', 'f-icon']) await openPage(app, `${demo}?block=${block}`)
    await count(4)
    await app.goBack()
    await count(3)
    await app.evaluate(() => $navigateBack({ delta: 2 }))
    await count(1)
    await openPage(app, `${demo}?block=f-icon`)
    await app.reload()
    await count(1)
    expect(await app.evaluate(() => history.state.depth)).toBe(1)
  })

  test('closes a popup with the browser, then leaves the app from its lowest page', async () => {
    const app = await openApp()
    await app.evaluate((url) => $reLaunch({ url }), `${demo}?block=kx-popup`)
    await app.getByRole('button', { name: '更多操作' }).click()
    await app.getByRole('dialog').waitFor()
    await app.evaluate(() => history.back())
    await app.getByRole('dialog').waitFor({ state: 'hidden' })
    // The popup must have given its step in the history back first; only then is the next step one
    // from the lowest page.
    await app.waitForFunction(() => history.state?.depth === 1)
    await app.evaluate(() => history.back())
    await app.getByText('再按一次退出应用').waitFor()
    // The first step back only showed the message. This second one really leaves, to the blank
    // page on which the browser tab began.
    await app.goBack()
    expect(app.url()).toBe('about:blank')
  })

  test.each([
    ['slides a page away', false],
    ['moves no page that the browser has slid away itself', true],
  ])('%s', async (_, isGone) => {
    const app = await openApp({ reducedMotion: 'no-preference' })
    await openPage(app, `${demo}?block=f-icon`)
    const slides = await app.evaluate(
      (isGone) =>
        new Promise((resolve) => {
          // Set on the prototype, so that the real event that `history.back()` brings carries the
          // wanted value.
          Object.defineProperty(PopStateEvent.prototype, 'hasUAVisualTransition', { value: isGone })
          const watch = new MutationObserver(() => {
            const top = document.querySelector('[data-page$="demo-index"]')
            // Whichever comes first decides: the page gets the class `leaving`, which means that
            // it slides, or it is gone from the document without it.
            if (!top || top.matches('.leaving')) resolve(Boolean(top))
          })
          // Must watch before the step back. `attributes` catches the class and `childList` the
          // removal.
          watch.observe(document.body, { subtree: true, childList: true, attributes: true })
          history.back()
        }),
      isGone,
    )
    expect(slides).toBe(!isGone)
  })

  test('closes a picture with the browser before the page that shows it', async () => {
    const app = await openApp()
    const page = await openPage(app, '/pages/personal/feedback/list')
    await page.getByRole('button', { name: '查看图片1' }).first().click()
    const preview = app.getByRole('dialog', { name: '图片预览' })
    await preview.waitFor()
    await app.goBack()
    await preview.waitFor({ state: 'hidden' })
    expect(await app.locator(pages).count()).toBe(2)
  })

  test('gives a new page the focus, and takes it back to where it was', async () => {
    const app = await openApp()
    // Matches the element only while it has the focus itself, so the wait ends when the focus
    // arrives.
    const focused = (element: Locator) => element.and(app.locator(':focus')).waitFor()
    await app.getByRole('tab', { name: '我的' }).click()
    const settings = app.getByRole('button', { name: '设置' })
    await settings.click()
    await focused(app.getByRole('region', { name: '设置' }))
    await app.goBack()
    await focused(settings)

    const feedback = await openPage(app, '/pages/personal/feedback/feedback')
    await feedback.locator('textarea').first().fill('打不开')
    await openPage(app, '/pages/contacts/internal-contacts/internal-contacts-search')
    await focused(app.getByPlaceholder('请输入关键字搜索'))
    await app.goBack()
    // The field itself would bring up the keyboard.
    await focused(feedback)

    // Puts the keyboard away as it opens, and nothing else.
    await focused(await openPage(app, '/pages/approve/finance/normal_approve_payout_apply'))
  })

  test('opens a page once, however long its code takes and whoever taps meanwhile', async () => {
    const app = await openApp()
    await app.getByRole('tab', { name: '我的' }).click()
    const settings = app.getByRole('button', { name: '设置' })
    await settings.waitFor()
    // Every request for code waits on this one promise, which keeps the page's code away until
    // `bringCode` is called.
    let bringCode = () => {}
    const brought = new Promise<void>((resolve) => (bringCode = resolve))
    await app.route('**/assets/**', async (route) => {
      await brought
      await route.continue()
    })
    for (let tap = 0; tap < 3; tap++) {
      await settings.click({ force: true })
      // Longer than the 200 ms that hold off double taps, so that wait alone would not stop the
      // second and third tap.
      await app.waitForTimeout(300)
    }
    bringCode()
    await app.waitForSelector('[data-page="/pages/personal/setting"]')
    // Gives a second copy of the page time to turn up before the pages are counted.
    await app.waitForTimeout(500)
    expect(await app.locator(pages).count()).toBe(2)
  })

  test.each(['/pages/nowhere', ...(withoutPage ? [withoutPage] : [])])(
    'fails the navigation to %s',
    async (url) => {
      const app = await openApp()
      const failure = await app.evaluate(
        (url) => new Promise((resolve) => $navigateTo({ url, fail: ({ errMsg }) => resolve(errMsg) })),
        url,
      )
      expect(failure).toBe(`navigateTo:fail no page at ${url}`)
    },
  )

  test('keeps parameters out of the address bar and the history', async () => {
    const app = await openApp()
    await openPage(app, `${demo}?block=f-icon&client=secret`)
    // The whole state is written out, so a parameter would be found however deep it lies.
    expect(await app.evaluate(() => location.href + JSON.stringify(history.state))).not.toContain('secret')
  })

  test('leaves the memory where it was, however many pages open and close', async () => {
    const app = await openApp()
    // The shell fetches the other tabs when idle, which is no leak.
    await quiet(app)
    // The wait that keeps double taps from opening a page twice would make this take minutes.
    await app.evaluate(() => {
      // The real function is kept first, or the replacement would call itself. Only timers of
      // exactly 200 ms are cut to 0; all others keep their time.
      const wait = window.setTimeout
      window.setTimeout = ((run: () => void, time: number) =>
        wait(run, time === 200 ? 0 : time)) as typeof wait
    })
    const client = await app.context().newCDPSession(app)
    const openAndClose = (times: number) =>
      app.evaluate(
        async ({ times, url }) => {
          for (let round = 0; round < times; round++) {
            // Each step is awaited, so there is never more than one extra page, and what remains
            // afterwards was held by something.
            await new Promise<void>((success) => $navigateTo({ url, success }))
            await new Promise<void>((success) => $navigateBack({ success }))
          }
          // Lets the last page finish leaving before anything is measured.
          await new Promise((resolve) => setTimeout(resolve, 500))
        },
        { times, url: `${demo}?block=f-icon` },
      )
    const measure = async () => {
      await quiet(app)
      // What an animation has just let go needs more than one collection.
      for (let round = 0; round < 4; round++) {
        await client.send('HeapProfiler.collectGarbage')
        await app.waitForTimeout(300)
      }
      const { usedSize } = await client.send('Runtime.getHeapUsage')
      const { nodes } = await client.send('Memory.getDOMCounters')
      return { megabytes: usedSize / 1e6, nodes }
    }
    // The browser itself takes some for code that it sees often.
    await openAndClose(20)
    const before = await measure()
    await openAndClose(40)
    const after = await measure()
    // Forty pages that were held would cost thirty.
    expect(after.megabytes - before.megabytes).toBeLessThan(5)
    // Over forty rounds this allows about twelve nodes a round.
    expect(after.nodes - before.nodes).toBeLessThan(500)
  })
})

describe('the tabs', () => {
  // Runs in the page. A picture that is not loaded, or failed to load, has a natural width of 0.
  const hasAllPictures = () => [...document.images].every(({ naturalWidth }) => naturalWidth > 0)

  test('open without a network once the shell has stood for a while', async () => {
    const app = await openApp()
    await quiet(app)
    await app.context().setOffline(true)
    await app.getByRole('tab', { name: '通讯录' }).click()
    await app.getByRole('heading', { name: '通讯录' }).waitFor()
    const icons = app.getByRole('tablist').locator('img')
    const widths = await icons.evaluateAll((all) =>
      all.map((icon) => (icon as HTMLImageElement).naturalWidth),
    )
    expect(Math.min(...widths)).toBeGreaterThan(0)
    await app.getByRole('tab', { name: '我的' }).click()
    await app.getByRole('button', { name: '设置' }).waitFor()
    await app.context().setOffline(false)
    // Pictures that failed without a network must come by themselves now, as nothing reloads the
    // page.
    await app.waitForFunction(hasAllPictures)
  })

  test('say that their code could not be fetched, and fetch it when the network is back', async () => {
    const app = await openApp({ account: '' })
    // Leaves no time for loading ahead.
    await app.evaluate(() => void (window.requestIdleCallback = () => 0))
    // The app was opened without an account so that the line above could come first: the shell
    // appears only after signing in and then finds no idle time.
    await signIn(app)
    await app.context().setOffline(true)
    await app.getByRole('tab', { name: '我的' }).click()
    await app.getByText('加载失败').waitFor()
    await app.context().setOffline(false)
    // Nothing is tapped after the network returns, so the tab has to try again by itself.
    await app.getByRole('button', { name: '设置' }).waitFor()
  })
})
