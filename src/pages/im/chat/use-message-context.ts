import { computed, reactive, shallowRef } from 'vue'
import { $api } from '@/api'
import type { MessageRecord } from '@/api/chat-record'
import { usePagedList } from '@/utils/mixins/use-paged-list'

const pageSize = 20

/** A message with what was written around it, which can be read on at both ends. */
export function useMessageContext(id: number, messageId: MessageRecord['id']) {
  /** Asked for by its outermost message, since deletions shift the server's pages. */
  function endAt(view_type: 'up' | 'down') {
    const outermost = (): MessageRecord['id'] => list.rows.value.at(-1)?.id ?? messageId
    const list = usePagedList<MessageRecord>(
      async ({ page_size }) => {
        const query = { id, msg_id: outermost(), page: 1, page_size, view_type }
        const answer = await $api.chats.getUpDownList(query)
        // The user's own stand here among the others'.
        for (const row of answer[1]?.data.data?.rows ?? []) row.flow = 'in'
        return answer
      },
      { pageSize },
    )
    return list
  }
  const older = endAt('up')
  const newer = endAt('down')
  const ends = [older, newer]
  const isOpen = shallowRef(false)

  const messages = computed(() =>
    [...older.rows.value.filter((row) => row.id !== messageId).reverse(), ...newer.rows.value].map((row) =>
      reactive(row),
    ),
  )
  const failure = computed(() => ends.find((end) => end.failure.value)?.failure.value)

  async function open() {
    for (const end of ends) end.forget()
    await Promise.all(ends.map((end) => end.refresh()))
    isOpen.value = !failure.value
  }

  function drop(deleted: MessageRecord) {
    for (const { rows } of ends) rows.value = rows.value.filter((row) => row.id !== deleted.id)
  }

  return { messages, older, newer, isOpen, failure, open, drop }
}
