import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import FBadge from './f-badge.vue'

test.each([
  [{ number: 5 }, '5'],
  [{ number: 99 }, '99'],
  [{ number: 120 }, '99+'],
  [{ number: 120, showFullNumber: true }, '120'],
  [{ number: 0 }, ''],
  [{ number: -1 }, ''],
  [{ number: 3, dot: true }, ''],
])('%o shows "%s"', (props, text) => {
  const badge = mount(FBadge, { props })
  expect(badge.text()).toBe(text)
  expect(badge.find('.f-badge-dot').exists()).toBe('dot' in props)
})

test.each([
  ['stays with', { onClick: vi.fn() }, 0],
  ['goes past', {}, 1],
])('a tap %s a badge with the listeners %o', async (_, listeners, heardAround) => {
  const around = vi.fn()
  const row = mount(() => h('div', { onClick: around }, h(FBadge, listeners)))
  await row.find('.f-badge').trigger('click')
  expect(around).toHaveBeenCalledTimes(heardAround)
})
