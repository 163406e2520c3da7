import { shallowRef } from 'vue'
import type { CaseRoleTab } from '@/api/case-record'
import type { ApiCallResult } from '@/api/request'
import { showErrorToast } from '@/platform/system'

/** The user's roles in the listed cases, each with its number of cases. What gives no answer leaves them as they are. */
export function useRoleTabs() {
  const roles = shallowRef<CaseRoleTab[]>()
  let newest = 0

  async function loadRoles(call: Promise<ApiCallResult<CaseRoleTab[]>>) {
    const own = ++newest
    const [error, response] = await call
    if (own !== newest || error?.loginEnded) return
    if (error) showErrorToast('出现错误')
    else if (response.data.code === 1) roles.value = response.data.data
  }

  return { roles, loadRoles }
}
