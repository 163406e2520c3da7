/*
 * Clicks a checkbox that holds different codes and checks its state, the reported value and that
 * the click stays inside.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import KxCheckbox from './kx-checkbox.vue'

// The text '1' counts as the code 1. A missing value is not taken for 0, so the box is unchecked
// and the click reports 0.
test.each([
  ['a code as text', { modelValue: '1', trueValue: 1, falseValue: 0 }, 'true', [[0]]],
  ['the other code', { modelValue: 0, trueValue: 1, falseValue: 0 }, 'false', [[1]]],
  ['one code for both', { modelValue: 2, trueValue: 2, falseValue: 2 }, 'true', [[2]]],
  ['nothing yet', { trueValue: 0, falseValue: 1 }, 'false', [[0]]],
  ['a disabled flag', { modelValue: true, disabled: true }, 'true', undefined],
])('holding %s', async (_, props, checked, reported) => {
  const onRow = vi.fn()
  const row = document.createElement('div')
  // The box is mounted inside this row, which would hear a click that bubbles up.
  row.addEventListener('click', onRow)
  const box = mount(KxCheckbox<string | number | boolean>, { props, attachTo: row })
  expect(box.attributes('aria-checked')).toBe(checked)
  await box.trigger('click')
  expect(box.emitted('change')).toEqual(reported)
  expect(onRow).not.toHaveBeenCalled()
})
