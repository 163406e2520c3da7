/*
 * Merges two sources into one list: pages read back from the moment of opening, and a map of
 * records that came or changed since. New and updated records, and those marked read, all go
 * through `keep` into the map, and `rows` joins both by id. A look for new records starts where
 * the last complete one began.
 */
import dayjs from 'dayjs'
import { computed, shallowRef } from 'vue'
import { $api } from '@/api'
import type { RemindRecord } from '@/api/remind'
import { usePagedList } from '@/utils/mixins/use-paged-list'

const pageSize = 10
const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss')

/** What somebody was told, read back in time and growing with what is new. */
export function useNotifications(category: RemindRecord['category'] | undefined, refused: () => void) {
  // Sent with every older page, so that new arrivals do not shift the page borders.
  const opened = now()
  let lastLook = opened
  let isLooking = false

  const older = usePagedList(
    ({ page, page_size }) =>
      $api.remind.getListForApp({
        category,
        time: opened,
        page,
        page_size,
        is_new: page === 1 ? 0 : undefined,
      }),
    { pageSize },
  )

  /** What came after the pages: new ones, and changed ones in place of those there. */
  const later = shallowRef(new Map<number, RemindRecord>())
  // Puts a new map in place, since a shallow ref does not notice changes inside the old one.
  const keep = (records: RemindRecord[]) =>
    void (later.value = new Map([...later.value, ...records.map((row) => [row.id, row] as const)]))

  /** Oldest first. */
  const rows = computed(() => {
    // Later records are spread last, so they win over a paged record with the same id.
    const all = new Map([...older.rows.value.map((row) => [row.id, row] as const), ...later.value])
    return [...all.values()].sort(
      (one, other) => one.remind_time.localeCompare(other.remind_time) || one.id - other.id,
    )
  })

  /** Fetches all that is new, however much it is. */
  async function lookForNew() {
    if (isLooking) return
    isLooking = true
    const time = lastLook
    // Taken before the first request, so what arrives during the fetch falls into the next look.
    const begun = now()
    for (let page = 1, hasMore = true; hasMore; page++) {
      const query = { category, time, is_new: 1, page, page_size: pageSize }
      const [, response] = await $api.remind.getListForApp(query)
      if (response?.data.code !== 1) {
        // Tells of a refusal only if there was an answer; a request without one ends the look
        // silently.
        if (response) refused()
        break
      }
      const known = new Set(rows.value.map(({ id }) => id))
      const added = response.result.rows.filter(({ id }) => !known.has(id))
      keep(added)
      // Goes on only after a full page that held something unknown; 24 new records take pages of
      // 10, 10 and 4.
      hasMore = added.length > 0 && response.result.rows.length === pageSize
      // Moves only once the last page is in. A look that broke off is repeated from the same time.
      if (!hasMore) lastLook = begun
    }
    isLooking = false
  }

  /** Fetches anew what is told of a record. */
  async function update(relateId: unknown) {
    const stale = rows.value.filter(({ relate_id }) => relate_id === relateId)
    for (const { id } of stale) {
      const [, response] = await $api.remind.getInfoForApp({ id })
      if (response?.data.code === 1) keep([response.result])
      else if (response) refused()
    }
  }

  // Changes only the copy held here; nothing is sent.
  const markRead = (id: unknown) =>
    keep(rows.value.filter((row) => row.id === id).map((row) => ({ ...row, status: 2 })))

  return { rows, list: { ...older, rows }, lookForNew, update, markRead }
}
