import { shallowReactive, toRaw } from 'vue'
import { childrenOf, fieldOf, recursionArray } from './tree-recursion'

/** How the records of a tree name their identity, their text and their child list. */
export interface TreeFields {
  nodeKey: string
  labelKey: string
  children: string
}

/** Nodes lead back to those above them, so only their `originData` can be copied deeply or become JSON. */
export type TreeNode<Fields extends object = Record<string, unknown>> = Fields & {
  /** The record as it came, with all below it; the node itself where the caller's records are marked. */
  originData: Fields
  /** From the top level down to the node itself. */
  nodePath: TreeNode<Fields>[]
  /** 0 at the top. */
  level: number
  parent?: TreeNode<Fields>
  checked: boolean
  /** Keeps its check when a node above is checked. */
  disabled: boolean
  /** Some of what is below is checked, but not all. */
  half: boolean
  /** Its children are shown. */
  expand: boolean
  leaf: boolean
}

export interface ResolvedTree<Fields extends object = Record<string, unknown>> {
  tree: TreeNode<Fields>[]
  /** By key; records without one are missing. */
  nodeMap: Map<unknown, TreeNode<Fields>>
  /** Every node, each before those below it. */
  nodeArray: TreeNode<Fields>[]
}

interface ResolveOptions extends Partial<TreeFields> {
  /** Marks the caller's own records instead of copies. */
  useSourceData?: boolean
}

/**
 * Makes the nodes that every tree picker works on from the option lists that the server sends, empty ones as `null`.
 * Each level is made when it is first asked for, since most of a large tree is never seen.
 */
export function resolveTree<Fields extends object>(
  list: Fields[] | null,
  { nodeKey = 'id', children = 'children', useSourceData }: ResolveOptions = {},
): ResolvedTree<Fields> {
  const resolveLevel = (records: Fields[], parent?: TreeNode<Fields>) =>
    records.map((record) => resolve(toRaw(record), parent))

  function resolve(record: Fields, parent?: TreeNode<Fields>): TreeNode<Fields> {
    const own = childrenOf(record, children)
    const nodePath = [...(parent?.nodePath ?? [])]
    const marks = {
      originData: record,
      nodePath,
      level: nodePath.length,
      parent,
      checked: false,
      disabled: false,
      half: false,
      expand: false,
      leaf: !own.length,
    }
    // A copy made by spreading would slow down each later step several times.
    const node = Object.assign(useSourceData ? record : {}, record, marks)
    const shown = shallowReactive(node) as TreeNode<Fields>
    nodePath.push(shown)
    if (own.length) defineLate(node, children, () => resolveLevel(own, shown))
    return shown
  }

  const resolved = { tree: resolveLevel(list ?? []) } as ResolvedTree<Fields>
  defineLate(resolved, 'nodeArray', () => {
    const nodes: TreeNode<Fields>[] = []
    recursionArray(resolved.tree, (node) => nodes.push(node), { children })
    return nodes
  })
  defineLate(resolved, 'nodeMap', () => {
    const keyed = resolved.nodeArray.filter((node) => fieldOf(node, nodeKey))
    return new Map(keyed.map((node) => [fieldOf(node, nodeKey), node]))
  })
  return resolved
}

/** Gives a record a field whose value is made when it is first read. */
function defineLate(record: object, name: string, make: () => unknown) {
  const settle = (value: unknown) =>
    Object.defineProperty(record, name, { value, writable: true, enumerable: true, configurable: true })
  Object.defineProperty(record, name, {
    get: () => fieldOf(settle(make()), name),
    set: settle,
    enumerable: true,
    configurable: true,
  })
}
