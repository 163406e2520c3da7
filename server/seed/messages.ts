/*
 * Collects the letters of six sources, orders them from oldest to newest and turns each into a
 * chat message. The order matters twice: the sequence number is the position in the list, and a
 * quotation is looked up among the messages already added.
 */
import { randomInt, randomUUID } from 'node:crypto'
import type { Message } from '../../src/platform/messaging/message.ts'
import { camelToUnderline } from '../../src/utils/plain.ts'
import { assistantTalk } from '../chats/assistant-talk.ts'
import { cards } from '../chats/cards.ts'
import type { Letter } from '../chats/letter.ts'
import { notices } from '../chats/notices.ts'
import { sentThings } from '../chats/sent-things.ts'
import { smallTalk } from '../chats/small-talk.ts'
import { ago } from '../day-time.ts'
import type { Firm, Seed } from '../firm.ts'
import { noticeAccount, noticeProfile } from '../messaging.ts'
import { consultTalk } from './requests.ts'

/** The newest earlier message of the quoted kind, as it would be embedded. */
function quoteOf(messages: Message[], kind: string) {
  // The asserted result means that a letter may quote only a kind that was added before it.
  // Messages with a data field in their payload can also be found by that data.
  const quoted = messages.findLast(
    ({ type, payload }) => type === kind || ('data' in payload && payload.data === kind),
  )!
  return { ...camelToUnderline<object>(quoted), message_id: String(quoted.sequence) }
}

function makeMessages(firm: Firm): Message[] {
  const { people, clients, groups } = firm
  // A Map keeps the last value for a key, so reversing lets the first of several equal names win,
  // and people win over clients.
  const accounts = new Map(
    [...people, ...clients].map(({ name, id }) => [name, String(id)] as const).reverse(),
  )
  const groupIds = new Map(groups.map(({ name, id }) => [name, id]))
  const avatars = new Map(people.map(({ name, avatar }) => [name, avatar]))

  const messages: Message[] = []
  const add = ({ from, to, age, quotes, cloud, type, payload }: Letter) => {
    const conversationType = groupIds.has(to) ? 'GROUP' : 'C2C'
    // A receiver who is neither a group nor a known name is used as the account id itself.
    const target = groupIds.get(to) ?? accounts.get(to) ?? to
    const extra = quotes ? { ...cloud, quote_message: quoteOf(messages, quotes) } : cloud
    messages.push({
      ID: randomUUID(),
      type,
      payload,
      conversationID: conversationType + target,
      conversationType,
      from: accounts.get(from) ?? from,
      to: target,
      flow: 'out',
      ...(from === noticeAccount ? noticeProfile : { nick: from, avatar: avatars.get(from) ?? '' }),
      time: ago(age, 'minute').unix(),
      sequence: messages.length + 1,
      random: randomInt(2 ** 32),
      status: 'success',
      cloudCustomData: extra ? JSON.stringify(extra) : '',
      isRevoked: false,
    } as Message)
  }
  const letters = [
    smallTalk(firm),
    consultTalk(firm),
    sentThings(firm),
    assistantTalk(firm),
    cards(firm),
    notices(firm),
  ].flat()
  // The greatest age comes first. The sort is stable, so letters of the same age keep the order in
  // which the sources are listed.
  letters.sort((one, other) => other.age - one.age).forEach(add)
  return messages
}

const seed: Seed = { messages: makeMessages }
export default seed
