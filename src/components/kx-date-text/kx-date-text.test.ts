/*
 * Checks that digits behind the dot are minutes, not a fraction: '1.5' and '1.50' differ.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import KxDateText from './kx-date-text.vue'

test.each([
  ['1.5', '1时5分'],
  ['1.50', '1时50分'],
  ['0.45', '0时45分'],
])('%s reads %s', (dailyValue, text) => {
  expect(mount(KxDateText, { props: { dailyValue } }).text()).toBe(text)
})
