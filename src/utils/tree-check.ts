import { childrenOf, recursionArray } from './tree-recursion'
import type { TreeFields, TreeNode } from './tree-resolve'

type Options = Partial<TreeFields>

/** All that is below takes over the node's check, except what is disabled. */
export function checkedChildren<Fields extends object>(node: TreeNode<Fields>, { children }: Options = {}) {
  node.half = false
  const take = (below: TreeNode<Fields>) => {
    if (below.disabled) return
    below.half = false
    below.checked = node.checked
  }
  recursionArray(childrenOf(node, children), take, { children })
}

/** A node is checked when all its children are, and half checked when some are. */
function judge<Fields extends object>(node: TreeNode<Fields>, { children }: Options) {
  const below = childrenOf(node, children)
  node.checked = below.every(({ checked }) => checked)
  node.half = !node.checked && below.some(({ checked, half }) => checked || half)
}

export function handleAncestor<Fields extends object>(node: TreeNode<Fields>, options: Options = {}) {
  for (let above = node.parent; above; above = above.parent) judge(above, options)
}

/** Carries the check that a node was just given down to its subtree and up to the top. */
export function updateNodeChecked<Fields extends object>(node: TreeNode<Fields>, options: Options = {}) {
  checkedChildren(node, options)
  handleAncestor(node, options)
}

/** Checks many nodes, given in the order of the tree, but judges each one above them only once. */
export function checkNodes<Fields extends object>(nodes: TreeNode<Fields>[], options: Options = {}) {
  const above = new Set<TreeNode<Fields>>()
  for (const node of nodes) {
    // One that is checked has carried its check down already.
    if (!node.checked) {
      node.checked = true
      checkedChildren(node, options)
    }
    for (let next = node.parent; next && !above.has(next); next = next.parent) above.add(next)
  }
  for (const node of [...above].sort((one, other) => other.level - one.level)) judge(node, options)
}
