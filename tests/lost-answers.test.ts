/*
 * Checks that a withdrawal is paid once even when the server took it and its answer never reached
 * the app. The first attempt loses its answer, then the app is reloaded or the login ended and
 * begun again, and the same sum is asked for anew. The second attempt must report that nothing was
 * paid, and the wallet must list the sum once.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { signIn } from '../scripts/sign-in.mjs'
import { openApp, openPage, quiet, raise } from './browser'

async function withdraw(page: Page, sum: string) {
  const wallet = await openPage(page, '/pages/wallet/index')
  await wallet.getByRole('button', { name: '申请提现' }).click()
  const form = page.locator('[data-page="/pages/wallet/applyForWithdrawal"]')
  await form.locator('.money input').fill(sum)
  await form.getByRole('button', { name: '提现', exact: true }).click()
  await page.getByRole('button', { name: '已输入0位' }).waitFor()
  await page.keyboard.type('20270101')
}

async function sendFeedback(page: Page) {
  const form = await openPage(page, '/pages/personal/feedback/feedback')
  await form.getByRole('radio', { name: '产品建议' }).click()
  await form.getByRole('textbox', { name: '问题描述' }).fill('希望提现之后能马上看到进度，谢谢。')
  await form.getByRole('button', { name: '提交' }).click()
  await page.waitForSelector('[data-page="/pages/personal/feedback/list"]')
}

async function endLogin(page: Page) {
  await raise('200-login-end')
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await page.waitForSelector('[data-page="/pages/login/login"]')
  await signIn(page)
  await quiet(page)
}

test.each<[what: string, sum: string, begin: (page: Page) => Promise<unknown>]>([
  ['the app', '88.8', (page) => page.reload()],
  ['the login', '62.2', endLogin],
])('a withdrawal whose answer was lost before %s ended is made once', async (_, sum, beginAnew) => {
  const page = await openApp({ account: '' })
  await signIn(page)
  await page.route(
    '**/wallet/withdraw',
    async (route) => {
      // The request really reaches the server before the app sees it fail; aborting without this
      // fetch would test a withdrawal that never happened. It applies once, so the second attempt
      // gets its answer.
      await route.fetch()
      await route.abort()
    },
    { times: 1 },
  )
  await withdraw(page, sum)
  await page.getByText('网络异常').waitFor()
  await beginAnew(page)
  await page.waitForSelector('[data-page="/pages/index/index"]')
  // Sending another form in between must not make the app forget the open withdrawal.
  await sendFeedback(page)
  await withdraw(page, sum)
  await page.getByText('本次没有付款').waitFor()
  await page.getByRole('button', { name: '查看明细' }).click()
  await page.getByText('提现进度').waitFor()
  const wallet = await openPage(page, '/pages/wallet/index')
  await wallet.locator('.flow-row').first().waitFor()
  // Rows show two decimals, so 88.8 is looked for as 88.80. The two runs use different sums, which
  // keeps the row of one out of the count of the other.
  expect(await wallet.locator('.flow-row', { hasText: `${sum}0` }).count()).toBe(1)
})
