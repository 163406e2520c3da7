/*
 * Checks what `resolveTree` makes of a small forest: the place of each node, the lookup by key,
 * and marks that stay off the caller's records unless `useSourceData` is set. The last test runs
 * the bottom-up walk and the finder on the plain records.
 */
import { expect, test } from 'vitest'
import { computed, reactive } from 'vue'
import { treeFinder } from './tree-finder'
import { recursionTrailArray } from './tree-recursion'
import { resolveTree } from './tree-resolve'

interface Department {
  id: number | string
  total?: number
  childlist?: Department[]
}

/**
 * Each call builds fresh records, so a test can change one firm and compare it with an untouched
 * one. Key 2 occurs twice, at different levels.
 */
const createFirm = (): Department[] => [
  { id: 1, childlist: [{ id: 2, total: 3 }, { id: 0, childlist: [{ id: 4, total: 5 }] }, { id: '' }] },
  { id: 2, childlist: [] },
]
const options = { children: 'childlist' }

test('lists every node with its place, and finds the later of two with the same key', () => {
  const { tree, nodeArray, nodeMap } = resolveTree(createFirm(), options)
  expect(nodeArray.map(({ id, level, leaf }) => [id, level, leaf])).toEqual([
    [1, 0, false],
    [2, 1, true],
    [0, 1, false],
    [4, 2, true],
    ['', 1, true],
    [2, 0, true],
  ])
  // Key 0 is listed as a node but has no entry in the map. Key 2 keeps its early place, while its
  // value is the later node.
  expect([...nodeMap.keys()]).toEqual([1, 2, 4])
  expect(nodeMap.get(2)).toBe(tree[1])
  expect(nodeArray[3].nodePath).toEqual([tree[0], nodeArray[2], nodeArray[3]])
  expect(nodeArray[3].parent).toBe(nodeArray[2])
})

test('neither the caller’s records nor the original data show the marks', () => {
  const list = createFirm()
  const { nodeArray } = resolveTree(list, options)
  for (const node of nodeArray) node.checked = true
  expect(list).toEqual(createFirm())
  expect(nodeArray[0].originData).toEqual(createFirm()[0])
  // A link back to the parent would make a cycle, on which `JSON.stringify` throws.
  expect(JSON.parse(JSON.stringify(nodeArray[2].originData))).toEqual({
    id: 0,
    childlist: [{ id: 4, total: 5 }],
  })
})

test('the caller’s own records carry the marks on request, and begin anew when resolved again', () => {
  const list = reactive(createFirm())
  const resolve = () => resolveTree(list, { ...options, useSourceData: true }).nodeArray
  resolve()[1].checked = true
  expect(list[0].childlist![0]).toMatchObject({ id: 2, checked: true })
  expect(resolve()[1].checked).toBe(false)
})

test('a mark set through a neighbour is seen wherever the node is shown', () => {
  const { nodeArray } = resolveTree(createFirm(), options)
  const shown = computed(() => nodeArray[0].half)
  // This first reading caches the value, so the second can differ only if the write is tracked.
  expect(shown.value).toBe(false)
  nodeArray[3].nodePath[0].half = true
  expect(shown.value).toBe(true)
})

test('sums are built from the bottom up, and records found by exact key in the order of the tree', () => {
  const firm = createFirm()
  const add = (department: Department) => {
    department.total = (department.childlist ?? []).reduce(
      (sum, { total = 0 }) => sum + total,
      department.total ?? 0,
    )
  }
  recursionTrailArray(firm, add, options)
  // Node 0 first gets 5 from node 4, then node 1 gets 3 + 5 = 8; visiting parents first would give
  // 3.
  expect(firm[0].total).toBe(8)
  // The text `'1'` does not match the number 1, and both records with key 2 are found.
  const found = treeFinder(firm, [4, 2, '1'], { ...options, nodeKey: 'id' })
  expect(found).toEqual([firm[0].childlist![0], firm[0].childlist![1].childlist![0], firm[1]])
})
