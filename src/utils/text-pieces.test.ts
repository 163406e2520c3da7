/*
 * Checks how marked text and plain words are cut into coloured pieces.
 */
import { expect, test } from 'vitest'
import { emphasised, withWords } from './text-pieces'

const red = 'var(--red)'

// A colour outside the plain forms, such as `url(//a)`, falls back to `red`, as does a `style`
// that is not the first attribute; an unclosed mark lasts to the end.
test.each([
  ['买卖<em>合同</em>', [['买卖'], ['合同', red]]],
  ['<EM style="color: red">合同</EM>纠纷', [['合同', red], ['纠纷']]],
  [`<em style='color:blue'>合同</em>`, [['合同', 'blue']]],
  ['<em class="x" style="color:blue">合同</em>', [['合同', red]]],
  ['<em style="color:url(//a)">合同</em>', [['合同', red]]],
  ['<b>甲</b><em>乙', [['<b>甲</b>'], ['乙', red]]],
  [undefined, []],
])('reads the marks of %s', (text, pieces) => {
  expect(emphasised(text)).toEqual(pieces.map(([text, colour]) => ({ text, colour })))
})

// The order of the words decides: with `ab` first, `ABCD` yields `AB`; with `abc` first, it yields
// `ABC`.
test.each([
  ['1.ABCD项目', ['ab', 'abc'], ['AB']],
  ['1.ABCD项目', ['abc', 'ab', '1'], ['1', 'ABC']],
  ['采购（二次）*', ['*', '（'], ['（', '*']],
  ['采购', [], []],
])('colours words in %s', (text, words, coloured) => {
  const pieces = withWords(text, words)
  expect(pieces.map((piece) => piece.text).join('')).toBe(text)
  expect(pieces.filter(({ colour }) => colour).map((piece) => piece.text)).toEqual(coloured)
})
