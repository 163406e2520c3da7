/*
 * Replaces the socket and the clock to check that deviceReport takes a late message and gives up
 * after five seconds.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { deviceReport, linkDevice } from './device-link'

/**
 * Hoisted because the mock factory below runs before ordinary constants exist; linkDevice fills in
 * `tell`.
 */
const phone = vi.hoisted(() => ({ tell: (_: object) => {} }))
vi.mock('./socket', () => ({
  keepSocket: (_: string, { received }: { received: typeof phone.tell }) => void (phone.tell = received),
}))

beforeEach(() => {
  vi.useFakeTimers()
  linkDevice()
})
afterEach(() => void vi.useRealTimers())

test('what the phone is slow to report is waited for, but not for ever', async () => {
  const [operator, wechat] = [deviceReport('operator'), deviceReport('wechat')]
  await vi.advanceTimersByTimeAsync(4000)
  phone.tell({ kind: 'operator', content: { number: '138****0001' } })
  expect(await operator).toEqual({ number: '138****0001' })
  await vi.advanceTimersByTimeAsync(1000)
  expect(await wechat).toBeUndefined()
})
