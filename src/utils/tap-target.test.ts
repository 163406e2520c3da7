/*
 * Mounts a row with an input inside to see when key presses count as clicks.
 */
import { mount } from '@vue/test-utils'
import { defineComponent, h } from 'vue'
import { expect, test, vi } from 'vitest'
import { useTapTarget } from './tap-target'

/**
 * Declaring `click` in `emits` keeps the parent's listener off the root element, so one tap is not
 * heard twice.
 */
const Row = defineComponent({
  emits: ['click'],
  setup(_, { emit }) {
    const tapTarget = useTapTarget()
    return () => h('div', { ...tapTarget, onClick: () => emit('click') }, h('input'))
  },
})

test('a row that somebody listens to is a button for the keyboard; keys in its own inputs are not taps', async () => {
  const onClick = vi.fn()
  const row = mount(Row, { props: { onClick } })
  // The event bubbles up to the row, but its target is the input, so `pressKey` ignores it.
  await row.find('input').trigger('keydown', { key: 'Enter' })
  expect(onClick).not.toHaveBeenCalled()
  await row.trigger('keydown', { key: 'Enter' })
  expect(onClick).toHaveBeenCalledOnce()
  expect([row.attributes('role'), mount(Row).attributes('role')]).toEqual(['button', undefined])
})
