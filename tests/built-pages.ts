/*
 * Visits the routes that have a Vue file under src and gathers their faults by path, both uncaught
 * errors and what the caller's inspect finds. The phones work side by side on one shared queue, so
 * a slow page holds up only its own phone.
 */
import { existsSync } from 'node:fs'
import type { Locator, Page } from 'playwright-core'
import { pageUrl } from '../src/platform/pages/params'
import { routes, type RoutePath } from '../src/routes'
import { openPage } from './browser'
import { pageParams } from './page-params'

/**
 * Null parameters leave a route out; a route without an entry stays in and is opened with none.
 */
const built = routes
  .map(({ path }) => path as RoutePath)
  .filter((path) => existsSync(`src${path}.vue`) && pageParams[path] !== null)

/** Opens every built page on one of the phones and gives the faults found, by page. */
export async function faultsOfBuiltPages(
  phones: Page[],
  inspect: (phone: Page, open: () => Promise<Locator>) => Promise<string[]>,
) {
  const faults: Record<string, string[]> = {}
  const waiting = [...built]
  const visit = async (phone: Page) => {
    // shift() runs with no await before it in the round, so two phones never get the same path.
    for (let path = waiting.shift(); path; path = waiting.shift()) {
      const errors: string[] = []
      const note = ({ message }: Error) => void errors.push(message)
      phone.on('pageerror', note)
      const url = pageUrl(path, pageParams[path] ?? {})
      const found = await inspect(phone, () => openPage(phone, url, '$reLaunch'))
      // The listener goes before the next page opens, so that each list holds the errors of one
      // visit.
      phone.off('pageerror', note)
      if (errors.length + found.length) faults[path] = [...errors, ...found]
    }
  }
  await Promise.all(phones.map(visit))
  return faults
}
