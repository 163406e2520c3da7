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
  const calendar = block.locator('.kx-calendar').last()
  const shows = (day: dayjs.Dayjs) => block.getByText(day.format('YYYY年MM月DD日')).waitFor()
  const { y, height } = (await calendar.locator('.calendar-fold-body').boundingBox())!
  await swipe(
    page,
    [300, 250, 200, 150].map((x) => ({ x, y: y + height / 2 })),
  )
  const next = dayjs().add(7, 'day')
  await shows(next)
  const other = (next.day() + 1) % 7
  await calendar.locator('.carousel-page:not([inert]) .calendar-day:visible').nth(other).tap()
  await shows(next.day(other))
})
