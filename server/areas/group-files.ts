/*
 * Gathers the files sent in one conversation and groups them by day. Each message is reduced to an
 * address, the address is looked up among the stored files, and messages without a stored file or
 * of an unwanted type fall out.
 */
import dayjs from 'dayjs'
import type { SentFiles } from '../../src/api/group.ts'
import type { Message } from '../../src/platform/messaging/message.ts'
import { listOf, timeText, type Calls } from '../area.ts'
import { messagesIn, ownDialog } from '../chats/conversations.ts'
import { storedFile } from '../files.ts'

function addressIn({ type, payload }: Message): string {
  if (type === 'TIMVideoFileElem') return payload.videoUrl
  return type === 'TIMImageElem' || type === 'TIMFileElem' ? payload.url : ''
}

export const calls: Calls = {
  /** The newest first, by their days. */
  '/v1/im/api/group/file_list'(body, { firm, me }): SentFiles[] {
    const [included, excluded] = [listOf(body.include_image_type), listOf(body.exclude_image_type)]
    // An empty include list admits every type, and a type on both lists is left out.
    const isWanted = (type: string) =>
      (!included.length || included.includes(type)) && !excluded.includes(type)
    // A Map keeps the order of insertion, so walking the messages backwards also puts the days in
    // order.
    const days = new Map<string, SentFiles['list']>()
    for (const message of messagesIn(firm, ownDialog(firm, me, body.conversation_id)).toReversed()) {
      // A revoked message no longer offers its file.
      const file = message.isRevoked ? undefined : storedFile(firm, addressIn(message))
      if (!file || !isWanted(file.imagetype)) continue
      const date = dayjs.unix(message.time).format('YYYY年M月D日')
      days.set(date, [
        ...(days.get(date) ?? []),
        {
          file_url: file.fullurl,
          file_name: file.filename,
          file_size: file.filesize,
          file_type: file.imagetype,
          user: message.nick,
          atime: timeText(message.time),
        },
      ])
    }
    return [...days].map(([date, list]) => ({ date, list }))
  },
}
