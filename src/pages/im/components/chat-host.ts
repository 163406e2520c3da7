import type { InjectionKey, Ref, ShallowRef } from 'vue'
import type { ConversationRecord, MessageCloudData, MessageRecord, SenderData } from '@/api/chat-record'
import type { MessageType, Payloads } from '@/platform/messaging'
import type { PageToast } from '@/utils/page-toast'

type Toast = Readonly<Ref<PageToast | null>>

/** A message before it has a sender and a target. */
export interface ChatDraft<T extends MessageType = MessageType> {
  type: T
  payload: Payloads[T]
  cloud?: MessageCloudData
}

/** What the chat page offers to its composer. */
export interface Chat {
  conversation: Readonly<ShallowRef<ConversationRecord>>
  toast: Toast
  /** What is being written. The page keeps it as the conversation's draft. */
  text: Ref<string>
  /** What the next text quotes. It ends with this text, or with any other message but a file's. */
  quote: ShallowRef<MessageRecord | undefined>
  /**
   * The message stands in the list at once. The promise ends with the service's answer; a refusal is told, marks the
   * row and rejects nothing. A local file, by its address, reaches the server first. The message goes out
   * after the `former` one.
   */
  send<T extends MessageType>(draft: ChatDraft<T>, path?: string, former?: Promise<void>): Promise<void>
  scrollToBottom(): void
}

export const $chat: InjectionKey<Chat> = Symbol('chat')

/** What a message's elements ask of the page that lists them. */
interface MessageHost {
  conversation: Readonly<ShallowRef<Pick<ConversationRecord, 'id'>>>
  /** A dialog of the online desk, whose voice messages are marked as such. */
  isService: boolean
  toast: Toast
  /** Over the whole screen; a turned one lies on its side. */
  playVideo(url: string, turned?: boolean): void
  /** Over the whole screen, with its emoji. */
  showText(text: string): void
  /** The list's own row of a quoted message, when it holds it. */
  rowOf(quoted: MessageRecord): MessageRecord | undefined
  /** Takes a message that was never sent out of the list. */
  remove(row: MessageRecord): void
}

export const $messages: InjectionKey<MessageHost> = Symbol('messages')

/** The fields that most messages carry in their `cloud`. */
export const senderData = ({ id, type, user_profile }: ConversationRecord): SenderData => ({
  dialog_id: id,
  from_lawyer: 1,
  type,
  avatar: user_profile?.avatar ?? null,
  nickname: user_profile?.nick ?? null,
  nick: user_profile?.nick ?? null,
})

/** One of the app's own messages: its kind, its line in lists, and the kind's fields. */
export const customDraft = (
  data: string,
  description: string,
  extension: object,
  cloud?: MessageCloudData,
): ChatDraft<'TIMCustomElem'> => ({
  type: 'TIMCustomElem',
  payload: { data, description, extension: JSON.stringify(extension) },
  cloud,
})

declare module '@/platform/bus' {
  interface AppEvents {
    /** A notice was read, or a service dialog taken. */
    updateMessageListUnreadCount: void
    /** The chat is being left; lists of service dialogs load anew. */
    refreshData: void
    /** The settings of a conversation are being left. */
    Chat_Group_Detail_On_Back: void
    /** Elsewhere than in the chat, by their `message_id`. */
    'messages-deleted': string[]
  }
}
