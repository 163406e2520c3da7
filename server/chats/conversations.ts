/*
 * Turns the firm's flat list of messages into conversations as one account sees them. A dialog
 * holds an account's view of a peer: how far it has read, cleared or hidden; messagesIn picks the
 * messages that belong to it, and conversationRecord and messageRecord shape them for the app.
 * Dialogs are made on demand by dialogWith, so even listing conversations can add to
 * `firm.dialogs`. A dialog with a `visit` belongs to the online desk and follows rules of its own,
 * and its messages are kept out of the ordinary chat with that client.
 */
import type {
  ChatButton,
  ConversationRecord,
  GroupProfile,
  MessageRecord,
} from '../../src/api/chat-record.ts'
import { everybody, type Message, type MessageType } from '../../src/platform/messaging/message.ts'
import { camelToUnderline, parseJson } from '../../src/utils/plain.ts'
import { refuse } from '../answer.ts'
import { nextId, rowOf } from '../area.ts'
import { clientIdsOf } from '../rules/cases.ts'
import { clientOf } from '../rules/clients.ts'
import type { Firm } from '../firm.ts'
import { noticeAccount, noticeProfile, seenBy } from '../messaging.ts'
import { isAgent } from '../rules/desk.ts'
import { isServing, ownOrders } from '../rules/orders.ts'
import { newDialog } from '../rules/dialogs.ts'
import type { Dialog } from '../records/dialogs.ts'
import type { Group } from '../records/groups.ts'
import type { Person } from '../records/people.ts'
import { groupOf } from './groups.ts'
import { assistant, deskAccount } from './small-talk.ts'

/** The lists of the messages tab, by whom their conversations are with. */
export type Circle = 'lawyer' | 'service' | 'consult' | 'vip' | 'online'

/**
 * A type without an entry falls back to the general label in previewOf.
 */
const previews: Partial<Record<MessageType, string>> = {
  TIMImageElem: '[图片]',
  TIMSoundElem: '[语音]',
  TIMVideoFileElem: '[视频]',
  TIMFileElem: '[文件]',
  TIMLocationElem: '[位置]',
}

/**
 * The order matters: a revoked message still has its payload, so it must be caught before its text
 * could be shown. A description counts for custom messages alone.
 */
export function previewOf({ type, payload, isRevoked }: Message): string {
  if (isRevoked) return '[消息已撤回]'
  if ('text' in payload) return payload.text
  if ('description' in payload && type === 'TIMCustomElem') return payload.description
  return previews[type] ?? '[消息]'
}

/** It says itself who did what. */
const isNotice = ({ payload }: Message) => 'data' in payload && payload.data === 'system-text'

/** Whoever of the desk has answered, the client sees one conversation. */
function isOfVisit({ peer, visit }: Dialog, { conversationType, from, to, time }: Message): boolean {
  // Needs a dialog with a visit; contentOf checks that before calling. Both time limits are
  // inclusive, and a visit without an end is still running. `other` is the side that is not the
  // client, and it must be the desk, the assistant or one of the visit's agents.
  const { start, end, agents } = visit!
  const other = from === peer ? to : from
  return (
    time >= start &&
    !(end && time > end) &&
    conversationType === 'C2C' &&
    [from, to].includes(peer) &&
    [deskAccount, assistant, ...agents].includes(other)
  )
}

/**
 * A chat between two matches in both directions. A group message is matched by its receiver alone,
 * whoever sent it.
 */
function isIn({ type, peer, account }: Dialog, { conversationType, from, to }: Message): boolean {
  if (conversationType !== type) return false
  if (type === 'GROUP') return to === peer
  return (from === account && to === peer) || (from === peer && to === account)
}

/** What was written at the online desk does not stand in the ordinary chat with the same client. */
function contentOf({ dialogs }: Firm, dialog: Dialog) {
  if (dialog.visit) return (message: Message) => isOfVisit(dialog, message)
  // Visits are collected across accounts, because another agent's dialog may hold the visit to
  // which a message belongs.
  const visits = dialogs.filter(({ visit, peer }) => visit && peer === dialog.peer)
  return (message: Message) => isIn(dialog, message) && !visits.some((visit) => isOfVisit(visit, message))
}

/**
 * What the account still sees of the conversation, oldest first. Of what a client has told the assistant, the chat
 * shows only a card.
 */
export function messagesIn(firm: Firm, dialog: Dialog, isWholeVisit = false): Message[] {
  const { messages, messageMarks } = firm
  const { account, deleted } = dialog
  const isContent = contentOf(firm, dialog)
  // Someone who has left a group keeps what was written up to that moment. Without a leaving time
  // the limit is Infinity and cuts nothing.
  const until = firm.groups.find(({ id }) => id === dialog.peer)?.left.get(account) ?? Infinity
  // Filtering keeps the order of `firm.messages`, on which the oldest-first promise rests.
  // `deleted` clears everything up to a sequence, while the marks hide single messages; their key
  // includes the account, so others still see them.
  return messages.filter(
    (message) =>
      message.time <= until &&
      message.sequence > deleted &&
      isContent(message) &&
      (isWholeVisit || ![message.from, message.to].includes(assistant)) &&
      !messageMarks.deleted.has(`${account}:${message.sequence}`),
  )
}

/** Notices are read one by one, all else by opening the conversation. */
export function isRead({ messageMarks }: Firm, { account, read, marked }: Dialog, message: Message) {
  const { from, sequence } = message
  // Opening a conversation moves `read`, which does not count for notices: those need `marked` or
  // a mark of their own. The account's own messages count as read.
  const upTo = from === noticeAccount ? marked : read
  return from === account || sequence <= upTo || messageMarks.read.has(`${account}:${sequence}`)
}

/** Whoever writes has read what stands above. */
const unreadIn = (messages: Message[], { account, read }: Dialog) =>
  messages.length - 1 - messages.findLastIndex(({ from, sequence }) => from === account || sequence <= read)

/** The group of a conversation, for those who belong to it or have left it. */
function groupIn(firm: Firm, { peer, account }: Pick<Dialog, 'peer' | 'account'>): Group {
  const group = groupOf(firm, peer)
  // Former members pass too, so that they can reopen the old history; an account found in neither
  // place is refused.
  return group.members.includes(account) || group.left.has(account) ? group : refuse('您不是该群的成员')
}

/**
 * Finds or creates, so a caller cannot use it to test whether a conversation exists. Visits are
 * skipped, which keeps a desk dialog from being returned as the ordinary chat with the same
 * client.
 */
export function dialogWith(firm: Firm, account: string, type: Dialog['type'], peer: string): Dialog {
  const known = firm.dialogs.find(
    (dialog) => !dialog.visit && dialog.account === account && dialog.type === type && dialog.peer === peer,
  )
  if (known) return known
  const dialog = newDialog(nextId(), { account, type, peer })
  firm.dialogs.push(dialog)
  return dialog
}

/** Whoever comes new has nothing to catch up with. */
export function joinGroup(firm: Firm, group: Group, accounts: string[]) {
  // Accounts that already belong are left out, so adding them again neither doubles them nor moves
  // their read mark.
  const joining = accounts.filter((account) => !group.members.includes(account))
  group.members = [...group.members, ...joining]
  // Must happen before messagesIn runs below. A leaving time still in place would cut the history
  // there, and `read` would stop at that point, leaving later messages unread for someone who
  // returns.
  for (const account of joining) group.left.delete(account)
  group.removed = group.removed.filter((account) => !joining.includes(account))
  for (const account of joining) {
    const dialog = dialogWith(firm, account, 'GROUP', group.id)
    // Sequence of the newest visible message, or 0 in a group without any.
    dialog.read = messagesIn(firm, dialog).at(-1)?.sequence ?? 0
  }
}

/** The conversation of an id as records name it: "C2C" or "GROUP" with whom it is with. */
export function dialogNamed(firm: Firm, account: string, conversation_id: unknown): Dialog {
  // One of the online desk goes by its id.
  const atDesk = firm.dialogs.find(
    (each) => each.visit && each.account === account && String(each.id) === String(conversation_id),
  )
  if (atDesk) return atDesk
  // 'C2C1010' gives the type C2C and the peer '1010'; a bare prefix or any other form is refused.
  const [, type, peer] = /^(C2C|GROUP)(.+)$/.exec(String(conversation_id)) ?? refuse('会话不存在')
  // Checked before dialogWith, so a refused caller leaves no dialog behind.
  if (type === 'GROUP') groupIn(firm, { peer, account })
  const isClient = firm.clients.some(({ id }) => String(id) === peer)
  const hasWritten = firm.messages.some(({ from, to }) => from === peer && to === account)
  // A client who has not yet written to this account first goes through clientOf with the caller;
  // one who has written skips that step. The result is not used.
  if (isClient && !hasWritten) clientOf(firm, rowOf(firm.people, Number(account)), peer)
  return dialogWith(firm, account, type as Dialog['type'], peer)
}

export function ownDialog(firm: Firm, { id }: Person, dialogId: unknown): Dialog {
  // The id and the account must both match, so a dialog of someone else is answered like one that
  // does not exist.
  const own =
    firm.dialogs.find((each) => each.id === Number(dialogId) && each.account === String(id)) ??
    refuse('会话不存在或已被删除')
  if (own.type === 'GROUP') groupIn(firm, own)
  return own
}

/** Whoever serves customers can also read the visits that wait or that others served. */
export function readableDialog(firm: Firm, me: Person, dialogId: unknown): Dialog {
  const visit = firm.dialogs.find((each) => each.visit && each.id === Number(dialogId))
  // Anyone who is not an agent, and any id that is not a visit, falls back to the rule for own
  // dialogs.
  return visit && isAgent(firm, me) ? visit : ownDialog(firm, me, dialogId)
}

/**
 * The tests run from special to general. An id found among both people and clients counts as
 * 'lawyer', and so do groups and peers that are no client, such as the notice account.
 */
function circleOf(firm: Firm, { account, type, peer, visit }: Dialog): Circle {
  if (visit) return 'online'
  const { people, clients, cases, memberships } = firm
  const client = clients.find(({ id }) => String(id) === peer)
  if (type === 'GROUP' || !client || people.some(({ id }) => String(id) === peer)) return 'lawyer'
  const own = cases.filter(
    (each) =>
      clientIdsOf(each).includes(client.id) && each.team.some(({ admin_id }) => String(admin_id) === account),
  )
  // Of the cases that this account works on for the client, one with a membership is enough for
  // 'vip'.
  if (own.some(({ id }) => memberships.some(({ project_id }) => project_id === id))) return 'vip'
  return own.length || isServing(firm, { id: Number(account) }, client.id) ? 'service' : 'consult'
}

const media: ChatButton[] = ['show_input', 'photo', 'image', 'file', 'contacts', 'location']
const buttons: Record<Circle, ChatButton[]> = {
  lawyer: media,
  service: [...media, 'send_order', 'send_service'],
  consult: [...media, 'send_order', 'send_service'],
  vip: [...media, 'send_order'],
  online: [...media, 'end', 'verdict'],
}
/**
 * The other circles have no entry and keep the dialog's own type in conversationRecord.
 */
const types: Partial<Record<Circle, ConversationRecord['type']>> = {
  vip: 'CUSTOMER_VIP',
  online: 'CUSTOMER_SERVICE',
}

function peerProfile(firm: Firm, { peer, account, visit }: Dialog) {
  const { people, clients } = firm
  const person = people.find(({ id }) => String(id) === peer)
  const client = clients.find(({ id }) => String(id) === peer)
  // Whoever is neither a person nor a client is taken for the notice account. Its profile is
  // spread after `nick` and `avatar`, so what it holds replaces the blanks, and a peer that is no
  // number gets the user_id 0.
  const isNotice = !person && !client
  return {
    user_id: Number(peer) || 0,
    im_user_id: peer,
    nick: person?.name ?? client?.name ?? '',
    avatar: person?.avatar ?? '',
    ...(isNotice && noticeProfile),
    mobile: visit?.mobile ?? person?.mobile ?? client?.phone ?? '',
    source: visit?.source ?? (client && '小程序'),
    order_count: ownOrders(firm, { id: Number(account) }).filter(({ client_id }) => client_id === client?.id)
      .length,
    sys: isNotice,
  }
}

function groupProfile(firm: Firm, dialog: Dialog) {
  const { account } = dialog
  const { id, name, avatar, members, nicknames, ...group } = groupIn(firm, dialog)
  const profile: GroupProfile = {
    group_id: id,
    name,
    avatar,
    group_member_num: members.length,
    nick_in_group: nicknames.get(account),
    project_type_text: group.project_type_text,
    user_type_text: group.user_type_text,
  }
  // groupIn lets in members and those who left, so not being a member here means having left.
  return { is_quit: members.includes(account) ? 0 : 1, profile } as const
}

/** Whom a text names, for the line that lists show. */
function mentionIn(account: string, { payload, from }: Message) {
  const named = 'atUserList' in payload ? (payload.atUserList ?? []) : []
  // Nobody is alerted by his own message. If a text names both the account and everybody, the flag
  // for everybody wins.
  if (from === account || !named.some((each) => each === account || each === everybody)) return undefined
  return { at_all_flag: named.includes(everybody) ? 1 : 0 } as const
}

export type Conversation = ConversationRecord & { circle: Circle }

/**
 * A caller that already has the visible messages passes them in, which saves filtering the whole
 * list again.
 */
export function conversationRecord(
  firm: Firm,
  dialog: Dialog,
  messages = messagesIn(firm, dialog),
): Conversation {
  const { id, type, peer, account, remark, pinned, visit } = dialog
  const circle = circleOf(firm, dialog)
  const group = type === 'GROUP' ? groupProfile(firm, dialog) : undefined
  const user_profile = group ? null : peerProfile(firm, dialog)
  const last = messages.at(-1)
  // Counts what follows the last message that is the account's own or lies within `read`. Of five
  // messages with that one at index 2, 5 - 1 - 2 = 2 are unread; if there is none, the index is -1
  // and all five are.
  const unread_count = last ? unreadIn(messages, dialog) : 0
  const open = user_profile?.sys ? [] : buttons[circle]
  const isColleague = type === 'C2C' && circle === 'lawyer' && !user_profile?.sys
  // A visit that is over keeps just the verdict button; notices already have none to filter.
  const allowed = visit?.state === 'over' ? open.filter((name) => name === 'verdict') : open
  // `conversation_id` has the two forms that dialogNamed understands: the plain id for a visit,
  // otherwise type and peer joined. The mention disappears once nothing is unread.
  return {
    id,
    circle,
    conversation_id: visit ? String(id) : type + peer,
    type: types[circle] ?? type,
    remark,
    user_profile,
    group_profile: group?.profile ?? null,
    is_quit: group?.is_quit ?? 0,
    is_pinned: pinned ? 1 : 0,
    unread_count,
    last_message: last && {
      nick: isNotice(last) ? '' : last.nick,
      message_for_show: previewOf(last),
      last_time: last.time,
      at_user_list: unread_count ? mentionIn(account, last) : undefined,
    },
    button_options: {
      ...Object.fromEntries(allowed.map((name) => [name, true])),
      ...(isColleague && { show_create_group: true }),
    },
    ...(visit && { entrance_id: id, lawfirm_id: 1 }),
  }
}

/** The caller's conversations, the pinned ones first, then the newest. Searches also find those taken off the lists. */
export function conversationsOf(firm: Firm, me: Person, withHidden = false): Conversation[] {
  const account = String(me.id)
  const groups = firm.groups.filter(({ members, left }) => members.includes(account) || left.has(account))
  const peers = new Set<string>()
  // Peers come from the messages and not from stored dialogs, so someone who wrote for the first
  // time also gets a conversation.
  for (const { conversationType, from, to } of firm.messages) {
    if (conversationType === 'C2C' && (from === account || to === account))
      peers.add(from === account ? to : from)
  }
  const dialogs = [
    ...firm.dialogs.filter((dialog) => dialog.visit && dialog.account === account),
    ...[...peers].map((peer) => dialogWith(firm, account, 'C2C', peer)),
    ...groups.map(({ id }) => dialogWith(firm, account, 'GROUP', id)),
  ]
  // A peer whose messages all belong to visits gives an empty ordinary chat, which is dropped
  // here; the sort below relies on that when it reads `last_message`. A conversation taken off the
  // list returns once a message has a sequence above `hidden`.
  return dialogs
    .map((dialog) => ({ dialog, messages: messagesIn(firm, dialog) }))
    .filter(
      ({ dialog, messages }) => messages.length && (withHidden || messages.at(-1)!.sequence > dialog.hidden),
    )
    .map(({ dialog, messages }) => conversationRecord(firm, dialog, messages))
    .sort(
      (one, other) =>
        other.is_pinned - one.is_pinned || other.last_message!.last_time - one.last_message!.last_time,
    )
}

/** What became of the device that a notice asks about; nothing for other notices. */
function decisionOn({ devices }: Firm, { payload }: Message) {
  if (!('extension' in payload) || !payload.extension.includes('login_device_confirm')) return undefined
  const relate_id = parseJson<{ relate_id: number }>(payload.extension)?.relate_id
  const device = devices.find(({ id }) => id === relate_id)
  // 0 means undecided, also when the device is no longer found; a positive `auth_type` gives 1 and
  // a negative one 2.
  if (!device?.auth_type) return 0
  return device.auth_type > 0 ? 1 : 2
}

/** A message as a row of the history. */
export function messageRecord(firm: Firm, dialog: Dialog, message: Message): MessageRecord {
  const { account } = dialog
  const { sequence, random, time, type, from } = message
  // Voice messages have a mark for being heard, separate from being read; the account's own count
  // as heard.
  const isHeard = from === account || firm.messageMarks.heard.has(`${account}:${sequence}`)
  // The converted message is spread first, so the fields below replace any of the same name.
  return {
    ...camelToUnderline<MessageRecord>(seenBy(account, message)),
    id: sequence,
    message_id: String(sequence),
    message_key: [sequence, random, time].join('_'),
    is_read: isRead(firm, dialog, message),
    relate_status: decisionOn(firm, message),
    ...(type === 'TIMSoundElem' && { kx_audio_unread: !isHeard }),
  }
}
