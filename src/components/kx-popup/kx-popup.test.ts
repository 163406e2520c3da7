/*
 * Taps one place of an open popup and compares the whole map of emitted events, so an event that a
 * row leaves out must not have been emitted. A clickable title emits `headClick` and `close`
 * together.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, test } from 'vitest'
import KxPopup from './kx-popup.vue'

enableAutoUnmount(afterEach)

test.each([
  ['.popup-mask', {}, { close: [[]] }],
  ['.popup-mask', { closeOnClickOverlay: false }, {}],
  ['[aria-label="关闭"]', { headCanClick: true }, { close: [[]] }],
  ['.header .title', { headCanClick: true }, { headClick: [[]], close: [[]] }],
  ['.header .title', {}, {}],
])('a tap on %s with %o', (place, props, expected) => {
  const popup = mount(KxPopup, { props: { show: true, title: '更多', ...props } })
  document.querySelector<HTMLElement>(place)!.click()
  expect(popup.emitted()).toEqual(expected)
})
