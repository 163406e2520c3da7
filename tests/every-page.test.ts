/*
 * Walks through the built pages with several phones at once and expects an empty record of faults.
 * In the first test each page is opened, left to settle and then judged by its calls, text, width
 * and field names. The second part starts an edition of its own and repeats the walk in four modes
 * of disturbance, looking only for errors and for a busy sign that stays.
 */
import type { Response } from 'playwright-core'
import { afterAll, beforeAll, describe, expect, test } from 'vitest'
import { openApp, quiet } from './browser'
import { faultsOfBuiltPages } from './built-pages'
import { startEdition } from './setup'

const timeout = 600_000

/** The calls that the service refused or did not answer. */
async function refusals(responses: Response[]) {
  const refused = responses.map(async (response) => {
    const { pathname } = new URL(response.url())
    if (!/^\/(api|v1)\//.test(pathname)) return []
    // A body that is no JSON leaves code undefined and reports the status instead, as in "/api/x:
    // 404".
    const { code, msg } = await response.json().catch(() => ({ msg: response.status() }))
    return code === 1 ? [] : [`${pathname}: ${msg}`]
  })
  return (await Promise.all(refused)).flat()
}

test('every built page opens, calls what exists and shows something that fits', { timeout }, async () => {
  const phones = await Promise.all([openApp(), openApp(), openApp(), openApp()])
  const faults = await faultsOfBuiltPages(phones, async (phone, open) => {
    const responses: Response[] = []
    const note = (response: Response) => void responses.push(response)
    // Listening starts before the page opens, so the calls of its start count too.
    phone.on('response', note)
    const page = await open()
    await quiet(phone)
    const text = await page.innerText()
    phone.off('response', note)
    const tooWide = await page
      .locator('.page-scroll')
      .evaluate(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth)
    // A label that holds only a counter names its field by that.
    const nameless = await page.getByRole('textbox', { name: /^[\d/]*$/ }).count()
    return [
      ...(await refusals(responses)),
      ...(text.trim() ? [] : ['shows nothing']),
      ...(tooWide ? ['is wider than the phone'] : []),
      ...(nameless ? ['has a field without a name'] : []),
    ]
  })
  expect(faults).toEqual({})
})

describe('with a disturbed server', () => {
  let edition: Awaited<ReturnType<typeof startEdition>>
  beforeAll(async () => void (edition = await startEdition()))
  afterAll(() => edition.stop())

  test.each(['failing', 'dropped', 'refusing', 'nonsense'])(
    'no page throws or stays busy when it is %s',
    { timeout },
    async (mode) => {
      // The edition is shared by all four modes, so it must return to normal before new phones
      // start; the disturbance begins only once they are up.
      await edition.raise('100-mode', { mode: 'normal' })
      const { address } = edition
      const phones = await Promise.all([openApp({ address }), openApp({ address }), openApp({ address })])
      await edition.raise('100-mode', { mode })
      const faults = await faultsOfBuiltPages(phones, async (phone, open) => {
        await open()
        await quiet(phone)
        const busy = phone.locator('.toast-layer.covers, .system-waiting').first()
        // Hidden also holds when there is no such element, so a page that was never busy passes at
        // once.
        const ended = busy.waitFor({ state: 'hidden', timeout: 4000 })
        return ended.then(
          () => [],
          async () => [`stays busy: ${await busy.innerText()}`],
        )
      })
      expect(faults).toEqual({})
    },
  )
})
