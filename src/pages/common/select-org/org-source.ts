import { $api } from '@/api'
import type { ApiCallResult } from '@/api/request'
import type { OrgPickerMode, OrgTreeNode } from './org-tree'

export interface OrgSource {
  mode: OrgPickerMode
  /** The server operation that gives the tree. */
  apiConfig?: { module: string; fn: string; params?: object }
  /** Laid over the operation's own. */
  defaultApiFnParams?: object
}

/** A link to the picker must not make the app call anything else. */
const operations = ['getTeamList', 'getTeamListTree', 'getMoreTeamList', 'getDepartmentListTree'] as const

const refused: ApiCallResult<never> = [{ errMsg: 'request:fail no tree' }]

export async function loadOrgTree({
  mode,
  apiConfig,
  defaultApiFnParams,
}: OrgSource): Promise<ApiCallResult<OrgTreeNode[]>> {
  const usual = mode === 'onlyDepartment' ? 'getDepartmentListTree' : 'getTeamListTree'
  const { module, fn, params } = apiConfig ?? { module: 'common', fn: usual }
  const operation = operations.find((name) => module === 'common' && name === fn)
  if (!operation) return refused
  const answer = await $api.common[operation]<OrgTreeNode[]>({ ...params, ...defaultApiFnParams })
  const body = answer[1]?.data
  // Without `return_all`, `getTeamList` answers a single level.
  return body?.code === 1 && !Array.isArray(body.data) ? refused : answer
}
