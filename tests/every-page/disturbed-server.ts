/*
 * Defines one test per server mode: phones start first, then the mode is raised, and each page
 * must open without errors and lose its busy sign.
 */
import { expect, test } from 'vitest'
import { quiet, raise } from '../browser'
import { faultsOfBuiltPages, openPhones, timeout } from './built-pages'

export function testWithServer(mode: 'failing' | 'dropped' | 'refusing' | 'nonsense') {
  test(`no page throws or stays busy when the server is ${mode}`, { timeout }, async () => {
    const phones = await openPhones()
    // Raised only after the phones are open, so their start is undisturbed.
    await raise('100-mode', { mode })
    const faults = await faultsOfBuiltPages(phones, async (phone, open) => {
      await open()
      await quiet(phone)
      const busy = phone.locator('.toast-layer.covers, .system-waiting').first()
      return busy.waitFor({ state: 'hidden' }).then(
        () => [],
        async () => [`stays busy: ${await busy.innerText()}`],
      )
    })
    expect(faults).toEqual({})
  })
}
