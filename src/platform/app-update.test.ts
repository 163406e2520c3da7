/*
 * Checks when a version counts as installed: after a successful fetch, once per version, and not
 * after a failure. Each test uses versions of its own, because one already in storage makes
 * fetchUpdate return false.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { fetchUpdate, installUpdate } from './app-update'
import { storage } from './storage'

afterEach(() => vi.unstubAllGlobals())

test('loads the app anew once for each offered version, whatever a login clears in between', async () => {
  const reload = vi.fn()
  vi.stubGlobal('location', { reload })
  expect(await installUpdate('2.31.0')).toBe(true)
  // The record of the installed version has to outlive this, or the same offer would reload the
  // app again.
  storage.clear()
  expect(await installUpdate('2.31.0')).toBe(false)
  expect(await installUpdate('2.32.0')).toBe(true)
  expect(reload).toHaveBeenCalledTimes(2)
})

test('a silent update leaves the open app alone', async () => {
  const reload = vi.fn()
  vi.stubGlobal('location', { reload })
  expect(await fetchUpdate('2.34.0')).toBe(true)
  expect(await fetchUpdate('2.34.0')).toBe(false)
  expect(reload).not.toHaveBeenCalled()
})

test('a newer app that cannot be fetched is offered again', async () => {
  const reload = vi.fn()
  vi.stubGlobal('location', { reload })
  const update = () => Promise.reject(new TypeError('Failed to fetch'))
  // Only `update` is needed, since its rejection ends fetchNewest before any worker is looked at.
  vi.stubGlobal('navigator', { serviceWorker: { getRegistration: async () => ({ update }) } })
  expect(await installUpdate('2.33.0')).toBe(false)
  // Removes the stubbed location too, which is why it is stubbed again.
  vi.unstubAllGlobals()
  vi.stubGlobal('location', { reload })
  expect(await installUpdate('2.33.0')).toBe(true)
  expect(reload).toHaveBeenCalledTimes(1)
})
