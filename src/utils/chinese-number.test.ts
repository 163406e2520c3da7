/*
 * Checks how numbers are spelt, with zero alone, gaps as in 1001 and trailing zeros as in 110.
 */
import { expect, test } from 'vitest'
import { chineseNumber } from './chinese-number'

test('numbers drop a leading one before ten only, and name a gap once', () => {
  expect([0, 1, 9, 10, 11, 12, 20, 21, 99, 110, 205, 1001, 1260].map(chineseNumber)).toEqual([
    '零',
    '一',
    '九',
    '十',
    '十一',
    '十二',
    '二十',
    '二十一',
    '九十九',
    '一百一十',
    '二百零五',
    '一千零一',
    '一千二百六十',
  ])
})
