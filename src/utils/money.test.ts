/*
 * Tables of input and expected text: `thousands` keeps the fraction as written, `currency` rounds
 * to a fixed precision, and `amount` takes the text of `currency` and drops decimals of exactly
 * 00.
 */
import { expect, it } from 'vitest'
import { amount, currency, thousands } from './money'

// `toBe` tells the number 0 from the text '0': falsy input gives the number, while '0' is truthy
// and stays text.
it.each([
  [1234567, '1,234,567'],
  [123, '123'],
  [-1234567, '-1,234,567'],
  [1234.567, '1,234.567'],
  ['1234.50', '1,234.50'],
  [-0.5, '-0.5'],
  [0, 0],
  ['', 0],
  [null, 0],
  ['0', '0'],
  ['abc', 'abc'],
])('thousands groups %s as %s', (value, text) => {
  expect(thousands(value)).toBe(text)
})

it('thousands gives nothing for an empty value when asked to', () => {
  expect(thousands(0, true)).toBeUndefined()
  expect(thousands('0', true)).toBe('0')
})

const plain = { symbol: '', separator: '', precision: 2 }

// '2024-05-01' keeps its hyphens when stripped, so `Number` gives NaN, which counts as 0.
it.each([
  [1234.5, undefined, '1,234.50'],
  [-1234.567, undefined, '-1,234.57'],
  ['1,234.5', undefined, '1,234.50'],
  [1.005, undefined, '1.01'],
  [null, undefined, '0.00'],
  ['-', undefined, '0.00'],
  ['2024-05-01', undefined, '0.00'],
  [1234.5, plain, '1234.50'],
])('currency writes %s with %o as %s', (value, options, text) => {
  expect(currency(value, options)).toBe(text)
})

// 1234.999 first becomes 1,235.00 and then loses its 00; with precision 3 the decimals are 000,
// which stay.
it.each([
  [1234, undefined, false, '1,234'],
  [1234.5, undefined, false, '1,234.50'],
  [1234.999, undefined, false, '1,235'],
  [-1234.5, undefined, false, '-1,234.50'],
  [8.345, undefined, false, '8.35'],
  [null, undefined, false, '0'],
  [1234, undefined, true, '1,234.00'],
  [1234.5, plain, false, '1234.50'],
  [100, plain, false, '100'],
  [100, { precision: 3 }, false, '100.000'],
])('amount writes %s with %o, keeping decimals: %s, as %s', (value, options, keepDecimals, text) => {
  expect(amount(value, options, keepDecimals)).toBe(text)
})
