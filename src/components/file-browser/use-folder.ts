import { shallowRef } from 'vue'
import { $api } from '@/api'
import type { FolderRef } from '@/api/library-record'
import { usePagedList, type PageQuery } from '@/utils/mixins/use-paged-list'

interface FolderOptions {
  start: FolderRef
  pageSize: number
  /** What else to ask for: an order, or folders only. */
  query: () => object
}

/** Shows one folder of a case's documents at a time. */
export function useFolder({ start, pageSize, query }: FolderOptions) {
  const folder = shallowRef(start)
  /** The way from the library's root down to the folder. */
  const trail = shallowRef([start])
  const list = usePagedList(load, { pageSize })

  async function load(page: PageQuery) {
    const asked = folder.value
    const answer = await $api.project.getDocList({
      id: asked.relate_id,
      pid: asked.id,
      ...page,
      ...query(),
    })
    const path = answer[1]?.data.data?.title_list
    if (path && asked === folder.value) trail.value = path
    return answer
  }

  function open({ id, filename, relate_type, relate_id }: FolderRef) {
    folder.value = { id, filename, relate_type, relate_id }
    const level = trail.value.findIndex((above) => above.id === id)
    trail.value = [...trail.value.slice(0, level < 0 ? undefined : level), folder.value]
    list.forget()
    return list.refresh()
  }

  return { folder, trail, list, open }
}
