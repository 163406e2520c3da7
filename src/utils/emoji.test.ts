/*
 * Checks how chat texts split into spans and pictures, and that the table keeps its order and
 * size.
 */
import { expect, test } from 'vitest'
import { emojiMap, emojiUrl, parseText } from './emoji'

const smile = { name: 'img', code: '[笑脸]', src: `${emojiUrl}Grinning face.png` }
const span = (text: string) => ({ name: 'span', text })

// Neighbouring spans are not joined: an unknown code gives its opening bracket as one piece and
// the remainder as another. A bracket that never closes, as in "[b", stays whole.
test.each([
  ['', []],
  ['您好', [span('您好')]],
  ['好[笑脸][笑脸]!', [span('好'), smile, smile, span('!')]],
  ['[[笑脸]', [span('['), smile]],
  ['[合同]已签', [span('['), span('合同]已签')]],
  ['a] [b', [span('a] '), span('[b')]],
  ['[toString]', [span('['), span('toString]')]],
])('parses %j into pieces', (text, pieces) => {
  expect(parseText({ payload: { text } })).toEqual(pieces)
})

test('keeps the emoji in the order of the panel', () => {
  const names = Object.keys(emojiMap)
  expect(names).toHaveLength(103)
  expect(names.indexOf('[害怕]')).toBe(8)
})
