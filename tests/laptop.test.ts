/*
 * Runs the app in a desktop-sized window without touch and checks what mouse and keyboard do
 * there: dragging instead of swiping, Enter and Shift+Enter in the chat field, Escape on the
 * picture preview, and the browser's question before a reload. Each test opens the app with the
 * same laptop options, and drag supplies the mouse gesture.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, openPage, quiet } from './browser'

const laptop = { width: 1280, height: 800, isMobile: false, hasTouch: false }

/**
 * Presses in the middle of the element and lets go the given number of pixels to the side, a
 * negative number meaning left. Five steps give the page mouse moves in between instead of one
 * jump.
 */
async function drag(what: Locator, across: number) {
  const { x, y, width, height } = (await what.boundingBox())!
  const { mouse } = what.page()
  await mouse.move(x + width / 2, y + height / 2)
  await mouse.down()
  await mouse.move(x + width / 2 + across, y + height / 2, { steps: 5 })
  await mouse.up()
}

test('a mouse reaches what a finger swipes to, and opens nothing by it', async () => {
  const app = await openApp(laptop)
  await quiet(app)
  await app.getByRole('tab', { name: '案件' }).click()
  const row = app.locator('.kx-swipe-action-item').first()
  await drag(row, -120)
  // Playwright waits until the button can take a click, so this passes only once the drag has
  // brought it into reach.
  await row.getByRole('button', { name: '关注', exact: true }).click()
  await row.getByRole('button', { name: '取消关注' }).waitFor()

  const feedback = await openPage(app, '/pages/personal/feedback/detail?id=9301')
  await feedback.locator('.picture-grid img').first().click()
  await app.getByText('1 / 2').waitFor()
  await drag(app.getByRole('dialog', { name: '图片预览' }), -120)
  await app.getByText('2 / 2').waitFor()
  await app.keyboard.press('Escape')
  await app.getByText('2 / 2').waitFor({ state: 'detached' })
  expect(await feedback.isVisible()).toBe(true)
})

test('Enter sends a message, and with the shift key breaks its line', async () => {
  const app = await openApp(laptop)
  const chat = await openPage(
    app,
    `/pages/im/chat/chat?params=${encodeURIComponent('{"conversation_id":"C2C1008"}')}`,
  )
  const field = chat.getByPlaceholder('说点什么吧~~')
  await field.fill('材料已收到')
  await field.press('Shift+Enter')
  await app.keyboard.type('明天回复')
  await field.press('Enter')
  await chat.locator('.message-row').getByText('材料已收到\n明天回复').waitFor()
  expect(await field.inputValue()).toBe('')
})

test('a reload by hand asks before it drops what was typed', async () => {
  const app = await openApp(laptop)
  const form = await openPage(app, '/pages/kf-work-order/add')
  const text = form.getByRole('textbox').first()
  await text.click()
  // Browsers ask before unloading only when the user has acted on the page, which this real click
  // and key press provide.
  await text.pressSequentially('王')
  // Listens before the reload starts, because Playwright answers a dialog by itself when nobody
  // listens.
  const question = app.waitForEvent('dialog')
  // The timer lets evaluate return before the question blocks the page.
  await app.evaluate(() => void setTimeout(() => location.reload()))
  const dialog = await question
  expect(dialog.type()).toBe('beforeunload')
  await dialog.dismiss()
  expect(await text.inputValue()).toBe('王')
})
