/*
 * One account approves a request from its to-do list and comments on it; then a second account
 * opens the same approval by its route. Both use one server, so the second sees the stored comment
 * and finds the decision waiting for it.
 */
import { expect, test } from 'vitest'
import { openApp, openPage } from './browser'

test('from the to-do, three taps decide, and the next colleague sees what was said', async () => {
  const phone = await openApp()
  const todos = await openPage(phone, '/pages/wait-done/wait-done')
  await todos.getByText('领用申请：归档用品').click()
  const approval = phone.locator('[data-page="/pages/approve/approve-page"]')
  const opinion = phone.locator('[data-page="/pages/approve/comment/comment"]')
  await approval.getByRole('button', { name: '同意', exact: true }).click()
  await opinion.getByRole('button', { name: '确认同意' }).click()
  // Without exact, '确认' would also match the button '确认同意'.
  await opinion.getByRole('button', { name: '确认', exact: true }).click()
  await approval.getByText('已同意·沈亦舟').waitFor()
  // count() does not wait, so it is read only after the text above shows that the decision has
  // arrived.
  expect(await approval.getByRole('button', { name: '同意', exact: true }).count()).toBe(0)

  await approval.getByRole('button', { name: '写评论' }).click()
  await approval.getByRole('textbox').fill('请从库房领取')
  await approval.getByRole('button', { name: '发送' }).click()
  await approval.getByText('沈亦舟评论').waitFor()

  const next = await openApp({ account: '13800000005' })
  const params = encodeURIComponent(JSON.stringify({ id: 8015, approve_type: 'normal_approve_claim' }))
  const seen = await openPage(next, `/pages/approve/approve-page?params=${params}`)
  await seen.getByText('请从库房领取').waitFor()
  await seen.getByRole('button', { name: '拒绝', exact: true }).waitFor()
})
