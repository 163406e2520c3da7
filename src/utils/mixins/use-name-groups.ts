import { markRaw } from 'vue'
import { groupByName } from '../name-groups'
import { useLoaded } from './use-loaded'

/** What `useLoaded` gives, for people or places that are shown in groups from A to Z. */
export function useNameGroups<Named extends { name: string }>(ask: () => Promise<Named[] | null>) {
  return useLoaded(async () => {
    const rows = (await ask()) ?? []
    return { total: rows.length, groups: markRaw(await groupByName(rows)) }
  })
}
