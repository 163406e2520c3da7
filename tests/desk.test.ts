/*
 * Follows a visitor or a client from the waiting list into a chat and checks what both sides of
 * that step show afterwards. `raise` brings about events from outside, such as a new visitor or an
 * evaluation, while the pages stay open. The desk and the chat are separate pages, so the tests
 * wait for the chat to be detached before they rely on the desk.
 */
import { expect, test } from 'vitest'
import { openApp, openPage, raise } from './browser'

test('four taps serve a waiting visitor, and whoever comes next stands on the open desk at once', async () => {
  const page = await openApp()
  const desk = page.locator('[data-page="/pages/online-consultation/online-consultation"]')
  const chat = page.locator('[data-page="/pages/im/chat/chat"]')

  await page.getByText('在线咨询', { exact: true }).click()
  await desk.getByRole('tab', { name: '待接单' }).click()
  await desk.getByRole('button', { name: '接单：谢以南' }).click()
  await chat.getByText('接单', { exact: true }).click()
  await chat.getByPlaceholder('说点什么吧~~').fill('您好，请先不要签字')
  await chat.getByText('发送', { exact: true }).click()
  await chat.locator('.message-row').getByText('您好，请先不要签字').waitFor()
  await page.goBack()
  await chat.waitFor({ state: 'detached' })

  const visitors = desk.locator('.visit-list li')
  // The visitor just served has left the waiting list, which leaves two.
  await expect.poll(() => visitors.count()).toBe(2)
  await raise('620-visitor')
  // The third visitor has to appear on the open desk without a reload or another tap.
  await expect.poll(() => visitors.count()).toBe(3)
  await desk.getByRole('tab', { name: /服务中/ }).click()
  // The visitor taken over is now found among those being served.
  await desk.getByText('谢以南').waitFor()
})

test('a visitor who is handed over leaves the chat and the list', async () => {
  const page = await openApp()
  const desk = await openPage(page, '/pages/online-consultation/online-consultation')
  const chat = page.locator('[data-page="/pages/im/chat/chat"]')
  await desk.getByText('何其瑞').click()
  await chat.getByRole('button', { name: '转交客服' }).click()
  await chat.getByRole('radio', { name: '江语桐' }).click()
  await chat.getByRole('button', { name: '确定' }).click()
  // Nobody goes back here: confirming the transfer has to close the chat by itself.
  await chat.waitFor({ state: 'detached' })
  await desk.getByText('何其瑞').waitFor({ state: 'detached' })
})

test('a demand that a lawyer takes becomes a chat, and what the client thinks of it stands in his profile', async () => {
  const page = await openApp({ account: '13800000008' })
  const hub = page.locator('[data-page="/pages/order/my-taking-order"]')
  const demand = page.locator('[data-page="/pages/global-popup/consult-service"]')
  const chat = page.locator('[data-page="/pages/im/chat/chat"]')

  await page.getByRole('button', { name: /接单/ }).click()
  await hub.getByRole('tab', { name: /需求/ }).click()
  // `exact` leaves out buttons whose names merely contain 接单, and the first demand in the list is
  // taken.
  await hub.getByRole('button', { name: '接单', exact: true }).first().click()
  await demand.getByRole('button', { name: '接单', exact: true }).click()
  // Read before confirming, because the chat then takes over; the same words must turn up there as
  // a message.
  const question = (await demand.locator('.remark').textContent())!
  await demand.getByRole('button', { name: '确定' }).click()
  await chat.getByText(question).waitFor()
  await chat.locator('.personal-card-message').getByText('江语桐').waitFor()

  // The evaluation arrives while the chat is open and has to show there without a reload.
  await raise('630-evaluation', { level: '5' })
  await chat.getByText('用户已对您进行评价。').waitFor()
  // Opened only after the evaluation, so the profile is loaded with the client's words in it.
  const profile = await openPage(page, '/pages/contacts/contacts-detail/index?id=1008')
  await profile.getByText('问题讲得很清楚，回复也快，谢谢律师。').waitFor()
})
