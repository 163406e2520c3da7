/*
 * Checks how sheets and popups answer to fingers, focus and the way back, using their demo blocks.
 * Drags go through putFinger: the finger is set down, moved in steps, then lifted at once or after
 * a rest. Positions are polled, because a sheet may still be moving when it is measured.
 */
import { expect, test } from 'vitest'
import { openBlock, putFinger } from './browser'

/** Far enough into the window to miss every title bar and sheet. */
const outside = { x: 20, y: 100 }

// Distance and speed both count. After a rest of 200, a pull of 60 px springs back and one of 300
// px closes; without a rest, 60 px are enough to close.
test.each([
  { pull: 'a short pull', distance: 60, rest: 200, stays: true },
  { pull: 'a long pull', distance: 300, rest: 200, stays: false },
  { pull: 'a flick', distance: 60, rest: 0, stays: false },
])('$pull on its header moves a sheet', async ({ distance, rest, stays }) => {
  const { page, block } = await openBlock('kx-popup')
  await block.getByText('长列表').tap()
  const sheet = page.getByRole('dialog')
  const header = sheet.getByRole('heading')
  const box = async () => (await sheet.boundingBox())!
  // Waits until the lower edge has come to rest at 844. A start measured while the sheet is still
  // sliding in would spoil the comparisons below.
  await expect.poll(async () => Math.round((await box()).y + (await box()).height)).toBe(844)
  const start = (await box()).y

  const { x, y } = (await header.boundingBox())!
  const finger = await putFinger(page, x + 10, y + 10)
  await finger.moveTo(x + 10, y + 10 + distance / 2)
  await finger.moveTo(x + 10, y + 10 + distance)
  // The sheet has to follow the finger before it is lifted, within 20 px: for a pull of 60 it must
  // be more than 40 px below its start.
  await expect.poll(async () => (await box()).y).toBeGreaterThan(start + distance - 20)
  await finger.lift(rest)

  if (stays) await expect.poll(async () => (await box()).y).toBe(start)
  else await sheet.waitFor({ state: 'hidden' })
})

test('a tap right after a sheet was flicked away counts', async () => {
  // With motion allowed, the sheet may still be on its way out when the next tap comes, which is
  // the moment under test.
  const { page, block } = await openBlock('kx-popup', { reducedMotion: 'no-preference' })
  await block.getByText('长列表').tap()
  // Hovering waits until the dialog has stopped moving, so the heading is measured at its final
  // place.
  await page.getByRole('dialog').hover()
  const { x, y } = (await page.getByRole('heading', { name: '选择开庭时间' }).boundingBox())!
  const finger = await putFinger(page, x + 10, y + 10)
  for (const pull of [20, 60, 120]) await finger.moveTo(x + 10, y + 10 + pull)
  await finger.lift()
  await block.getByText('更多操作').tap()
  await page.getByText('编辑').waitFor()
})

test('the latest popup alone has the focus, the reader and the way back', async () => {
  const { page, block } = await openBlock('f-popup')
  const focused = () =>
    page.evaluate(() => {
      const { ariaLabel, textContent } = document.activeElement!
      return ariaLabel ?? textContent!.trim()
    })
  await block.getByRole('button', { name: '底部' }).tap()
  await expect.poll(focused).toBe('选择承办律师')
  await page.getByRole('button', { name: '新增' }).tap()
  await expect.poll(focused).toBe('新增律师')
  expect(await page.locator('.popup-layer.open:not([inert])').count()).toBe(1)
  // Fails when something lies over the field.
  await page.getByPlaceholder('请输入姓名').tap()

  // One step back closes one popup, and the focus returns to the button that opened it: first 新增,
  // then 底部.
  await page.goBack()
  await expect.poll(focused).toBe('新增')
  await page.goBack()
  await expect.poll(focused).toBe('底部')
})

test('the trade password takes the keyboard within the tap that asks for it', async () => {
  const { page, block } = await openBlock('kx-password-popup')
  // Click and reading happen in one run of the page's code, so a focus set later, from a timer or
  // a promise, would be missed. Phones may refuse the keyboard to such a late focus.
  const typed = await block.getByRole('button', { name: '提现' }).evaluate((button: HTMLElement) => {
    button.click()
    return (document.activeElement as HTMLInputElement).inputMode
  })
  expect(typed).toBe('numeric')
  await page.touchscreen.tap(outside.x, outside.y)
  await page.getByRole('button', { name: '已输入0位' }).tap()
  await page.keyboard.type('20270101')
  await page.getByText('密码已输入').waitFor()
})
