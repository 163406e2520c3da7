/*
 * Drives the picker of departments and members from the outside, by taps and typed text. Most
 * tests open it from a demo block, whose text then shows the answer that came back; the last one
 * opens it directly on a made-up large firm and measures the work behind each step. The steps
 * within a test build on each other, so the numbers in the titles follow from all the taps before
 * them.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { pageUrl } from '../src/platform/pages/params'
import { openApp, openBlock, openPage } from './browser'

const path = '/pages/common/select-org/select-org'
const parts = (page: Page) => {
  // A page beneath another is inert, so these locators match only the page on top. That is why one
  // `button('确定')` serves both the picker and its review.
  const picker = page.locator(`[data-page="${path}"]:not([inert])`)
  const review = page.locator('[data-page="/pages/common/select-org/selected-org"]:not([inert])')
  return {
    picker,
    review,
    row: (name: string) => picker.getByRole('checkbox', { name }),
    button: (name: string) =>
      page.locator('[data-page]:not([inert])').getByRole('button', { name, exact: true }),
  }
}

test('picks by department, by search and by review reach the page that asked, which may lock them', async () => {
  const { page, block } = await openBlock('pick-organisation')
  const { picker, review, row, button } = parts(page)
  await block.getByRole('button', { name: '群成员' }).tap()
  await picker.getByText('管理委员会(2人)').waitFor()
  // The wait starts together with the tap, so that a message that soon disappears is not missed.
  await Promise.all([page.getByText('至少选1个').waitFor(), button('确定').tap()])

  await row('民商事诉讼部').tap()
  await picker.getByRole('textbox').fill('周')
  await row('周砚秋').tap()
  // Six members of the department and 周砚秋, found by search, make seven. Removing four in the
  // review leaves three.
  await picker.getByText('添加群成员 (7)').waitFor()

  await button('查看已选').tap()
  await review.getByText('已选（7）').waitFor()
  for (const name of ['沈亦舟', '贺云庭', '江语桐', '宋知夏']) await button(`移除${name}`).tap()
  await button('确定').tap()
  await picker.getByText('添加群成员 (3)').waitFor()
  await button('确定').tap()
  await expect.poll(() => block.innerText()).toContain('罗景行、丁晓岚、周砚秋')

  await block.getByRole('button', { name: '群成员' }).tap()
  await picker.getByText('添加群成员 (3)').waitFor()
  // The three that were answered before come back without a button to remove them.
  expect(await picker.getByRole('button', { name: /^移除/ }).count()).toBe(0)
  await row('民商事诉讼部').tap()
  await picker.getByText('添加群成员 (7)').waitFor()
  // Ticking the department added its four free members to the three locked ones. Unticking it must
  // take away just those four, so the count returns to 3 and not to 0.
  await row('民商事诉讼部').tap()
  await picker.getByText('添加群成员 (3)').waitFor()
})

test('a department is only the way to the one member that is picked', async () => {
  const { page, block } = await openBlock('pick-organisation')
  const { picker, button } = parts(page)
  await block.getByRole('button', { name: '个人名片' }).tap()
  await picker.getByText('刑事辩护部').tap()
  const member = (name: string) => picker.getByRole('radio', { name })
  const height = async () => (await member('许怀瑾').boundingBox())!.y
  const before = await height()
  await member('韩屹').tap()
  // The height is compared only once the pick is shown, as that is what could push the list down
  // under the finger.
  await button('移除韩屹').waitFor()
  expect(await height()).toBe(before)
  await member('许怀瑾').tap()
  await button('确定').tap()
  await expect.poll(() => block.innerText()).toMatch(/个人名片\s+许怀瑾$/)
})

test('a failed load says why, answers nothing and can be tried again', async () => {
  const { page, block } = await openBlock('pick-organisation')
  const { picker, button } = parts(page)
  const refusing = { json: { code: 0, msg: '组织架构维护中', data: [] } }
  // `times: 1` refuses the first load only, so the retry below reaches the server.
  await page.route('**/common/get_team_list', (route) => route.fulfill(refusing), { times: 1 })
  await block.getByRole('button', { name: '公文范围' }).tap()
  await picker.getByText('组织架构维护中').waitFor()
  await Promise.all([
    page.locator('.toast-layer').getByText('组织架构维护中').waitFor(),
    button('确定').tap(),
  ])
  await button('重新加载').tap()
  await picker.getByText('管理委员会').waitFor()
})

/** 3,000 people in 200 departments. */
function largeFirm() {
  // Ids cannot clash: department 1001 has members 100100 to 100114, department 1002 starts at
  // 100200, and the departments themselves end at 1200.
  const member = (pid: number, index: number) => ({
    id: pid * 100 + index,
    pid,
    type: 2,
    name: `${'赵钱孙李周'[index % 5]}律师${pid}-${index}`,
    duty_name: '律师',
    duty_level: 3,
  })
  const department = (_: unknown, index: number) => {
    const id = 1001 + index
    return {
      id,
      pid: 1,
      type: 1,
      name: `业务${id}部`,
      childlist: Array.from({ length: 15 }, (_, at) => member(id, at)),
    }
  }
  return [{ id: 1, pid: 0, type: 1, name: '大所', childlist: Array.from({ length: 200 }, department) }]
}

/** A pause that a finger notices, with room for a busy machine. */
const noticeable = 200
/** How much slower a cheap phone is. */
const slowness = 4

test('a firm of thousands is opened, searched and ticked at once, and the review shows every pick', async () => {
  const page = await openApp()
  const { picker, review, row, button } = parts(page)
  const answer = { json: { code: 1, msg: '', data: largeFirm() } }
  await page.route('**/common/get_team_list', (route) => route.fulfill(answer))
  await openPage(page, pageUrl(path, { mode: 'departmentAndMember' }))
  await picker.getByText('业务1001部(15人)').waitFor()

  const devtools = await page.context().newCDPSession(page)
  // Counts the time that the thread really computes, so that other programs on a busy machine add
  // little.
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' })
  const worked = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics')
    // The metric is in seconds: 0.03 s of work becomes 30 ms, and 120 on the phone that is four
    // times slower.
    return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000 * slowness
  }
  /** Milliseconds of work from a tap, or from a typed text, to the picture that answers it. */
  const workOf = async (control: Locator, typed?: string) => {
    // Found before the clock is read, so that the search for the element is not measured.
    const element = await control.elementHandle()
    const before = await worked()
    await element!.evaluate(async (target, typed) => {
      if (typed === undefined) (target as HTMLElement).click()
      else {
        ;(target as HTMLInputElement).value = typed
        target.dispatchEvent(new Event('input', { bubbles: true }))
      }
      await new Promise((reported) => setTimeout(reported))
      // The frame callback runs before the browser paints and the timeout within it afterwards, so
      // the painting is counted too.
      await new Promise((painted) => requestAnimationFrame(() => setTimeout(painted)))
    }, typed)
    return (await worked()) - before
  }
  const search = picker.getByRole('textbox')
  const rounds: number[][] = []
  // The number of rounds must stay odd: each one taps the firm's row once, which ticks it and
  // unticks it in turn, and the checks below need it ticked.
  for (let round = 0; round < 5; round++) {
    rounds.push([
      await workOf(search, '律师'),
      await workOf(search, '大所'),
      await workOf(row('大所')),
      await workOf(search, ''),
      await workOf(picker.getByRole('button', { name: /^下一级/ }).first()),
      await workOf(button('组织架构-大所')),
    ])
  }
  // Takes the fastest round for each step, which drops chance delays; the slowest of these steps
  // must then stay below the limit.
  const best = rounds[0].map((_, step) => Math.min(...rounds.map((round) => round[step])))
  expect(Math.max(...best)).toBeLessThan(noticeable)

  // One firm, 200 departments and 3,000 people.
  await picker.getByText('请选择 (3201)').waitFor()
  await button('查看已选').tap()
  await review.getByText('已选（3201）').waitFor()
  await review.locator('.page-scroll').evaluate((scroller) => scroller.scrollTo(0, scroller.scrollHeight))
  await button('移除周律师1200-14').tap()
  await button('确定').tap()
  // Without one of its people neither department 1200 nor the firm is whole, so three picks go:
  // 3201 - 3 = 3198.
  await picker.getByText('请选择 (3198)').waitFor()
})
