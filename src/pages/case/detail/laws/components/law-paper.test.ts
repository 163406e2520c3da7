/*
 * Checks the reading order of statutes, when they have a catalogue, and how ids become anchors.
 * The three nodes are nested: a chapter holds an article, which holds a point without a level.
 */
import { expect, test } from 'vitest'
import type { LawNode } from '@/api/datasearch-record'
import { lawBlocks, lawCatalogue, oldLawPaper } from './law-paper'
import { anchorOf } from './paper'

const point: LawNode = { id: 4, name: '（一）', content: '甲' }
const article: LawNode = { id: 3, name: '第一条', level: '条', content: '为了规范', children: [point] }
const chapter: LawNode = { id: 2, name: '第一章', level: '章', content: ' 总则 ', children: [article] }

test.each([
  ['an article within a chapter shows no children', [chapter], ['第一章 总则', '第一条', '为了规范']],
  ['an article at the top does', [article], ['第一条', '为了规范', '（一）', '甲']],
  ['a nameless chapter shows only its children', [{ ...chapter, name: '' }], ['第一条', '为了规范']],
])('%s', (_, nodes, texts) => {
  // Empty headings and missing texts are filtered out, so what remains is what a reader sees.
  expect(lawBlocks(nodes).flatMap(({ heading, text }) => [heading, text].filter(Boolean))).toEqual(texts)
})

test.each([
  ['chapters', [chapter], 1],
  ['bare articles', [article], undefined],
  ['nothing that has a level', [point], undefined],
])('a statute of %s', (_, nodes, entries) => {
  // Undefined stands for no catalogue at all.
  expect(lawCatalogue(nodes)?.length).toBe(entries)
})

test('older statutes are read in the same order', () => {
  const articles = (name: string) => [{ name, content: '' }]
  const content = [
    {
      id: 1,
      name: '',
      content: '第一编',
      articles: articles('丙'),
      child: [
        {
          id: 2,
          name: '',
          content: '第一章',
          articles: articles('乙'),
          child: [{ id: 3, name: '', content: '第一节', articles: articles('甲') }],
        },
      ],
    },
  ]
  const { blocks, catalogue } = oldLawPaper({ title: '', flag: 1, content, outline: [] })
  // Subdivisions come before a part's own articles: the section's 甲, then the chapter's 乙, then 丙.
  expect(blocks.map(({ heading }) => heading)).toEqual(['第一编', '第一章', '第一节', '甲', '乙', '丙'])
  // The catalogue is made from `outline`, not from `content`; an empty outline gives an empty
  // list.
  expect(catalogue).toEqual([])
})

// Percent signs of the encoding become underscores, as do dots and brackets.
test.each([
  [12, 'node-12'],
  ['a.b(1)', 'node-a_b_1_'],
  ['第一章', 'node-_E7_AC_AC_E4_B8_80_E7_AB_A0'],
  [0, undefined],
  ['', undefined],
])('%s is found by %s', (id, anchor) => {
  expect(anchorOf(id)).toBe(anchor)
})
