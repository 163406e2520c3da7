/*
 * Drives the lazy tree by taps on its rows and by the operations it exposes, and compares the
 * texts of the rows, the keys of the choice and the shared waiting text. Each test builds its
 * nodes with departments and mounts them through mountTree, whose helpers look rows up anew at
 * each call. Timers are faked, so the wait for more rows passes only when a test moves the clock.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { waitingText } from '@/platform/system'
import FCascaderLazy from './f-cascader-lazy.vue'

interface Department {
  code: number
  name: string
  children?: Department[]
}

interface Operations {
  refresh(): void
  setNodeExpand(key: unknown): void
  clearNodeLoading(key: unknown): void
  setCheckedNodes(keys: unknown[]): void
  getCheckedNodes(): Department[]
  getHalfCheckedNodes(): Department[]
  getFlattenedSelectedNodes(): Department[]
}

/**
 * Codes run on from the first and the names carry them: departments(10, 2) gives 部门10 and 部门11.
 */
const departments = (first: number, count: number): Department[] =>
  Array.from({ length: count }, (_, index) => ({ code: first + index, name: `部门${first + index}` }))

async function mountTree(options: Department[], enableLazyLoad = false) {
  const tree = mount(FCascaderLazy<Department>, { props: { options, enableLazyLoad, useSourceData: false } })
  await nextTick()
  // The whole text has to match, so 部门1 does not find 部门10. A row that isn't drawn makes the tap
  // throw.
  const row = (name: string) => tree.findAll('li').find((each) => each.text() === name)!
  return {
    tree,
    operations: tree.vm as unknown as Operations,
    rows: () => tree.findAll('li').map((each) => each.text()),
    tap: (name: string) => row(name).find('button').trigger('click'),
    check: (name: string) => row(name).find('[role="checkbox"]').trigger('click'),
  }
}

beforeEach(() => {
  vi.useFakeTimers()
  // So low that all rows are in sight.
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 1, 1))
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('shows twenty children more with each tap, above what is open below the last of them', async () => {
  const children = departments(1, 45)
  // The twentieth child is the last one of the first portion, and it gets a child of its own to
  // open.
  children[19].children = departments(100, 1)
  const { rows, tap } = await mountTree([{ code: 999, name: '浙江省', children }, ...departments(500, 1)])
  await tap('浙江省')
  await tap('部门20')
  // The row for more stands right below 部门20, before that node's open child. 45 children less the
  // 20 shown leave 25.
  expect(rows().slice(-4)).toEqual(['部门20', '加载更多 (剩余 25 个)', '部门100', '部门500'])
  // 25 left become 5 after the first tap. The second brings the last five, and the row for more
  // goes away.
  for (const last of ['加载更多 (剩余 5 个)', '部门45']) {
    await tap(rows().find((text) => text.startsWith('加载更多'))!)
    expect(waitingText.value).toBe('加载中...')
    await vi.advanceTimersByTimeAsync(400)
    expect(waitingText.value).toBeUndefined()
    expect(rows().slice(-2)).toEqual([last, '部门500'])
  }
})

test('asks once more for the children of a top-level node, and takes them with a refresh', async () => {
  const options = departments(1, 2)
  const { tree, operations, rows, tap, check } = await mountTree(options, true)
  await check('部门1')
  await tap('部门1')
  operations.clearNodeLoading('1')
  await tap('部门1')
  const asked = tree.emitted<[Department, () => void]>('node-expand')!
  expect(asked.map(([{ code }]) => code)).toEqual([1, 1])
  // Both requests hold the waiting text: it is still there after the first has ended and goes with
  // the second.
  for (const [, endWaiting] of asked) {
    expect(waitingText.value).toBe('加载中...')
    endWaiting()
  }
  expect(waitingText.value).toBeUndefined()

  // The children are put on the very object the tree was given, and the tree is told of them by
  // refresh.
  options[0].children = departments(10, 2)
  operations.refresh()
  expect(operations.getCheckedNodes()).toEqual([])
  // Keys are compared with their type: the text '1' opens nothing, so two rows remain until the
  // number 1 is given.
  operations.setNodeExpand('1')
  await nextTick()
  expect(rows()).toHaveLength(2)
  operations.setNodeExpand(1)
  operations.setCheckedNodes([1])
  await nextTick()
  expect(rows()).toEqual(['部门1', '部门10', '部门11', '部门2'])
  // Checking the parent by key checks its two children too, which makes three boxes.
  expect(tree.findAll('[aria-checked="true"]')).toHaveLength(3)
})

test('gives the choice whole, in parts and as its smallest cover', async () => {
  const options = [{ code: 1, name: '浙江省', children: departments(10, 3) }, ...departments(2, 1)]
  const { operations, tap, check } = await mountTree(options)
  const codes = (nodes: Department[]) => nodes.map(({ code }) => code)
  const choice = () =>
    (['getCheckedNodes', 'getHalfCheckedNodes', 'getFlattenedSelectedNodes'] as const).map((get) =>
      codes(operations[get]()),
    )
  await check('浙江省')
  expect(choice()).toEqual([[1, 10, 11, 12], [], [1]])
  // The row of 部门11 has to be drawn before its box can be tapped.
  await tap('浙江省')
  await check('部门11')
  // Without 11 the parent is no longer checked but half checked, and the smallest cover falls back
  // to the two children left.
  expect(choice()).toEqual([[10, 12], [1], [10, 12]])
  // New keys replace the old choice, and the text '10' matches no node with the number 10.
  operations.setCheckedNodes([2, '10'])
  expect(choice()).toEqual([[2], [], [2]])
})
