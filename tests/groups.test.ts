/*
 * Plays group chats through on one or two phones with separate accounts, so that what one does is
 * seen to arrive at the other. Creating, renaming, changing members and ending a group go through
 * the settings of a chat, which every test reaches by the same helper.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, openPage } from './browser'

/**
 * Picks the last page that is not inert and looks it up at each use, so the same call works after
 * every navigation.
 */
const top = (page: Page) => page.locator('[data-page]:not([inert])').last()

async function openSettings(page: Page, conversation_id: string) {
  const params = encodeURIComponent(JSON.stringify({ conversation_id }))
  const chat = await openPage(page, `/pages/im/chat/chat?params=${params}`)
  await chat.getByLabel('聊天设置').click()
  return chat
}

test('two colleagues take a third in, and a group lasts until its owner ends it', async () => {
  const [page, other] = [await openApp(), await openApp({ account: '13800000007' })]
  await openSettings(page, 'C2C1007')
  await top(page).getByText('发起群聊').click()
  await top(page).getByPlaceholder('搜索联系人').fill('宋知夏')
  await top(page).getByRole('checkbox', { name: '宋知夏' }).click()
  await top(page).getByLabel('确定').click()
  await top(page).getByPlaceholder('请输入群名').fill('周末羽毛球')
  await top(page).getByRole('button', { name: '发起聊天' }).click()
  await top(page).getByText('沈亦舟发起了群聊').waitFor()

  await top(other).getByText('周末羽毛球').click()
  await top(other).getByText('沈亦舟发起了群聊').waitFor()

  await page.goBack()
  await page.locator('[data-page="/pages/index/index"]:not([inert])').waitFor()
  // One step back from the new chat reaches the index page, so the pages used to create the group
  // must not lie in between.
  expect(await page.locator('[data-page]:not([inert])').count()).toBe(1)

  await top(page).getByText('周末羽毛球').click()
  await top(page).getByLabel('聊天设置').click()
  await top(page).getByRole('button', { name: '解散群聊' }).click()
  await page.getByText('确认', { exact: true }).click()
  await top(other).getByText('您已退出群聊无法发送消息').waitFor()
})

test('a chat follows its settings, also by the way of the phone’s back', async () => {
  const page = await openApp()
  const chat = await openSettings(page, 'GROUP8404')
  await top(page).getByText('添加', { exact: true }).click()
  await top(page).getByRole('checkbox', { name: '周砚秋' }).click()
  await top(page).getByRole('button', { name: '确定' }).click()
  await top(page).getByText('周砚秋').waitFor()
  await top(page).getByText('移除', { exact: true }).click()
  // The third tap takes the first one back, which leaves 周砚秋 alone marked and the count at 1.
  for (const name of ['移除宋知夏', '移除周砚秋', '保留宋知夏'])
    await top(page).getByRole('button', { name }).click()
  await top(page).getByText('移除群成员（1）').waitFor()
  await top(page).getByRole('button', { name: '确定' }).click()
  await top(page).getByText('周砚秋').waitFor({ state: 'detached' })
  await top(page).getByText('宋知夏').waitFor()
  await top(page).getByText('青檐建材买卖合同案').click()
  await top(page).getByRole('textbox', { name: '群名称' }).fill('青檐案沟通群')
  await top(page).getByRole('button', { name: '保存' }).click()
  await top(page).getByText('青檐案沟通群').waitFor()
  await page.goBack()
  // The chat beneath was never reopened, yet shows the new name. One member came and one went
  // before it says 6.
  await chat.getByText('青檐案沟通群（6）').waitFor()
})
