/*
 * Taps nodes of a small tree and compares the marks of all nodes, written as one line of text in
 * tree order.
 */
import { expect, test } from 'vitest'
import { checkNodes, updateNodeChecked } from './tree-check'
import { resolveTree } from './tree-resolve'

/** D is disabled. */
function createNodes() {
  const { nodeArray } = resolveTree([
    {
      id: 'G',
      children: [
        { id: 'P', children: [{ id: 'A' }, { id: 'B' }] },
        { id: 'D', children: [{ id: 'E' }] },
      ],
    },
  ])
  nodeArray.find(({ id }) => id === 'D')!.disabled = true
  return nodeArray
}

type Nodes = ReturnType<typeof createNodes>

/** "+" checked, "~" half checked. */
const marksOf = (nodes: Nodes) =>
  nodes.map(({ id, checked, half }) => `${id}${checked ? '+' : ''}${half ? '~' : ''}`).join(' ')

// After `+G` the disabled D stays unchecked while E below it is checked; G keeps the check it was
// given, since only ancestors are judged. `-P` then judges G by P and D, both unmarked, so G loses
// its check although E has one. A check on E itself does reach D, as ancestors are judged even
// when disabled.
test.each([
  ['+A', 'G~ P~ A+ B D E'],
  ['+A +B', 'G~ P+ A+ B+ D E'],
  ['+A +B -A', 'G~ P~ A B+ D E'],
  ['+A -A', 'G P A B D E'],
  ['+G', 'G+ P+ A+ B+ D E+'],
  ['+G -G', 'G P A B D E'],
  ['+G -P', 'G P A B D E+'],
  ['+P +E', 'G+ P+ A+ B+ D+ E+'],
])('after %s the marks are %s', (taps, marks) => {
  const nodes = createNodes()
  for (const [sign, id] of taps.split(' ')) {
    const node = nodes.find((each) => each.id === id)!
    node.checked = sign === '+'
    updateNodeChecked(node)
  }
  expect(marksOf(nodes)).toBe(marks)
})

test('many checks at once end as one after the other', () => {
  const count = createNodes().length
  // Each bit of `choice` picks one of the six nodes, so all 64 selections are tried; `filter`
  // keeps the tree order that `checkNodes` expects.
  for (let choice = 0; choice < 2 ** count; choice++) {
    const [together, apart] = [createNodes(), createNodes()].map((nodes) => ({
      nodes,
      chosen: nodes.filter((_, index) => choice & (1 << index)),
    }))
    checkNodes(together.chosen)
    for (const node of apart.chosen) {
      node.checked = true
      updateNodeChecked(node)
    }
    expect(marksOf(together.nodes)).toBe(marksOf(apart.nodes))
  }
})
