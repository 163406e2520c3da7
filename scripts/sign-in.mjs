/**
 * Signs a demo account in through the login page.
 * @param {import('playwright-core').Page} page
 */
export async function signIn(page, account = '13800000001', password = 'Firm2027') {
  const login = page.locator('[data-page="/pages/login/login"]')
  await login.getByText('密码登录').click()
  await login.getByPlaceholder('输入手机号').fill(account)
  await login.getByPlaceholder('输入密码').fill(password)
  await login.getByRole('checkbox').check()
  await login.getByRole('button', { name: '登录', exact: true }).click()
  await page.locator('[data-page="/pages/index/index"]').waitFor()
}
