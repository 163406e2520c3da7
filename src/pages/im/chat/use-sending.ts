import type { ShallowRef } from 'vue'
import type { ConversationRecord, MessageCloudData, MessageRecord } from '@/api/chat-record'
import { emit } from '@/platform/bus'
import { messaging, type Message, type MessageType, type ServiceError } from '@/platform/messaging'
import { usePage } from '@/platform/pages'
import { showErrorToast } from '@/platform/system'
import { rowOf, useImStore } from '@/store/modules/im'
import { moveToTopConversation } from '@/utils/im-conversation-cache'
import { getToAccount } from '@/utils/im-helper'
import { parseJson } from '@/utils/plain'
import type { Chat, ChatDraft } from '../components/chat-host'

/** Where a conversation's messages go. Clients are reached by their own account, whatever the dialog's name. */
export function sendTarget(conversation: ConversationRecord) {
  const { type, chat_type, user_profile } = conversation
  const isByPeer = chat_type === 'lawyer' || type === 'CUSTOMER_SERVICE' || type === 'CUSTOMER_VIP'
  if (isByPeer) return { to: String(user_profile?.im_user_id ?? ''), conversationType: 'C2C' as const }
  return { to: getToAccount(conversation), conversationType: type === 'GROUP' ? type : ('C2C' as const) }
}

/** A quote goes without its own; else each answer would be twice as long as the one that it quotes. */
function withPlainQuote({ quote_message, ...cloud }: MessageCloudData): MessageCloudData {
  if (!quote_message) return cloud
  const own = { ...parseJson<MessageCloudData>(quote_message.cloud_custom_data), quote_message: undefined }
  return { quote_message: { ...quote_message, cloud_custom_data: JSON.stringify(own) }, ...cloud }
}

interface Options {
  conversation: Readonly<ShallowRef<ConversationRecord>>
  quote: Chat['quote']
  show: (row: MessageRecord) => void
}

/** The one road on which the chat's messages leave. */
export function useSending({ conversation, quote, show }: Options) {
  const store = useImStore()
  const { isTop } = usePage()

  function write<T extends MessageType>({ type, payload, cloud }: ChatDraft<T>) {
    const cloudCustomData = cloud && JSON.stringify(withPlainQuote(cloud))
    const message = messaging.createMessage({
      type,
      payload,
      cloudCustomData,
      ...sendTarget(conversation.value),
    }) as Message
    // What the user has said himself is never new to him.
    const row = Object.assign(rowOf(message), { kx_audio_unread: false })
    return { message, row }
  }

  /** Also for another try. Whoever has left the chat hears of a failure too, and sees his message in the lists. */
  async function deliver(row: MessageRecord) {
    try {
      await store.deliver(row)
      if (row.status === 'success' && !isTop()) {
        emit('conversations-changed')
        // The same chat may stand open beneath.
        emit('messages-missed')
      }
    } catch (error) {
      const { message } = error as ServiceError
      showErrorToast(`发送消息失败：${message}.`)
    }
  }

  async function send<T extends MessageType>(draft: ChatDraft<T>, path?: string, former?: Promise<void>) {
    const { type, cloud } = draft
    const { message, row } = write(draft)
    store.write(message, row, path)
    moveToTopConversation(conversation.value.conversation_id)
    show(row)
    // While a text is being checked, another quote can be chosen for the next one.
    const isOver = type === 'TIMTextElem' ? cloud?.quote_message === quote.value : type !== 'TIMFileElem'
    if (isOver) quote.value = undefined
    await former
    await deliver(row)
  }

  return { send, deliver }
}
