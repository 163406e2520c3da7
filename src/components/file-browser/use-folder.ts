import { shallowRef } from 'vue'
import { $api } from '@/api'
import type { FolderContent, FolderRef, LibraryContent } from '@/api/library-record'
import type { PageQuery } from '@/api/base'
import { usePagedList } from '@/utils/mixins/use-paged-list'

interface FolderOptions {
  start: FolderRef
  pageSize: number
  /** What else to ask for: an order, a name, or folders only. */
  query: (folder: FolderRef) => object
  /** Reads a case's documents as part of the user's library, too, which tells whether he may add some. */
  inLibrary?: boolean
}

/** Stands above all libraries, and is no folder itself. */
export const allLibraries: FolderRef = { id: -1, filename: '我的文档', relate_type: 0, relate_id: 0 }

export const isOfCase = ({ relate_type }: FolderRef) => relate_type === 4

const pathOf = (content: FolderContent | LibraryContent): FolderRef[] =>
  'title_list' in content
    ? content.title_list
    : content.file_url.map(({ pid: id, name: filename, relate_type, relate_id = 0 }) => ({
        id,
        filename,
        relate_type,
        relate_id,
      }))

/** Shows one folder of a document library at a time. */
export function useFolder({ start, pageSize, query, inLibrary }: FolderOptions) {
  const folder = shallowRef(start)
  /** The way from the library's root down to the folder. */
  const trail = shallowRef([start])
  const mayAdd = shallowRef(false)
  const above = start.id === allLibraries.id ? [start] : []
  const list = usePagedList(load, { pageSize })

  async function load(page: PageQuery) {
    const asked = folder.value
    const wanted = { pid: asked.id, ...page, ...query(asked) }
    const answer =
      isOfCase(asked) && !inLibrary
        ? await $api.project.getDocList({ id: asked.relate_id, ...wanted })
        : await $api.doc.getMyList(wanted)
    const content: FolderContent | LibraryContent | null | undefined = answer[1]?.data.data
    if (!content || asked !== folder.value) return answer
    const path = [...above, ...pathOf(content)]
    if (path.length) trail.value = path
    mayAdd.value = 'button_option' in content && Boolean(content.button_option.add)
    return answer
  }

  function open({ id, filename, relate_type, relate_id }: FolderRef) {
    folder.value = { id, filename, relate_type, relate_id }
    const level = trail.value.findIndex((above) => above.id === id)
    trail.value = [...trail.value.slice(0, level < 0 ? undefined : level), folder.value]
    list.forget()
    return list.refresh()
  }

  return { folder, trail, mayAdd, list, open }
}
