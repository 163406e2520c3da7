/*
 * Checks a cell row in two roles: as a display that may take taps, and as an input.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import KxCell from './kx-cell.vue'

const long = '杭州云栖智能科技股份有限公司'

// A content of 0 is shown as text and does not give way to the placeholder. An empty placeholder
// still counts as a prompt, and so does content marked as not active. Disabled rows ignore the
// tap, whether clickable or for input.
test.each([
  [{ clickable: true }, '请选择', true, true],
  [{ clickable: true, contentPlaceholder: '' }, '', true, true],
  [{ clickable: true, content: '请选择委托人', contentActive: false }, '请选择委托人', true, true],
  [{ clickable: true, content: 0 }, '0', false, true],
  [{ clickable: true, content: long, disabled: true }, long, false, false],
  [{ readonly: true }, '-', false, false],
  [{ inputable: true, modelValue: long, disabled: true }, long, false, false],
])('a row with %j shows %j; prompt: %s, takes taps: %s', async (props, text, prompt, tappable) => {
  const onClick = vi.fn()
  const cell = mount(KxCell, { props: { title: '委托人', onClick, ...props } })
  const value = cell.find('.cell-row-text')
  await value.trigger('click')
  expect([value.text(), value.classes('prompt'), onClick.mock.calls.length === 1]).toEqual([
    text,
    prompt,
    tappable,
  ])
})

test('an input row reports what is typed, and its text when it is left', async () => {
  // Writes the update back as `v-model` would, so the row holds the typed text when it is left.
  const take = (modelValue: string): unknown => cell.setProps({ modelValue })
  const cell = mount(KxCell, {
    props: { modelValue: '', inputable: true, inputType: 'number', 'onUpdate:modelValue': take },
  })
  const input = cell.find('input')
  await input.setValue('12a')
  await input.trigger('blur')
  // The letter of "12a" reaches neither report.
  expect(cell.emitted()).toMatchObject({ input: [['12']], blur: [['12']] })
})
