/*
 * Checks the rectangle that stands for China and the shift that applies only inside it.
 */
import { expect, test } from 'vitest'
import { isInsideChina, onChineseMaps } from './position'

// The first two rows are opposite corners, which still count as inside; the next four each miss
// one bound by 0.01.
test.each([
  [73.66, 3.86, true],
  [135.05, 53.55, true],
  [73.65, 30, false],
  [135.06, 30, false],
  [100, 3.85, false],
  [100, 53.56, false],
  [0, 0, false],
])('tells whether %f, %f lies in China', (longitude, latitude, inside) => {
  expect(isInsideChina({ longitude, latitude })).toBe(inside)
})

// The last row, at longitude 2.3522, is outside the rectangle and comes back unchanged.
test.each([
  ['上海', [121.5272106, 31.1774276], [121.531541859, 31.175303984]],
  ['深圳', [113.912316, 22.543847], [113.917176481, 22.540796132]],
  ['北京', [116.377817, 39.911954], [116.384047225, 39.913345455]],
  ['巴黎', [2.3522, 48.8566], [2.3522, 48.8566]],
])('turns what a phone measures in %s into its place on the map', (_, measured, drawn) => {
  const { longitude, latitude } = onChineseMaps({ longitude: measured[0], latitude: measured[1] })
  expect(longitude).toBeCloseTo(drawn[0], 6)
  expect(latitude).toBeCloseTo(drawn[1], 6)
})
