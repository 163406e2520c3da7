/*
 * Checks where a popover's list lands beside an element, measured from the frame's corner and not
 * the window's.
 */
import { expect, test } from 'vitest'
import { placeList, type Placement } from './placement'

const frame = new DOMRect(100, 0, 375, 800)
const list = { width: 120, height: 200 }

// The gap is 10: 300 + 40 + 10 = 350. At 150 the list lacks room above, at 700 below, so it
// changes sides.
test.each<[Placement, number, boolean, { side: string; top: number; left: number }]>([
  ['bottom-start', 300, false, { side: 'bottom', top: 350, left: 200 }],
  ['bottom', 300, false, { side: 'bottom', top: 350, left: 170 }],
  ['bottom-end', 300, false, { side: 'bottom', top: 350, left: 140 }],
  ['top-end', 300, false, { side: 'top', top: 90, left: 140 }],
  ['top-end', 150, false, { side: 'bottom', top: 200, left: 140 }],
  ['bottom-end', 700, false, { side: 'top', top: 490, left: 140 }],
  ['bottom-end', 300, true, { side: 'bottom', top: 50, left: 255 }],
])('%s of an element at %i, in the corner: %s', (placement, y, corner, expected) => {
  const element = new DOMRect(300, y, 60, 40)
  expect(placeList({ frame, element, list }, placement, corner)).toMatchObject(expected)
})
