import { expect, test } from 'vitest'
import { openApp } from './browser'

test('the login page loads at most 120 KB of script and style', async () => {
  const app = await openApp({ account: '' })
  await app.waitForLoadState('networkidle')
  const kilobytes = await app.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .filter(({ name }) => /\.(js|css)$/.test(name))
      .reduce((sum, entry) => sum + (entry as PerformanceResourceTiming).encodedBodySize / 1000, 0),
  )
  expect(kilobytes).toBeGreaterThan(20)
  expect(kilobytes).toBeLessThan(120)
})
