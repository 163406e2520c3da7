/*
 * Tests the assistant's chat, above all where its list stands while content arrives: at the end by
 * itself, but unmoved once the reader has scrolled away. Positions are read from the element's
 * scroll values, and each check follows a wait for the content that could have moved them. The
 * last test breaks the request for an answer and then repairs it.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, openPage } from './browser'

const list = (app: Page) => app.locator('.ai-chat-list')
/**
 * Pixels between the lower edge of the view and the end of the content: 2000 high, scrolled by
 * 1400 in a view of 560, leaves 40. Rows added above leave this number alone if the reader's place
 * is kept, whereas scrollTop would have to grow.
 */
const fromEnd = (app: Page) =>
  list(app).evaluate(({ scrollHeight, scrollTop, clientHeight }) => scrollHeight - scrollTop - clientHeight)

async function ask(app: Page, question: string) {
  await app.getByPlaceholder('有问题，尽管问').fill(question)
  await app.getByRole('button', { name: '发送', exact: true }).click()
}

test('answers two taps from the tab, shows its sources, and moves nobody who reads further up', async () => {
  const app = await openApp({ height: 560 })
  await app.getByRole('tab', { name: 'Tibo助手' }).click()
  await app.getByRole('button', { name: '法律咨询' }).click()
  await ask(app, '对方违约不付货款怎么办？')
  await app.getByText('主张的依据').waitFor()
  // The list must first have followed the answer down. Otherwise scrolling to 0 would change
  // nothing, and the final 0 would prove nothing.
  await app.waitForFunction(() => document.querySelector('.ai-chat-list')!.scrollTop > 100)
  await list(app).evaluate((element) => element.scrollTo(0, 0))
  await app.getByText('AI 生成').waitFor()
  expect(await list(app).evaluate(({ scrollTop }) => scrollTop)).toBe(0)

  await app.getByRole('button', { name: '法规2' }).click()
  const sources = app.getByRole('dialog', { name: '搜索结果' })
  await sources.getByText('第五百八十五条').waitFor()
  expect(await sources.getByRole('tab').count()).toBe(0)
})

test('opens a long dialog at its end, and what comes above moves nothing', async () => {
  const app = await openApp()
  await openPage(app, '/pages/ai/ai-chart?chatId=81014&chatType=1')
  await app.locator('.ai-answer table, .ai-answer li').last().waitFor()
  await app.waitForFunction(() => {
    const { scrollHeight, scrollTop, clientHeight } = document.querySelector('.ai-chat-list')!
    // One pixel is allowed because scrollTop can be a fraction while the two heights are rounded.
    return scrollHeight - scrollTop - clientHeight <= 1
  })
  const drawn = await app.locator('.ai-chat-row').count()
  expect(drawn).toBeLessThan(40)
  await list(app).evaluate((element) => element.scrollTo(0, 300))
  const place = await fromEnd(app)
  // More rows than before show that older ones have been added. Measured earlier, the place would
  // be unchanged simply because nothing had come yet.
  await app.waitForFunction((drawn) => document.querySelectorAll('.ai-chat-row').length > drawn, drawn)
  expect(Math.abs((await fromEnd(app)) - place)).toBeLessThan(2)
})

test('keeps a question that the line has swallowed, to be sent again by one tap', async () => {
  const app = await openApp()
  await openPage(app, '/pages/ai/ai-chart?type=1&title=法律咨询&chatType=1')
  // Aborting makes the request fail as on a broken network. The route is lifted before the second
  // tap, so that the same question can then get through.
  await app.route('**/chatgpt/add', (route) => route.abort())
  await ask(app, '诉讼时效是几年？')
  const again = app.getByRole('button', { name: '发送失败，点击重发' })
  await again.waitFor()
  await app.unroute('**/chatgpt/add')
  await again.click()
  await app.getByText('AI 生成').waitFor()
})
