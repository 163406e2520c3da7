import { watch } from 'vue'
import type { ApprovalDetail, ApprovalHeader } from '@/api/approval-record'
import { answerOf, type ApiCallResult } from '@/api/request'
import { useLoaded } from './use-loaded'

/** How an approval's page was opened. */
export interface ApprovalPageOptions {
  id: number | string
  /** Absent on a page of a single kind. */
  approve_type?: string
  category?: unknown
  _backUrl?: string
}

export interface ApprovalViewProps {
  pageOptions: ApprovalPageOptions
}

/** Documents that came in have neither a flow nor the usual buttons. */
export type ApprovalOutline = { header: ApprovalHeader } & Partial<ApprovalDetail>

export type ApprovalViewEvents = {
  /** After every load. */
  getPageDate: [record: ApprovalOutline]
  /** For the page's toast. */
  refused: [reason: string]
}

interface ApprovalViewEmit {
  (event: 'getPageDate', record: ApprovalOutline): void
  (event: 'refused', reason: string): void
}

/**
 * What every view of an approval does: it loads its own record and hands it up to the page, which draws the flow and
 * the buttons from it. A view exposes `exposed`.
 */
export function useApprovalView<Detail extends ApprovalOutline>(
  { pageOptions }: ApprovalViewProps,
  emit: ApprovalViewEmit,
  ask: (query: { id: number | string }) => Promise<ApiCallResult<Detail>>,
  /** What the user is told when the server refuses to load the record again; most kinds say nothing. */
  reasonOf?: (msg: string) => string,
) {
  const {
    loaded: record,
    failure,
    load,
  } = useLoaded(
    () => answerOf(ask({ id: pageOptions.id })),
    (msg) => reasonOf && emit('refused', reasonOf(msg)),
  )
  watch(record, (loaded) => loaded && emit('getPageDate', loaded))

  /** Returns whether a new record came. */
  async function getDetail(): Promise<boolean> {
    const former = record.value
    await load()
    return record.value !== former
  }
  void getDetail()

  return { record, exposed: { getDetail, failure } }
}

export const refreshFailed = () => '刷新失败'
export const fetchFailed = () => '获取数据失败'
