/*
 * Checks the geometry and colours of the ring's slices by share, start and label height. The
 * helper names each value by its index.
 */
import { expect, test } from 'vitest'
import { ringSlices } from './ring-slices'

const slicesOf = (...values: number[]) =>
  ringSlices(values.map((value, index) => ({ name: `${index}`, value })))

test('one share is the whole ring, and nothing draws nothing', () => {
  expect(slicesOf(300)).toMatchObject([{ start: 0, share: 100 }])
  expect(slicesOf(0, 0)).toEqual([])
})

test('shares follow each other in the colours of the list, which begin again after eight', () => {
  // The values add up to 100, so they are their own percentages. The zero is left out but uses up
  // the second colour, and the ninth value takes the first again.
  const slices = slicesOf(50, 0, 25, 5, 5, 5, 4, 3, 3)
  expect(slices.slice(0, 3).map(({ start, share }) => [start, share])).toEqual([
    [0, 50],
    [50, 25],
    [75, 5],
  ])
  expect(slices.at(-1)!.colour).toBe(slices[0].colour)
  expect(slices[1].colour).toBe('#13c2c2')
})

test('the names of small neighbours stand apart and within the picture', () => {
  const right = slicesOf(76, ...Array<number>(8).fill(3)).filter(({ isRight }) => isRight)
  const heights = right.map(({ y }) => y).sort((one, other) => one - other)
  const gaps = heights.slice(1).map((y, index) => y - heights[index])
  // Labels are moved 16 px apart; the slightly lower bound allows for rounding in the
  // floating-point sums.
  expect(Math.min(...gaps)).toBeGreaterThanOrEqual(15.99)
  expect(heights.at(-1)).toBeLessThanOrEqual(104)
})
