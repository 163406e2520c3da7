/*
 * Checks the grouping of typed numbers, also for partial and empty text. Every row is formatted
 * twice, because text that already has its blanks must come out unchanged and lose no character.
 */
import { expect, test } from 'vitest'
import { formatCreditCode, formatIdNumber, formatPhoneNumber, trimAll } from './grouped-text'

test.each([
  [formatPhoneNumber, '13800000001', '138 0000 0001'],
  [formatPhoneNumber, '138', '138'],
  [formatPhoneNumber, ' 13 80', '138 0'],
  [formatIdNumber, '33010619900307123X', '330 106 1990 0307 123X'],
  [formatIdNumber, '330106900307123', '330 106 9003 0712 3'],
  [formatCreditCode, '91330106MA2H3K5L7X', '9133 0106 MA2H 3K5L7X'],
  [formatCreditCode, '', ''],
])('%o groups %j', (format, typed, shown) => {
  expect(format(typed)).toBe(shown)
  expect(format(shown)).toBe(shown)
  expect(trimAll(shown)).toBe(trimAll(typed))
})
