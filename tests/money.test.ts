/*
 * Follows money through the app and compares wallets to the cent. The first test takes an order
 * through registration, approval, payment, sharing out, transfer, withdrawal and refund; the
 * second sets a claim off against an advance. The helpers find their way from whatever page is
 * uppermost, and openTab first unwinds to the shell, so they can be called one after another. The
 * steps themselves depend on the balances and papers left by those before and cannot change
 * places.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, raise } from './browser'

/**
 * Leaves out pages marked inert, which are in the document but take no input, so a page found here
 * can be used.
 */
const on = (page: Page, route: string) => page.locator(`[data-page="/pages/${route}"]:not([inert])`)
const top = (page: Page) => page.locator('[data-page]:not([inert])').last()
const tap = (page: Page, name: string) => top(page).getByRole('button', { name, exact: true }).click()
const sheet = (page: Page) => page.getByRole('dialog').filter({ visible: true })

async function backTo(page: Page, route: string) {
  while (!(await on(page, route).count())) {
    // Keeps the page that is about to go and waits until its element has left the document.
    // Without that the loop could still see the old page and go back once too often.
    const left = await top(page).elementHandle()
    await page.goBack()
    await page.waitForFunction((element) => !element!.isConnected, left)
  }
}

async function openTab(page: Page, name: string) {
  await backTo(page, 'index/index')
  await page.locator('.shell-tabs').getByText(name).click()
}

async function enterPassword(page: Page) {
  await page.getByRole('button', { name: '已输入0位' }).waitFor()
  await page.keyboard.type('20270101')
}

/** The newest movement of a wallet and what it left, in cents. */
async function lastMovement(page: Page, wallet: '我的钱包' | '部门钱包') {
  // Goes through the shell each time, so the wallet is opened anew and does not show an older
  // state.
  await openTab(page, '我的')
  await top(page).getByText(wallet, { exact: true }).click()
  const row = page.locator('[data-page^="/pages/wallet/"] .flow-row .money').first()
  await row.waitFor()
  const texts = await row.locator('> *').allTextContents()
  // Drops currency signs and thousands separators, then rounds, because 1.10 * 100 gives
  // 110.00000000000001. A text of 1,187.88 becomes 118788. The first text is the movement, the
  // second the balance after it.
  const [money, left] = texts.map((text) => Math.round(Number(text.replace(/[^\d.-]/g, '')) * 100))
  return { money, left }
}

async function chooseHimself(page: Page) {
  await sheet(page).getByText('S', { exact: true }).last().click()
  await sheet(page).getByText('沈亦舟', { exact: true }).click()
}

async function registerOrder(page: Page, client: string) {
  await openTab(page, '消息')
  await top(page).getByRole('button', { name: /接单/ }).first().click()
  await top(page).getByRole('tab', { name: /订单/ }).last().click()
  await top(page).locator('.waiting-card', { hasText: client }).getByRole('button').click()
  await top(page).getByText('知悉并同意').click()
  for (const name of ['确认接单', '我知道了', '案件登记']) await tap(page, name)
  const form = on(page, 'case/form/case-form')
  await form.locator('.kx-project-add-members').getByText('请选择').click()
  await chooseHimself(page)
  for (const choice of ['主办律师', '选择授权', '特别授权']) await sheet(page).getByText(choice).click()
  await tap(page, '添加')
  // The same person is picked a second time, now without a role or an authority.
  await chooseHimself(page)
  await form.getByText('标准合同', { exact: true }).click()
  await tap(page, '登记')
  // Waits for the new state of the order, so the approver who acts next finds the case already
  // submitted.
  await on(page, 'order/order-info').getByText('受理中').waitFor()
}

/**
 * Runs on the page of whoever has to approve, often another account than the one that applied. The
 * title must match a single entry, and the function returns only when the approval is shown as
 * given, so the caller can count on its effects.
 */
async function agree(page: Page, title: string) {
  await openTab(page, '我的')
  await top(page).getByRole('button', { name: /审批/ }).click()
  await top(page)
    .getByRole('tab', { name: /待处理/ })
    .click()
  await top(page).getByText(title).click()
  const approval = on(page, 'approve/approve-page')
  await approval.getByRole('button', { name: '同意', exact: true }).click()
  for (const name of ['确认同意', '确认']) await tap(page, name)
  await approval.getByText('已同意').waitFor()
}

/** On the page of a case. */
async function haveItPaid(page: Page, amount: string, client: string) {
  for (const name of ['收款码', '设置']) await tap(page, name)
  await top(page).getByLabel('金额').fill(amount)
  for (const name of ['确定', '分享']) await tap(page, name)
  await sheet(page).getByText('复制链接').click()
  // The clipboard is read next, so the copying has to be finished first.
  await page.getByText('链接已复制').waitFor()
  // The payer uses a window of his own and leaves the lawyer's page where it was. The address
  // comes from the clipboard, which tests the copied link along with the payment.
  const phone = await page.context().newPage()
  await phone.goto(await page.evaluate(() => navigator.clipboard.readText()))
  await phone.getByLabel('付款人').fill(client)
  await phone.getByLabel('手机号').fill('13900003038')
  await phone.getByRole('button', { name: '付款' }).click()
  await phone.getByText(`金额：${amount}元`).waitFor()
  await phone.close()
}

async function shareOut(page: Page, amount: string, own: string, department: string) {
  await openTab(page, '案件')
  await top(page).getByText('分配', { exact: true }).click()
  await top(page).locator('.allot-card', { hasText: amount }).getByRole('button', { name: '分配' }).click()
  const allotment = on(page, 'case/pages/allot/allot')
  // Fills in the lawyer's own part alone. The rest goes to the department chosen below, with no
  // amount typed for it.
  await allotment.getByPlaceholder('输入金额').first().fill(own)
  await allotment.getByText('切换').click()
  await sheet(page).getByText(department).click()
  await tap(page, '提交')
  await sheet(page).getByRole('button', { name: '提交' }).click()
  await enterPassword(page)
  await page.getByText('我知道了').click()
}

async function agreeToRefund(page: Page, client: string) {
  await openTab(page, '我的')
  await top(page).getByText('服务订单').click()
  // A locator looks its element up anew at each use, so this one still finds the card after the
  // trip to the refund page, and the caller can go on with it.
  const order = on(page, 'order/index').locator('.service-order-card', { hasText: client }).first()
  await order.getByRole('button', { name: '处理退款' }).click()
  const refund = on(page, 'order/order-refund-info')
  await refund.getByRole('button', { name: '同意退款' }).click()
  await tap(page, '确认')
  await refund.getByText('退款成功').waitFor()
  await backTo(page, 'order/index')
  await order.getByText('已退款').waitFor()
  return order
}

test('an order becomes a case, whose fee is paid by code, shared, passed on, taken out and refunded to the cent', async () => {
  const lawyer = await openApp()
  // The wallet may hold money already, so later balances are compared with this one and not with
  // fixed sums.
  const { left: before } = await lastMovement(lawyer, '我的钱包')
  const client = '何其瑞'
  const title = `${client}合同审查（民间借贷合同）`
  await registerOrder(lawyer, client)
  await agree(await openApp({ account: '13800000005' }), title)

  const shown = on(lawyer, 'case/detail/index')
  const received = (amount: string) =>
    shown.getByRole('button', { name: '到账金额(元)' }).filter({ hasText: amount }).waitFor()
  await top(lawyer).getByText(title).click()
  await shown.getByText('款项：已结清').waitFor()
  await shown.getByText('财务', { exact: true }).click()
  await received('299')
  await haveItPaid(lawyer, '888.88', client)
  await backTo(lawyer, 'case/detail/index')
  // The 299 of the order and the 888.88 paid by code make 1,187.88.
  await received('1,187.88')
  await shareOut(lawyer, '888.88', '444.44', '刑事辩护部')

  const leader = await openApp({ account: '13800000016' })
  await top(leader).getByRole('button', { name: /待办/ }).click()
  await top(leader).getByText(title).click()
  // The head of the department has to confirm the sharing out before the wallets are compared.
  await tap(leader, '确认')
  await top(leader).getByText('暂无相关待办').waitFor()
  // A fifth stays with the firm.
  expect(await lastMovement(leader, '部门钱包')).toMatchObject({ money: 26666 })
  expect(await lastMovement(lawyer, '我的钱包')).toEqual({ money: 44444, left: before + 44444 })

  await top(lawyer).getByRole('button', { name: '转账' }).first().click()
  await top(lawyer).getByPlaceholder('输入成员名称搜索').fill('秦望川')
  await top(lawyer).getByText('秦望川').click()
  await tap(lawyer, '确认')
  await top(lawyer).getByLabel('秦望川的金额').fill('100.01')
  await tap(lawyer, '转账(1人)')
  await enterPassword(lawyer)
  await on(lawyer, 'wallet/detailed-Information').waitFor()
  // The odd cent in 100.01 would show a sum that was rounded on its way.
  expect(await lastMovement(leader, '我的钱包')).toMatchObject({ money: 10001 })

  // Called only to open the wallet again; its result is not needed.
  await lastMovement(lawyer, '我的钱包')
  await tap(lawyer, '申请提现')
  await top(lawyer).getByPlaceholder('请输入金额').fill('44.43')
  await tap(lawyer, '提现')
  await enterPassword(lawyer)
  await top(lawyer).getByText('提现进度').waitFor()
  // 444.44 came in, 100.01 and 44.43 went out, so exactly 300.00 is left above the starting
  // balance.
  expect(await lastMovement(lawyer, '我的钱包')).toEqual({ money: -4443, left: before + 30000 })

  // The client's request is raised from outside, and there is nothing to agree to before it.
  await raise('620-refund', { step: 'ask' })
  const order = await agreeToRefund(lawyer, client)
  await order.getByRole('button', { name: '查看案件' }).click()
  await shown.getByText('财务', { exact: true }).click()
  // This is half of the 1,187.88 received before, so the refund took the other half.
  await received('593.94')
})

/** Fills in what both kinds ask for, and leaves the form open. */
async function applyFor(page: Page, kind: '预支' | '报销', amount: string, reason: string) {
  await openTab(page, '我的')
  await top(page).getByRole('button', { name: /审批/ }).click()
  await tap(page, '发起申请')
  await sheet(page).getByRole('button', { name: kind, exact: true }).click()
  // The two kinds have different routes under the same path, so the beginning of the route is
  // enough to find either form.
  const form = page.locator('[data-page^="/pages/approve/finance/"]')
  await choose(form, '用途', '交通费')
  await form.getByLabel('金额').fill(amount)
  await form.getByText('本人', { exact: true }).click()
  await form.getByLabel('事由').fill(reason)
  // The wait for the file chooser has to begin before the click that opens it.
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    form.getByRole('button', { name: '上传文件' }).click(),
  ])
  await chooser.setFiles({ name: '车票.png', mimeType: 'image/png', buffer: Buffer.from('ticket') })
  // The file holds the word "ticket", six bytes long, so this size shows that it has been taken
  // in.
  await form.getByText('6 B').waitFor()
  return form
}

/**
 * The title may match only one row of the form, or the click fails. The option is picked from the
 * radio buttons that the row opens.
 */
async function choose(form: Locator, title: string, option: string) {
  await form.locator('.cell-row[role="button"]', { hasText: title }).click({ position: { x: 200, y: 20 } })
  await form.getByRole('radio', { name: option }).click()
}

test('an advance is offset by a claim, whose rest the department that bears it pays to the cent', async () => {
  const [lawyer, head] = [await openApp(), await openApp({ account: '13800000005' })]
  const { left: before } = await lastMovement(lawyer, '我的钱包')
  const advance = await applyFor(lawyer, '预支', '500', '宁波取证备用金')
  await advance.getByRole('button', { name: '提交', exact: true }).click()
  // The form leaves once it is submitted, and only then is there something for the head to
  // approve.
  await advance.waitFor({ state: 'detached' })
  await agree(head, '宁波取证备用金')

  const claim = await applyFor(lawyer, '报销', '620.5', '宁波取证车费')
  await choose(claim, '承担方式', '民商事诉讼部')
  await claim.getByRole('button', { name: '添加', exact: true }).click()
  await sheet(lawyer).getByText('500元').click()
  await sheet(lawyer).getByRole('button', { name: '确认' }).click()
  // The claim of 620.50 less the advance of 500 leaves 120.50 to be paid.
  await claim.getByText('120.50元').waitFor()
  await claim.getByRole('button', { name: '提交', exact: true }).click()
  await claim.waitFor({ state: 'detached' })
  await agree(head, '宁波取证车费')

  // The department bears the whole claim, although the lawyer receives only the rest of it.
  expect(await lastMovement(lawyer, '部门钱包')).toMatchObject({ money: -62050 })
  // The balance is higher by 120.50 alone, so the 500 of the advance leaves no trace in it.
  expect(await lastMovement(lawyer, '我的钱包')).toEqual({ money: 12050, left: before + 12050 })
  await top(lawyer).getByRole('tab', { name: /预付/ }).click()
  // The advance has to be marked as settled, or it could be set against another claim.
  await top(lawyer).locator('.flow-row', { hasText: '宁波取证备用金' }).getByText('已核销').waitFor()
})
