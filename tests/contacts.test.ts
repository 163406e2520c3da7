/*
 * Walks through the contacts tab: colleagues by letter, offices by city, the actions on a phone
 * number and the reading of the position. Opening the tab starts the loading, so the failure tests
 * replace a request, a worker script or a browser call before they tap it. They then lift the
 * fault and check that the same app recovers without a restart.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp } from './browser'

const openTab = (app: Page) => app.getByRole('tab', { name: '通讯录' }).tap()
/**
 * Covered pages stay in the document but are `inert`, so the last one that is not inert is on top.
 */
const topRoute = (app: Page) => app.locator('[data-page]:not([inert])').last().getAttribute('data-page')

test('the tab leads to colleagues by letter and to the offices of the chosen city', async () => {
  const app = await openApp()
  const top = app.locator('[data-page]:not([inert])').last()
  await openTab(app)
  await app.getByText('白露晞').waitFor()
  await app.getByRole('button', { name: 'Z', exact: true }).tap()
  // The name sits far down the list; a position above 700 pixels shows that the letter has
  // scrolled to it.
  await expect.poll(async () => (await app.getByText('赵启铭').boundingBox())?.y).toBeLessThan(700)
  await app.locator('.f-index-list-scroll').evaluate((list) => (list.scrollTop = 0))

  await app.getByRole('button', { name: '法院' }).tap()
  // The city can have more than one button, and a tap on several matches would throw, so the last
  // is taken.
  await top.getByRole('button', { name: '杭州市' }).last().tap()
  await top.getByText('杭州市上城区人民法院', { exact: true }).waitFor()
  await top.getByRole('button', { name: '返回' }).tap()
  await expect.poll(() => topRoute(app)).toBe('/pages/index/index')
  await app.getByRole('button', { name: '检察院' }).tap()
  // No city is asked for this time: the one chosen for the courts also applies to the procurators'
  // offices.
  await top.getByText('杭州市上城区人民检察院', { exact: true }).tap()

  const number = /0571-\d+/
  const line = top.getByRole('button', { name: '案件管理中心' })
  const [phone] = number.exec(await line.innerText())!
  await line.tap()
  await top.getByRole('button', { name: '复制号码' }).tap()
  await top.getByText('复制成功').waitFor()
  expect(await app.evaluate(() => navigator.clipboard.readText())).toBe(phone)
  await top.getByText('复制成功').waitFor({ state: 'hidden' })

  // A `tel:` address cannot be followed in the test, so `open` is replaced by a function that
  // writes the address into the title, where it can be read.
  await app.evaluate(() => Object.assign(globalThis, { open: (url: string) => (document.title = url) }))
  await line.tap()
  await top.getByRole('button', { name: '呼叫' }).tap()
  await expect.poll(() => app.title()).toBe(`tel:${phone}`)

  await top.getByRole('button', { name: '纠错' }).tap()
  await top.getByRole('button', { name: '改电话' }).tap()
  await expect.poll(() => topRoute(app)).toBe('/pages/contacts/change-phone')
  expect(await top.getByRole('textbox').nth(1).inputValue()).toBe(phone)
})

test.each([
  ['a lost connection', 'app_linkman_list', undefined, '网络异常，请稍后重试'],
  ['a refusal', 'app_linkman_list', { code: 0, msg: '服务繁忙' }, '服务繁忙'],
  ['a worker that cannot start', 'name-groups.worker*', undefined, '加载失败，请稍后重试'],
])('%s leaves the directory in place and can be tried again', async (_, path, json, text) => {
  const app = await openApp()
  // A row without `json` breaks the request off; otherwise the call is answered with that refusal.
  await app.route(`**/${path}`, (route) => (json ? route.fulfill({ json }) : route.abort()))
  // The wait starts together with the tap, so a message that shows only briefly is still caught.
  await Promise.all([app.getByText(text).waitFor(), openTab(app)])
  await app.getByRole('button', { name: '法院' }).waitFor()
  await app.unrouteAll()
  await app.getByRole('button', { name: '重新加载' }).tap()
  await app.getByText('白露晞').waitFor()
})

test('offices are in reach without listed colleagues and without an answer about the directory', async () => {
  const app = await openApp()
  const data = [{ id: 1, nickname: 'Alice' }]
  await app.route('**/app_linkman_list', (route) => route.fulfill({ json: { code: 1, msg: '', data } }))
  await app.route('**/option_list', (route) => route.abort())
  await openTab(app)
  await app.getByText('暂无同事').waitFor()
  // The directory answers successfully, but its single entry is not listed, which is why the empty
  // notice appears.
  expect(await app.getByText('Alice').count()).toBe(0)
  await app.getByRole('button', { name: '法院' }).tap()
  await app.getByText('全部城市').waitFor()
})

test.each([
  [1, '您未开启地址权限，请前往系统设置中开启相关权限'],
  [2, '获取当前位置信息失败'],
])('a position that fails with code %i is told, and the next visit keeps one', async (code, text) => {
  const app = await openApp()
  const kept = () => app.evaluate(() => localStorage.getItem('quillmora:longitude'))
  await app.context().grantPermissions(['geolocation'])
  await app.context().setGeolocation({ longitude: 120.15, latitude: 30.25 })
  await app.evaluate((code) => {
    const { geolocation } = navigator
    const { getCurrentPosition } = geolocation
    // Fails once only: the original function is put back before the error is reported, so the next
    // visit gets the position set above.
    geolocation.getCurrentPosition = (_, fail) => {
      geolocation.getCurrentPosition = getCurrentPosition
      fail!({ code } as GeolocationPositionError)
    }
  }, code)
  await openTab(app)
  await app.getByText(text).waitFor()
  expect(await kept()).toBeNull()
  await app.getByRole('tab', { name: '我的' }).tap()
  await openTab(app)
  // Two digits allow a difference below 0.005, so the kept value lies between 120.15 and 120.16.
  // Until something is kept, `Number(null)` gives 0 and the poll goes on.
  await expect.poll(async () => Number(await kept())).toBeCloseTo(120.155, 2)
})
