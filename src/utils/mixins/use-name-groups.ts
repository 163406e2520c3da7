import { markRaw } from 'vue'
import type { ApiCallResult } from '@/api/request'
import { groupByName } from '../name-groups'
import { useLoaded } from './use-loaded'

/** What `useLoaded` gives, for a call whose people or places are shown in groups from A to Z. */
export function useNameGroups<Named extends { name: string }>(
  ask: () => Promise<ApiCallResult<Named[] | null>>,
) {
  return useLoaded(async () => {
    const [error, response] = await ask()
    if (error) return [error]
    const { code, data } = response.data
    try {
      const rows = (code === 1 && data) || []
      const result = { total: rows.length, groups: markRaw(await groupByName(rows)) }
      return [null, { ...response, result, data: { ...response.data, data: result } }]
    } catch {
      return [{ errMsg: 'request:fail unreadable names' }]
    }
  })
}
