/*
 * Taps a switch inside a clickable row and checks its state, the value it reports and that the row
 * hears nothing.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import KxSwitch from './kx-switch.vue'

// '1' counts as the active 1. A 5 matches neither value and counts as off, so the tap reports 1.
test.each([
  [{ modelValue: '1', activeValue: 1, inactiveValue: 2 }, 'true', [[2]]],
  [{ modelValue: 5, activeValue: 1, inactiveValue: 2 }, 'false', [[1]]],
  [{ modelValue: true }, 'true', [[false]]],
  [{ modelValue: true, disabled: true }, 'true', undefined],
])('%j', async (props, on, reported) => {
  const row = document.createElement('div')
  const onRow = vi.fn()
  row.addEventListener('click', onRow)
  const box = mount(KxSwitch<string | number | boolean>, { props, attachTo: row })
  expect(box.attributes('aria-checked')).toBe(on)
  await box.trigger('click')
  expect(box.emitted('change')).toEqual(reported)
  expect(onRow).not.toHaveBeenCalled()
})
