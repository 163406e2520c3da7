import { $api } from '@/api'
import type { FilterNode, TreeChoice } from '@/api/datasearch-record'
import type { TreeNode } from '@/utils/tree-resolve'

export const filterFields = { nodeKey: 'idPath', labelKey: 'name', children: 'children' }

const { datasearch } = $api

/** What can be chosen from a tree. */
export const treeFilters = {
  causeId: { title: '案由', ask: datasearch.casesCauseList },
  caseTypeId: { title: '案件类型', ask: datasearch.casesCaseTypeList },
  courtId: { title: '审理法院', ask: datasearch.allCourts },
  categoryIds: { title: '法规分类', ask: datasearch.lawsType, keepsTicks: true },
  effectiveness: { title: '效力位阶', ask: datasearch.lawsEffectivenessList, keepsTicks: true },
}

/** The smallest set of nodes that covers the checked ones, the highest first where those of statutes are asked. */
export function choiceOf(covering: TreeNode<FilterNode>[], byLevel?: boolean): TreeChoice[] {
  const nodes = byLevel ? [...covering].sort((one, other) => one.level - other.level) : covering
  return nodes.map(({ idPath, name }) => ({ idPath, name }))
}
