/*
 * Checks where the actions stand for a box of 200 by 60 on a page 375 wide.
 */
import { expect, test } from 'vitest'
import { placeActions } from './place-actions'

const box = { width: 200, height: 60 }

// The first case gives 300 - 60 - 15 = 225. Its left would be -20 and becomes 20. The second has
// 100 px above it, less than the 104 needed, so it goes below: 140 + 15 = 155.
test.each([
  ['above', { top: 300, left: 30, width: 100, height: 40 }, { arrow: 'bottom', top: 225, left: 20 }],
  [
    'below one near the top',
    { top: 100, left: 150, width: 80, height: 40 },
    { arrow: 'top', top: 155, left: 90 },
  ],
  ['within the right edge', { top: 300, left: 300, width: 60, height: 40 }, { left: 155 }],
  [
    'above the finger on one taller than the screen',
    { top: -500, left: 30, width: 300, height: 1500 },
    { arrow: 'bottom', top: 325 },
  ],
])('stands %s', (_, target, place) => {
  expect(placeActions(target, 400, box, 375)).toMatchObject(place)
})

test('stands below a finger that is near the top', () => {
  const tall = { top: -500, left: 30, width: 300, height: 1500 }
  expect(placeActions(tall, 50, box, 375)).toMatchObject({ arrow: 'top', top: 65 })
})
