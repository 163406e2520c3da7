import { computed, nextTick, shallowRef } from 'vue'
import type { ApiCallResult } from '@/api/request'
import { onReachBottom, usePage } from '@/platform/pages'
import { loadFailure } from './use-loaded'

export interface PageQuery {
  page: number
  page_size: number
}

interface Rows<T> {
  rows: T[]
  total?: number
}

/** So many of the lowest rows fill the tallest screen. */
const screenful = 30

/**
 * A list that grows at the page's end, while it may. Only the newest query's answer counts; a refusal keeps the rows.
 */
export function usePagedList<T>(
  load: (query: PageQuery) => Promise<ApiCallResult<Rows<T> | T[]>>,
  pageSize = 10,
  mayGrow = () => true,
) {
  const { fits } = usePage()
  const rows = shallowRef<T[]>([])
  const total = shallowRef<number>()
  const loading = shallowRef(false)
  /** The last answer's refusal, or the fact that none came. */
  const failure = shallowRef<string>()
  const finished = shallowRef(false)
  let page = 0
  let newest = 0

  async function query(wanted: number) {
    const own = ++newest
    loading.value = true
    const [error, response] = await load({ page: wanted, page_size: pageSize })
    if (own !== newest) return
    loading.value = false
    if (error?.loginEnded) return
    if (response?.data.code !== 1) {
      failure.value = loadFailure(response?.data.msg)
      return
    }
    failure.value = undefined
    const { result } = response
    // A list without pages comes whole.
    const answer = Array.isArray(result) ? { rows: result, total: result.length } : result
    const added = answer?.rows ?? []
    page = wanted
    rows.value = wanted === 1 ? added : withNew(added)
    total.value = answer?.total ?? rows.value.length
    finished.value =
      answer?.total === undefined
        ? added.length < pageSize
        : !added.length || rows.value.length >= total.value
    void fill()
  }

  /** A page of low rows may end above the screen's end, which nobody could then scroll to. */
  async function fill() {
    await nextTick()
    if (rows.value.length < screenful && fits()) await loadMore()
  }

  /** Rows move between pages while the user reads, so some of a later page may be known. */
  function withNew(added: T[]): T[] {
    const idOf = (row: T): unknown => Object(row).id ?? row
    const known = new Set(rows.value.map(idOf))
    return [...rows.value, ...added.filter((row) => !known.has(idOf(row)))]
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
  const loadMore = async () => {
    if (rows.value.length && !loading.value && !finished.value && mayGrow()) await query(page + 1)
  }
  onReachBottom(loadMore)

  return {
    rows,
    total,
    loading,
    failure,
    finished,
    empty: computed(() => total.value === 0),
    refresh,
    forget,
    loadMore,
    removeRow,
  }
}
