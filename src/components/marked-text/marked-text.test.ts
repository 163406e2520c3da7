/*
 * Checks which parts of a text are marked as found.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import MarkedText from './marked-text.vue'

// Markup shows as plain text, and "(" is searched for literally, though alone it is no valid
// regular expression. An empty search marks nothing.
test.each([
  ['杭州市江州路', '州', true, ['州', '州']],
  ['杭州市江州路', '州', false, ['州']],
  ['<b>(一)</b>', '(', true, ['(']],
  ['杭州市', '', true, []],
  [null, '州', true, []],
])('%s with the search text "%s"', (text, mark, every, marked) => {
  const label = mount(MarkedText, { props: { text, mark, every } })
  expect(label.text()).toBe(text ?? '')
  expect(label.findAll('.marked').map((part) => part.text())).toEqual(marked)
})
