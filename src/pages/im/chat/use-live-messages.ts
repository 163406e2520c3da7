import { shallowRef } from 'vue'
import type { MessageRecord } from '@/api/chat-record'
import { on } from '@/platform/bus'
import { systemAccount, type Message, type MessagesEvent } from '@/platform/messaging'
import { onHide, onShow } from '@/platform/pages'
import { parseCustomMessage } from '@/utils/im-helper'
import { camelToUnderline } from '@/utils/plain'
import type { useMessages } from './use-messages'

interface Options {
  messages: ReturnType<typeof useMessages>
  liveId: () => string
  show: (row: MessageRecord) => void
  /** Runs for messages in sight, for all others when the chat comes back into sight. */
  seen: () => void
}

const isNoticeOnly = (message: Message) =>
  message.type === 'TIMCustomElem' && parseCustomMessage(message).extension?.just_im_notice === true

/** Brings what happens elsewhere into the open chat. */
export function useLiveMessages({ messages, liveId, show, seen }: Options) {
  const isInSight = shallowRef(true)
  let hasUnseen = false
  onHide(() => void (isInSight.value = false))
  onShow(() => {
    // A sleeping phone hears nothing, and the user may have written in another chat with the same people.
    if (!isInSight.value) void messages.catchUp()
    isInSight.value = true
    if (hasUnseen) seen()
    hasUnseen = false
  })

  const own = ({ data }: MessagesEvent) =>
    data.filter(({ conversationID, from }) => conversationID === liveId() && from !== systemAccount)

  on('messages-received', (event) => {
    const received = own(event)
    for (const message of received) if (!isNoticeOnly(message)) show(camelToUnderline(message))
    if (!received.length) return
    if (isInSight.value) seen()
    else hasUnseen = true
  })
  on('messages-revoked', (event) => {
    for (const message of own(event)) messages.setRevoked(camelToUnderline(message))
  })
  on('messages-deleted', (ids) =>
    messages.rows.value.filter(({ message_id }) => ids.includes(message_id ?? '')).forEach(messages.drop),
  )
  on('messages-missed', messages.catchUp)
  on('updateMessageListUnreadCount', messages.countUnread)

  return isInSight
}
