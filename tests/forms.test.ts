/*
 * Exercises form fields, search, choice and swipe rows with the input a phone gives. Several tests
 * compare the positions of elements, because a fault must be scrolled into sight and not just
 * reported. Others send events that ordinary typing does not produce, such as an unfinished
 * composition or a whole pasted amount. States that settle after an animation or a delay are
 * polled rather than read once.
 */
import { expect, test } from 'vitest'
import { pageUrl } from '../src/platform/pages/params'
import { openApp, openBlock, openPage, putFinger } from './browser'

test('a refused form shows its first fault, and goes through once all is filled in', async () => {
  const { page, block } = await openBlock('kx-form', { height: 420 })
  const submit = block.getByRole('button', { name: 'form组件验证' })
  const field = (name: string | RegExp) => block.getByRole('textbox', { name })
  const says = (text: string) => page.getByRole('status').getByText(text, { exact: true }).waitFor()
  // Being on the screen is not enough: a field within the top 44 pixels does not count as seen.
  const isSeen = async () => (await field('姓名').boundingBox())!.y > 44

  await block.getByRole('button', { name: '添加备注' }).tap()
  await block.getByText('$formValidator方法验证').scrollIntoViewIfNeeded()
  expect(await isSeen()).toBe(false)
  await submit.tap()
  await says('姓名不能为空')
  // The fault becomes the accessible name of the focused field, so a screen reader says it as
  // well.
  await expect.poll(() => page.locator(':focus').getAttribute('aria-label')).toBe('姓名不能为空')
  await expect.poll(isSeen).toBe(true)

  // Five characters, one more than allowed; the name filled in later has four and passes.
  await field('姓名').fill('欧阳建国华')
  await field('年龄').fill('36')
  for (const remark of await field(/^备注/).all()) await remark.fill('已核对')
  await submit.tap()
  await says('姓名最多4个字符')
  await field('姓名').fill('欧阳建国')
  await submit.tap()
  await says('验证通过')
})

test('a share that is missing comes into sight above the button', async () => {
  const page = await openApp()
  const url = pageUrl('/pages/case/pages/allot/allot', { allotType: 'batch', allotItemIds: [5334, 5409] })
  const form = await openPage(page, url)
  for (const name of ['沈亦舟', '丁晓岚']) await form.getByLabel(`${name}的比例`).first().fill('20')
  await form.getByRole('button', { name: '提交' }).click()
  await page.getByText('成员【沈亦舟】的分配情况不能空').waitFor()
  const { y: end } = (await form.locator('.kx-fixed-bottom-button').boundingBox())!
  const isSeen = async () => {
    const { y, height } = (await form.locator(':focus').boundingBox())!
    // The lower edge of the field must not pass the upper edge of the fixed button, which would
    // otherwise cover it.
    return y + height <= end
  }
  await expect.poll(isSeen).toBe(true)
})

test('a pasted amount is cleaned before it is cut', async () => {
  const { block } = await openBlock('f-cell')
  const amount = block.getByLabel('借款金额')
  await amount.tap()
  // An event sent by script inserts nothing by itself, so the value can only come from the field's
  // own handler. The data has 13 characters and 10 once cleaned; cutting first would waste room on
  // the sign and the commas.
  await amount.evaluate((field) =>
    field.dispatchEvent(new InputEvent('beforeinput', { data: '￥1,234,567.89', cancelable: true })),
  )
  expect(await amount.inputValue()).toBe('1234567.89')
})

test('clearing and cancelling a search take along what an input method composes', async () => {
  const { page, block } = await openBlock('f-search')
  // Filling a field gives finished text. Only the browser's protocol can leave a text in
  // composition, as an input method does before a word is chosen.
  const devtools = await page.context().newCDPSession(page)
  const compose = (text: string) =>
    devtools.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
  const field = block.getByPlaceholder('搜索案件名称、案号')

  await field.fill('合同')
  for (const button of ['清空', '取消']) {
    await field.tap()
    await compose('jiu')
    await block.getByRole('button', { name: button }).first().tap()
    await expect.poll(() => field.inputValue()).toBe('')
  }
  // Longer than a typed text waits to be reported.
  await page.waitForTimeout(400)
  // The emptied value must also be what was reported last, not the composed jiu.
  await block.getByText('已输入“”').waitFor()
})

test('the whole row of a choice opens its sheet', async () => {
  const { page, block } = await openBlock('kx-select')
  await block.getByText('多选').tap()
  const sheet = page.getByRole('dialog', { name: '多选' })
  await sheet.getByRole('checkbox', { name: '选项一' }).tap()
  await page.goBack()
  await sheet.waitFor({ state: 'hidden' })
  // Leaving by the phone's back keeps the choice. Only 选项一 was tapped, so 选项二 was chosen from the
  // start.
  await block.getByText('选项一、选项二').waitFor()
})

test('a swipe reveals the buttons of one row at a time', async () => {
  const { page, block } = await openBlock('kx-swipe-action')
  const rows = block.locator('.kx-swipe-action-item')
  // A row counts as open as soon as it is scrolled sideways at all.
  const open = () => rows.evaluateAll((all) => all.map((row) => row.scrollLeft > 0))

  async function swipe(index: number) {
    const { y, height } = (await rows.nth(index).boundingBox())!
    const finger = await putFinger(page, 250, y + height / 2)
    // The finger goes from 250 to 130 in steps of 10, as a single jump would hardly be a swipe.
    for (let x = 240; x > 120; x -= 10) await finger.moveTo(x, y + height / 2)
    await finger.lift()
  }

  await swipe(1)
  await swipe(0)
  await expect.poll(open).toEqual([true, false, false])
  await swipe(1)
  await expect.poll(open).toEqual([false, true, false])
  await swipe(0)
  await expect.poll(open).toEqual([true, false, false])
  // A busy phone can end the second row's swipe long after it has closed.
  await page.waitForTimeout(500)
  // Scrolls the closed row without a finger, as a late end of its swipe would; it must close again
  // and leave the first one open.
  await rows.nth(1).evaluate((row) => row.scrollBy(100, 0))
  await expect.poll(open).toEqual([true, false, false])
  await rows.last().tap()
  await expect.poll(open).toEqual([false, false, false])
  expect(await page.locator('.toast-text').count(), 'the tap only closes').toBe(0)
  await swipe(0)
  await expect.poll(open).toEqual([true, false, false])
  await rows.first().getByRole('button', { name: '删除' }).tap()
  await expect.poll(() => rows.count()).toBe(2)
})
