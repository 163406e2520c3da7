/*
 * Drives the password pages in a browser: a reset by code while signed out, a change of the login
 * password, and a first trade password followed by its change. The tests fill fields by their
 * placeholders and wait for the text that answers. Both tests of the login password end with
 * signIn under the new one, which shows that the change took hold and was not merely announced.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { signIn } from '../scripts/sign-in.mjs'
import { openApp, openPage, stopClock } from './browser'

/**
 * An inert page element does not match, so waiting on the result means waiting until that page can
 * be used, not just until it is in the document.
 */
const pageAt = (app: Page, route: string) => app.locator(`[data-page="/pages/${route}"]:not([inert])`)

test('somebody signed out sets a new password by code', async () => {
  const app = await openApp({ account: '' })
  const login = pageAt(app, 'login/login')
  await login.getByText('密码登录').click()
  await login.getByPlaceholder('输入手机号').fill('13800000005')
  await login.getByRole('button', { name: '忘记密码？' }).click()

  const page = pageAt(app, 'personal/forget-password')
  await page.getByText('138****0005').waitFor()
  await page.getByRole('button', { name: '发送验证码' }).click()
  await page.getByRole('button', { name: /^\d+s后重发$/ }).waitFor()
  await page.getByPlaceholder('输入验证码').fill('4321')
  await page.getByPlaceholder('请输入新密码').fill('Quill2028')
  await page.getByPlaceholder('请再次输入新密码').fill('Quill2028')
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByText('验证码错误').waitFor()
  // After the wrong code nothing but the code is filled again, so the form has to keep both
  // passwords for the second try to succeed.
  await page.getByPlaceholder('输入验证码').fill('1234')
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByText('密码修改成功').waitFor()

  await login.waitFor()
  await signIn(app, '13800000005', 'Quill2028')
})

test('a changed login password ends the login, also when its page was left', async () => {
  const app = await openApp()
  const page = await openPage(app, '/pages/personal/change-password')
  await page.getByPlaceholder('请输入旧密码').fill('Firm2027')
  await page.getByPlaceholder('请输入新密码').fill('Quill2028')
  await page.getByPlaceholder('请再次输入新密码').fill('Quill2029')
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByText('密码不一致').waitFor()
  await page.getByPlaceholder('请再次输入新密码').fill('Quill2028')
  // The clock stops before the change is confirmed, so the three seconds cannot run out while the
  // page is open. It resumes after the step back, which shows that the logout does not depend on
  // the page that announced it.
  await stopClock(app)
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByText('3s后将自动退出登录').waitFor()

  await app.goBack()
  await app.clock.resume()
  await pageAt(app, 'login/login').waitFor()
  const stored = await app.evaluate(() => JSON.stringify({ ...localStorage }))
  // The JSON holds keys as well as values, so a leftover token entry and a password kept as plain
  // text would both match.
  expect(stored).not.toMatch(/token|userInfo|Quill/)
  await signIn(app, '13800000001', 'Quill2028')
})

test('a first trade password can be changed afterwards', async () => {
  const app = await openApp({ account: '13800000011' })
  const settings = await openPage(app, '/pages/personal/safe-setting')
  await settings.getByText('设置交易密码').click()

  const page = pageAt(app, 'personal/set-trade-password')
  await page.getByPlaceholder('输入验证码').fill('1234')
  // The field must keep eight of these ten keys: without the letter and the ninth digit,
  // a202801011 becomes 20280101, the value repeated in the next field.
  await page.getByPlaceholder('请输入8位数字密码').pressSequentially('a202801011')
  await page.getByPlaceholder('请再次输入新密码').fill('20280101')
  await page.getByRole('button', { name: '确定' }).click()

  await pageAt(app, 'personal/safe-setting').getByText('修改交易密码').click()
  const change = pageAt(app, 'personal/change-trade-password')
  await change.getByPlaceholder('请输入旧密码').fill('20280101')
  await change.getByPlaceholder('请输入新密码').fill('20290101')
  await change.getByPlaceholder('请再次输入新密码').fill('20290101')
  await change.getByRole('button', { name: '确定' }).click()
  await change.getByText('密码修改成功').waitFor()
})
