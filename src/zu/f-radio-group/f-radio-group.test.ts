/*
 * Checks a radio group through three radios in its slot, whose taps must come out as the group's
 * own `change` events.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { h } from 'vue'
import FRadio from '../f-radio/f-radio.vue'
import FRadioGroup from './f-radio-group.vue'

test('reports every tapped radio, also the chosen one, and compares strictly', async () => {
  const group = mount(FRadioGroup<string | number>, {
    props: { modelValue: 1 },
    slots: { default: () => [1, '1', 2].map((value) => h(FRadio, { value, label: `${value}` })) },
  })
  const radios = group.findAll('[role="radio"]')
  expect(radios.map((radio) => radio.attributes('aria-checked'))).toEqual(['true', 'false', 'false'])
  for (const radio of radios) await radio.trigger('click')
  // Nothing writes the reported value back, so 1 stays chosen throughout and the first tap falls
  // on the chosen radio.
  expect(group.emitted('change')).toEqual([[1], ['1'], [2]])

  await group.setProps({ disabled: true })
  await radios[2].trigger('click')
  // Emitted events accumulate: these are the three from before, and the disabled group added none.
  expect(group.emitted('change')).toHaveLength(3)
})
