/*
 * Runs the countdown to the end of a login under fake timers, with a mocked `logout` that notes
 * how many milliseconds have passed at each call.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { useLoginEnding } from './use-login-ending'

const { logout } = vi.hoisted(() => ({ logout: vi.fn() }))
// Only `logout` is replaced; the real `getToken` still sees the token that a row changes.
vi.mock('@/utils/login', async (actual) => ({ ...(await actual<object>()), logout }))

beforeEach(() => {
  vi.useFakeTimers()
  logout.mockClear()
  storage.set('token', 'began with')
})
afterEach(() => void vi.useRealTimers())

test.each([
  ['by itself after three seconds', () => {}, 3000],
  ['at once when the user says so, and not again', ({ endNow }: Ending) => endNow(), 0],
  ['never when another login has begun', () => storage.set('token', 'newer'), undefined],
])('ends the login %s', (_, meanwhile, after) => {
  const ending = useLoginEnding()
  const start = Date.now()
  const ends: number[] = []
  logout.mockImplementation(() => ends.push(Date.now() - start))
  ending.endSoon()
  meanwhile(ending)
  // Goes well past the three seconds, so that a second call would show in `ends`.
  vi.advanceTimersByTime(10_000)
  expect(ends).toEqual(after === undefined ? [] : [after])
})

type Ending = ReturnType<typeof useLoginEnding>
