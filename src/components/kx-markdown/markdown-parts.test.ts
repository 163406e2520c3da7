/*
 * Feeds markdown texts to `markdownParts` and checks the blocks that come back. The first tests
 * hand the result of one call to the next as `before`, the way a growing answer is rendered, and
 * compare with a rendering from scratch or with the very objects of the earlier call. The others
 * render a text once and look at its joined html or at the `codes` of each block.
 */
import { expect, test } from 'vitest'
import { markdownParts, type MarkdownPart } from './markdown-parts'

const htmlOf = (parts: MarkdownPart[]) => parts.map(({ html }) => html).join('')

/**
 * Each text holds a spot where a later piece changes what an earlier one seemed to be: `标题` is a
 * paragraph until `===` makes it a heading.
 */
const answers = {
  'a list that goes on after a gap': '步骤：\n\n1. 立案\n\n2. 举证\n\n   - 书证\n\n3. 开庭\n\n完毕\n\n谢谢',
  'code of two languages': '先看\n\n```js\nlet a\n\n```\n\n再看\n\n```sql\nselect 1\n```\n\n结束\n\n。',
  'a table and a heading': '标题\n===\n\n| a | b |\n|---|---|\n| 1 | 2 |\n\n正文[[引用1]]\n\n***\n\n尾',
  'raw markup around several blocks': '一\n\n二\n\n<center>\n\n**三**\n\n四\n\n</center>\n\n五',
  'lines that end the other way': '一\r\n\r\n- 二\r\n- 三\r\n\r\n四\r\n\r\n五',
}

test.each(Object.entries(answers))(
  '%s: arriving piece by piece, it ends as if it came whole',
  (_, answer) => {
    const whole = markdownParts(answer)
    for (const size of [1, 3, 7]) {
      let parts: MarkdownPart[] = []
      // The bound goes past the length so that the last slice is the whole text: 10 characters in
      // steps of 3 end at 3, 6, 9 and 12, and `slice` cuts 12 down to 10.
      for (let end = size; end < answer.length + size; end += size) {
        parts = markdownParts(answer.slice(0, end), parts)
      }
      expect(parts).toEqual(whole)
    }
  },
)

test('a piece that arrives leaves the finished blocks as they are', () => {
  const before = markdownParts('一\n\n二\n\n三\n\n四')
  const after = markdownParts('一\n\n二\n\n三\n\n四五', before)
  // Compared by identity, since blocks rendered anew would also pass `toEqual`. Of four blocks the
  // last two are always rendered again, so two remain.
  expect(after.slice(0, 2).every((part, index) => part === before[index])).toBe(true)
  // A first block that differs ends the reuse at once, although the blocks after it are the same.
  expect(htmlOf(markdownParts('别的\n\n二\n\n三\n\n四', before))).toContain('别的')
})

test.each([
  ['见[[引用3]]', 'data-type="ref" data-ref="3">3<'],
  ['见[[laws:12]]', 'data-type="laws" data-ref="12">法规12<'],
  ['<td>见[[cases:1]]</td>', 'data-type="cases" data-ref="1">案例1<'],
  ['[合同](https://a.example "[[引用3]]")', 'title="[[引用3]]"'],
])('%s is shown with %s', (source, shown) => {
  expect(htmlOf(markdownParts(source))).toContain(shown)
})

// In `可以**主张*` the single star at the end goes first, then the `**` that has no partner. In `2**3`
// the stars stand between word characters and so do not count as bold.
test.each([
  ['见[[la', '<p>见</p>'],
  ['见[', '<p>见</p>'],
  ['**可以主张**，但**金', '<p><strong>可以主张</strong>，但金</p>'],
  ['可以**', '<p>可以</p>'],
  ['可以**主张*', '<p>可以主张</p>'],
  ['共2**3种', '<p>共2**3种</p>'],
  ['选项[一]', '<p>选项[一]</p>'],
])('half a mark at the end of %s is hidden, and whatever else stands there is not', (source, shown) => {
  expect(htmlOf(markdownParts(source)).trim()).toBe(shown)
})

test('code keeps its text, its line numbers and the colours that span lines', () => {
  const code = '/* 一\n\n二 */\n<b>'
  const [first, second] = markdownParts('```js\na()\n```\n\n```js\n' + code)
  expect(first.codes).toEqual(['a()\n'])
  expect(second.codes).toEqual([code])
  expect(second.html).toContain('code-data-index="1"')
  // Row 2 of the code is empty: it gets no list item but is still counted, so the numbers go 1, 3,
  // 4.
  expect(second.html.match(/data-line="\d"/g)).toEqual(['data-line="1"', 'data-line="3"', 'data-line="4"'])
  expect(second.html).toContain('<span class="hljs-comment">二 */</span>')
  expect(second.html).not.toContain('<b>')
})

test.each([
  ['依据[[引用2]]、[[laws:1]]和[[cases:3]]', '依据[2]、[法规1]和[案例3]'],
  ['<b>一</b>', '&lt;b&gt;一&lt;/b&gt;'],
  ['```js\nlet a\n```', '<p>js</p><pre><span class="hljs-keyword">let</span> a'],
  ['```brainfuck\n<+>\n```', '<pre>&lt;+&gt;\n</pre>'],
])('said aside, %s is shown as %s', (source, shown) => {
  expect(htmlOf(markdownParts(source, [], true))).toContain(shown)
})
