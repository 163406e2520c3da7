/*
 * Sets a filter and a scroll position in the list of cases, leaves it in two ways, and expects
 * both back on return. The first way leads to another tab, the second to another folder of the
 * same tab.
 */
import { expect, test } from 'vitest'
import { openApp, quiet } from './browser'

test('who looks at his messages or at another folder finds the filter and the place of his cases again', async () => {
  const app = await openApp()
  // The name of a tab begins with how much is new there.
  const tap = (name: string) =>
    app.getByRole('tab', { name: new RegExp(`^[\\d ]*${name}$`) }).evaluate((tab: HTMLElement) => tab.click())
  const head = app.locator('.case-list-head')
  const scroller = app.locator('.page-scroll')
  const top = () => scroller.evaluate(({ scrollTop }) => scrollTop)

  await tap('案件')
  await app.getByRole('button', { name: '筛选' }).click()
  await app.locator('.filter-sheet').getByText('民事', { exact: true }).click()
  await app.getByRole('button', { name: '确定' }).click()
  await head.getByText('民事').waitFor()
  await app.locator('.case-card').nth(9).waitFor()
  // Scrolls only when no answers are pending, as late rows could still change the list.
  await quiet(app)
  await scroller.evaluate((element) => element.scrollTo(0, 400))

  for (const [away, back] of [
    ['消息', '案件'],
    ['归档', '办案'],
  ]) {
    await tap(away)
    // The missing filter and the scroll position of 0 show that the other view has really taken
    // over before the way back is tried.
    await head.getByText('民事').waitFor({ state: 'detached' })
    expect(await top()).toBe(0)
    await tap(back)
    await head.getByText('民事').waitFor()
    await expect.poll(top).toBe(400)
  }
})
