/*
 * Checks the cropper's geometry with numbers worked out for one screen: the window, the first fit,
 * the limits on moving, zooming and turning, and the mapping to the output.
 */
import { expect, test } from 'vitest'
import { cropArea, fill, fit, onOutput, turn, zoom, type Placement } from './crop-geometry'

const screen = { width: 375, height: 812 }
/**
 * 90 % of 375 makes a window of 337.5 by 337.5, and (812 - 84 - 337.5) / 2 puts its top at 195.25.
 */
const square = cropArea(screen, 84, { width: 900, height: 900 })
const landscape = fit({ width: 1200, height: 800 }, square)

test.each([
  [
    { width: 900, height: 1600 },
    { width: 189.84375, height: 337.5, left: 92.578125, top: 195.25 },
  ],
  [
    { width: 900, height: 900 },
    { width: 337.5, height: 337.5, left: 18.75, top: 195.25 },
  ],
  [
    { width: 2000, height: 1000 },
    { width: 337.5, height: 168.75, left: 18.75, top: 279.625 },
  ],
])('the window for an output of %o', (output, area) => {
  expect(cropArea(screen, 84, output)).toMatchObject(area)
})

test('a new picture just fills the window, from its middle', () => {
  expect(landscape).toMatchObject({ width: 506.25, height: 337.5, x: -65.625, y: 195.25 })
})

/**
 * `x` may run from -150 to 18.75 here, so a move by 50 is kept and one by 300 stops at the
 * window's left edge.
 */
const moved = (x: number, y: number) => ({ ...landscape, x: landscape.x + x, y: landscape.y + y })
const upright = turn(landscape, square)

test.each<[string, Placement, Partial<Placement>]>([
  ['moved within its room', moved(50, 0), { x: -15.625, y: 195.25 }],
  ['moved too far', moved(300, -300), { x: 18.75, y: 195.25 }],
  ['made too small', zoom(landscape, 0.5, { x: 0, y: 0 }), { width: 506.25, height: 337.5 }],
  ['turned, then moved', { ...upright, y: upright.y + 300 }, { x: -65.625, y: 279.625 }],
])('a picture leaves no gap when %s', (_, picture, placement) => {
  expect(fill(picture, square)).toMatchObject(placement)
})

test('four quarter turns bring a picture back as it was', () => {
  // A window that is not square makes a quarter turn change the scale as well, which the way back
  // has to undo.
  const wide = cropArea(screen, 84, { width: 1600, height: 900 })
  const picture = fit({ width: 800, height: 1200 }, wide)
  const once = turn(picture, wide)
  expect(once).toMatchObject({ rotate: 90, height: wide.width })
  const { rotate, width, x } = turn(turn(turn(once, wide), wide), wide)
  // Repeated scaling leaves rounding errors, so the values are compared as close, not equal.
  expect([rotate, width, x]).toEqual([0, picture.width, picture.x].map((each) => expect.closeTo(each)))
})

test('the output shows what the window showed', () => {
  const corner = fill(moved(300, 0), square)
  // The scale is 900 / 337.5; the centre lies 253.125 px right of the window's edge, which gives
  // 675.
  expect(onOutput(corner, square, 900)).toEqual({ x: 675, y: 450, width: 1350, height: 900 })
  expect(onOutput(upright, square, 900)).toEqual({ x: 450, y: 450, width: 1350, height: 900 })
})
