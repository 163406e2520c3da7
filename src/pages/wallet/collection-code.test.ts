/*
 * Checks how typed text becomes an amount and how a price is shown: '1.2.3' turns into 1.23, and a
 * price of zero shows nothing.
 */
import { expect, test } from 'vitest'
import { codeAmount, shownAmount } from './collection-code'

test.each([
  ['007', '7'],
  ['0', '0'],
  ['1.2.3', '1.23'],
  ['0.987', '0.98'],
  ['.5', ''],
  ['00.5', '00.5'],
  ['12元', '12'],
])('%s typed as an amount becomes %s', (typed, amount) => {
  expect(codeAmount(typed)).toBe(amount)
})

test.each([
  ['0.00', ''],
  ['', ''],
  [undefined, ''],
  ['12345.6', '12,345.6'],
])('a price of %s is shown as "%s"', (price, shown) => {
  expect(shownAmount(price)).toBe(shown)
})
