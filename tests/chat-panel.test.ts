/*
 * Tests two actions of a chat's panel, sending a place and sending schedules, and the repeated
 * sending of an order. openAction opens the conversation, unfolds the panel and starts the action;
 * it returns the chat, where the tests later look for the sent message. The choosers lie outside
 * the chat and are therefore looked up from the page.
 */
import type { Locator, Page, Route } from 'playwright-core'
import { test } from 'vitest'
import { openApp, openPage } from './browser'

const button = (within: Page | Locator, name: string) => within.getByRole('button', { name, exact: true })

/** Opens a chat and what its "+" panel offers under a name. */
async function openAction(page: Page, conversation_id: string, name: string) {
  // The route takes its parameters as JSON in one query value, which has to be encoded because of
  // its quotes and braces.
  const params = encodeURIComponent(JSON.stringify({ conversation_id }))
  const chat = await openPage(page, `/pages/im/chat/chat?params=${params}`)
  await button(chat, '更多').tap()
  await button(chat, name).tap()
  return chat
}

test('only a place that was seen is sent', async () => {
  const page = await openApp()
  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation({ longitude: 120.15, latitude: 30.27 })
  const chat = await openAction(page, 'C2C1007', '位置')
  const chooser = page.locator('[data-page="/pages/im/pages/choice-localtion"]')
  const own = chooser.getByRole('listitem').first().getByRole('button', { pressed: true })
  await own.getByText('杭州市公安局').waitFor()

  // Catches the first place search and leaves it unanswered until continue() is called, so the tap
  // on '确定' surely comes before any result. With times: 1 the later searches pass freely.
  const held = new Promise<Route>((resolve) => page.route(/place\/text/, resolve, { times: 1 }))
  await chooser.getByPlaceholder('搜索地点').fill('滨江仲裁大厦九号楼')
  await button(chooser, '确定').tap()
  await (await held).continue()
  await chooser.getByText('搜索内容为空').waitFor()
  await button(chooser, '确定').tap()
  // With an empty result nothing is chosen, so '确定' asks for an address instead of sending one.
  await chooser.getByText('请选择一个地址').waitFor()

  await chooser.getByPlaceholder('搜索地点').fill('西湖区人民法院')
  await button(chooser, '确定').tap()
  // The pressed state shows that the found place is now the chosen one; only then does the next
  // '确定' send it.
  await chooser.getByRole('button', { name: /^杭州市西湖区人民法院/, pressed: true }).waitFor()
  await button(chooser, '确定').tap()
  await chat.locator('.location-message').last().getByText('杭州市西湖区人民法院', { exact: true }).waitFor()
})

test('a client gets his schedules, and his order once more', async () => {
  const page = await openApp()
  const chat = await openAction(page, 'C2C3030', '日程')
  const sheet = page.getByRole('dialog')
  await sheet.getByRole('checkbox', { name: /核对装修付款记录/ }).tap()
  // What the search hides stays ticked.
  await sheet.getByPlaceholder('搜索日程名/案件名').fill('合同纠纷')
  await button(sheet, '取消').tap()
  await button(sheet, '确定').tap()
  await chat.getByRole('button', { name: /^普通日程 业务 核对装修付款记录/ }).waitFor()

  await button(chat, '发订单').tap()
  await button(page, '重新发送').tap()
  await button(page, '确认').tap()
  await button(chat, '查看订单').waitFor()
  await button(chat, '发订单').tap()
  // Two sendings: the earlier one, without which no resending would be offered, and the one just
  // confirmed.
  await page.getByText('已向用户发送 2 次').waitFor()
})
