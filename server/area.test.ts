/*
 * Checks on a single row that a search ignores blanks in numbers, capitals and kinds of brackets,
 * yet needs each of its words to match.
 */
import { expect, test } from 'vitest'
import { searched } from './area.ts'

const row = ['宋知夏', '138 0000 0007', '绍兴越陌纺织有限公司货款催收', 'Smith', '（2026）律字第5001号']

test.each([
  ['', 1],
  ['13800000007', 1],
  ['138 0000 0007', 1],
  ['绍兴越陌  货款催收', 1],
  ['宋知夏 smith', 1],
  ['绍兴越陌，货款催收', 1],
  ['(2026)律字第5001号', 1],
  ['〔2026〕 律字', 1],
  ['绍兴越陌 借款', 0],
])('a search for "%s" finds %i', (text, count) => {
  expect(searched([row], text, (texts) => texts)).toHaveLength(count)
})
