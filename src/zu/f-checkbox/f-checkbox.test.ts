/*
 * Taps a checkbox alone and inside a group, and checks the value it hands on. Alone, it works as a
 * flag or, with a name, stands for that name. In a group it hands on the whole new list of names.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import FCheckboxGroup from '../f-checkbox-group/f-checkbox-group.vue'
import FCheckbox from './f-checkbox.vue'

// Without a name a tap turns the flag round. With the name 1 it reports 1 when the box gets
// checked and an empty text when it is cleared. The text '1' is not the number 1, so that box
// counts as unchecked.
test.each([
  ['a flag that is off', { modelValue: false }, 'false', true],
  ['a flag that is on', { modelValue: true }, 'true', false],
  ['a flag that was never set', { modelValue: undefined }, 'false', true],
  ['another value', { modelValue: '', name: 1 }, 'false', 1],
  ['its own value', { modelValue: 1, name: 1 }, 'true', ''],
  ['its own value as text', { modelValue: '1', name: 1 }, 'false', 1],
  ['a part of what it stands for', { modelValue: true, indeterminate: true }, 'mixed', false],
])('alone, holding %s', async (_, props, checked, reported) => {
  const box = mount(FCheckbox, { props })
  expect(box.attributes('aria-checked')).toBe(checked)
  await box.trigger('click')
  expect(box.emitted('update:modelValue')).toEqual([[reported]])
  expect(box.emitted('input')).toEqual([[reported]])
  expect(box.emitted('change')).toEqual([[reported]])
  // No parent writes the reported value back, so the box still shows what its props say.
  expect(box.attributes('aria-checked')).toBe(checked)
})

test.each([
  ['takes its name out', 5, {}, [[[3]]]],
  ['adds its name', 7, {}, [[[3, 5, 7]]]],
  ['adds a name of another type', '5', {}, [[[3, 5, '5']]]],
  ['does nothing in a disabled group', 7, { disabled: true }, []],
])('in a group, a tap %s', async (_, name, props, reported) => {
  const onChange = vi.fn()
  // The checkbox's own disabled has no say here: taps still count unless the group is disabled.
  const group = mount(FCheckboxGroup<string | number>, {
    props: { modelValue: [3, 5], onChange, ...props },
    slots: { default: () => h(FCheckbox, { name, disabled: true }) },
  })
  await group.get('[role="checkbox"]').trigger('click')
  expect(onChange.mock.calls).toEqual(reported)
})
