import { refuse } from '../answer.ts'
import { listOf, paged, rowOf, type Calls } from '../area.ts'
import { take } from '../business.ts'
import { isRead, messageRecord, messagesIn, ownDialog } from '../chats/conversations.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../seed/people.ts'

/** Seconds in which a sender can take a message back. */
const revocable = 120

const messageOf = ({ messages }: Firm, id: unknown) =>
  messages[Number(id) - 1] ?? refuse('消息不存在或已被删除')

const mark = ({ id }: Person, message_id: unknown) => `${id}:${Number(message_id)}`

export const calls: Calls = {
  '/v1/im/api/chats/list'(body, { firm, me }) {
    const dialog = ownDialog(firm, me, body.id)
    const [start, end] = listOf(body.start_end_time).map(Number)
    const all = messagesIn(firm, dialog).filter(({ time }) => !(time < start) && !(end && time > end))
    const unread = all.filter((message) => !isRead(firm, dialog, message))
    const rows = body.is_read === 0 ? unread : all
    return {
      ...paged(rows.toReversed(), body, (message) => messageRecord(firm, dialog, message)),
      unread_count: unread.length,
    }
  },
  '/v1/im/api/chats/del'({ message_ids }, { firm, me }) {
    for (const id of listOf(message_ids)) firm.messageMarks.deleted.add(mark(me, id))
  },
  '/v1/im/api/chats/revoke'({ message_id }, { firm, me, messaging }) {
    const message = messageOf(firm, message_id)
    if (message.from !== String(me.id)) refuse('只能撤回自己的消息')
    if (Date.now() / 1000 - message.time > revocable) refuse('发送超过两分钟的消息不能撤回')
    messaging.revoke(message)
  },
  '/v1/im/api/chats/set_read'({ message_id }, { firm, me }) {
    firm.messageMarks.read.add(mark(me, message_id))
  },
  '/v1/im/api/chats/audio_read'({ message_id }, { firm, me }) {
    firm.messageMarks.heard.add(mark(me, message_id))
  },
  '/v1/im/api/chats/system_reply': ({ id }, { firm, me }) => take(rowOf(firm.consultations, id), me),
}
