/*
 * Runs the walk for three seeds and expects empty results.
 */
import { expect, test } from 'vitest'
import { walk } from './money-walk.ts'

test.each([1, 2, 3])('whatever moves money, all pages tell the same of it (walk %i)', async (seed) => {
  expect(await walk(seed)).toEqual([])
})
