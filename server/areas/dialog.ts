/*
 * Answers the calls on conversations: listing, summing up, searching, sharing, opening, marking
 * and ending them. The reading calls start from conversationsOf and then filter by circle or shape
 * the rows. The changing calls first find one dialog, by id or by conversation_id, and then set a
 * field on it. Reading, hiding and deleting all store the sequence of the last message at that
 * moment, so what comes later can be told from what was there.
 */
import dayjs from 'dayjs'
import type { ShareTarget } from '../../src/api/dialog.ts'
import { host, refuse } from '../answer.ts'
import { paged, rowOf, searched, timeText, type SentTo, type Calls } from '../area.ts'
import { takenBy } from '../rules/requests.ts'
import { clientIdsOf, openCase } from '../rules/cases.ts'
import { clientOf } from '../rules/clients.ts'
import { isAgent, visitsIn } from '../rules/desk.ts'
import { isServing } from '../rules/orders.ts'
import {
  conversationRecord,
  conversationsOf,
  dialogNamed,
  dialogWith,
  messagesIn,
  ownDialog,
  readableDialog,
  type Circle,
  type Conversation,
} from '../chats/conversations.ts'
import type { Firm } from '../firm.ts'
import type { Dialog } from '../records/dialogs.ts'
import type { Person } from '../records/people.ts'

/** One row that stands for all conversations of a kind; that of the online desk names who wrote last. */
function summary(rows: Conversation[], circle: Circle, title?: string) {
  // The first row of the circle is taken for the newest, so the rows must arrive newest first.
  // With no row the message is null and the count 0.
  const own = rows.filter((row) => row.circle === circle)
  const last = own[0]?.last_message
  const nick = title ?? last?.nick ?? ''
  return {
    user_profile: { nick, avatar: `${host}/mini/static/imgs/msg-${circle}.png` },
    last_message: last ? { ...last, msg: last.message_for_show } : null,
    unread_count: own.reduce((sum, { unread_count }) => sum + unread_count, 0),
  }
}

/** A client is served as long as one of the cases or the caller's orders goes on. */
function isServed(
  firm: Firm,
  me: Person,
  { user_profile }: Conversation,
  { service_status, user_type }: SentTo<'/v1/im/api/dialog/list'>,
) {
  // A peer who is no client is left out under either service_status, not counted as ended.
  const client = firm.clients.find(({ id }) => id === user_profile?.user_id)
  if (!client) return false
  // Ended means that no order of the caller goes on and no case of the client lacks an
  // end_case_time. One closed and one running case make false; a client without any case passes
  // the second half, since every finds nothing against it.
  const hasEnded =
    !isServing(firm, me, client.id) &&
    firm.cases.every((each) => !clientIdsOf(each).includes(client.id) || each.end_case_time)
  // Status 1 wants the ended ones, any other value the rest; user_type 0 accepts every type of
  // client.
  return hasEnded === (Number(service_status) === 1) && [0, client.type].includes(Number(user_type))
}

/** By its own id, a consultation's, its name, or whom it is with. */
function wantedDialog(
  firm: Firm,
  me: Person,
  { id, conversation_id, to_user_id }: SentTo<'/v1/im/api/dialog/info'>,
): Dialog {
  const account = String(me.id)
  // An id may be that of a consultation or of a dialog, and a consultation the caller has taken
  // wins. Lists that show consultations send its id, so this has to come before the look at
  // dialogs. A missing id becomes NaN and matches none.
  const consultation = takenBy(firm.consultations, me).find((each) => each.id === Number(id))
  if (consultation) return dialogWith(firm, account, 'C2C', String(consultation.client_id))
  if (id) return readableDialog(firm, me, id)
  if (conversation_id) return dialogNamed(firm, account, conversation_id)
  // Colleagues come first; clientOf is asked only when nobody in the firm has this id.
  const { id: peer } =
    firm.people.find((person) => person.id === Number(to_user_id)) ?? clientOf(firm, me, to_user_id)
  return dialogWith(firm, account, 'C2C', String(peer))
}

/**
 * An empty dialog gives 0. With messages up to sequence 12 the mark is 12, and a message with 13
 * lies beyond it.
 */
const lastIn = (firm: Firm, dialog: Dialog) => messagesIn(firm, dialog).at(-1)?.sequence ?? 0

const named = (
  firm: Firm,
  me: Person,
  { conversation_id }: SentTo<'/v1/im/api/dialog/top' | '/v1/im/api/dialog/hidden'>,
) => dialogNamed(firm, String(me.id), conversation_id)

export const calls: Calls = {
  '/v1/im/api/dialog/list'(body, { firm, me }) {
    const wanted = body.filter_customer ?? 'lawyer'
    const rows = conversationsOf(firm, me).filter(({ circle }) => circle === wanted)
    // Cases and orders matter to the 'service' list alone; elsewhere service_status and user_type
    // have no effect.
    return paged(wanted === 'service' ? rows.filter((row) => isServed(firm, me, row, body)) : rows, body)
  },
  '/v1/im/api/dialog/customer_list'(_, { firm, me }) {
    const rows = conversationsOf(firm, me)
    const online = summary(rows, 'online')
    // Visitors who wait count as unread, too: 3 unread messages and 2 waiting visitors make 5. The
    // sum reaches agents only, as others get null for this row.
    const unread_count = online.unread_count + visitsIn(firm, 'waiting').length
    const has = (circle: Circle) => rows.some((row) => row.circle === circle)
    return {
      service: summary(rows, 'service', '我服务的用户'),
      consult: summary(rows, 'consult', '联系我的用户'),
      online: isAgent(firm, me) ? { ...online, unread_count } : null,
      vip: has('vip') ? summary(rows, 'vip', '客服聊天') : null,
    }
  },
  '/v1/im/api/dialog/search'({ keyword, type, ...body }, { firm, me }) {
    // The third argument brings in conversations that were taken off the list. Any type but
    // 'GROUP' selects those without a group.
    const rows = conversationsOf(firm, me, true).filter(
      ({ group_profile }) => Boolean(group_profile) === (type === 'GROUP'),
    )
    const found = rows.map((row) => {
      const { id, conversation_id, remark, user_profile, group_profile } = row
      const members = firm.groups.find((group) => group.id === group_profile?.group_id)?.members ?? []
      // Members are kept as text and ids as numbers, hence the String.
      const names = [...firm.people, ...firm.clients].filter((each) => members.includes(String(each.id)))
      return {
        id,
        conversation_id,
        type: row.type,
        name: remark || (group_profile ?? { name: user_profile!.nick }).name,
        avatar: (group_profile ?? user_profile!).avatar,
        ...(group_profile && {
          member_num: members.length,
          matched_member_list: searched(names, keyword, ({ name }) => [name]).map(({ name }) => name),
        }),
      }
    })
    // Searched only after the rows are built, because matched_member_list is part of what is
    // searched: a group whose name does not match is still found through one member. Paging comes
    // last, so that it works on the hits.
    return paged(
      searched(found, keyword, ({ name, matched_member_list = [] }) => [name, ...matched_member_list]),
      body,
    )
  },
  /** Colleagues, and groups in which the caller can still write. */
  '/v1/im/api/dialog/share_list': (_, { firm, me }): ShareTarget[] =>
    conversationsOf(firm, me, true)
      .filter(({ circle, user_profile, is_quit }) => circle === 'lawyer' && !user_profile?.sys && !is_quit)
      .map(({ id, conversation_id, type, remark, is_pinned, user_profile, group_profile }) => ({
        id,
        conversation_id: String(conversation_id),
        type: type as ShareTarget['type'],
        name: remark || (group_profile?.name ?? user_profile!.nick),
        avatar: (group_profile ?? user_profile!).avatar,
        is_pinned,
      })),
  '/v1/im/api/dialog/info': (body, { firm, me }) => conversationRecord(firm, wantedDialog(firm, me, body)),
  '/v1/im/api/dialog/init_unread_num'({ id, force }, { firm, me }) {
    // The read mark moves in any case, the other mark only with force.
    const dialog = ownDialog(firm, me, id)
    dialog.read = lastIn(firm, dialog)
    if (force) dialog.marked = dialog.read
  },
  '/v1/im/api/dialog/top'(body, { firm, me }) {
    named(firm, me, body).pinned = Boolean(body.is_pinned)
  },
  /** Until the next message. */
  '/v1/im/api/dialog/hidden'(body, { firm, me }) {
    const dialog = named(firm, me, body)
    dialog.hidden = lastIn(firm, dialog)
  },
  '/v1/im/api/dialog/del'({ id }, { firm, me }) {
    const dialog = ownDialog(firm, me, id)
    dialog.deleted = lastIn(firm, dialog)
  },
  '/v1/im/api/dialog/end_service'({ id }, { firm, me }) {
    const dialog = ownDialog(firm, me, id)
    // A dialog that has no visit at all is refused as well, which is why the next line can rely on
    // one.
    if (dialog.visit?.state !== 'serving') refuse('该服务已结束')
    Object.assign(dialog.visit!, { state: 'over', end: dayjs().unix() })
  },
  /** The conversation with the case's client, if there is one. */
  '/v1/im/api/dialog/case_get_dialog'({ project_id }, { firm, me }) {
    const clients = clientIdsOf(openCase(firm, me, project_id))
    // A group has no user_profile and falls back to 0, which is meant to match no client. With
    // several clients in the case, the first conversation in the list is taken.
    const own = conversationsOf(firm, me).find(({ user_profile }) =>
      clients.includes(user_profile?.user_id ?? 0),
    )
    return { dialog_id: own?.id ?? 0 }
  },
  '/v1/im/api/dialog/service_detail'({ id }, { firm, me }) {
    const { client_id, category, question, createtime, taker_id } = rowOf(firm.consultations, Number(id))
    // A taker_id of 0 means nobody has it yet. Whoever took it may look again, while all others
    // are turned away.
    if (taker_id && taker_id !== me.id) refuse('手慢了，已被其他律师接单')
    return {
      nickname: rowOf(firm.clients, client_id).name,
      category,
      question_message: question,
      createtime_text: timeText(createtime),
      is_received: taker_id > 0,
      can_receive: !taker_id && me.is_lawyer,
    }
  },
}
