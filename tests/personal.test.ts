/*
 * Signs in with an account that has a law firm to choose, switches to another firm on the personal
 * tab and signs out. The department wallet has to disappear with the first firm, and the stored
 * token with the login.
 */
import { expect, test } from 'vitest'
import { signIn } from '../scripts/sign-in.mjs'
import { openApp } from './browser'

test('the personal tab changes the law firm and leads out of the account', async () => {
  const app = await openApp({ account: '' })
  // Not awaited yet, because the firm is chosen while signIn is under way; awaiting it here could
  // block before that choice is made.
  const signedIn = signIn(app, '13800000003')
  await app.getByText('浙江栖岚律师事务所').click()
  await app.getByRole('button', { name: '确定' }).click()
  await signedIn

  await app.getByRole('tab', { name: '我的' }).click()
  await app.getByRole('button', { name: '部门钱包' }).waitFor()
  await app.getByRole('button', { name: /浙江栖岚律师事务所.*切换/ }).click()
  // The login's own choice can still be on its way out.
  const choice = app.getByRole('dialog', { name: '切换组织' })
  await choice.getByRole('radio', { name: /江苏砚溪律师事务所/ }).click()
  await choice.getByRole('button', { name: '确定' }).click()
  await app.getByRole('button', { name: /江苏砚溪律师事务所.*切换/ }).waitFor()
  await app.getByRole('button', { name: '部门钱包' }).waitFor({ state: 'detached' })

  await app.getByRole('button', { name: '设置' }).click()
  await app.getByRole('button', { name: '退出登录' }).click()
  await app.waitForSelector('[data-page="/pages/login/login"]')
  expect(await app.evaluate(() => localStorage.getItem('quillmora:token'))).toBeNull()
})
