import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { openBlock, swipe } from './browser'

test.each([
  { way: 'a slow drag turns a wheel by as many rows as the finger passed', rest: 200, least: 3, most: 3 },
  { way: 'a flick turns it on, and 确认 need not wait for its end', rest: 0, least: 4, most: 60 },
])('$way', async ({ rest, least, most }) => {
  const { page, block } = await openBlock('f-date-picker')
  const field = block.getByRole('button', { name: '开庭日期' })
  const year = async () => Number(/\d{4}/.exec((await field.textContent())!)![0])
  const before = await year()
  await field.tap()
  const wheel = page.getByRole('slider', { name: '年' })
  await wheel.hover()
  const { x, y, width, height } = (await wheel.boundingBox())!
  const rows = [0, 1, 2, 3].map((row) => ({ x: x + width / 2, y: y + (height / 5) * (2.5 - row) }))
  await swipe(page, rows, rest)
  await page.getByRole('button', { name: '确认' }).tap()

  const turned = (await year()) - before
  expect(turned).toBeGreaterThanOrEqual(least)
  expect(turned).toBeLessThanOrEqual(most)
})

test('a day can be tapped as soon as a flick has brought its week', async () => {
  const { page, block } = await openBlock('kx-calendar')
  const week = (await block.locator('.calendar-fold-body').last().boundingBox())!
  const y = week.y + week.height / 2
  const points = [300, 250, 200, 150].map((x) => ({ x, y }))
  await swipe(page, points)
  await page.waitForTimeout(400)
  await page.touchscreen.tap(week.x + 30, y)
  await block.getByText(dayjs().add(7, 'day').day(0).format('YYYY年MM月DD日')).waitFor()
})
