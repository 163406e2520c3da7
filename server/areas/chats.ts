/*
 * Answers the requests about chat messages: listing and searching them, marking them for one
 * person, taking one back, and taking a consultation. The reading calls first get their dialog
 * from `readableDialog`, then its messages from `messagesIn`, and shape each row with
 * `messageRecord`. Deleting, reading and hearing leave the message itself alone and only add a key
 * to a set in `firm.messageMarks`. Taking back and replying go through `messaging` instead, so
 * they concern both sides of the chat.
 */
import { refuse } from '../answer.ts'
import { listOf, numbersOf, paged, searched, type SentTo, type Calls } from '../area.ts'
import { requestFor } from '../rules/requests.ts'
import { greeting } from '../chats/introduction.ts'
import { isRead, messageRecord, messagesIn, readableDialog } from '../chats/conversations.ts'
import type { Message } from '../../src/platform/messaging/message.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../records/people.ts'

/** Seconds in which a sender can take a message back. */
const revocable = 120

/**
 * An id is the message's place in the list, counted from 1, so id 3 reads `messages[2]`. Removing
 * or reordering entries would therefore make later ids point at other messages. Id 0 or a text
 * that is no number finds nothing and is refused.
 */
const messageOf = ({ messages }: Firm, id: unknown) =>
  messages[Number(id) - 1] ?? refuse('消息不存在或已被删除')

/**
 * `Number` gives 7 and '7' the same key, such as `1001:7`, so a mark holds however the client sent
 * the id.
 */
const mark = ({ id }: Person, message_id: unknown) => `${id}:${Number(message_id)}`

/**
 * A payload with neither a text nor a file name gives no text at all, so a search cannot match it.
 */
function textsOf({ payload }: Message): string[] {
  if ('text' in payload) return [payload.text]
  return 'fileName' in payload ? [payload.fileName] : []
}

/** What was taken back cannot be found. */
function found(messages: Message[], { search, filter_msg_type }: SentTo<'/v1/im/api/chats/list'>): Message[] {
  if (!search) return messages
  const types = listOf(filter_msg_type)
  // An empty type list lets every type through.
  const kept = messages.filter(({ type, isRevoked }) => !isRevoked && (!types.length || types.includes(type)))
  return searched(kept, search, textsOf)
}

export const calls: Calls = {
  '/v1/im/api/chats/list'(body, { firm, me }) {
    const dialog = readableDialog(firm, me, body.id)
    const isVisit = body.just_entrance === 1
    // Whoever opens the chat from a service record must name that same dialog as the entrance.
    if (isVisit && dialog.id !== Number(body.entrance_id)) refuse('该服务记录不存在')
    const [start, end] = numbersOf(body.start_end_time)
    // The comparisons are negated so that a missing bound lets messages through, since comparing
    // with undefined is false. Both bounds are inclusive: with 100 and 200, a message at 200 stays
    // and one at 201 goes. An end of 0 counts as no end.
    const all = found(messagesIn(firm, dialog, isVisit), body).filter(
      ({ time }) => !(time < start) && !(end && time > end),
    )
    // Counted before `is_read` and paging narrow the rows, so `unread_count` covers the whole
    // search and time range, not just the page sent.
    const unread = all.filter((message) => !isRead(firm, dialog, message))
    const rows = body.is_read === 0 ? unread : all
    return {
      ...paged(rows.toReversed(), body, (message) => messageRecord(firm, dialog, message)),
      unread_count: unread.length,
    }
  },
  /** The messages before one, the nearest first; or that one and what follows. */
  '/v1/im/api/chats/up_down_list'({ id, msg_id, view_type, ...page }, { firm, me }) {
    const dialog = readableDialog(firm, me, id)
    const all = messagesIn(firm, dialog)
    // The comparison is strict, so the named message belongs to the lower part. With `msg_id` 5,
    // 'up' gives 4, 3, 2 and the other view gives 5, 6, 7.
    const isAbove = ({ sequence }: Message) => sequence < Number(msg_id)
    const rows = view_type === 'up' ? all.filter(isAbove).toReversed() : all.filter((each) => !isAbove(each))
    return { rows: paged(rows, page, (message) => messageRecord(firm, dialog, message)).rows }
  },
  '/v1/im/api/chats/del'({ message_ids }, { firm, me }) {
    // Hides the messages for the caller alone. They stay in the firm's list, which keeps the ids
    // of the others valid.
    for (const id of listOf(message_ids)) firm.messageMarks.deleted.add(mark(me, id))
  },
  '/v1/im/api/chats/revoke'({ message_id }, { firm, me, messaging }) {
    const message = messageOf(firm, message_id)
    // Senders are stored as text and people's ids as numbers, hence the conversion.
    if (message.from !== String(me.id)) refuse('只能撤回自己的消息')
    // `Date.now()` counts milliseconds and `message.time` seconds. A message sent at 1000 can be
    // taken back up to and including 1120.
    if (Date.now() / 1000 - message.time > revocable) refuse('发送超过两分钟的消息不能撤回')
    messaging.revoke(message)
  },
  '/v1/im/api/chats/set_read'({ message_id }, { firm, me }) {
    firm.messageMarks.read.add(mark(me, message_id))
  },
  '/v1/im/api/chats/audio_read'({ message_id }, { firm, me }) {
    firm.messageMarks.heard.add(mark(me, message_id))
  },
  /** Takes a consultation, and tells the client so. */
  '/v1/im/api/chats/system_reply'({ id }, { firm, me, messaging }) {
    const consultation = requestFor(firm.consultations, me, id)
    consultation.taker_id = me.id
    const [client, lawyer] = [String(consultation.client_id), String(me.id)]
    const chat = { conversationType: 'C2C', type: 'TIMTextElem' } as const
    // The question is posted in the client's name before the greeting, so that the chat reads as a
    // question and its answer.
    messaging.post({ ...chat, from: client, to: lawyer, payload: { text: consultation.question } })
    messaging.post({ ...chat, from: lawyer, to: client, payload: { text: greeting(me) } })
  },
}
