/*
 * Keeps the chat user's identity and conversation list in storage, opens the chat page, and turns
 * conversations and messages into the names, times, accounts and file details shown for them.
 * `initImStorage` writes the identity that `getImUserInfoStore` reads back, and its id also forms
 * the key of the conversation list. `clearImStorage` drops the identity but leaves that list,
 * which has its own clearing function. The parsing functions work on what they are given and do
 * not touch storage.
 */
import dayjs from 'dayjs'
import type { ChatPageParams, ConversationRecord, MessageRecord } from '@/api/chat-record'
import type { Message } from '@/platform/messaging'
import { pageUrl } from '@/platform/pages'
import { storage } from '@/platform/storage'
import {
  FROM_MESSAGE_TYPE,
  KX_IM_AUDIO_MESSAGE_CONTINUE_PLAYING_STORAGE_NAME,
  KX_IM_CONVERSATION_LIST_STORAGE_NAME,
  KX_IM_RECENTLY_USED_EMOJI_STORAGE_NAME,
  KX_IM_USER_INFO_STORAGE_NAME,
} from './im-storage-keys'
import { $navigateTo } from './navigator'
import { endingOf, parseJson } from './plain'

interface ImUser {
  id: string
  sig: string
  name: string
  avatar: string
}

export interface FileData {
  id?: number
  filename: string
  filesize: number
  /** The extension. */
  imagetype: string
  fullurl: string
  url: string
}

export function goChat(params: ChatPageParams) {
  $navigateTo({ url: pageUrl('/pages/im/chat/chat', params) })
}

/** Opens the chat with a client. */
export const chatWith = (to_user_id: number) => goChat({ from: 'user', data: { to_user_id, type: 1 } })

export const getImUserInfoStore = () => storage.get<ImUser>(KX_IM_USER_INFO_STORAGE_NAME)

const conversationKey = (id: string) => `${KX_IM_CONVERSATION_LIST_STORAGE_NAME}_${id}`

/**
 * Starts the stored state for a user. The recently used emoji are emptied at each call, while an
 * existing conversation list survives a repeated login of the same id.
 */
export function initImStorage(user: ImUser) {
  storage.set(KX_IM_USER_INFO_STORAGE_NAME, user)
  storage.set(KX_IM_RECENTLY_USED_EMOJI_STORAGE_NAME, [])
  const key = conversationKey(user.id)
  // An empty list is truthy too, so only a missing entry is created here.
  if (!storage.get(key)) storage.set(key, [])
}

export function clearImStorage() {
  storage.remove(KX_IM_USER_INFO_STORAGE_NAME)
  storage.remove(KX_IM_RECENTLY_USED_EMOJI_STORAGE_NAME)
  storage.remove(KX_IM_AUDIO_MESSAGE_CONTINUE_PLAYING_STORAGE_NAME)
}

/**
 * The default id comes from the stored identity, so a call without an id must come before
 * `clearImStorage`; afterwards there is no id and nothing is removed.
 */
export function clearCurrentUserConversationStorage(id = getImUserInfoStore()?.id) {
  if (id) storage.remove(conversationKey(id))
}

/** A custom message's content; without an `extension` when that can't be read. */
export function parseCustomMessage<Extension extends object = Record<string, unknown>>(
  message: Pick<Message<'TIMCustomElem'> | MessageRecord, 'payload'>,
) {
  const payload = (message.payload ?? {}) as Message<'TIMCustomElem'>['payload']
  const { data, description, extension } = payload
  return { data, description, extension: parseJson<Extension>(extension) }
}

/**
 * Takes both spellings of the custom data: `cloud_custom_data` of a record and `cloudCustomData`
 * of a client message.
 */
type FileMessage = Partial<Pick<MessageRecord, 'message_id' | 'status' | 'cloud_custom_data'>> &
  Pick<MessageRecord, 'payload'> & { cloudCustomData?: string }

/** A file message's file; nothing for one that another client sent without a description. */
export function parseFileData(message: FileMessage): FileData | undefined {
  const { message_id, status, payload, cloud_custom_data, cloudCustomData } = message
  // Without a `message_id` and with an empty or "unSend" status, the details come from the
  // payload, and both addresses stay empty.
  if (!message_id && (!status || status === 'unSend')) {
    const filename = String(payload.file_name)
    const imagetype = endingOf(filename)
    return { filename, filesize: Number(payload.file_size), imagetype, fullurl: '', url: '' }
  }
  const file = parseJson<{ fileData?: FileData }>(cloud_custom_data ?? cloudCustomData)?.fileData
  // A history row returns its description as it was parsed; for other messages the lines below
  // copy just the six known fields.
  if (message_id || !file) return file
  const { id, filename, filesize, imagetype, fullurl, url } = file
  return { id, filename, filesize, imagetype, fullurl, url }
}

/** When something happened, as lists show it; takes milliseconds. */
export function caculateTimeago(moment: number): string {
  const time = dayjs(moment)
  const clock = time.format('HH:mm')
  const today = dayjs().startOf('day')
  // `day()` is 0 on Sunday, so the shift makes weeks begin on Monday: Wednesday (3) goes back (3 +
  // 6) % 7 = 2 days, Sunday (0) goes back 6.
  const monday = today.subtract((today.day() + 6) % 7, 'day')
  if (!time.isBefore(today)) return clock
  // Has to come before the weekday check: on a Tuesday, Monday also lies in this week but shows as
  // yesterday.
  if (!time.isBefore(today.subtract(1, 'day'))) return `昨天 ${clock}`
  if (!time.isBefore(monday)) return `星期${'日一二三四五六'[time.day()]} ${clock}`
  return time.format('YYYY-MM-DD HH:mm')
}

/** The account or group that a conversation's messages go to. */
export function getToAccount(conversation?: Partial<ConversationRecord>): string {
  const { type, conversation_id } = conversation ?? {}
  const id = String(conversation_id ?? '')
  // "C2C1005" of type "C2C" gives "1005". Other types keep their id whole, and a missing
  // conversation gives an empty text.
  return type === 'C2C' || type === 'GROUP' ? id.replace(type, '') : id
}

export function getConversationName(conversation: ConversationRecord): string | undefined {
  const { type, remark, user_profile, group_profile } = conversation
  // The `Record` over the type union makes the compiler ask for an entry when a conversation type
  // is added. An empty remark falls through to the nick or group name because of `||`.
  const names: Record<ConversationRecord['type'], string | undefined> = {
    '@TIM#SYSTEM': '系统通知',
    C2C: remark || user_profile?.nick,
    GROUP: remark || group_profile?.name,
    CUSTOMER_SERVICE: user_profile?.nick,
    CUSTOMER_VIP: user_profile?.nick,
  }
  return names[type]
}

export const isFromConsultMessage = ({ cloudCustomData }: Pick<Message, 'cloudCustomData'>): boolean =>
  parseJson<{ messageSource?: string }>(cloudCustomData)?.messageSource === 'im_consult'

export const setFromMessageType = (code: string) => storage.set(FROM_MESSAGE_TYPE, code)
