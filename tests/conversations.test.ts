import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, openPage, putFinger } from './browser'

const rowOf = (page: Page | Locator, name: string) =>
  page.locator('.conversation').filter({ has: page.getByText(name, { exact: true }) })

const talkWith = (page: Page, conversation_id: string) =>
  openPage(page, `/pages/im/chat/chat?params=${encodeURIComponent(JSON.stringify({ conversation_id }))}`)

async function write(chat: Locator, text: string) {
  await chat.getByPlaceholder('说点什么吧~~').fill(text)
  await chat.getByText('发送', { exact: true }).click()
  await chat.locator('.message-row').getByText(text).waitFor()
}

test('a new message lifts its row, though not under a finger, and what was read or begun shows', async () => {
  const [mine, theirs] = [await openApp(), await openApp({ account: '13800000007' })]
  const first = mine.locator('.conversation').first()
  await first.getByText('宋知夏').waitFor()
  const { x, y } = (await first.boundingBox())!
  const finger = await putFinger(mine, x + 40, y + 20)

  const chat = await talkWith(theirs, 'C2C1001')
  const answered = mine.waitForResponse((response) => response.url().endsWith('/dialog/list'))
  await write(chat, '开庭时间改到下午了')
  await answered
  await mine.waitForTimeout(200)
  expect(await first.textContent()).toContain('宋知夏')
  await finger.lift(600)
  await mine.locator('.conversation').first().getByText('开庭时间改到下午了').waitFor()
  const row = rowOf(mine, '贺云庭')
  expect(await row.locator('.count-bubble').textContent()).toBe('1')

  await row.getByText('贺云庭').click()
  const reply = mine.locator('[data-page="/pages/im/chat/chat"]')
  await reply.getByPlaceholder('说点什么吧~~').fill('我去改')
  await mine.goBack()
  await row.getByText('[草稿] 我去改').waitFor()
  await row.locator('.count-bubble').waitFor({ state: 'detached' })
})

test('a conversation is pinned, hidden and deleted, and the badge counts what is left', async () => {
  const page = await openApp({ account: '13800000011' })
  const badge = page.locator('.shell-tabs .count-bubble')
  const unread = async () => {
    const marks = page.locator('.entry-grid, .conversation-row').locator('.count-bubble')
    return (await marks.allTextContents()).reduce((sum, count) => sum + Number(count), 0)
  }
  const act = async (name: string, action: string) => {
    const row = rowOf(page, name)
    await row.locator('.kx-swipe-action-item').evaluate((item) => item.scrollTo({ left: item.scrollWidth }))
    await row.getByRole('button', { name: action, exact: true }).click()
    return row
  }

  await act('王思砚装修合同案', '置顶')
  await page.locator('.conversation.pinned:first-child').getByText('王思砚装修合同案').waitFor()

  const hidden = await act('民商事诉讼部', '不显示')
  await hidden.waitFor({ state: 'detached' })
  const deleted = await act('王思砚装修合同案', '删除')
  await page.getByRole('button', { name: '确认', exact: true }).click()
  await deleted.waitFor({ state: 'detached' })
  await expect.poll(async () => Number(await badge.textContent())).toBe(await unread())
})
