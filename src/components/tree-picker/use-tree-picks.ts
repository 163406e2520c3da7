import { shallowRef, watch, type Ref } from 'vue'
import type { TreeOption } from '@/api/base'
import type { ResolvedTree, TreeNode } from '@/utils/tree-resolve'

export interface TreePickRules {
  /** The values chosen when the page opens. */
  checked?: (string | number)[]
  /** The values that stay as they are. */
  locked?: number[]
  single?: boolean
}

/** What is chosen of a tree, in the order of the taps. A choice stands for itself alone, not for what is below it. */
export function useTreePicks(
  tree: Readonly<Ref<ResolvedTree<TreeOption> | undefined>>,
  { checked = [], locked = [], single }: TreePickRules,
) {
  const checkedList = shallowRef<TreeNode<TreeOption>[]>([])

  function toggle(node: TreeNode<TreeOption>) {
    const others = checkedList.value.filter((each) => each !== node)
    if (single) for (const other of others) other.checked = false
    node.checked = single || !node.checked
    checkedList.value = [...(single ? [] : others), ...(node.checked ? [node] : [])]
  }

  /** Takes back what another page has refused. */
  function removeChecked(removed: Pick<TreeOption, 'value'>[]) {
    const values = removed.map(({ value }) => value)
    checkedList.value.filter(({ value, disabled }) => values.includes(value) && !disabled).forEach(toggle)
  }

  watch(tree, () => {
    const [chosen, fixed] = [checked, locked].map((values) => new Set(values.map(String)))
    for (const node of tree.value?.nodeArray ?? []) {
      if (chosen.has(String(node.value))) toggle(node)
      node.disabled = fixed.has(String(node.value))
    }
  })

  return {
    checkedList,
    toggle,
    removeChecked,
    records: () => checkedList.value.map(({ originData }) => originData),
  }
}
