import type { FolderRef } from '@/api/library-record'
import { useFolder } from '@/components/file-browser/use-folder'
import { useSearch } from '@/utils/mixins/use-search'

/** A folder in which the user can look for names. Whatever he opens then shows all that it holds. */
export function useSearchedFolder(start: FolderRef, filter: object) {
  const browsed = useFolder({
    start,
    pageSize: 15,
    query: () => ({ ...filter, search: keyword.value }),
    inLibrary: true,
  })
  const { keyword, searchFor } = useSearch(browsed.list.refresh)

  function open(folder: FolderRef) {
    keyword.value = ''
    return browsed.open(folder)
  }

  /** Goes to the folder above; tells whether there was one. */
  function goUp() {
    const above = browsed.trail.value.at(-2)
    if (above) void open(above)
    return Boolean(above)
  }

  return { browsed, keyword, searchFor, open, goUp }
}
