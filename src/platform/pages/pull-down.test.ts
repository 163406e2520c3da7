/*
 * Drives the touch handlers by hand to show that the first clear movement decides whether a pull
 * counts.
 */
import { expect, test, vi } from 'vitest'
import { usePullDown } from './pull-down'

const touch = (clientX: number, clientY: number) =>
  ({ touches: [{ clientX, clientY }], composedPath: () => [] }) as unknown as TouchEvent

test.each([
  ['1 px aside and then down', 1, 0, 1],
  ['well aside and then down', 8, 0, 0],
  ['up and then down', 0, -8, 0],
])('a finger that goes %s', (_, x, y, refreshed) => {
  const refresh = vi.fn()
  const { begin, pull, release } = usePullDown(refresh)
  begin(touch(0, 0))
  pull(touch(x, y))
  // Halved, 130 px gives 65, past the start at 60.
  pull(touch(x, 130))
  release()
  expect(refresh).toHaveBeenCalledTimes(refreshed)
})
