import { existsSync } from 'node:fs'
import type { Locator, Page } from 'playwright-core'
import { pageUrl } from '../../src/platform/pages/params'
import { routes, type RoutePath } from '../../src/routes'
import { openApp, openPage } from '../browser'

/** Parameters for pages that show nothing without; null for one that leaves by itself. */
const examples = import.meta.glob<object | null>('/src/**/*.example.ts', { eager: true, import: 'default' })
const exampleOf = (path: string) => examples[`/src${path}.example.ts`]

const built = routes
  .map(({ path }) => path as RoutePath)
  .filter((path) => existsSync(`src${path}.vue`) && exampleOf(path) !== null)

/** For as many pages as there may be. */
export const timeout = 600_000

/** They mostly wait, so several share a core; only their starts would crowd it. */
export async function openPhones() {
  const phones: Page[] = []
  while (phones.length < 6) phones.push(await openApp())
  return phones
}

/** Opens every built page on one of the phones and gives the faults found, by page. */
export async function faultsOfBuiltPages(
  phones: Page[],
  inspect: (phone: Page, open: () => Promise<Locator>) => Promise<string[]>,
) {
  const faults: Record<string, string[]> = {}
  const waiting = [...built]
  const visit = async (phone: Page) => {
    for (let path = waiting.shift(); path; path = waiting.shift()) {
      const errors: string[] = []
      const note = ({ message }: Error) => void errors.push(message)
      phone.on('pageerror', note)
      const url = pageUrl(path, exampleOf(path) ?? {})
      const found = await inspect(phone, () => openPage(phone, url, '$reLaunch')).catch(
        ({ message }: Error) => [message],
      )
      phone.off('pageerror', note)
      if (errors.length + found.length) faults[path] = [...errors, ...found]
    }
  }
  await Promise.all(phones.map(visit))
  return faults
}
