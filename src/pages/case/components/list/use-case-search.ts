/*
 * Joins a paged list with a keyword search, and drops a case from the list once the bus reports it
 * removed.
 */
import type { Page, PageQuery } from '@/api/base'
import type { CaseRecord } from '@/api/case-record'
import type { ApiCallResult } from '@/api/request'
import { on } from '@/platform/bus'
import { usePagedList } from '@/utils/mixins/use-paged-list'
import { useSearch } from '@/utils/mixins/use-search'

type CaseQuery = PageQuery & { search: string; category_id: number }

/** The cases that a keyword finds, all of them without one. */
export function useCaseSearch(find: (query: CaseQuery) => Promise<ApiCallResult<Page<CaseRecord>>>) {
  // The keyword is declared below and read only when a page is fetched, so find must not run
  // during setup.
  const list = usePagedList((page) => find({ ...page, search: keyword.value, category_id: 0 }), {
    pageSize: 15,
  })
  const { keyword, searchFor } = useSearch(restart)

  function restart() {
    list.forget()
    return list.refresh()
  }

  on('case-removed', ({ id }) => {
    // The event reaches lists without this case too; they ignore it.
    const removed = list.rows.value.find((row) => row.id === id)
    if (removed) void list.removeRow(removed)
  })

  return { list, keyword, searchFor, restart }
}
