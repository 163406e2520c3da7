import { shallowRef } from 'vue'
import type { Operation } from '@/api/base'
import type { FoundPage, TextSearch } from '@/api/datasearch-record'
import type { ApiCallResult } from '@/api/request'
import { usePage } from '@/platform/pages'
import { usePagedList } from '@/utils/mixins/use-paged-list'

/** A full-text search. Its later pages belong to the body that it began with, whatever is typed meanwhile. */
export function useTextSearch<Row, Wanted extends object>(
  // The first type tells what is wanted, the second can be called before that is known.
  search: Operation<FoundPage<Row>, string, TextSearch<Wanted>> &
    ((body: TextSearch<Wanted>) => Promise<ApiCallResult<FoundPage<Row>>>),
  key: (row: Row) => unknown,
) {
  const { scrollTo } = usePage()
  /** The results stand in the place of the history. */
  const searched = shallowRef(false)
  let current: { body: Wanted; searchAfter: unknown[] }

  const list = usePagedList<Row>(
    async (page) => {
      const asked = current
      const searchAfter = page.page === 1 ? [] : asked.searchAfter
      const outcome = await search({ ...asked.body, ...page, searchAfter })
      const [, response] = outcome
      if (response?.data.code === 1) asked.searchAfter = response.data.data?.searchAfter ?? []
      return outcome
    },
    { key },
  )

  /** Whether it has found nothing. */
  async function start(body: Wanted) {
    current = { body, searchAfter: [] }
    searched.value = true
    scrollTo(0, 'instant')
    list.forget()
    await list.refresh()
    return searched.value && list.empty.value
  }

  return { list, searched, start }
}
