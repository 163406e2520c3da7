/*
 * Checks the gestures on an enlarged picture and the ways back to the top of a list. Double taps
 * are click events sent from within the page, while the two fingers are touch events sent through
 * the DevTools protocol. The bounding box of the picture, polled until it settles, tells how far
 * it was enlarged and around which point.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, openPage } from './browser'

/** Both taps reach the app at once, however busy the machine is. */
const doubleTap = (element: Locator, x: number, y: number) =>
  element.evaluate(
    (element, [clientX, clientY]) => {
      for (let tap = 0; tap < 2; tap++) {
        element.dispatchEvent(new MouseEvent('click', { bubbles: true, clientX, clientY }))
      }
    },
    [x, y],
  )

async function openPicture(app: Page) {
  const page = await openPage(app, '/pages/personal/feedback/list')
  await page.getByRole('button', { name: '查看图片1', exact: true }).first().click()
  const picture = app.getByRole('dialog', { name: '图片预览' }).locator('img').first()
  // Waits until the picture is decoded and laid out at a height below 300, since the gestures rely
  // on its size and place.
  await picture.evaluate((picture: HTMLImageElement) => picture.decode())
  await expect.poll(async () => (await picture.boundingBox())?.height).toBeLessThan(300)
  return picture
}

test('a double tap enlarges a picture around the finger, another shows it whole again', async () => {
  const app = await openApp()
  const picture = await openPicture(app)
  await doubleTap(picture, 100, 400)
  // The point stays under the finger: 100 px of 390 are 250 px of 975.
  await expect.poll(() => picture.boundingBox()).toMatchObject({ x: -150, width: 975 })
  await doubleTap(picture, 100, 400)
  await expect.poll(() => picture.boundingBox()).toMatchObject({ x: 0, width: 390 })
})

test('two fingers enlarge a picture as far as they spread', async () => {
  const app = await openApp()
  const picture = await openPicture(app)
  const devtools = await app.context().newCDPSession(app)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: number[]) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: places.map((x, id) => ({ x, y: 420, id })),
    })
  await touch('touchStart', 170, 220)
  await touch('touchMove', 145, 245)
  // The fingers spread from 50 to 150 px, three times as far, so 390 px become 1170. Their middle
  // stays at 195, which puts the left edge at 195 - 3 × 195 = -390.
  await touch('touchMove', 120, 270)
  await touch('touchEnd')
  await expect.poll(() => picture.boundingBox()).toMatchObject({ x: -390, width: 1170 })
})

test('the title bar and the active tab lead back to the top, also of a list within the page', async () => {
  const app = await openApp()
  const tab = app.getByRole('tab', { name: '通讯录' })
  await tab.click()
  const list = app.locator('.f-index-list-scroll')
  await list.getByText('程若安').waitFor()
  const top = () => list.evaluate(({ scrollTop }) => scrollTop)
  const act = [() => tab.click(), () => doubleTap(app.getByRole('heading', { name: '通讯录' }), 195, 22)]
  for (const goUp of act) {
    // A smooth scroll that begins before this one has ended can be lost.
    await list.evaluate(
      (list) =>
        new Promise((ended) => {
          // The listener is added before the scrolling starts, or the end could pass unnoticed.
          list.addEventListener('scrollend', ended, { once: true })
          list.scrollTo(0, 900)
        }),
    )
    // Makes sure that the list has really moved; otherwise a top of 0 afterwards would prove
    // nothing.
    expect(await top()).toBe(900)
    await goUp()
    await expect.poll(top).toBe(0)
  }
})
