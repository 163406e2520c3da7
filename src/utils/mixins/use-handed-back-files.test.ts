/*
 * Checks that files handed over by a companion message reach the page after exactly one second,
 * and only once.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { mountPages } from '@/platform/pages/testing'
import { useHandedBackFiles } from './use-handed-back-files'

/**
 * `vi.mock` is lifted above the imports, so what its factory uses must be hoisted too.
 */
const phone = vi.hoisted(() => ({ receive: (_: object) => {} }))
vi.mock('@/platform/device-link', () => ({
  onDeviceMessage: (kind: string, take: typeof phone.receive) => {
    if (kind === 'companion') phone.receive = take
  },
}))

afterEach(() => void vi.useRealTimers())

test('files from the companion reach the page once, a second after the return', async () => {
  const take = vi.fn()
  const setup = () => (useHandedBackFiles(take), () => null)
  await mountPages({ '/chat': { setup } })
  vi.useFakeTimers()
  const files = [{ id: 1, filename: '合同.pdf' }]
  phone.receive({ callbackFileListOnWxMessage: files })
  vi.advanceTimersByTime(999)
  expect(take).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  // Shows the page again; the files were taken already, so another second brings no second call.
  document.dispatchEvent(new Event('visibilitychange'))
  vi.advanceTimersByTime(1000)
  expect(take.mock.calls).toEqual([[files]])
})
