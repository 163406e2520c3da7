/*
 * Checks that the counter follows the bound value: typing two characters emits `change`, but 0/500
 * stays until the caller passes the text back.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import FTextarea from './f-textarea.vue'

test('counts the characters that the caller holds', async () => {
  const area = mount(FTextarea, { props: { maxlength: 500 } })
  expect(area.text()).toBe('0/500')
  await area.get('textarea').setValue('备注')
  expect(area.emitted('change')).toEqual([['备注']])
  expect(area.text()).toBe('0/500')
  await area.setProps({ modelValue: '备注' })
  expect(area.text()).toBe('2/500')
})
