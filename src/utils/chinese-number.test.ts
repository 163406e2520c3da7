import { expect, test } from 'vitest'
import { chineseNumber } from './chinese-number'

test('numbers from ten up drop a leading one', () => {
  expect([1, 9, 10, 11, 12, 20, 21, 99].map(chineseNumber)).toEqual([
    '一',
    '九',
    '十',
    '十一',
    '十二',
    '二十',
    '二十一',
    '九十九',
  ])
})
