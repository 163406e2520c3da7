/*
 * Mounts a switch with string codes in place of booleans, and checks the text it shows and the
 * value that a tap reports.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import FSwitch from './f-switch.vue'

const codes = { activeValue: '1', inactiveValue: '0', size: 'large' } as const

// The number 1 equals neither '1' nor '0', so that switch shows no text and a tap reports the
// active value, as it does from off.
test.each([
  ['on', { ...codes, modelValue: '1' }, '开启', ['0']],
  ['off', { ...codes, modelValue: '0' }, '关闭', ['1']],
  ['neither', { ...codes, modelValue: 1 }, '', ['1']],
  ['on without a text', { ...codes, modelValue: '1', activeText: '' }, '', ['0']],
])('a switch that is %s', async (_, props, text, reported) => {
  const button = mount(FSwitch<string | number>, { props })
  expect(button.text()).toBe(text)
  await button.trigger('click')
  expect(button.emitted('change')).toEqual([reported])
})
