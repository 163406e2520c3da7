import { computed, reactive, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import type { HistoryQuery, MessageRecord } from '@/api/chat-record'
import { answerOf } from '@/api/request'
import { useImStore } from '@/store/modules/im'
import { loadFailure } from '@/utils/mixins/use-loaded'
import { kindOf } from '../components/message-elements'
import { withNewest, withOlder, without, type MessageGroup } from '../components/message-groups'

const pageSize = 30
/** What a notice conversation shows only when it is read anew, and a service dialog never. */
const quietKinds = ['system-notification', 'case_notice', 'task_finish_notice']

const keyOf = ({ message_key, sequence, random, time }: MessageRecord) =>
  message_key ?? [sequence, random, time].join('_')

const isUnsent = ({ status }: MessageRecord) => status !== 'success'

/** The service's order; what it has not taken yet stands last, as it was written. */
function compare(one: MessageRecord, other: MessageRecord): number {
  const [isLate, isOtherLate] = [isUnsent(one), isUnsent(other)]
  if (isLate || isOtherLate) return Number(isLate) - Number(isOtherLate)
  return one.time - other.time || one.sequence - other.sequence
}

interface Options {
  /** The dialog, and what else its history is asked for. */
  query: () => Omit<HistoryQuery, 'page' | 'page_size' | 'is_read'>
  /** As live messages name the conversation. */
  liveId: () => string
  isService: boolean
}

/** A conversation's messages, read back in time and growing with what is written. */
export function useMessages({ query, liveId, isService }: Options) {
  const store = useImStore()
  const groups = shallowRef<MessageGroup[]>([])
  const rows = computed(() => groups.value.flatMap((group) => group.rows))
  const unreadCount = shallowRef(0)
  const onlyUnread = shallowRef(false)
  const loading = shallowRef(false)
  const failure = shallowRef<string>()
  const finished = shallowRef(false)
  /** So many rows of the history are not shown. */
  let left = 0
  /** Counts how often the conversation was read anew, which overtakes all answers still on their way. */
  let newest = 0

  const ask = (page: number, page_size = pageSize) =>
    $api.chats.getChatMessageList({
      search: '',
      ...query(),
      is_read: onlyUnread.value ? 0 : '',
      page,
      page_size,
    } satisfies HistoryQuery)

  // Messages come late, and go out late.
  watch(
    () => rows.value.some((row, index, all) => index > 0 && compare(all[index - 1], row) > 0),
    (isMixed) => isMixed && (groups.value = withOlder([], [...rows.value].sort(compare))),
    { flush: 'sync' },
  )

  /** What the list does not hold yet of a page; own messages whose answer was lost give way to it. */
  function newOf(page: MessageRecord[]): MessageRecord[] {
    const known = new Set(rows.value.map(keyOf))
    const fresh = page.filter((row) => !known.has(keyOf(row)))
    for (const { row } of store.unsent) {
      if (fresh.some(({ random, from }) => random === row.random && from === row.from)) drop(row)
    }
    return fresh
  }

  /** Gives whether the page has brought anything. */
  function takeOlder(page: MessageRecord[]): boolean {
    const fresh = newOf(page)
    const shown = fresh.filter((row) => !isService || !quietKinds.includes(kindOf(row)))
    left += fresh.length - shown.length
    groups.value = withOlder(groups.value, shown.map((row) => reactive(row)).reverse())
    return fresh.length > 0
  }

  /** Live messages and deletions shift the server's pages, so a page without news leads to the next one. */
  async function loadOlder() {
    if (loading.value || finished.value) return
    const own = newest
    loading.value = true
    failure.value = undefined
    try {
      const held = rows.value.filter((row) => !isUnsent(row) && !(onlyUnread.value && row.is_read))
      let page = Math.floor((held.length + left) / pageSize)
      for (let isNew = false; !isNew && !finished.value;) {
        const answer = await answerOf(ask(++page))
        if (own !== newest) return
        unreadCount.value = answer.unread_count
        finished.value = answer.rows.length < pageSize
        isNew = takeOlder(answer.rows)
      }
    } catch (reason) {
      if (own === newest) failure.value = loadFailure(reason)
    }
    if (own === newest) loading.value = false
  }

  /** Reads the conversation anew, with what has not been sent yet at its end. */
  function reload() {
    newest++
    left = 0
    loading.value = finished.value = false
    const unsent = store.unsent.filter(({ row }) => row.conversation_id === liveId())
    groups.value = unsent.reduce<MessageGroup[]>((all, { row }) => withNewest(all, row), [])
    return loadOlder()
  }

  function add(row: MessageRecord) {
    const key = keyOf(row)
    if (rows.value.some((held) => keyOf(held) === key) || quietKinds.includes(kindOf(row))) return
    groups.value = withNewest(groups.value, reactive(row))
  }

  /** Takes what was written or taken back while no live messages came. */
  async function catchUp() {
    const own = newest
    const [, response] = await ask(1)
    if (own !== newest || response?.data.code !== 1) return
    response.result.rows.filter(({ is_revoked }) => is_revoked).forEach(setRevoked)
    const missed = newOf(response.result.rows)
    if (missed.length === pageSize) await reload()
    else missed.reverse().forEach(add)
    // Without the line the history may have stayed away, too.
    if (failure.value) await loadOlder()
  }

  function drop(row: MessageRecord) {
    store.forget(row)
    groups.value = without(groups.value, row)
  }

  /** The held row of a message from another source. */
  const find = (message: MessageRecord) =>
    rows.value.find((row) => keyOf(row) === keyOf(message)) ??
    rows.value.find(({ message_id, sequence }) =>
      [message_id, String(sequence)].includes(message.message_id ?? String(message.sequence)),
    )

  function setRevoked(message: MessageRecord) {
    const held = find(message)
    if (held) held.is_revoked = true
  }

  async function countUnread() {
    const [, response] = await ask(1, 1)
    if (response?.data.code === 1) unreadCount.value = response.result.unread_count
  }

  function filterUnread() {
    onlyUnread.value = !onlyUnread.value
    void reload()
  }

  /** After the server has done so. */
  function markAllRead() {
    for (const row of rows.value) row.is_read = true
    void countUnread()
  }

  return {
    groups,
    rows,
    unreadCount,
    onlyUnread,
    loading,
    failure,
    finished,
    loadOlder,
    reload,
    add,
    drop,
    find,
    setRevoked,
    catchUp,
    countUnread,
    filterUnread,
    markAllRead,
  }
}
