import { shallowRef } from 'vue'
import type { OrgTreeNode } from '@/api/common'
import type { PickerRow } from '@/components/people-picker/picker-row'
import { checkNodes, updateNodeChecked } from '@/utils/tree-check'
import { isDepartment, isMember, orgFields, type OrgNode, type OrgPickerMode } from './org-tree'

type Listed = Pick<OrgTreeNode, 'id'>[]

export interface OrgPickRules {
  mode: OrgPickerMode
  /** Many can be picked unless one of these two is false. */
  multiple?: boolean
  checkStrictly?: boolean
  /** Picked at the start; null where a record came without. */
  checkedList?: { id: number | null }[] | null
  /** Take no taps, and no tick from the department above. */
  disabledList?: Listed
  /** With `onlyHightDepartNode`, a picked department stands for all that is picked below it. */
  checkedListMode?: 'eachNode' | 'onlyHightDepartNode'
  min?: number
  max?: number
}

/** What is ticked in the organisation, and which of it the picker answers. */
export function useOrgPicks(rules: OrgPickRules, nodes: () => OrgNode[]) {
  const { mode, multiple = true, checkStrictly = true, checkedListMode, min = 0, max = 0 } = rules
  const many = multiple && checkStrictly
  const picks = shallowRef<OrgNode[]>([])

  const listed = (list?: OrgPickRules['checkedList']) => {
    const ids = new Set(list?.map(({ id }) => id))
    return nodes().filter(({ id }) => ids.has(id))
  }

  function pickFrom(ticked: OrgNode[]) {
    const covering = new Set(checkedListMode === 'onlyHightDepartNode' ? ticked : [])
    picks.value = ticked.filter(({ parent }) => !parent || !covering.has(parent))
  }

  const pickTicked = () =>
    pickFrom(nodes().filter((node) => node.checked && (mode !== 'onlyMember' || isMember(node))))

  /** Ticks what the caller listed, which stays the answer until something is tapped. */
  function start() {
    const given = listed(rules.checkedList)
    pickFrom(given)
    if (many) checkNodes(given, orgFields)
    else for (const node of given) node.checked = true
    for (const node of listed(rules.disabledList)) node.disabled = true
  }

  function tap(node: OrgNode) {
    if (many) {
      node.checked = !node.checked
      updateNodeChecked(node, orgFields)
      pickTicked()
    } else {
      for (const each of nodes()) each.checked = each === node
      picks.value = [node]
    }
  }

  function choiceOf(node: OrgNode): Omit<PickerRow, 'label' | 'person' | 'opens'> {
    const { checked: ticked, disabled } = node
    // Where one member is picked, departments are only the way there.
    if (!many && mode === 'onlyMember' && isDepartment(node)) return { disabled }
    return { box: many ? 'check' : 'dot', ticked, disabled, tap: () => tap(node) }
  }

  function remove(removed: Listed) {
    const ids = new Set(removed.map(({ id }) => id))
    for (const node of picks.value.filter(({ id }) => ids.has(id))) {
      node.checked = false
      updateNodeChecked(node, orgFields)
    }
    pickTicked()
  }

  /** Why the picks can't be the answer. */
  function refusal() {
    const { length } = picks.value
    if (max > 0 && length > max) return `最多选${max}个`
    if (min > 0 && length < min) return `至少选${min}个`
  }

  return {
    picks,
    start,
    choiceOf,
    remove,
    refusal,
    answer: () => picks.value.map(({ originData, disabled }) => ({ ...originData, _disabled: disabled })),
  }
}
