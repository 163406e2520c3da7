/*
 * Mounts a group of three radio cards, the first chosen and the third disabled, and checks which
 * taps are reported.
 */
import { mount } from '@vue/test-utils'
import { h } from 'vue'
import { expect, test } from 'vitest'
import KxBlockRadioGroup from '../kx-block-radio-group/kx-block-radio-group.vue'
import KxBlockRadio from './kx-block-radio.vue'

test('a group takes a tap anywhere on a card that is neither chosen nor disabled', async () => {
  const group = mount(KxBlockRadioGroup<string | number>, {
    props: { modelValue: '1' },
    slots: {
      default: () =>
        [1, 2, 3].map((value) =>
          h(KxBlockRadio, { value, label: `合同${value}`, disabled: value === 3 }, { content: () => '预览' }),
        ),
    },
  })
  // The text '1' chooses the card with the number 1.
  expect(group.findAll('[role=radio]').map((radio) => radio.attributes('aria-checked'))).toEqual([
    'true',
    'false',
    'false',
  ])
  for (const card of group.findAll('.kx-block-radio-content')) await card.trigger('click')
  // The test does not write the update back, so card 2 is still unchosen and reports a second
  // time.
  await group.findAll('[role=radio]')[1].trigger('click')
  expect(group.emitted()).toMatchObject({ 'update:modelValue': [[2], [2]], change: [[2], [2]] })
})
