/*
 * Checks which key a tap on a tab reports and which tab counts as active, with a list whose field
 * names are passed in through `props`.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import FTabs from './f-tabs.vue'

const list = [
  { code: 1, label: '待办', badge: 3 },
  { code: 2, label: '已办' },
]
const props = { key: 'code', name: 'label' }

test.each(['default', 'average', 'line', 'custom'] as const)(
  'in the mode "%s" every tap reports the key, also on the badge and on the active tab',
  async (mode) => {
    const tabs = mount(FTabs<number>, { props: { modelValue: 1, list, props, mode } })
    await tabs.find('.f-badge').trigger('click')
    await tabs.find('#f-tabs-item-2').trigger('click')
    // The badge lies on the tab with code 1, which is already active, so the first report repeats
    // the current value.
    expect(tabs.emitted('input')).toEqual([[1], [2]])
    expect(tabs.emitted('change')).toEqual([[1], [2]])
  },
)

test('marks the active tab also when the tabs come later, and takes no text for a number', async () => {
  const tabs = mount(FTabs<number | string>, { props: { modelValue: 2, props } })
  await tabs.setProps({ list })
  const active = () => tabs.findAll('[aria-selected="true"]').map((tab) => tab.text())
  expect(active()).toEqual(['已办'])
  await tabs.setProps({ modelValue: '1' })
  // '1' is not the number 1, so no tab is active, not even the one marked before.
  expect(active()).toEqual([])
})
