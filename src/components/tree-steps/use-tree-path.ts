import { computed, shallowRef } from 'vue'
import { childrenOf } from '@/utils/tree-recursion'

/** A way down a tree, with one chosen node for each level and the level whose choices are on screen. */
export function useTreePath<Node extends object>(tree: () => Node[], childrenName: () => string) {
  const path = shallowRef<Node[]>([])
  const level = shallowRef(0)
  const below = (node: Node) => childrenOf(node, childrenName())

  return {
    path,
    level,
    below,
    choices: computed(() => (level.value ? below(path.value[level.value - 1]) : tree())),
    /** What was chosen further down no longer holds. */
    choose: (node: Node) => void (path.value = [...path.value.slice(0, level.value), node]),
  }
}
