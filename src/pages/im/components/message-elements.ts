/*
 * Picks the component that draws a message, in the list or as a quote. `kindOf` reduces the
 * message to one kind, a table turns the kind into a file name, and `find` takes that file from
 * the components loaded at start, or the plain one. The same kind decides whether a message is
 * bare or quotable, so a new kind needs a table entry and a file of that name.
 */
import type { Component } from 'vue'
import type { MessageRecord } from '@/api/chat-record'
import { parseCustomMessage } from '@/utils/im-helper'
import PlainMessage from './plain-message.vue'

/** Elements by their file; each takes the `message`. */
const files = import.meta.glob<Component>(['./message-element/*/*.vue', './quote-message-element/*/*.vue'], {
  eager: true,
  import: 'default',
})

/** By the message's type, or by the kind that a custom message names in its `data`. */
const elements: Record<string, string> = {
  TIMTextElem: 'text-message',
  TIMImageElem: 'image-message',
  TIMVideoFileElem: 'video-message',
  TIMLocationElem: 'location-message',
  TIMSoundElem: 'audio-message',
  TIMFileElem: 'file-message',
  customer_service: 'text-message',
  personal: 'personal-card-message',
  schedule: 'schedule-message',
  order: 'order-message',
  'order-message': 'order-message',
  product: 'product-message',
  lawyer: 'lawyer-message',
  phone: 'phone-message',
  'share-group': 'share-group-message',
  TYPE_ORDER_SERVICE: 'order-dynamic-message',
  TYPE_ORDER_CONSULT: 'order-dynamic-message',
  TYPE_SERVICE_MATE_LAWYER: 'order-dynamic-message',
  comment: 'comment-message',
  case_notice: 'service-notice-message',
  'system-notification': 'system-notification-message',
  'system-dynamic': 'system-dynamic-message',
  TYPE_INVOICE_APPLY: 'system-dynamic-message',
  login_device_confirm: 'auth-notification-message',
  'system-text': 'system-text-message',
  user_service_chat_history: 'chat-record-message',
}

/** What can be quoted. */
const quoteElements: Record<string, string> = {
  TIMTextElem: 'quote-text-message',
  TIMImageElem: 'quote-image-message',
  TIMVideoFileElem: 'quote-video-message',
  TIMLocationElem: 'quote-location-message',
  TIMSoundElem: 'quote-audio-message',
  TIMFileElem: 'quote-file-message',
  personal: 'quote-personal-card-message',
  schedule: 'quote-schedule-message',
}

/** Stand in the list without a bubble and a sender. */
const bare = ['system-text', 'user_service_chat_history']

/**
 * Custom messages go by their `data`, with one exception: a `system-dynamic` whose `type_code` is
 * `login_device_confirm` becomes a kind of its own and gets another element.
 */
export function kindOf(message: MessageRecord): string {
  if (message.type !== 'TIMCustomElem') return message.type
  const { data, extension } = parseCustomMessage(message)
  const isLogin = data === 'system-dynamic' && extension?.type_code === 'login_device_confirm'
  return isLogin ? 'login_device_confirm' : data
}

/**
 * `personal` in the list gives `personal-card-message`, and so
 * `./message-element/personal-card-message/personal-card-message.vue`. Folder and file must bear
 * the same name.
 */
const find = (folder: string, table: Record<string, string>, kind: string) => {
  // The kind comes with the message and can be any text; `hasOwn` keeps one like `constructor`
  // from finding what objects inherit. An unknown kind makes `name` false, which matches no file.
  const name = Object.hasOwn(table, kind) && table[kind]
  return files[`./${folder}/${name}/${name}.vue`] ?? PlainMessage
}

export const elementOf = (message: MessageRecord) => find('message-element', elements, kindOf(message))
export const quoteElementOf = (quoted: MessageRecord) =>
  find('quote-message-element', quoteElements, kindOf(quoted))

export const isBare = (message: MessageRecord) => bare.includes(kindOf(message))
/**
 * Asks the table alone, so a new entry in `quoteElements` is enough for the quote action to be
 * offered. `order-message` has none and can't be quoted.
 */
export const isQuotable = (message: MessageRecord) => Object.hasOwn(quoteElements, kindOf(message))
