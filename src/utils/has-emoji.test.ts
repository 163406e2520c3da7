/*
 * Covers flags, keycaps and joined emoji, against lone flag letters, plain digits, symbols and
 * rare Chinese characters.
 */
import { expect, it } from 'vitest'
import { hasEmoji } from './has-emoji'

it.each([
  ['好的👍', true],
  ['© 2024', true],
  ['🇨🇳', true],
  ['1️⃣', true],
  ['#⃣', true],
  ['👨‍👩‍👧', true],
  ['\u{1F1E8}', false],
  ['第1号 #2*', false],
  ['★☆，。“”《》', false],
  ['𠮷野家', false],
])('%s: %s', (text, has) => {
  expect(hasEmoji(text)).toBe(has)
})
