/*
 * Checks the phone's name as put together from the user agent and the browser's hints.
 */
import { afterEach, expect, test, vi } from 'vitest'

afterEach(() => vi.unstubAllGlobals())

const reduced = 'Mozilla/5.0 (Linux; Android 10; K) AppleWebKit/537.36'

test.each([
  [
    'tells its model when asked',
    reduced,
    { model: 'Pixel 7', platformVersion: '14.0.0' },
    'Pixel 7 Android 14',
  ],
  ['keeps its model to itself', reduced, { model: '', platformVersion: '6.5' }, 'Android Android 10'],
  ['names it in the user agent', 'Mozilla/5.0 (Linux; Android 9; MI 6)', undefined, 'MI 6 Android 9'],
  ['is an iPhone', 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X)', undefined, 'iPhone OS 17.5'],
])('a phone that %s', async (_, userAgent, hints, name) => {
  const userAgentData = hints && { getHighEntropyValues: async () => hints }
  vi.stubGlobal('navigator', { userAgent, userAgentData })
  // The module reads `navigator` while loading, so each case needs a fresh copy, imported after
  // the stub is in place.
  vi.resetModules()
  const { getSystemInfo } = await import('./device')
  // The hints are applied in a promise callback, which gets its turn here.
  await Promise.resolve()
  const { model, system } = getSystemInfo()
  expect(`${model} ${system}`).toBe(name)
})
