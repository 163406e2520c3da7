import { afterEach, expect, test, vi } from 'vitest'
import { installUpdate } from './app-update'
import { storage } from './storage'

afterEach(() => vi.unstubAllGlobals())

test('loads the app anew once for each offered version, whatever a login clears in between', () => {
  const reload = vi.fn()
  vi.stubGlobal('location', { reload })
  expect(installUpdate('2.31.0')).toBe(true)
  storage.clear()
  expect(installUpdate('2.31.0')).toBe(false)
  expect(installUpdate('2.32.0')).toBe(true)
  expect(reload).toHaveBeenCalledTimes(2)
})
