import { computed, shallowRef, toRaw } from 'vue'
import type { OrgTreeNode } from '@/api/common'
import type { PickerRow } from '@/components/people-picker/picker-row'
import { recursionTrailArray } from '@/utils/tree-recursion'
import type { ResolvedTree } from '@/utils/tree-resolve'
import {
  below,
  isDepartment,
  isMember,
  orgFields,
  orgLook,
  type OrgNode,
  type OrgPickerMode,
} from './org-tree'

/** How many members are in each department, at any depth, by the records as they came. */
function countMembers(tree: OrgTreeNode[]) {
  const counts = new Map<OrgTreeNode, number>()
  const count = (record: OrgTreeNode) => {
    const inside = record.childlist?.reduce((sum, child) => sum + counts.get(child)!, 0) ?? 0
    counts.set(record, isMember(record) ? 1 : inside)
  }
  recursionTrailArray(tree, count, orgFields)
  return counts
}

/** The level of the organisation that is open, or what is found by a name. */
export function useOrgLevels(mode: OrgPickerMode, resolved: () => ResolvedTree<OrgTreeNode>) {
  const showsMembers = mode !== 'onlyDepartment'
  const showsDepartments = mode !== 'onlyMember'

  /** The departments opened below the root. */
  const trail = shallowRef<OrgNode[]>([])
  const search = shallowRef('')
  const root = computed(() => resolved().tree.at(0))
  const counts = computed(() => countMembers(resolved().tree.map(({ originData }) => originData)))

  const level = computed(() => {
    const open = trail.value.at(-1) ?? root.value
    return open ? below(open) : []
  })
  const departments = computed(() => level.value.filter(isDepartment))
  const members = computed(() => (showsMembers ? level.value.filter(isMember) : []))
  /** Reads the plain records: each keystroke would otherwise subscribe to thousands of reactive nodes. */
  const found = computed(() =>
    resolved().nodeArray.filter((node) => {
      const record = toRaw(node)
      return record.name.includes(search.value) && (isMember(record) ? showsMembers : showsDepartments)
    }),
  )

  /** A department's name, with its size where members are shown. */
  function labelOf({ name, childlist, originData }: OrgNode) {
    if (!showsMembers) return name
    return name + (childlist ? `(${counts.value.get(originData)}人)` : '(0)')
  }

  function contentOf(node: OrgNode): Pick<PickerRow, 'label' | 'person' | 'opens'> {
    if (search.value) return { person: { ...orgLook(node), mark: search.value, note: node.parent?.name } }
    if (isMember(node)) return { person: orgLook(node) }
    return { label: labelOf(node), opens: showsMembers || below(node).some(isDepartment) }
  }

  return {
    trail,
    search,
    root,
    rows: computed(() => (search.value ? found.value : [...departments.value, ...members.value])),
    emptyTip: computed(() => {
      if (departments.value.length || members.value.length) return ''
      return showsMembers ? '该部门下暂无成员哦~' : '暂无子部门'
    }),
    contentOf,
    open: (node: OrgNode) => void (trail.value = [...trail.value, node]),
  }
}
