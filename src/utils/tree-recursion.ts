interface ChildrenName {
  /** The name of the child list. */
  children?: string
}

export const fieldOf = (record: object, name: string) => (record as Record<string, unknown>)[name]

export const childrenOf = <Node extends object>(node: Node, name = 'children') =>
  (fieldOf(node, name) as Node[] | null | undefined) ?? []

/** Visits every node of a forest, each before those below it. */
export function recursionArray<Node extends object>(
  list: Node[],
  visit: (node: Node) => void,
  options: ChildrenName = {},
) {
  for (const node of list) {
    const below = childrenOf(node, options.children)
    visit(node)
    recursionArray(below, visit, options)
  }
}

/** Visits every node of a forest, each after those below it, as sums over a subtree need it. */
export function recursionTrailArray<Node extends object>(
  list: Node[],
  visit: (node: Node) => void,
  options: ChildrenName = {},
) {
  for (const node of list) {
    recursionTrailArray(childrenOf(node, options.children), visit, options)
    visit(node)
  }
}
