/*
 * Opens the built pages against an undisturbed server and gathers what is wrong with each. Answers
 * of the service are rewritten on their way to the phone so that file names become long, which
 * puts the layout under strain. Each page is then judged by its calls, visible content, width and
 * field names.
 */
import type { Page, Response } from 'playwright-core'
import { expect, test } from 'vitest'
import { quiet } from '../browser'
import { faultsOfBuiltPages, openPhones, timeout } from './built-pages'

/** The calls that the service refused or did not answer. */
async function refusals(responses: Response[]) {
  const refused = responses.map(async (response) => {
    const { pathname } = new URL(response.url())
    if (!/^\/(api|v1)\//.test(pathname)) return []
    const { code, msg } = await response.json().catch(() => ({ msg: response.status() }))
    return code === 1 ? [] : [`${pathname}: ${msg}`]
  })
  return (await Promise.all(refused)).flat()
}

/** Files are called what people call them. */
const nameFilesLong = (phone: Page) =>
  phone.route(/\/(api|v1)\//, async (route) => {
    const response = await route.fetch()
    const name = '"浙江澜栎建设工程有限公司设备采购框架合同补充协议（修订稿）.$1"'
    // Names with a slash are left alone, so addresses still work: "a.pdf" becomes the long name
    // with .pdf, while "/files/a.pdf" stays.
    const body = (await response.text()).replace(/"[^"/]+\.(docx|pdf|xlsx|jpg|png)"/g, name)
    await route.fulfill({ response, body })
  })

test('every built page opens, calls what exists and shows something that fits', { timeout }, async () => {
  const phones = await openPhones()
  // The routes must stand before the first page opens, or its calls would pass unchanged.
  await Promise.all(phones.map(nameFilesLong))
  const faults = await faultsOfBuiltPages(phones, async (phone, open) => {
    const responses: Response[] = []
    const note = (response: Response) => void responses.push(response)
    phone.on('response', note)
    const page = await open()
    await quiet(phone)
    // What a hosted page or a video shows is its own affair.
    const content = page.getByText(/\S/).or(page.locator('iframe, video'))
    const text = content.filter({ visible: true }).first()
    // A wait that runs out becomes false instead of throwing, so the other faults of the page are
    // still reported.
    const showsText = await text.waitFor().then(
      () => true,
      () => false,
    )
    phone.off('response', note)
    const tooWide = await page
      .locator('.page-scroll')
      .evaluate(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth)
    // A label that holds only a counter names its field by that.
    const nameless = await page.getByRole('textbox', { name: /^[\d/]*$/ }).count()
    return [
      ...(await refusals(responses)),
      ...(showsText ? [] : ['shows nothing']),
      ...(tooWide ? ['is wider than the phone'] : []),
      ...(nameless ? ['has a field without a name'] : []),
    ]
  })
  expect(faults).toEqual({})
})
