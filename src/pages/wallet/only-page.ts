import type { Page } from '@/api/base'
import type { ApiCallResult } from '@/api/request'

/** The first page of a list that shows no others. */
export async function onlyPage<Row>(call: Promise<ApiCallResult<Page<Row>>>): Promise<ApiCallResult<Row[]>> {
  const [failure, response] = await call
  if (failure) return [failure]
  const rows = response.data.data?.rows ?? []
  return [null, { ...response, data: { ...response.data, data: rows }, result: rows }]
}
