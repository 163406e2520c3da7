import { $api } from '@/api'
import type { Operation } from '@/api/base'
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
  const name = operations.find((each) => module === 'common' && each === fn)
  if (!name) throw new CallFailure('', null)
  const operation: Operation<OrgTreeNode[] | TeamAnswer, string, TeamQuery> = $api.common[name]
  const tree = await answerOf(operation({ ...params, ...defaultApiFnParams }))
  // Without `return_all`, `getTeamList` answers a single level.
  if (!Array.isArray(tree)) throw new CallFailure('', null)
  return tree
}
