/*
 * Checks that half-width brackets typed in a search match full-width ones and are marked
 * literally.
 */
import { expect, test } from 'vitest'
import { wordsOf } from '../area.ts'
import { mark } from './searches.ts'

test.each([
  ['(', '诉讼费规定<em>（</em>示范文本）'],
  ['[示范 规定', '诉讼费<em>规定</em><em>（示范</em>文本）'],
])('a search for "%s" marks nothing else', (typed, marked) => {
  expect(mark('诉讼费规定（示范文本）', wordsOf(typed))).toBe(marked)
})
