/*
 * Turns a quoted message into one line of text. `kindOf` names the message's kind, which picks a
 * function from `previews`; the app's own kinds read their fields from the parsed extension. Kinds
 * without an entry give an empty string.
 */
import type { MessagePayload, MessageRecord } from '@/api/chat-record'
import { parseCustomMessage, parseFileData } from '@/utils/im-helper'
import { kindOf } from '../message-elements'

const ofCustom = (message: MessageRecord) => parseCustomMessage<Record<string, string>>(message).extension

const previews: Record<string, (payload: MessagePayload, message: MessageRecord) => string | undefined> = {
  TIMTextElem: ({ text }) => text,
  TIMImageElem: () => '[图片]',
  TIMVideoFileElem: () => '[视频]',
  // A `second` of 7 gives "[语音] 7s".
  TIMSoundElem: ({ second }) => `[语音] ${second}s`,
  TIMFileElem: (_, message) => `[文件] ${parseFileData(message)?.filename ?? ''}`,
  TIMLocationElem: ({ description }) => `[位置] ${description}`,
  personal: (_, message) => `[联系人] ${ofCustom(message)?.nickname ?? ''}`,
  schedule: (_, message) => `[日程] ${ofCustom(message)?.title ?? ''}`,
}

/** A quoted message in one line. */
export function quotePreview(message: MessageRecord): string {
  const kind = kindOf(message)
  // `Object.hasOwn` keeps a kind such as "constructor" from finding an inherited function. The
  // final fallback also turns an undefined text into an empty line.
  return (Object.hasOwn(previews, kind) && previews[kind](message.payload, message)) || ''
}
