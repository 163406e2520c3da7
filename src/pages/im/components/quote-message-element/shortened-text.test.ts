/*
 * Parses quoted texts, shortens them and joins the pieces again, with emoji written as their
 * codes, to compare the result as one string.
 */
import { expect, test } from 'vitest'
import { parseText } from '@/utils/emoji'
import { shortenedText } from './shortened-text'

const letters = (count: number) => '字'.repeat(count)

// An emoji needs room for its whole code, four characters here, but uses up three: after a leading
// one, 46 - 3 leaves 43 letters.
test.each([
  ['fits', letters(45), letters(45)],
  ['fills the place', letters(46), `${letters(46)}......`],
  ['is too long', letters(60), `${letters(46)}......`],
  ['has no room for its next emoji', `${letters(43)}[笑脸]你好`, `${letters(43)}......`],
  ['counts an emoji as three letters', `[笑脸]${letters(50)}`, `[笑脸]${letters(43)}......`],
  ['would lose half a character', `${letters(45)}👍好`, `${letters(45)}......`],
])('a quoted text that %s', (_, text, shown) => {
  const pieces = shortenedText(parseText({ payload: { text } }))
  expect(pieces.map((piece) => (piece.name === 'img' ? piece.code : piece.text)).join('')).toBe(shown)
})
