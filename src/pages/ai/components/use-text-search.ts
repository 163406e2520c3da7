import type { Operation } from '@/api/base'
import type { FoundPage } from '@/api/datasearch-record'
import { usePagedList } from '@/utils/mixins/use-paged-list'

/** A full-text search. Its later pages belong to the body that it began with, whatever is typed meanwhile. */
export function useTextSearch<Row>(search: Operation<FoundPage<Row>>, key: (row: Row) => unknown) {
  let current = { body: {}, searchAfter: [] as unknown[] }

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

  function start(body: object) {
    current = { body, searchAfter: [] }
    list.forget()
    return list.refresh()
  }

  return { list, start }
}
