/*
 * Checks both ways from the strip to the video's moments: five frames at even steps, and the
 * thumb's offset turned into ms.
 */
import { expect, test } from 'vitest'
import { frameMoments, momentAt } from './frame-moments'

test.each([
  [10, [0, 2000, 4000, 6000, 8000]],
  [3.001, [0, 601, 1202, 1803, 2404]],
  [0, [0, 0, 0, 0, 0]],
])('the frames of %d seconds', (duration, moments) => expect(frameMoments(duration)).toEqual(moments))

// At 73.5 px, 46.5 of 93 px are done, hence 5000 ms.
test.each([
  [0, 0],
  [27, 0],
  [73.5, 5000],
  [120, 10_000],
])('%d px along, ten seconds show their moment %d', (offset, moment) =>
  expect(momentAt(offset, 120, 10)).toBe(moment),
)
