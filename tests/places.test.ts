/*
 * Tests the pages that let somebody choose a place, by search or on a map. openChooser opens one
 * from its demo block and returns that block too, since the chosen place is shown there. Routes
 * hold or abort the requests for places and addresses, so a test decides when an answer arrives
 * and whether it does. The own position is set on the browser context before the button that asks
 * for it is tapped.
 */
import type { Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { openBlock, putFinger } from './browser'

/** Opens a chooser from the demo page, which shows its answer. */
async function openChooser(button: string, route: string) {
  const { page, block } = await openBlock('choose-place')
  await block.getByRole('button', { name: button }).click()
  const chooser = page.locator(`[data-page="${route}"]`)
  await chooser.waitFor()
  return { page, block, chooser }
}

async function setPosition(page: Page, longitude: number, latitude: number) {
  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation({ longitude, latitude })
}

const openSearch = (button: string, name: string) => openChooser(button, `/pages/components/${name}/${name}`)

test('a court is found, shown on the map and answered, also after a look at the own position', async () => {
  const { page, block, chooser } = await openSearch('选择法院', 'choice-court')
  await setPosition(page, 120.15, 30.27)
  // The wait is set up before the typing, or the request could be gone before anything listens for
  // it.
  const asked = page.waitForRequest(/place\/text/)
  // Nothing is clicked first, so the search field must already have the focus. The leading space
  // has to be dropped and 法院 added: " 西湖法院" is asked as 西湖法院法院. The first request must carry the
  // whole word, so a search may not go out at the first key.
  await page.keyboard.type(' 西湖法院')
  const request = await asked
  // The whole list is compared in order, so a parameter that is added, missing or moved fails the
  // test.
  expect([...new URL(request.url()).searchParams]).toEqual([
    ['key', expect.any(String)],
    ['keywords', '西湖法院法院'],
    ['city', '南昌'],
    ['citylimit', 'false'],
    ['type', '政府机构及社会团体'],
  ])
  // The map service is a stranger to the login.
  expect(await request.allHeaders()).not.toHaveProperty('authorization')

  const court = chooser.getByRole('button', { name: '杭州市西湖区人民法院 西湖区' })
  await court.waitFor()
  const confirm = chooser.getByRole('button', { name: '确定' })
  // Waiting begins together with the click, so a notice that shows only briefly is not missed.
  await Promise.all([chooser.getByText('请选择一个地址').waitFor(), confirm.click()])
  await court.click()
  const pin = chooser.locator('.leaflet-marker-icon')
  // The handle stays bound to this one marker element. Once it has left the document, the map has
  // reacted to the own position, and the court must still be pressed after that.
  const before = await pin.elementHandle()
  await chooser.getByRole('button', { name: '我的位置' }).click()
  await expect.poll(() => before!.evaluate((element) => element.isConnected)).toBe(false)
  expect(await court.getAttribute('aria-pressed')).toBe('true')
  await confirm.click()
  await block.getByText('name：杭州市西湖区人民法院').waitFor()
})

test('only the newest search counts, and a failed one keeps the places', async () => {
  const { page, chooser } = await openSearch('选择地址', 'choice-location')
  const field = chooser.getByPlaceholder('搜索地点')
  // Holds the search for 杭州 until a newer one has been answered.
  const late: Route[] = []
  await page.route(/place\/text/, (route) => {
    const keywords = new URL(route.request().url()).searchParams.get('keywords')
    if (keywords === '杭州') late.push(route)
    else if (keywords === '宁波') void route.abort()
    else void route.continue()
  })
  await field.fill('杭州')
  await expect.poll(() => late.length).toBe(1)
  await field.fill('温州火车站')
  const found = chooser.getByRole('button', { name: /温州火车站/ })
  await found.waitFor()
  const answered = page.waitForResponse(/place\/text/)
  // The older answer arrives last. Waiting for its body to finish gives the page the chance to
  // show it wrongly before the list is checked.
  await late[0].continue()
  await (await answered).finished()

  await field.fill('宁波')
  await chooser.getByText('获取地址信息失败').waitFor()
  expect(await chooser.getByText('加载中').count()).toBe(0)
  // The one entry left is 温州火车站: neither the late answer for 杭州 nor the failed search for 宁波 may
  // replace it.
  expect(await chooser.getByRole('listitem').count()).toBe(1)
  await found.waitFor()

  // Enter must repeat the failed search although the keywords are the same. The request alone is
  // enough, since the route still aborts it.
  const again = page.waitForRequest(/place\/text/)
  await field.press('Enter')
  await again
})

async function openMap() {
  const opened = await openChooser('在地图上选择', '/pages/common/choose-location/choose-location')
  const confirm = opened.chooser.getByRole('button', { name: '确定位置' })
  await opened.chooser.getByRole('region', { name: '地图' }).waitFor()
  return { ...opened, confirm }
}

/** Moves the pin, which the service is then asked to name. */
async function flickMap(page: Page) {
  const asked = page.waitForRequest(/geocode/)
  const finger = await putFinger(page, 100, 300)
  // Eight moves of 20 px take the finger from 100 to 260. The function returns when the request
  // goes out, not when it is answered, so callers can hold or abort the answer.
  for (let x = 120; x <= 260; x += 20) await finger.moveTo(x, 300)
  await finger.lift()
  await asked
}

test('a moved pin is answered only with its own address', async () => {
  const { page, block, chooser, confirm } = await openMap()
  await page.route(/geocode/, (route) => route.abort())
  await flickMap(page)
  await Promise.all([chooser.getByRole('status').getByText('获取地址信息失败').waitFor(), confirm.click()])
  await page.unroute(/geocode/)

  const naming: Route[] = []
  await page.route(/geocode/, (route) => void naming.push(route))
  await flickMap(page)
  // Confirmed once, while the address is still pending. When the held request goes on, the answer
  // must reach the block without a second tap.
  await confirm.click()
  await expect.poll(() => naming.length).toBe(1)
  await chooser.getByText('定位中...').waitFor()
  await naming[0].continue()
  await block.getByText(/address：浙江省杭州市西湖区/).waitFor()
  await block.getByText('name：西湖区人民法院').waitFor()
})

test('the own position can be asked for once there is a map to show it', async () => {
  const { page, block } = await openBlock('choose-place')
  const late: Route[] = []
  // Holds back the script that draws the map, so the page can be seen in the state before it: the
  // confirm button is there, the one for the own position is not.
  await page.route('**/map-canvas-*.js', (route) => void late.push(route))
  await block.getByRole('button', { name: '在地图上选择' }).click()
  await expect.poll(() => late.length).toBe(1)
  const locate = page.getByRole('button', { name: '我的位置' })
  await page.getByRole('button', { name: '确定位置' }).waitFor()
  expect(await locate.count()).toBe(0)
  await late[0].continue()
  await locate.waitFor()
})

test('a pin outside China is refused and stays where it is', async () => {
  const { page, chooser, confirm } = await openMap()
  await setPosition(page, 2.3522, 48.8566)
  const asked: string[] = []
  // Requests without a location add an empty string, which the filter below drops. What remains
  // must be exactly one question about the new position.
  page.on('request', (request) => asked.push(new URL(request.url()).searchParams.get('location') ?? ''))
  await chooser.getByRole('button', { name: '我的位置' }).click()
  const nameless = chooser.getByText('获取地址信息失败')
  await nameless.waitFor()
  expect(asked.filter(Boolean)).toEqual(['2.3522,48.8566'])
  await confirm.click()
  const notice = page.locator('[data-page="/pages/common/highest-level-page/highest-level-page"]')
  await notice.getByText('当前地点不在中国境内,请重新选择').waitFor()
  await notice.waitFor({ state: 'detached' })
  // A trial click checks that the button could be clicked, without doing it. It would fail if the
  // notice still covered the page.
  await confirm.click({ trial: true })
  await nameless.waitFor()
})
