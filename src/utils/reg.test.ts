/*
 * Tries sample texts against the patterns, mostly at the edges of what each accepts.
 */
import { expect, it } from 'vitest'
import { Reg } from './reg'

it.each([
  ['Phone', '13900000001', true],
  ['Phone', '14600000001', false],
  ['Phone', '1390000000a', false],
  ['General', `甲方“A-1”（`, false],
  ['General', `甲方“A-1”，[见\\附件]`, true],
  ['General', '甲 方', false],
  ['General', '完。', false],
  ['Emoji', '《民法典》', true],
  ['Emoji', '民法典👍', true],
  ['Emoji', '民法典', false],
] as const)('%s of %s: %s', (name, text, fits) => {
  // No pattern has the `g` flag, so `test` keeps no position between calls.
  expect(Reg[name].test(text)).toBe(fits)
})
