import type { Message } from '../../src/platform/messaging/message.ts'
import type { SentMessage } from '../records/messages.ts'

const answers = [
  '收到，我看一下再回复您',
  '好的[ok]',
  '明白，我这边准备',
  '可以，就按您说的办',
  '稍等，我在开庭，结束后联系您',
]
/** Milliseconds until somebody has read and typed. */
const pause = 2500

/** Lets one of the readers answer, since nobody holds their phones. */
export function replyTo(message: Message, readers: string[], post: (message: SentMessage) => unknown) {
  const { conversationType, sequence, to, from } = message
  const writer = readers.filter((reader) => Number(reader))[sequence % readers.length]
  if (!writer) return
  const answer: SentMessage = {
    type: 'TIMTextElem',
    payload: { text: answers[sequence % answers.length] },
    from: writer,
    to: conversationType === 'GROUP' ? to : from,
    conversationType,
  }
  setTimeout(() => post(answer), pause).unref()
}
