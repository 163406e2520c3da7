import { shallowReactive, toRaw } from 'vue'
import { childrenOf, fieldOf } from './tree-recursion'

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

/** Makes the nodes that every tree picker works on from the option lists that the server sends. */
export function resolveTree<Fields extends object>(
  list: Fields[],
  { nodeKey = 'id', children = 'children', useSourceData }: ResolveOptions = {},
): ResolvedTree<Fields> {
  const nodeMap: ResolvedTree<Fields>['nodeMap'] = new Map()
  const nodeArray: TreeNode<Fields>[] = []

  /** Fills the plain records: going through the reactive nodes would take several times as long. */
  function resolve(received: Fields, above: TreeNode<Fields>[] = []): TreeNode<Fields> {
    const record = toRaw(received)
    const own = childrenOf(record, children)
    const nodePath = [...above]
    const marks = {
      originData: record,
      nodePath,
      level: above.length,
      parent: above.at(-1),
      checked: false,
      disabled: false,
      half: false,
      expand: false,
      leaf: !own.length,
    }
    const node = (
      useSourceData
        ? Object.assign(shallowReactive(record), marks)
        : shallowReactive(Object.assign({}, record, marks))
    ) as TreeNode<Fields>
    nodePath.push(node)
    nodeArray.push(node)
    const key = fieldOf(record, nodeKey)
    if (key) nodeMap.set(key, node)

    const below = own.map((child) => resolve(child, nodePath))
    const linked = toRaw(node)
    if (below.length) Object.assign(linked, { [children]: below })
    if (!useSourceData) {
      const origins = below.map((child) => toRaw(child).originData)
      linked.originData = Object.assign({}, record, below.length && { [children]: origins })
    }
    return node
  }

  return { tree: list.map((record) => resolve(record)), nodeMap, nodeArray }
}
