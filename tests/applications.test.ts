/*
 * Follows one expense claim from the account that files it to the one that decides on it. Both
 * apps talk to the same server, which is how the claim reaches the second account's to-do list.
 * Locators start from a page's data-page element, so that a button or text of another page is not
 * taken by mistake.
 */
import { expect, test } from 'vitest'
import { openApp, openPage } from './browser'

test('a claim for a fare goes to the head of the firm, who reads what was typed', async () => {
  const phone = await openApp()
  const centre = await openPage(phone, '/pages/approve/index')
  await centre.getByRole('button', { name: '发起申请' }).click()
  await phone.getByRole('button', { name: '报销', exact: true }).click()
  const form = phone.locator('[data-page="/pages/approve/finance/normal_approve_reimburse_apply"]')
  const choose = async (title: string, option: string) => {
    await form.locator('.cell-row[role="button"]', { hasText: title }).click({ position: { x: 200, y: 20 } })
    await form.getByRole('radio', { name: option }).click()
  }
  await choose('用途', '交通费')
  await form.getByLabel('金额').fill('126.50')
  await choose('承担方式', '民商事诉讼部')
  await form.getByLabel('事由').fill('湖州开庭返程车票')
  const [chooser] = await Promise.all([
    phone.waitForEvent('filechooser'),
    form.getByRole('button', { name: '上传文件' }).click(),
  ])
  await chooser.setFiles({ name: '车票.png', mimeType: 'image/png', buffer: Buffer.from('ticket') })
  // The buffer 'ticket' is six bytes long, hence '6 B'. Waiting for it keeps the form from being
  // submitted before the file is listed.
  await form.getByText('6 B').waitFor()
  await form.getByRole('button', { name: '提交', exact: true }).click()
  await centre.getByText('湖州开庭返程车票').waitFor()

  const head = await openApp({ account: '13800000005' })
  const todos = await openPage(head, '/pages/wait-done/wait-done')
  const claim = todos.getByText('报销申请：湖州开庭返程车票')
  // The newest is due last.
  await expect
    .poll(async () => {
      // The end mark moves down as rows are added, so each poll scrolls to it anew before
      // counting. Exactly one match is expected, which also rules out a claim listed twice.
      await todos.locator('.list-end').last().scrollIntoViewIfNeeded()
      return claim.count()
    })
    .toBe(1)
  await claim.click()
  const approval = head.locator('[data-page="/pages/approve/approve-page"]')
  await approval.getByRole('button', { name: '同意', exact: true }).waitFor()
  // A value may stand in more than one place, so one match or more will do; the text is passed
  // along to name the missing value in a failure.
  for (const text of ['交通费', '126.50元', '民商事诉讼部', '车票.png'])
    expect(await approval.getByText(text, { exact: true }).count(), text).toBeGreaterThan(0)
})
