/*
 * Tests the directory of offices: choosing a city and an area, searching, and coping with answers
 * that are late or refused. The timing tests catch a request with `holdBack`, let the user move on
 * and then let it go with `release`, so that an old answer arrives after a newer one. `holdBack`
 * has to be called before the step that sends its request. The pages are opened directly through
 * addresses built at the top.
 */
import type { Locator, Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { pageUrl } from '../src/platform/pages/params'
import { openApp, openPage } from './browser'

const folder = '/pages/contacts/internal-contacts/internal-contacts'
const courtsIn = (default_city: string) => ({ name: '法院', code: 3, default_city })
const chooserUrl = pageUrl(`${folder}-select-city`, courtsIn(''))
const officesUrl = pageUrl(`${folder}-detail`, courtsIn('杭州市'))
const searchUrl = `${folder}-search`

const typeInto = (page: Locator, text: string) => page.getByRole('textbox').fill(text)

test('the first city leads to its offices and another one comes back to them', async () => {
  const app = await openApp()
  await openPage(app, chooserUrl)
  const chooser = app.locator(`[data-page="${folder}-select-city"]`)
  const offices = app.locator(`[data-page="${folder}-detail"]`)
  const shows = (name: string) => offices.getByText(name, { exact: true }).waitFor()

  await chooser.getByRole('button', { name: '宁波市' }).last().tap()
  await shows('宁波市海曙区人民法院')
  // Choosing an area replaces the list, so the court of the former area must be gone.
  await offices.getByRole('tab', { name: '江北区' }).tap()
  await shows('宁波市江北区人民法院')
  expect(await offices.getByText('宁波市海曙区人民法院').count()).toBe(0)

  await offices.getByRole('button', { name: '切换城市' }).tap()
  // The city chosen a moment ago now counts as an earlier one, which brings up this heading.
  await chooser.getByText('历史选择').waitFor()
  await typeInto(chooser, '绍')
  await chooser.getByText('相关城市').waitFor()
  await chooser.getByRole('button', { name: '绍兴市' }).tap()
  await shows('绍兴市越城区人民法院')
  // The area chosen in the former city does not carry over; an area of the new city is selected.
  expect(await offices.getByRole('tab', { selected: true }).innerText()).toBe('越城区')

  // One step back reaches the start page, so no city chooser may be left underneath.
  await offices.getByRole('button', { name: '返回' }).tap()
  await app.locator('[data-page="/pages/index/index"]:not([inert])').waitFor()
})

test('no city shows before the earlier ones, which would move it away', async () => {
  const app = await openApp()
  // Set up before the page opens, since opening it sends both requests.
  const held = holdBack(app, 'history_city_list', '')
  const all = app.waitForResponse('**/city_list')
  const page = await openPage(app, chooserUrl)
  await (await all).finished()
  const route = await held
  // The cities have arrived and the earlier ones have not. The pause gives the page time to draw
  // them too soon, which the count would reveal.
  await app.waitForTimeout(100)
  const city = page.getByRole('button', { name: '北京市' })
  expect(await city.count()).toBe(0)
  await release(app, 'history_city_list', route)
  await city.first().waitFor()
})

test('the search shows the first hits of each kind, and all of one', async () => {
  const app = await openApp()
  const page = await openPage(app, searchUrl)
  const titles = page.getByRole('heading')
  const rows = page.locator('.office-row')
  expect(await page.getByRole('textbox').evaluate((field) => field === document.activeElement)).toBe(true)

  await typeInto(page, '清')
  await page.getByText('公安通讯录').waitFor()
  expect(await titles.allInnerTexts()).toEqual(['所内通讯录', '法院通讯录', '检察院通讯录', '公安通讯录'])
  // Two colleagues and nine offices, the latter spread over the three office headings.
  expect([await page.locator('.search-colleague').count(), await rows.count()]).toEqual([2, 9])

  await page.getByRole('button', { name: '更多' }).first().tap()
  // `parseInt` stops at the first character that is no digit, so 条 and the rest of the text do no
  // harm.
  const total = parseInt(await page.getByText(/^\d+条\s相关结果$/).innerText())
  expect([await titles.allInnerTexts(), await rows.count()]).toEqual([['法院通讯录'], 20])
  // The list begins with 20 rows, and reaching its end has to load the others up to the stated
  // total.
  await page.locator('.page-scroll').evaluate((scroller) => scroller.scrollTo(0, scroller.scrollHeight))
  await expect.poll(() => rows.count()).toBe(total)

  await typeInto(page, '')
  // The old headings must be gone first, or the check below could read them instead of the new
  // result.
  await titles.first().waitFor({ state: 'detached' })
  await typeInto(page, '13800000002')
  await page.getByText('顾念慈').waitFor()
  expect(await titles.allInnerTexts()).toEqual(['所内通讯录'])
})

const tapArea = (page: Locator, name: string) => page.getByRole('tab', { name }).tap()

test.each([
  ['cities', chooserUrl, 'city_list', typeInto, ['湖', '台'], '湖州市', '台州市'],
  [
    'an area',
    officesUrl,
    'list',
    tapArea,
    ['西湖区', '滨江区'],
    '杭州市西湖区人民法院',
    '杭州市滨江区人民法院',
  ],
  ['colleagues', searchUrl, 'app_linkman_list', typeInto, ['周', '江'], '周砚秋', '江语桐'],
])('a late answer about %s does not replace a newer one', async (_, url, call, ask, asked, old, wanted) => {
  const app = await openApp()
  const page = await openPage(app, url)
  // Only a request that names the first text is held: with '周' and '江', the one for '周' waits and
  // the one for '江' goes through.
  const held = holdBack(app, call, asked[0])
  await ask(page, asked[0])
  const route = await held
  await ask(page, asked[1])
  const shown = (text: string) =>
    page.locator('main').getByText(text, { exact: true }).filter({ visible: true })
  await shown(wanted).waitFor()
  // The old answer arrives last; the newer result has to stay, and nothing of the old one may
  // show.
  await release(app, call, route)
  expect([await shown(wanted).count(), await shown(old).count()]).toEqual([1, 0])
})

test('late areas of a former city leave the area that was chosen since', async () => {
  const app = await openApp()
  // The areas of 杭州市 stay on their way while the user moves to 宁波市 and picks an area there.
  const held = holdBack(app, 'area_list', '杭州市')
  const page = await openPage(app, officesUrl)
  await page.getByRole('button', { name: '切换城市' }).tap()
  await app.getByRole('button', { name: '宁波市' }).last().tap()
  await tapArea(page, '江北区')
  await release(app, 'area_list', await held)
  expect(await page.getByRole('tab', { selected: true }).innerText()).toBe('江北区')
})

/** Gives the request of a call that names a text, before it reaches the server. */
const holdBack = (app: Page, call: string, text: string) =>
  new Promise<Route>((resolve) =>
    app.route(`**/${call}`, (route) =>
      route.request().postData()?.includes(text) ? resolve(route) : route.continue(),
    ),
  )

/** Lets a request go, and its answer do what it can. */
async function release(app: Page, call: string, route: Route) {
  // Waiting begins before the request goes on, so a quick answer is not missed.
  const late = app.waitForResponse(`**/${call}`)
  await route.continue()
  await (await late).finished()
  // The body is complete by now; the pause gives the page time to act on it, so a wrong change
  // would be visible to the check that follows.
  await app.waitForTimeout(100)
}

test.each([
  ['city_list', chooserUrl, '', '西安市'],
  ['list', officesUrl, '', '杭州市上城区人民法院'],
  ['list', searchUrl, '上城', '杭州市上城区人民法院'],
])('a refused %s says so and can be tried again', async (call, url, text, wanted) => {
  const app = await openApp()
  await app.route(`**/psoaddress/${call}`, (route) => route.fulfill({ json: { code: 0, msg: '服务繁忙' } }))
  const page = await openPage(app, url)
  if (text) await typeInto(page, text)
  await page.getByText('服务繁忙').waitFor()
  // The refusal has to be lifted before the retry, which would otherwise meet it again.
  await app.unrouteAll()
  await page.getByRole('button', { name: '重新加载' }).tap()
  await page.getByText(wanted, { exact: true }).waitFor()
})
