/*
 * Turns the callback request for tenders into promises that a paged list can await. Each question
 * goes through `ask`, which ends the running request before it starts its own. Answers are
 * reshaped on the way, because the list reads `rows` where the service gives `list`.
 */
import { $api } from '@/api'
import type { BidNotice, TenderPage, TenderQuery } from '@/api/bid-record'
import type { ApiCallResult, ApiResponse } from '@/api/request'
import type { RequestTask } from '@/platform/http'
import { usePagedList } from '@/utils/mixins/use-paged-list'
import type { BidQuery } from './bid-query'

type Answer = ApiCallResult<{ rows: BidNotice[]; total: number } | null>

/** The tenders that meet a query. A new question ends the one that is still under way. */
export function useTenderList(query: () => BidQuery) {
  let running: RequestTask | undefined

  const ask = (data: TenderQuery) =>
    new Promise<Answer>((resolve) => {
      running?.abort()
      running = $api.bid.noAsyncGetList({
        data,
        success: (response) => resolve([null, withRows(response as ApiResponse<TenderPage>)]),
        fail: (failure) => resolve([failure]),
        // Reached first only by a withheld answer.
        complete: () => resolve([{ errMsg: 'request:fail login ended', loginEnded: true }]),
      })
    })

  // The page's fields are spread last, so they win over fields of the same name in the query.
  return usePagedList((page) => ask({ ...query(), ...page }), { key: ({ url_id }) => url_id })
}

/**
 * A null `data` stays null, while a page without a `list` gets empty rows.
 */
function withRows(response: ApiResponse<TenderPage>) {
  const { data } = response.data
  const page = data && { rows: data.list ?? [], total: data.total }
  return { ...response, data: { ...response.data, data: page }, result: page }
}
