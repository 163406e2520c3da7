/*
 * A missing or empty value reads as 0, and a text keeps its decimals: `99.00` stays `99.00`.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import KxPrice from './kx-price.vue'

test.each([
  [undefined, '¥0起'],
  ['', '¥0起'],
  [100, '¥100起'],
  [1288.5, '¥1288.5起'],
  ['99.00', '¥99.00起'],
])('%o reads %s', (value, text) => {
  expect(mount(KxPrice, { props: { value } }).text()).toBe(text)
})
