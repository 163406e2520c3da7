/*
 * Checks how messages are grouped by time when they join at either end or go. The groups are
 * reduced to nested lists of times, so that each expectation shows the split directly.
 */
import { expect, test } from 'vitest'
import type { MessageRecord } from '@/api/chat-record'
import { withNewest, withOlder, without } from './message-groups'

/** At so many seconds. */
const at = (time: number) => ({ id: time, time }) as MessageRecord
const times = (groups: ReturnType<typeof withOlder>) => groups.map(({ rows }) => rows.map(({ time }) => time))

// Groups are built from the newest message back: in the chain 480 takes in 240, but 0 lies 480
// seconds from the end and starts its own group.
test.each([
  ['within five minutes of the newest', [0, 180, 270], [[0, 180, 270]]],
  ['five minutes apart', [0, 300], [[0], [300]]],
  ['a chain whose ends lie apart', [0, 240, 480], [[0], [240, 480]]],
])('%s', (_, moments, expected) => {
  expect(times(withOlder([], moments.map(at)))).toEqual(expected)
})

test('grows at both ends without moving what stands', () => {
  let groups = withOlder([], [1000, 1200].map(at))
  const [{ id }] = groups
  groups = withNewest(groups, at(1290))
  groups = withNewest(groups, at(1300))
  groups = withOlder(groups, [500, 700, 995].map(at))
  // 995 joins because 1290 - 995 is 295, while 1300 - 1000 is exactly 300 and opens a new group.
  expect(times(groups)).toEqual([[500, 700], [995, 1000, 1200, 1290], [1300]])
  expect(groups[1].id).toBe(id)
})

test('a group ends with its last message', () => {
  const [one, other] = [at(0), at(900)]
  expect(times(without(withOlder([], [one, other]), one))).toEqual([[900]])
})
