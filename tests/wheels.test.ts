/*
 * Drags the year wheel of a date picker up by three rows, confirms, and compares the year on the
 * field before and after.
 */
import { expect, test } from 'vitest'
import { openBlock, putFinger } from './browser'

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
  // Hovering waits until the wheel stands still, so the box measured next holds for the drag.
  await wheel.hover()
  const { x, y, width, height } = (await wheel.boundingBox())!
  const middle = x + width / 2
  // Row 0 is the middle of five; at height 200, row 3 lies 20 above the top edge, so the drag ends
  // outside the wheel.
  const rowAt = (row: number) => y + (height / 5) * (2.5 - row)
  const finger = await putFinger(page, middle, rowAt(0))
  for (const row of [1, 2, 3]) await finger.moveTo(middle, rowAt(row))
  await finger.lift(rest)
  await page.getByRole('button', { name: '确认' }).tap()

  const turned = (await year()) - before
  expect(turned).toBeGreaterThanOrEqual(least)
  expect(turned).toBeLessThanOrEqual(most)
})
