/*
 * Checks that a text typed into a chat field outlives a reload and a login ended from outside,
 * stays hidden from another account, and is gone from local storage once its writer signs out by
 * hand. Two further runs break the browser's storage before the app starts and expect signing in
 * and sending to work all the same. openChat opens the same conversation each time, so the field
 * read later is the one an earlier step filled.
 */
import type { Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { signIn } from '../scripts/sign-in.mjs'
import { openApp, openPage, quiet, raise } from './browser'

const loginPage = '[data-page="/pages/login/login"]'

async function openChat(page: Page) {
  await quiet(page)
  const params = encodeURIComponent(JSON.stringify({ conversation_id: 'C2C1009' }))
  const chat = await openPage(page, `/pages/im/chat/chat?params=${params}`)
  const field = chat.getByPlaceholder('说点什么吧~~')
  await field.waitFor()
  return { chat, field, send: () => chat.getByRole('button', { name: '发送', exact: true }).tap() }
}

const textInField = async (page: Page) => (await openChat(page)).field.inputValue()

test('a text whose words are still being checked waits for its writer, until he signs out', async () => {
  const page = await openApp({ account: '' })
  await signIn(page)
  const checks: Route[] = []
  // The handler keeps each route without answering it, so the word check stays pending until the
  // test aborts it.
  await page.route('**/check_sensitive_word', (route) => void checks.push(route))
  const { field, send } = await openChat(page)
  await field.fill('在路上')
  await send()
  await expect.poll(() => field.inputValue()).toBe('')
  await page.reload()
  const again = await openChat(page)
  expect(await again.field.inputValue()).toBe('在路上')

  await again.send()
  await raise('200-login-end')
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await page.waitForSelector(loginPage)
  // Aborted only once the login page stands, so the failed check comes back to a login that is
  // already over.
  await checks.at(-1)!.abort()
  const signOut = async () => {
    await openPage(page, '/pages/personal/setting')
    await page.getByText('退出登录').tap()
    await page.waitForSelector(loginPage)
  }
  await signIn(page, '13800000005')
  expect(await textInField(page)).toBe('')
  await signOut()
  await signIn(page)
  expect(await textInField(page)).toBe('在路上')
  await signOut()
  // The whole storage is turned into one string, so the text is found under whatever key it was
  // kept.
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('在路上')
})

test.each<[state: string, take: () => void]>([
  [
    'full',
    () => {
      Storage.prototype.setItem = () => {
        throw new DOMException('No room', 'QuotaExceededError')
      }
    },
  ],
  [
    'forbidden',
    () => {
      const forbidden = {
        get() {
          throw new DOMException('Denied', 'SecurityError')
        },
      }
      // Here even reading the property throws, whereas in the full case reads still work and
      // setItem alone fails.
      Object.defineProperties(window, { localStorage: forbidden, indexedDB: forbidden })
    },
  ],
])('with %s storage a lawyer signs in and writes', async (_, take) => {
  const page = await openApp({ account: '' })
  // An init script runs before the page's own scripts on later navigations, so it takes the reload
  // to put the broken storage in force.
  await page.addInitScript(take)
  await page.reload()
  await signIn(page)
  const { chat, field, send } = await openChat(page)
  await field.fill('收到')
  await send()
  await chat.locator('.message-row.own').getByText('收到', { exact: true }).last().waitFor()
  await expect.poll(() => chat.locator('.message-row-sending').count()).toBe(0)
  expect(await field.inputValue()).toBe('')
})
