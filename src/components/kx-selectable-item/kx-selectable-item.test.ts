/*
 * Taps different places of a selectable row and compares all the events it emits.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import KxSelectableItem from './kx-selectable-item.vue'

const flipped = { 'update:modelValue': [[true]], click: [[true]] }

// The arrow never flips the row. It reports a tap of its own with arrowCanClick, and then even on
// a disabled row.
test.each([
  ['.kx-selectable-item-content', {}, flipped],
  ['.tick-box', {}, flipped],
  ['.kx-selectable-item-content', { disabled: true }, {}],
  ['.tick-box', { disabled: true }, {}],
  ['.kx-selectable-item-arrow .f-icon', {}, {}],
  ['.icon-button', { arrowCanClick: true, disabled: true }, { 'click-arrow': [[]] }],
])('a tap on %s with %j', async (place, props, expected) => {
  const row = mount(KxSelectableItem, { props: { modelValue: 0, content: '法律援助', ...props } })
  await row.find(place).trigger('click')
  expect(row.emitted()).toEqual(expected)
})
