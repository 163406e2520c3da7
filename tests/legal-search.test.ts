/*
 * Covers the search pages for statutes and cases when a request fails, and the jumps inside a long
 * statute. Two tests abort one endpoint, look at what the page shows meanwhile, then lift the
 * block and press the reload button to see it recover. The other measures places on the screen,
 * because a heading or match that exists in the document may still lie out of view or under the
 * navigation bar.
 */
import { expect, test } from 'vitest'
import { openApp, openPage } from './browser'

test('no result stands under the tags or the count of another search', async () => {
  const page = await openApp()
  const laws = await openPage(page, '/pages/ai/datasearch/laws-regulations')
  const field = laws.getByPlaceholder('请输入法律法规关键词')
  const results = laws.locator('.result-card')
  // Waits for the tag with the new words, which shows that the search was taken up but not that
  // its results have come; callers wait for those themselves.
  const search = async (text: string) => {
    await field.fill(text)
    await field.press('Enter')
    await laws.getByText(`全文：${text}`).waitFor()
  }

  await search('物业管理')
  await laws.getByText('共25个结果').waitFor()
  // Scrolling to the last card makes the list load more, so the failing search that follows has
  // plenty of old results to clear away.
  await results.last().scrollIntoViewIfNeeded()
  await expect.poll(() => results.count()).toBeGreaterThan(10)

  await page.route('**/search_laws', (route) => route.abort())
  await search('诉讼时效')
  await laws.getByRole('button', { name: '重新加载' }).waitFor()
  // count() reads at once and does not wait, so it has to come after the reload button has
  // appeared.
  expect(await results.count()).toBe(0)
  expect(await laws.getByText(/^共\d/).count()).toBe(0)

  await page.unroute('**/search_laws')
  await laws.getByRole('button', { name: '重新加载' }).click()
  await laws.getByText('中华人民共和国民法典').waitFor()
})

test('a long statute jumps to its last chapter and its last match', async () => {
  const page = await openApp()
  const law = await openPage(page, '/pages/case/detail/laws/laws-detail?law_id=71013')
  const topOf = async (selector: string) => (await law.locator(selector).boundingBox())!.y
  await law.getByRole('button', { name: '目录' }).click()
  const catalogue = law.getByRole('dialog')
  await catalogue.getByRole('button', { name: '展开' }).last().click()
  await catalogue.getByRole('button', { name: '第九章 结案归档' }).click()
  const bar = (await law.locator('.f-nav-bar').boundingBox())!
  // The upper bound is polled because the scrolling may take time. With a bar 44 pixels high, the
  // top of the heading must end at 44 or more and below 74.
  await expect.poll(() => topOf('h3:text("第九章 结案归档") >> nth=-1')).toBeLessThan(bar.height + 30)
  expect(await topOf('h3:text("第九章 结案归档") >> nth=-1')).toBeGreaterThanOrEqual(bar.height)

  await law.getByRole('button', { name: '查找' }).click()
  await law.getByPlaceholder('输入关键词查找').fill('律师')
  await law.getByText(/^1\/4\d{3}$/).waitFor()
  // The first match is the current one, so a step back has to wrap round to the last.
  await law.getByRole('button', { name: '上一个' }).click()
  const last = law.locator('.search-highlight').last()
  await expect.poll(() => last.getAttribute('class')).toContain('search-highlight-current')
  // Takes the topmost element four pixels inside the corner of the mark. If something covers the
  // mark, or it lies outside the window, the answer is another element or null.
  const isInSight = (mark: Element) => {
    const { left, top } = mark.getBoundingClientRect()
    return document.elementFromPoint(left + 4, top + 4) === mark
  }
  await expect.poll(() => last.evaluate(isInSight)).toBe(true)
})

test('filters wait for what can be chosen, and ask for it again', async () => {
  const page = await openApp()
  await page.route('**/cases_conditions', (route) => route.abort())
  const cases = await openPage(page, '/pages/ai/datasearch/judicial-cases')
  await cases.getByPlaceholder('请输入').press('Enter')
  await cases.getByRole('button', { name: '筛选' }).click()
  const filters = cases.getByRole('dialog', { name: '筛选' })
  await filters.getByRole('button', { name: '重新加载' }).waitFor()
  expect(await filters.getByRole('button', { name: '确定' }).isDisabled()).toBe(true)

  await page.unroute('**/cases_conditions')
  await filters.getByRole('button', { name: '重新加载' }).click()
  await filters.getByRole('button', { name: '判决书' }).click()
  // The whole row opens what can be chosen, its name included.
  await filters.getByRole('heading', { name: '案件类型' }).click({ force: true })
  await cases.getByText('刑事案件').waitFor()
  // Going back must return to the filters with the earlier choice kept, since confirming them
  // afterwards has to yield its tag.
  await page.goBack()
  await filters.getByRole('button', { name: '确定' }).click()
  await cases.getByText('文书类型：判决书').waitFor()
})
