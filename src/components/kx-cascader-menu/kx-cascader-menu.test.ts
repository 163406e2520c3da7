/*
 * Takes a cascader menu through one long session on a mounted page: options arriving late,
 * choosing, hiding, resetting and options being replaced. Each step builds on the state left by
 * the one before, so their order matters.
 */
import { expect, test } from 'vitest'
import { defineComponent, h, shallowRef } from 'vue'
import { mountPages, settle, tap } from '@/platform/pages/testing'
import KxCascaderMenu from './kx-cascader-menu.vue'

const kinds = [
  {
    id: 1,
    name: '人事',
    childlist: [
      { id: 11, name: '请假', childlist: [{ id: 111, name: '年假' }] },
      { id: 12, name: '转正' },
    ],
  },
  { id: 2, name: '行政' },
]

test('answers the last node tapped, keeps its columns while hidden and starts anew with other options', async () => {
  const options = shallowRef<object[]>([])
  const show = shallowRef(true)
  const log: unknown[] = []
  const { top } = await mountPages({
    '/list': defineComponent(() => () => [
      h(KxCascaderMenu<object>, {
        show: show.value,
        options: options.value,
        config: { label: 'name', value: 'id', children: 'childlist' },
        // Logs the id alone, or `undefined` when OK is tapped with nothing chosen.
        onOk: (node) => log.push((node as { id: number } | undefined)?.id),
        onReset: () => log.push('reset'),
      }),
    ]),
  })
  const columns = () => top().findAll('.kx-cascader-menu-column')
  const shown = () =>
    columns().map((column) =>
      column
        .findAll('button')
        .map((row) => row.text())
        .join(' '),
    )

  expect(shown()).toEqual([])
  options.value = kinds
  await settle()
  // The first node is opened without a tap, so its children fill a second column.
  expect(shown()).toEqual(['人事 行政', '请假 转正'])

  await tap('请假')
  expect(shown()[2]).toBe('年假')
  show.value = false
  await settle()
  expect(shown()).toEqual([])
  show.value = true
  await settle()
  // The path survives hiding: both of its nodes are still pressed.
  expect(
    top()
      .findAll('[aria-pressed="true"]')
      .map((row) => row.text()),
  ).toEqual(['人事', '请假'])
  await tap('确定')
  await tap('转正')
  // 转正 has no children, so the column that 请假 had opened goes away.
  expect(shown()).toHaveLength(2)
  await tap('确定')
  await tap('重置')
  await tap('确定')
  // 请假 gives 11 although its child 年假 was on show, since a node that was not tapped does not
  // count.
  expect(log).toEqual([11, 12, 'reset', undefined])

  options.value = [kinds[1]]
  await settle()
  // 行政 has no children, which leaves one column and nothing of the old path.
  expect(shown()).toEqual(['行政'])
})
