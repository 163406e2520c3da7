import { computed, shallowRef } from 'vue'
import type { PageQuery } from '@/api/base'
import { answerOf, type ApiCallResult } from '@/api/request'
import { loadFailure } from './use-loaded'

interface Rows<T> {
  rows: T[] | null
  total?: number
}

interface ListOptions<T> {
  pageSize?: number
  /** A bare list is one page of all, not the whole. */
  bare?: boolean
  /** What tells a row from the others. */
  key?: (row: T) => unknown
}

/** What `list-end`, which stands behind the rows, needs to know of a list. */
export type GrowingList = Pick<
  ReturnType<typeof usePagedList<unknown>>,
  'rows' | 'loading' | 'failure' | 'finished' | 'empty' | 'retry' | 'loadMore'
>

/**
 * A list that grows when its `list-end` comes into sight. Only the newest query's answer counts; a refusal keeps the
 * rows.
 */
export function usePagedList<T>(
  load: (query: PageQuery) => Promise<ApiCallResult<Rows<T> | T[] | null>>,
  { pageSize = 10, bare, key = (row) => Object(row).id ?? row }: ListOptions<T> = {},
) {
  const rows = shallowRef<T[]>([])
  const total = shallowRef<number>()
  const loading = shallowRef(false)
  /** Why the last query gave nothing. */
  const failure = shallowRef<string>()
  const finished = shallowRef(false)
  let page = 0
  let asked = 1
  let newest = 0

  async function query(wanted: number, pages = 1) {
    const own = ++newest
    asked = wanted
    loading.value = true
    try {
      const answer = await answerOf(load({ page: wanted, page_size: pageSize * pages }))
      if (own === newest) await take(answer, wanted, pages)
    } catch (reason) {
      if (own === newest) failure.value = loadFailure(reason)
    }
    if (own === newest) loading.value = false
  }

  function take(answer: Rows<T> | T[] | null, wanted: number, pages: number) {
    failure.value = undefined
    const { rows: given, total: all } = Array.isArray(answer)
      ? { rows: answer, total: bare ? undefined : answer.length }
      : (answer ?? {})
    // What has left the list meanwhile has moved others up, past this page.
    if (wanted > 1 && Number(all) < Number(total.value)) return query(1, wanted)
    const added = given ?? []
    page = wanted + pages - 1
    rows.value = wanted === 1 ? added : withNew(added)
    total.value = all ?? rows.value.length
    finished.value =
      all === undefined ? added.length < pageSize * pages : !added.length || rows.value.length >= all
  }

  /** Rows move between pages while the user reads, so some of a later page may be known. */
  function withNew(added: T[]): T[] {
    const known = new Set(rows.value.map(key))
    return [...rows.value, ...added.filter((row) => !known.has(key(row)))]
  }

  /** Takes out a row that was deleted, and fetches the one that moved up behind the last. */
  async function removeRow(deleted: T) {
    rows.value = rows.value.filter((row) => row !== deleted)
    if (total.value) total.value--
    await query(page)
  }

  /** Before another question: the rows go, and so does an answer that is still on its way. */
  function forget() {
    newest++
    rows.value = []
    total.value = undefined
    loading.value = false
    failure.value = undefined
  }

  const refresh = () => query(1)
  /** For who comes back to the list: all that was shown, so that he finds his place again. */
  const renew = () => query(1, page || 1)
  const retry = () => query(asked)
  const loadMore = async () => {
    if (rows.value.length && !loading.value && !finished.value) await query(page + 1)
  }

  return {
    rows,
    total,
    loading,
    failure,
    finished,
    /** A failure after an empty answer tells nothing of the next one. */
    empty: computed(() => total.value === 0 && !failure.value),
    refresh,
    renew,
    retry,
    forget,
    loadMore,
    removeRow,
  }
}
