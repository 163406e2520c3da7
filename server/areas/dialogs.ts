/*
 * Builds the caller's one-to-one conversations from the firm's messages at each call. The messages
 * tell who the peers are, what was said last and what is unread; a dialog record adds just an id
 * and the read mark, and is created when a peer is first met. The lists filter or sum up these
 * rows by kind, and resetting the unread count moves the read mark that the next call compares
 * with.
 */
import type { Message, MessageType } from '../../src/platform/messaging/message.ts'
import { host } from '../answer.ts'
import { paged, rowOf, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Dialog } from '../seed/dialogs.ts'
import type { Person } from '../seed/people.ts'

const previews: Partial<Record<MessageType, string>> = {
  TIMImageElem: '[图片]',
  TIMSoundElem: '[语音]',
  TIMVideoFileElem: '[视频]',
  TIMFileElem: '[文件]',
  TIMLocationElem: '[位置]',
}

function previewOf({ type, payload, isRevoked }: Message): string {
  // Has to come first, or the text of a revoked message would still show in the list.
  if (isRevoked) return '[消息已撤回]'
  if ('text' in payload) return payload.text
  if ('description' in payload && type === 'TIMCustomElem') return payload.description
  // A type without an entry above still gets a general text.
  return previews[type] ?? '[消息]'
}

const between = ({ messages }: Firm, { account, peer }: Pick<Dialog, 'account' | 'peer'>) =>
  messages.filter(
    ({ from, to, conversationType }) =>
      conversationType === 'C2C' && [account, peer].includes(from) && [account, peer].includes(to),
  )

/** Colleagues, clients with a case of the caller's, and everybody else who asked. */
function kindOf({ people, clients, cases }: Firm, me: Person, peer: string) {
  const client = clients.find(({ id }) => String(id) === peer)
  // Anyone who is not a client, even an unknown sender, counts as 'lawyer', and so does a client
  // who is also one of the people.
  if (!client || people.some(({ id }) => String(id) === peer)) return 'lawyer'
  const isServed = cases.some(
    ({ client_ids, team }) =>
      client_ids.includes(client.id) && team.some(({ admin_id }) => admin_id === me.id),
  )
  return isServed ? 'service' : 'consult'
}

function profileOf({ people, clients }: Firm, peer: string) {
  const person = people.find(({ id }) => String(id) === peer)
  const name = person?.name ?? clients.find(({ id }) => String(id) === peer)?.name
  // An account that is no number gets user_id 0. Without a name on either list the peer is shown
  // as the system.
  return {
    user_id: Number(peer) || 0,
    im_user_id: peer,
    nick: name ?? '系统通知',
    avatar: person?.avatar ?? '',
    mobile: person?.mobile ?? '',
    sys: !name,
  }
}

/** Whoever writes has read what stands above. */
const unreadOf = (messages: Message[], { account, read }: Dialog) =>
  messages.length - 1 - messages.findLastIndex(({ from, sequence }) => from === account || sequence <= read)

/** The caller's conversations, the newest first. */
function conversations(firm: Firm, me: Person) {
  const account = String(me.id)
  const peers = firm.messages
    .filter(({ from, to, conversationType }) => conversationType === 'C2C' && [from, to].includes(account))
    .map(({ from, to }) => (from === account ? to : from))
  // Reversed, the newest message comes first, and a Set keeps the first place of each peer:
  // messages with A, B, A, C give C, A, B. This needs firm.messages to run from old to new.
  return [...new Set(peers.reverse())].map((peer) => {
    const dialog = dialogOf(firm, account, peer)
    // Never empty, since the peer was taken from one of these messages. For the unread count, 5
    // messages with the last own or read one at index 2 give 5 - 1 - 2 = 2; if there is none, the
    // index is -1 and all 5 count.
    const messages = between(firm, dialog)
    const last = messages.at(-1)!
    return {
      id: dialog.id,
      conversation_id: `C2C${peer}`,
      type: 'C2C',
      kind: kindOf(firm, me, peer),
      remark: '',
      user_profile: profileOf(firm, peer),
      group_profile: null,
      is_pinned: 0,
      unread_count: unreadOf(messages, dialog),
      last_message: { nick: last.nick, message_for_show: previewOf(last), last_time: last.time },
    }
  })
}

function dialogOf({ dialogs }: Firm, account: string, peer: string): Dialog {
  const known = dialogs.find((dialog) => dialog.account === account && dialog.peer === peer)
  if (known) return known
  // The id follows from the number of dialogs, 9004 when there are three, so it stays unique only
  // as long as none is removed. Merely listing conversations can add a record here.
  const dialog = { id: 9001 + dialogs.length, account, peer, read: 0 }
  dialogs.push(dialog)
  return dialog
}

/** One row that stands for all conversations of a kind. */
function summary(rows: ReturnType<typeof conversations>, kind: string, nick: string) {
  const own = rows.filter((row) => row.kind === kind)
  return {
    user_profile: { nick, avatar: `${host}/mini/static/imgs/msg-${kind}.png` },
    last_message: own[0]?.last_message ?? null,
    unread_count: own.reduce((sum, { unread_count }) => sum + unread_count, 0),
  }
}

export const calls: Calls = {
  '/v1/im/api/dialog/list': (body, { firm, me }) =>
    paged(
      conversations(firm, me).filter(({ kind }) => kind === (body.filter_customer ?? 'lawyer')),
      body,
    ),
  '/v1/im/api/dialog/customer_list'(_, { firm, me }) {
    const rows = conversations(firm, me)
    return {
      service: summary(rows, 'service', '我服务的用户'),
      consult: summary(rows, 'consult', '联系我的用户'),
      online: null,
      vip: null,
    }
  },
  '/v1/im/api/dialog/init_unread_num'({ id }, { firm, me }) {
    // Narrowed to the caller's dialogs before the search, so that the id of somebody else's is not
    // found.
    const own = firm.dialogs.filter(({ account }) => account === String(me.id))
    const dialog = rowOf(own, id)
    dialog.read = between(firm, dialog).at(-1)?.sequence ?? 0
  },
}
