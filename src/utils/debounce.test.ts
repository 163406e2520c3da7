/*
 * Plays overlapping calls on fake timers and checks which actions survive. The table sends its
 * calls through play into the shared slot; the last test sets that slot against a separate one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { debounce, ownDebounce } from './debounce'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

/** Starts each named action at its time and gives those that ran, in their order. */
function play(calls: [name: string, at: number, wait: number, lasting?: boolean][]) {
  const ran: string[] = []
  // The outer timer only makes the call at its time; the wait starts then. With a at 0 and b at
  // 100, both waiting 200, b replaces a and runs at 300.
  for (const [name, at, wait, lasting] of calls)
    setTimeout(() => debounce(() => ran.push(name), wait, lasting), at)
  // Also runs the timers that debounce starts meanwhile, which leaves the module's shared slot
  // empty for the next case.
  vi.runAllTimers()
  return ran
}

test.each<[string, Parameters<typeof play>[0], string[]]>([
  [
    'a double tap opens one page',
    [
      ['a', 0, 200],
      ['b', 100, 200],
    ],
    ['b'],
  ],
  [
    'taps apart open both',
    [
      ['a', 0, 200],
      ['b', 250, 200],
    ],
    ['a', 'b'],
  ],
  [
    'navigation cancels a waiting search',
    [
      ['search', 0, 300],
      ['page', 100, 200],
    ],
    ['page'],
  ],
  [
    'nothing overtakes a re-launch',
    [
      ['launch', 0, 200, true],
      ['page', 100, 200],
    ],
    ['launch'],
  ],
  [
    'a re-launch cancels what waits',
    [
      ['page', 0, 200],
      ['launch', 100, 200, true],
    ],
    ['launch'],
  ],
  [
    'only another re-launch replaces it',
    [
      ['one', 0, 200, true],
      ['two', 50, 200, true],
    ],
    ['two'],
  ],
])('%s', (_, calls, expected) => {
  expect(play(calls)).toEqual(expected)
})

test('a slot of its own is not cancelled by the shared one', () => {
  const ran: string[] = []
  // Due after the page, so a shared slot would have cancelled it before it ran.
  ownDebounce()(() => ran.push('send'), 300)
  debounce(() => ran.push('page'), 200)
  vi.runAllTimers()
  expect(ran).toEqual(['page', 'send'])
})
