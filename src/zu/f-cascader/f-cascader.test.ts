/*
 * Sets and taps choices in a cascader of two top-level causes, the first with two children, and
 * reads them back through its exposed operations and its events. mountCascader supplies these
 * options unless a test passes its own. Keys are matched with their type, and a choice that is set
 * replaces the one before.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import FCascader from './f-cascader.vue'

interface Cause {
  code: number
  name: string
  children?: Cause[]
}

interface Operations {
  setCheckedNodes(keys: unknown[]): void
  getCheckedNodes(): Cause[]
  setRadioValue(value: unknown): void
  getRadioValue(): Cause | undefined
}

const options: Cause[] = [
  {
    code: 1,
    name: '合同纠纷',
    children: [
      { code: 11, name: '买卖合同纠纷' },
      { code: 12, name: '保证合同纠纷' },
    ],
  },
  { code: 2, name: '侵权责任纠纷' },
]

function mountCascader(props: { selectionMode?: 'radio'; checkStrictly?: boolean; options?: Cause[] }) {
  const cascader = mount(FCascader<Cause>, { props: { options, useSourceData: false, ...props } })
  const operations = cascader.vm as unknown as Operations
  return { cascader, operations, checked: () => operations.getCheckedNodes().map(({ code }) => code) }
}

// With checkStrictly true, parent and children go together: both children check the parent, and
// the parent checks both children. With false just the given keys are checked. The text '2'
// matches no number.
test.each([
  [true, [11, 12], [1, 11, 12]],
  [true, [1], [1, 11, 12]],
  [true, [], []],
  [false, [1, 11], [1, 11]],
  [false, ['2'], []],
])('with checkStrictly %s the keys %j check %j', (checkStrictly, keys, expected) => {
  const { operations, checked } = mountCascader({ checkStrictly })
  // Code 2 is checked first and is in none of the expected lists, which shows that the second call
  // clears what was there.
  operations.setCheckedNodes([2])
  operations.setCheckedNodes(keys)
  expect(checked()).toEqual(expected)
})

test('a tap on a leaf’s label checks it, a tap on a parent’s opens it', async () => {
  const { cascader, checked } = mountCascader({})
  await nextTick()
  // The rows are looked up again for the second tap: row 1 is the child 11 only once the first tap
  // has opened its parent.
  for (const row of [0, 1]) await cascader.findAll('.tree-row')[row].trigger('click')
  expect(checked()).toEqual([11])
  expect(cascader.emitted('checkbox-change')).toMatchObject([[true, { code: 11 }]])
})

test('shows a radio choice that was set, also as a list, and reports each change once', async () => {
  const { cascader, operations } = mountCascader({ selectionMode: 'radio' })
  operations.setRadioValue([12])
  // The list [12] and the plain 12 are the same choice, so the second call reports nothing.
  operations.setRadioValue(12)
  await nextTick()
  expect(cascader.find('[aria-checked="true"]').attributes('aria-label')).toBe('保证合同纠纷')
  // Index 3 is the cause with code 2 while the first branch stands open: 1, 11, 12, 2.
  await cascader.findAll('[role="radio"]')[3].trigger('click')
  expect(operations.getRadioValue()).toMatchObject({ code: 2 })
  expect(cascader.emitted('radio-change')).toEqual([[12], [2]])
  expect(cascader.findAll('[aria-checked="true"]')).toHaveLength(1)
})

test('hands out the nodes of options that arrive later', async () => {
  const { cascader } = mountCascader({ options: [] })
  await cascader.setProps({ options })
  const trees = cascader.emitted<[{ nodeArray: Cause[] }]>('after-init')!
  // The nodes come as one flat list: none at first, then two top-level causes and two children,
  // four in all.
  expect(trees.map(([{ nodeArray }]) => nodeArray.length)).toEqual([0, 4])
})
