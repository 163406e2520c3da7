import { $api } from '@/api'
import type { OrgTreeNode, TeamAnswer, TeamQuery } from '@/api/common'
import { answerOf, CallFailure } from '@/api/request'
import type { OrgPickerMode } from './org-tree'

export interface OrgSource {
  mode: OrgPickerMode
  /** The server operation that gives the tree. */
  apiConfig?: { module: string; fn: string; params?: TeamQuery }
  /** Laid over the operation's own. */
  defaultApiFnParams?: TeamQuery
}

/** A link to the picker must not make the app call anything else. */
const operations = ['getTeamList', 'getTeamListTree', 'getMoreTeamList', 'getDepartmentListTree'] as const

export async function loadOrgTree({ mode, apiConfig, defaultApiFnParams }: OrgSource) {
  const usual = mode === 'onlyDepartment' ? 'getDepartmentListTree' : 'getTeamListTree'
  const { module, fn, params } = apiConfig ?? { module: 'common', fn: usual }
  const operation = operations.find((name) => module === 'common' && name === fn)
  if (!operation) throw new CallFailure('', null)
  const call = $api.common[operation]({ ...params, ...defaultApiFnParams })
  const tree: OrgTreeNode[] | TeamAnswer = await answerOf<OrgTreeNode[] | TeamAnswer>(call)
  // Without `return_all`, `getTeamList` answers a single level.
  if (!Array.isArray(tree)) throw new CallFailure('', null)
  return tree
}
