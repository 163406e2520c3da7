import { shallowRef } from 'vue'
import { checkNodes } from '@/utils/tree-check'
import { fieldOf } from '@/utils/tree-recursion'
import { resolveTree, type ResolvedTree, type TreeFields } from '@/utils/tree-resolve'

export interface CheckboxTreeProps<Fields> {
  /** The names of the records' fields. */
  resolveTreeConfig?: TreeFields
  /** Marks the caller's own records instead of copies. */
  useSourceData?: boolean
  options?: Fields[] | null
}

export const treeFields: TreeFields = { nodeKey: 'code', labelKey: 'name', children: 'children' }

/** A resolved tree with what every control that draws checkboxes on it offers by reference. */
export function useCheckboxTree<Fields extends object>(
  fields: () => TreeFields,
  useSourceData: () => boolean,
) {
  const resolved = shallowRef<ResolvedTree<Fields>>(resolveTree<Fields>([]))

  function resolve(list: Fields[] | null) {
    resolved.value = resolveTree(list, { ...fields(), useSourceData: useSourceData() })
  }

  const getCheckedNodes = () => resolved.value.nodeArray.filter(({ checked }) => checked)

  function clearAllChecked() {
    for (const node of resolved.value.nodeArray) node.checked = node.half = false
  }

  /** Adds to the checks that are there. */
  function checkKeys(keys: unknown[]) {
    const { nodeKey } = fields()
    const wanted = new Set(keys)
    checkNodes(
      resolved.value.nodeArray.filter((node) => wanted.has(fieldOf(node, nodeKey))),
      fields(),
    )
  }

  return {
    resolved,
    resolve,
    checkKeys,
    operations: {
      getCheckedNodes,
      getHalfCheckedNodes: () => resolved.value.nodeArray.filter(({ half }) => half),
      /** The smallest set of nodes that covers the choice. */
      getFlattenedSelectedNodes: () => getCheckedNodes().filter(({ parent }) => !parent || parent.half),
      clearAllChecked,
      setCheckedNodes(keys: unknown[]) {
        clearAllChecked()
        checkKeys(keys)
      },
    },
  }
}
