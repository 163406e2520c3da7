import { childrenOf, fieldOf, recursionArray } from './tree-recursion'
import type { TreeFields } from './tree-resolve'

/** The records of a tree whose key is one of the given, such as those whose labels a form shows. */
export function treeFinder<Node extends object>(
  list: Node[],
  keys: unknown[],
  { nodeKey = 'id', children }: Partial<TreeFields> = {},
): Node[] {
  const wanted = new Set(keys)
  const found: Node[] = []
  recursionArray(list, (node) => wanted.has(fieldOf(node, nodeKey)) && found.push(node), { children })
  return found
}

/** The records from the top level down to the first that fits, or none. */
export function pathTo<Node extends object>(
  list: Node[],
  fits: (node: Node) => boolean,
  children?: string,
): Node[] {
  for (const node of list) {
    if (fits(node)) return [node]
    const below = pathTo(childrenOf(node, children), fits, children)
    if (below.length) return [node, ...below]
  }
  return []
}
