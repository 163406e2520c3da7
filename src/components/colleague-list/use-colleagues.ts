import { shallowRef } from 'vue'
import { $api } from '@/api'
import { groupByName } from '@/utils/name-groups'
import type { IndexGroup } from '@/zu/f-index-list/f-index-list.vue'

export interface Colleague {
  id: number
  name: string
  avatar?: string
}

/** Loads the law firm's colleagues once, in letter groups; calling `load` again only makes up for a failure. */
export function useColleagues() {
  const groups = shallowRef<IndexGroup<Colleague>[]>([])
  const loading = shallowRef(false)

  async function load() {
    if (loading.value || groups.value.length) return
    loading.value = true
    try {
      const [, response] = await $api.common.getAdminList<Colleague[] | null>()
      groups.value = await groupByName(response?.data.data ?? [])
    } finally {
      loading.value = false
    }
  }
  load()

  return { groups, loading, load }
}
