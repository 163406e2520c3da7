/*
 * Pins how loose change records become pairs of an earlier side (type 1) and a later one (type 2).
 * The helper `shown` gives its records one label and one empty time, so they fall into a single
 * group, and it prints changed texts in brackets. The last test sets the times itself to get two
 * groups.
 */
import { expect, test } from 'vitest'
import type { CaseChange } from '@/api/case-record'
import { changePairs } from './change-pairs'

type Side = [type: number, value: CaseChange['value']]

const people = (...names: string[]) => names.map((name) => ({ name }))

/** Each side as text, with what is marked in brackets. */
const shown = (sides: Side[], kind: Partial<CaseChange> = {}) =>
  changePairs(
    sides.map(([type, value]) => ({ label: '备注', type, value, create_time_text: '', ...kind })),
  ).map(({ sides }) =>
    sides.map(({ marks }) =>
      marks.map(({ text }) => (text.changed ? `[${text.text}]` : text.text)).join('、'),
    ),
  )

test.each<[string, Side[], string[][]]>([
  [
    'pairs by type, not by order',
    [
      [2, '新'],
      [1, '旧'],
    ],
    [['[旧]', '[新]']],
  ],
  ['takes a lone later value for both sides', [[2, '新']], [['新', '新']]],
  ['leaves out a lone earlier value', [[1, '旧']], []],
  [
    'takes two earlier values in their order',
    [
      [1, '甲'],
      [1, '乙'],
    ],
    [['[甲]', '[乙]']],
  ],
  [
    'reads a list as one text',
    [
      [1, ['一审']],
      [2, ['一审', '二审']],
    ],
    [['[一审]', '[一审、二审]']],
  ],
])('a change log %s', (_, sides, pairs) => {
  expect(shown(sides)).toEqual(pairs)
})

test('compares people with who stands in their place', () => {
  const sides: Side[] = [
    [1, people('甲', '乙')],
    [2, people('甲')],
  ]
  // 甲 faces 甲 and stays plain. 乙 has nobody opposite, is compared with an empty text and so counts
  // as changed; the later side keeps its single mark.
  expect(shown(sides, { is_lawyer: true })).toEqual([['甲、[乙]', '甲']])
})

test('keeps two changes of one thing apart by their time', () => {
  const change = (type: number, value: string, create_time_text: string) => ({
    label: '备注',
    type,
    value,
    create_time_text,
  })
  // Label and time together form the group key, so these four records make two pairs, in the order
  // in which the keys first appear.
  const pairs = changePairs([
    change(1, '乙', '2027-03-02 10:00'),
    change(2, '丙', '2027-03-02 10:00'),
    change(1, '甲', '2027-03-01 10:00'),
    change(2, '乙', '2027-03-01 10:00'),
  ])
  expect(pairs.map(({ time, sides }) => [time, ...sides.map(({ marks }) => marks[0].text.text)])).toEqual([
    ['2027-03-02 10:00', '乙', '丙'],
    ['2027-03-01 10:00', '甲', '乙'],
  ])
})
