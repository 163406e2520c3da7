/*
 * Loads the approval data of a client's handover for the transfer and cut pages, each passing its
 * own request as `ask`. Without an id nothing is asked and the data stays an empty object.
 */
import type { ApprovalHeader } from '@/api/approval-record'
import { answerOf, type ApiCallResult, type ServerResponseBody } from '@/api/request'
import { usePage } from '@/platform/pages'
import { useLoaded } from '@/utils/mixins/use-loaded'

declare module '@/platform/pages/params' {
  interface PageParams {
    '/pages/client/customer/transfer': { id?: number | string }
    '/pages/client/customer/cut': { id?: number | string }
  }
}

/** What the pages show of a client who changes hands; the answer holds the header beside its data. */
export function useHandover<Handover extends { admin_name: string; client_name: string }>(
  ask: (query: { id: number | string }) => Promise<ApiCallResult<Handover>>,
) {
  const { id } = usePage<'/pages/client/customer/transfer' | '/pages/client/customer/cut'>().params

  // The header is taken from the raw response only after `answerOf` has given the data, since a
  // failed call has no second entry to read.
  const handover = useLoaded(async (): Promise<Partial<Handover> & { header?: ApprovalHeader }> => {
    if (!id) return {}
    const call = await ask({ id })
    const data = await answerOf(call)
    const { header } = call[1]!.data as ServerResponseBody & { header?: ApprovalHeader }
    return { ...data, header }
  })
  // Loading begins at once and is not awaited, so callers must cope with data that is still
  // missing.
  void handover.load()

  return { id, ...handover }
}
