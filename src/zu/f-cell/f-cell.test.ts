/*
 * Mounts a form row in its types and checks what it reports, what it shows without a value and
 * when it bears the required mark. Expected texts are searched for in the drawn HTML, as a
 * placeholder may be an attribute or plain text.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import FCell from './f-cell.vue'

test('reports typed text to the binding and to both listeners', async () => {
  const cell = mount(FCell, { props: { modelValue: '', title: '申请人' } })
  await cell.get('input').setValue('陈雨桐')
  expect(Object.keys(cell.emitted()).filter((name) => name !== 'focus')).toEqual([
    'update:modelValue',
    'input',
    'change',
  ])
  // Listeners get the text itself as their one argument, not the DOM event.
  expect(cell.emitted().input).toEqual([['陈雨桐']])
})

test.each([
  ['an input row', { type: 'input' }, {}, 0],
  ['a read-only row', { type: 'readonly' }, {}, 0],
  ['a link row', { type: 'link' }, {}, 1],
  ['a row with a value of its own', { type: 'readonly' }, { value: () => '已选 3 人' }, 1],
] as const)('a tap on %s', async (_, props, slots, clicks) => {
  const cell = mount(FCell, { props, slots })
  await cell.get('.cell-row').trigger('click')
  // A row that reported nothing has no entry for click at all, hence the empty list.
  expect(cell.emitted().click ?? []).toHaveLength(clicks)
})

// Zero is a value: a link row shows 0 and not its placeholder.
test.each([
  [{}, 'placeholder="请输入"'],
  [{ type: 'link' }, '请选择'],
  [{ type: 'link', placeholder: '请选择委托人' }, '请选择委托人'],
  [{ type: 'link', modelValue: 0 }, '0'],
  [{ type: 'readonly' }, '-'],
] as const)('without a value %o shows %s', (props, text) => {
  expect(mount(FCell, { props }).html()).toContain(text)
})

test('marks no read-only row as required', () => {
  const marks = (type: 'input' | 'readonly') =>
    mount(FCell, { props: { type, title: '案号', required: true } }).findAll('[aria-label="必填"]').length
  expect([marks('input'), marks('readonly')]).toEqual([1, 0])
})
