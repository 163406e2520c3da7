/*
 * Checks when a typed "@" is noticed and whom the sent markup mentions.
 */
import { expect, test } from 'vitest'
import { asSent, isAtTyped, mentionedIn } from './mentions'

// Blanks are ignored, and the "@" may stand anywhere, but nothing else may be new.
test.each([
  ['', '@', true],
  ['请核对', '请核对@', true],
  ['请 核对\n', '请\u00a0@核对\n', true],
  ['', '王@', false],
  ['王', '王@', true],
  ['a@', 'a', false],
  ['a@b', 'a@', false],
  ['a', 'ab', false],
])('an "@" typed after "%s" gives "%s": %s', (former, text, isTyped) => {
  expect(isAtTyped(former, text)).toBe(isTyped)
})

test('what is sent names everybody as often as he stands in the text', () => {
  const chip = (id: string) => `<img src="data:image/png;base64,AA==" width="60px" data-custom="${id}">`
  // The id x has no digits and is skipped. Only the bare paragraph gets the style, hence one
  // match.
  const sent = asSent(`<p>请看${chip('1009')}${chip('1010')}</p><p class="a">${chip('1009')}${chip('x')}</p>`)
  expect(mentionedIn(sent)).toEqual(['1009', '1010', '1009'])
  expect(sent.match(/display: flex/g)).toHaveLength(1)
})
