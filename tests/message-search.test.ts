/*
 * Searches the messages of a chat and follows a hit to the list around it. One test measures in
 * pixels that the hit stands in the middle and that rows loaded above or below do not shift what
 * is on the screen. The other deletes the hit and expects it to vanish from that list, from the
 * hits and from the chat, which stays open beneath and is therefore handed out by findIn.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, openPage, putFinger } from './browser'

const params = (value: object) => `?params=${encodeURIComponent(JSON.stringify(value))}`

/** Opens a chat, and above it the search of its messages for a word. */
async function findIn(page: Page, conversation_id: string, word: string) {
  // Listens before the chat opens, because the answer comes while it loads. Its data becomes the
  // parameters of the search page.
  const answered = page.waitForResponse((response) => response.url().endsWith('/dialog/info'))
  await openPage(page, `/pages/im/chat/chat${params({ conversation_id })}`)
  const { data } = await (await answered).json()
  const chat = page.locator('[data-page="/pages/im/chat/chat"]')
  await chat.locator('.message-row').last().waitFor()
  const search = await openPage(page, `/pages/im/chat/message-history${params(data)}`)
  await search.getByPlaceholder('输入内容搜索').fill(word)
  return { chat, hits: search.locator('.conversation-row') }
}

/** How far the found message moves while more is loaded at one end of the list. */
const movedBy = (context: Locator, end: 'top' | 'bottom') =>
  context.locator('.scroller').evaluate(async (list: HTMLElement, end) => {
    const newFrame = () => new Promise(requestAnimationFrame)
    const rows = () => [...list.querySelectorAll('.message-row')]
    const held = rows().length
    // Holds the element itself and not its index, which would name another row once more are
    // loaded above.
    const edge = end === 'top' ? rows()[3] : rows().at(-4)!
    const { top, height } = list.getBoundingClientRect()
    // Brings the row to the middle, close enough to the end for more to load. With the list at
    // 100, 600 high, and the row at 160, it scrolls by 160 - 100 - 300 = -240, and the row comes
    // to stand at 400.
    list.scrollTop += edge.getBoundingClientRect().top - top - height / 2
    const place = edge.getBoundingClientRect().top
    while (rows().length === held) await newFrame()
    // One more frame gives the list time to correct its scroll position after the new rows are in.
    await newFrame()
    return Math.abs(edge.getBoundingClientRect().top - place)
  }, end)

test('a hit among ten thousand messages stands in its place while more come at both ends', async () => {
  const page = await openApp()
  const { hits } = await findIn(page, 'C2C1009', '损失清单')
  await hits.nth(15).click()
  const context = page.locator('[data-page="/pages/im/chat/message-context-list"]')
  const found = context.locator('.message-found')
  await found.getByText('损失清单', { exact: true }).waitFor()
  const [list, row] = [await context.locator('.scroller').boundingBox(), await found.boundingBox()]
  const middleOf = ({ y, height }: { y: number; height: number }) => y + height / 2
  expect(Math.abs(middleOf(list!) - middleOf(row!))).toBeLessThan(2)
  expect(await movedBy(context, 'top')).toBeLessThan(1)
  expect(await movedBy(context, 'bottom')).toBeLessThan(1)
})

test('what is deleted among the hits leaves the chat beneath as well', async () => {
  const page = await openApp({ account: '13800000007' })
  const { chat, hits } = await findIn(page, 'C2C1001', '鉴定时要用')
  // Clicking fails if more than one hit matches, so the list of hits must be empty after the
  // deletion.
  await hits.click()
  const { x, y } = (await page.locator('.message-found .message-bubble').boundingBox())!
  const finger = await putFinger(page, x + 10, y + 10)
  const remove = page.getByRole('menuitem')
  await remove.getByText('删除').waitFor()
  expect((await remove.allTextContents()).join()).toMatch(/^ *复制 *, *删除 *$/)
  await finger.lift(400)
  await remove.getByText('删除').click()
  await page.getByText('确认', { exact: true }).click()
  await page.locator('.message-found').waitFor({ state: 'detached' })
  await hits.waitFor({ state: 'detached' })
  expect(await chat.getByText('鉴定时要用').count()).toBe(0)
})
