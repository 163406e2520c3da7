/*
 * Checks the conversation list while it changes: rows that move under a finger, drafts, unread
 * counts, pinning, hiding and deleting. The first test runs two accounts side by side, one sending
 * while the other holds a row. The second compares the sum of the unread bubbles on the page with
 * the sum in the tab bar after the list has changed.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, openPage, putFinger } from './browser'

/**
 * Matches a row by the exact name inside it, so a name that is part of a longer one finds no
 * second row.
 */
const rowOf = (page: Page | Locator, name: string) =>
  page.locator('.conversation').filter({ has: page.getByText(name, { exact: true }) })

const talkWith = (page: Page, conversation_id: string) =>
  openPage(page, `/pages/im/chat/chat?params=${encodeURIComponent(JSON.stringify({ conversation_id }))}`)

async function write(chat: Locator, text: string) {
  await chat.getByPlaceholder('说点什么吧~~').fill(text)
  await chat.getByText('发送', { exact: true }).click()
  // Returns only once the message stands in the sender's own chat.
  await chat.locator('.message-row').getByText(text).waitFor()
}

test('a tap hits the row it was meant for while a message lifts another, whose draft shows once it was read', async () => {
  const [mine, theirs] = [
    await openApp({ account: '13800000008' }),
    await openApp({ account: '13800000011' }),
  ]
  const first = mine.locator('.conversation').first()
  await first.getByText('民商事诉讼部').waitFor()
  const { x, y } = (await first.boundingBox())!
  // The finger rests on the first row and is lifted only after the list has been reordered.
  const finger = await putFinger(mine, x + 40, y + 20)

  const chat = await talkWith(theirs, 'C2C1008')
  // The wait is set before the message is written, because the message is what makes the list load
  // again.
  const answered = mine.waitForResponse((response) => response.url().endsWith('/dialog/list'))
  await write(chat, '开庭时间改到下午了')
  await answered
  // One animation frame lets the new order be drawn before the finger goes up.
  await mine.evaluate(() => new Promise(requestAnimationFrame))
  await finger.lift()
  const reply = mine.locator('[data-page="/pages/im/chat/chat"]')
  // Another row has moved up meanwhile, yet the chat of the row first pressed has to open.
  await reply.getByText('民商事诉讼部').waitFor()
  await mine.goBack()
  await reply.waitFor({ state: 'detached' })

  // `first` is looked up again at each use, so it now finds the row that the message has lifted.
  await first.getByText('开庭时间改到下午了').waitFor()
  const row = rowOf(mine, '丁晓岚')
  expect(await row.locator('.count-bubble').textContent()).toBe('1')

  await row.getByText('丁晓岚').click()
  await reply.getByPlaceholder('说点什么吧~~').fill('我去改')
  await mine.goBack()
  await row.getByText('[草稿]我去改').waitFor()
  await row.locator('.count-bubble').waitFor({ state: 'detached' })
})

test('a conversation is pinned, hidden and deleted, and the badge counts what is left', async () => {
  const page = await openApp({ account: '13800000020' })
  // Adds up the numbers in the bubbles; without a bubble the sum is 0.
  const sumOf = async (marks: Locator) =>
    (await marks.locator('.count-bubble').allTextContents()).reduce((sum, count) => sum + Number(count), 0)
  const unread = () => sumOf(page.locator('.entry-grid, .conversation-row'))
  const badge = () => sumOf(page.locator('.shell-tabs'))
  const act = async (name: string, action: string) => {
    const row = rowOf(page, name)
    // The actions lie at the far right of the row, which has to be scrolled sideways to reach
    // them.
    await row.evaluate((item) => item.scrollTo({ left: item.scrollWidth }))
    await row.getByRole('button', { name: action, exact: true }).click()
    return row
  }

  await act('知产读书会', '置顶')
  await page.locator('li:first-child .pinned').getByText('知产读书会').waitFor()
  await expect.poll(badge).toBe(await unread())
  const before = await unread()

  const hidden = await act('顾念慈', '不显示')
  await hidden.waitFor({ state: 'detached' })
  const deleted = await act('知产读书会', '删除')
  await page.getByRole('button', { name: '确认', exact: true }).click()
  await deleted.waitFor({ state: 'detached' })
  // The hidden and the deleted row together take one unread message out of the sum.
  expect(await unread()).toBe(before - 1)
  await expect.poll(badge).toBe(before - 1)
})
