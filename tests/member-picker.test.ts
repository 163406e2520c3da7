/*
 * Drives the member picker from a demo block that asks for members and shows the answer in a note.
 * The tests tick departments and single people, find one by search and drop some on the review
 * page, then compare the names in the note. The locators from openPicker are bound to the picker's
 * page, so buttons of the same name on the review page are not hit.
 */
import { expect, test } from 'vitest'
import { openBlock } from './browser'

async function openPicker(opening: string) {
  const { page, block } = await openBlock('pick-members')
  await block.getByRole('button', { name: opening }).tap()
  const picker = page.locator('[data-page="/pages/contacts/index"]')
  const row = (name: string) => picker.getByRole('checkbox', { name })
  const button = (name: string) => picker.getByRole('button', { name, exact: true })
  await row('管理委员会').waitFor()
  return { page, picker, row, button, answer: block.locator('.demo-note') }
}

test('members picked by department, by search and one by one reach the page that asked', async () => {
  const { page, picker, row, button, answer } = await openPicker('多选成员')
  // The place of a lower row tells whether the list moves when the first chosen people appear. A
  // list that moved would put another row under the finger.
  const height = async () => (await row('宁波分所').boundingBox())!.y
  const before = await height()
  await row('管理委员会').tap()
  await button('移除陆明谦').waitFor()
  expect(await height()).toBe(before)
  await picker.getByText('宁波分所').tap()
  // The name and the box switch the same choice, so this tap takes back the one before.
  await row('宁波分所').tap()
  expect(await row('宁波分所').getAttribute('aria-checked')).toBe('false')

  const search = picker.getByRole('textbox')
  await search.fill('没有这个人')
  await picker.getByText('没有符合的人员').waitFor()
  await search.fill('叶书')
  await picker.getByText('劳动与人力资源部').waitFor()
  await row('叶书禾').tap()
  await button('取消').tap()

  await button('下一级 劳动与人力资源部（3人）').tap()
  await row('叶书禾').waitFor()
  // A person ticked in the search has to be ticked in the department as well.
  expect(await row('叶书禾').getAttribute('aria-checked')).toBe('true')
  await row('郑柏舟').tap()

  await button('确定').tap()
  await expect.poll(() => answer.textContent()).toBe('已选：陆明谦、程若安、叶书禾、郑柏舟')
  await expect.poll(() => page.locator('[data-page]').count()).toBeLessThan(3)
})

test('too many picks are refused, and the review page drops some of them', async () => {
  const { page, picker, row, button, answer } = await openPicker('多选成员')
  await row('民商事诉讼部').tap()
  await row('管理委员会').tap()
  await picker.getByText('+4').waitFor()
  // The wait begins together with the tap, so a message that soon vanishes is not missed.
  await Promise.all([page.getByText('最多选择6人，当前选择了8人').waitFor(), button('确定').tap()])

  const review = page.locator('[data-page="/pages/contacts/selected-member-list"]:not([inert])')
  // Expects eight picks at the start of each call. The first call drops one and leaves by the back
  // button, which discards the change, so the second finds eight again, drops three and confirms
  // five.
  const drop = async (...names: string[]) => {
    await button('查看已选').tap()
    await review.getByText('已选 (8)').waitFor()
    for (const name of names) await review.getByRole('button', { name: `移除${name}` }).tap()
    await review.getByText(`已选 (${8 - names.length})`).waitFor()
  }
  await drop('沈亦舟')
  await review.getByRole('button', { name: '返回' }).tap()
  await drop('沈亦舟', '贺云庭', '江语桐')
  await review.getByRole('button', { name: '确定' }).tap()

  // Eight picks showed +4 and five show +1, so four are displayed and the rest counted.
  await picker.getByText('+1').waitFor()
  expect(await row('民商事诉讼部').getAttribute('aria-checked')).toBe('false')
  await button('确定').tap()
  await expect.poll(() => answer.textContent()).toBe('已选：宋知夏、罗景行、丁晓岚、陆明谦、程若安')
})
