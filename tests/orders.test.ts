/*
 * Takes the first waiting order under one account, up to the button that registers the case, then
 * opens the app under another account and checks that the order's number is not shown there.
 */
import { expect, test } from 'vitest'
import { openApp } from './browser'

test('five taps take an order, which then waits for nobody else', async () => {
  const app = await openApp()
  await app.getByRole('button', { name: /接单/ }).first().click()
  await app.getByRole('tab', { name: /订单/ }).last().click()
  const hub = app.locator('[data-page="/pages/order/my-taking-order"]')
  const card = hub.locator('.waiting-card').first()
  const number = (await card.locator('header').textContent())!.replace('订单号：', '').trim()
  await card.getByRole('button', { name: '接单' }).click()
  const order = app.locator('[data-page="/pages/order/order-info"]')
  await order.getByText('知悉并同意').click()
  await order.getByRole('button', { name: '确认接单' }).click()
  await order.getByText('接单后，您将与客户建立联系').waitFor()
  await order.getByRole('button', { name: '我知道了' }).click()
  await order.getByRole('button', { name: '案件登记' }).waitFor()

  const other = await openApp({ account: '13800000010' })
  await other.getByRole('button', { name: /接单/ }).first().click()
  await other.getByRole('tab', { name: /订单/ }).last().click()
  // Some card must be in sight first: in a list that is still loading the number would be missing
  // anyway.
  await other.locator('.waiting-card').first().waitFor()
  expect(await other.getByText(number).count()).toBe(0)
})
