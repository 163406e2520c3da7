/*
 * Checks the comparison of two sides of a field through a compact notation. `pair` builds the two
 * sides, and `shown` runs `changedFields` and writes the result as strings, nested by field, side
 * and line.
 */
import { expect, test } from 'vitest'
import { changedFields, type ChangeSide, type TextPart } from './changes'

/** Changed characters in braces, tags after a line. */
const marked = (parts: TextPart[]) =>
  parts.map(({ text, changed }) => (changed ? `{${text}}` : text)).join('')

const shown = (list: ChangeSide[]) =>
  changedFields(list).map(({ sides }) =>
    sides.map(({ lines }) => lines.map(({ text, tag }) => marked(text) + marked(tag))),
  )

const pair = (before: Partial<ChangeSide>, after: Partial<ChangeSide>) => [
  { label: '字段', ...before },
  { label: '字段', ...after },
]
/**
 * `lawyers` and `client` build the two kinds of value that are made of people, without a label,
 * which `pair` adds.
 */
const lawyers = (...names: string[]) => ({ is_lawyer: true, value: names.map((name) => ({ name })) })
const client = (relation_text?: string) => ({
  is_client: 1,
  value: [{ name: '宏远', lawsuit_position_text: '原告', relation_text }],
})

// Expected are the lines before and the lines after. The third lawyer has no partner, so his whole
// name is marked and the old side keeps its two lines. A field with one entry counts as the old
// side and faces an empty line.
test.each<[string, ChangeSide[], string[][]]>([
  ['a first character', pair({ value: '王志远' }, { value: '李志远' }), [['{王}志远'], ['{李}志远']]],
  [
    'a third lawyer',
    pair(lawyers('甲', '乙'), lawyers('甲', '乙', '丙')),
    [
      ['甲', '乙'],
      ['甲', '乙', '{丙}'],
    ],
  ],
  ['a relation', pair(client(), client('债权人')), [['（原告）宏远'], ['（原告）宏远{（债权人）}']]],
  ['a list', pair({ value: ['a', 'b'] }, { value: ['a', 'c'] }), [['a、{b}'], ['a、{c}']]],
  ['markup', pair({ value: '<b>1</b>' }, { value: '<b>2</b>' }), [['<b>{1}</b>'], ['<b>{2}</b>']]],
  ['a number from nothing', pair({ value: null }, { value: 20 }), [[''], ['{20}']]],
  ['one side only', [{ label: '字段', value: '旧' }], [['{旧}'], ['']]],
])('%s', (_, list, sides) => {
  expect(shown(list)).toEqual([sides])
})

test('a mandate is compared with the mandate, and fields keep their order', () => {
  const of = (mandate_text: string) => ({ is_lawyer: true, value: [{ name: '陈', mandate_text }] })
  const [first, second] = pair(of('一般代理'), of('特别代理'))
  // The two sides stand apart, so they have to be paired by label and not by their neighbours.
  const list = [first, { label: '别的', value: 1 }, second, { label: '别的', value: 1 }]
  // 别的 is equal on both sides and is listed all the same.
  expect(changedFields(list).map(({ label }) => label)).toEqual(['字段', '别的'])
  expect(shown(list)[0]).toEqual([['陈{一般}代理'], ['陈{特别}代理']])
})
