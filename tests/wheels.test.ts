import { expect, test } from 'vitest'
import { openBlock } from './browser'

test.each([
  { way: 'a slow drag turns a wheel by as many rows as the finger passed', rest: 200, least: 3, most: 3 },
  { way: 'a flick turns it on, and 确认 need not wait for its end', rest: 0, least: 4, most: 60 },
])('$way', async ({ rest, least, most }) => {
  const { page, block } = await openBlock('f-date-picker')
  const devtools = await page.context().newCDPSession(page)
  const field = block.getByRole('button', { name: '开庭日期' })
  const year = async () => Number(/\d{4}/.exec((await field.textContent())!)![0])
  const before = await year()
  await field.tap()
  const wheel = page.getByRole('slider', { name: '年' })
  await wheel.hover()
  const { x, y, width, height } = (await wheel.boundingBox())!
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...rows: number[]) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: rows.map((row) => ({ x: x + width / 2, y: y + (height / 5) * (2.5 - row) })),
    })

  await touch('touchStart', 0)
  for (const row of [1, 2, 3]) await touch('touchMove', row)
  await page.waitForTimeout(rest)
  await touch('touchEnd')
  await page.getByRole('button', { name: '确认' }).tap()

  const turned = (await year()) - before
  expect(turned).toBeGreaterThanOrEqual(least)
  expect(turned).toBeLessThanOrEqual(most)
})
