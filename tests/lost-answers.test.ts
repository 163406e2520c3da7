import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, openPage } from './browser'

async function withdraw(page: Page) {
  const wallet = await openPage(page, '/pages/wallet/index')
  await wallet.getByRole('button', { name: '申请提现' }).click()
  const form = page.locator('[data-page="/pages/wallet/applyForWithdrawal"]')
  await form.locator('.money input').fill('88.8')
  await form.getByRole('button', { name: '提现', exact: true }).click()
  await page.getByRole('button', { name: '已输入0位' }).waitFor()
  await page.keyboard.type('20270101')
}

test('a withdrawal whose answer was lost is made once, though the app was started anew in between', async () => {
  const page = await openApp()
  await page.route(
    '**/wallet/withdraw',
    async (route) => {
      await route.fetch()
      await route.abort()
    },
    { times: 1 },
  )
  await withdraw(page)
  await page.getByText('网络异常').waitFor()
  await page.reload()
  await page.waitForSelector('[data-page="/pages/index/index"]')
  await withdraw(page)
  await page.getByText('提现进度').waitFor()
  const wallet = await openPage(page, '/pages/wallet/index')
  await wallet.locator('.flow-row').first().waitFor()
  expect(await wallet.locator('.flow-row', { hasText: '88.80' }).count()).toBe(1)
})
