/*
 * Stores messages in the firm's list and passes them on to the sockets of the accounts concerned.
 * A frame from a phone is either a login, which ties its socket to a session, or a named call,
 * which is refused until such a login stands. A sent message is checked, posted, numbered and told
 * to both sides, each in its own view. Every frame going out carries the number of messages so
 * far; a phone that gives this number at its next login receives what came after it.
 */
import { randomInt, randomUUID } from 'node:crypto'
import { systemAccount, type Message, type Profile } from '../src/platform/messaging/message.ts'
import { host } from './answer.ts'
import { textOf, type Body } from './area.ts'
import { replyTo } from './chats/replies.ts'
import type { Firm } from './firm.ts'
import type { Session } from './records/accounts.ts'
import type { SentMessage } from './records/messages.ts'
import type { Send } from './sockets.ts'

/** The account of the service's own notices. */
export const noticeAccount = process.env.VITE_IM_NOTICE_ACCOUNTS?.split(',')[0] || 'quillmora-notice'

export const noticeProfile: Profile = { nick: '系统消息', avatar: `${host}/mini/static/imgs/msg-notice.png` }

const isText = (value: unknown) => typeof value === 'string'

/** Whether lists and searches can read it, which look at these fields whatever the kind. */
function isReadable(payload: unknown) {
  // Turns away null and plain values. Fields that are absent pass through their defaults, but one
  // that is null does not, since defaults replace only undefined.
  if (!(payload instanceof Object)) return false
  const { text = '', fileName = '', description = '', extension = '', atUserList = [] } = payload as Body
  return (
    [text, fileName, description, extension].every(isText) &&
    Array.isArray(atUserList) &&
    atUserList.every(isText)
  )
}

/** Whether lists and records stand in each other no deeper than any message needs. */
const isShallow = (value: unknown, levels = 5): boolean =>
  !(value instanceof Object) ||
  (levels > 0 && Object.values(value).every((part) => isShallow(part, levels - 1)))

/**
 * The code travels to the phone with the message; answer takes both from the error.
 */
const failure = (code: number, message: string) => Object.assign(new Error(message), { code })

/** A message as one of its two sides sees it. */
export function seenBy(account: string, message: Message): Message {
  // Messages are stored in the sender's view. One from 1001 to 1005 is kept under C2C1005, and
  // 1005 gets a copy under C2C1001; a group's conversation has the same name for everybody.
  const { from, to, conversationType } = message
  if (from === account) return message
  const conversations = { C2C: `C2C${from}`, GROUP: `GROUP${to}`, [systemAccount]: from }
  return { ...message, flow: 'in', conversationID: conversations[conversationType] }
}

export type Messaging = ReturnType<typeof createMessaging>

/** The messaging service. It keeps every message and hands it to the phones of both its sides. */
export function createMessaging(firm: Firm) {
  /** Those that phones have logged in with. */
  const sessions = new Map<Send, Session>()
  const profiles = new Map<string, Profile>()

  // A stored profile counts as a whole: an empty avatar in it does not bring back the person's
  // own.
  function profileOf(account: string): Profile {
    if (account === noticeAccount) return noticeProfile
    const person = firm.people.find(({ id }) => String(id) === account)
    const client = firm.clients.find(({ id }) => String(id) === account)
    return profiles.get(account) ?? { nick: (person ?? client)?.name ?? '', avatar: person?.avatar ?? '' }
  }

  /** A phone's account, as long as its session lasts. */
  function accountOf(send: Send) {
    // Looked up anew each time and compared by identity, so a session removed from the firm
    // silences its phone even while the socket is open.
    const session = sessions.get(send)
    return session && [...firm.sessions.values()].includes(session) ? String(session.person_id) : undefined
  }

  const say = (send: Send, frame: object) => send(JSON.stringify({ ...frame, newest: firm.messages.length }))

  function tell(account: string, event: string, data?: unknown, except?: Send) {
    for (const send of sessions.keys())
      if (send !== except && accountOf(send) === account) say(send, { event, data })
  }

  // An unknown group has no members, so nobody can write to it.
  const membersOf = (group: string) => firm.groups.find(({ id }) => id === group)?.members ?? []
  const readersOf = ({ conversationType, to }: Message) =>
    conversationType === 'GROUP' ? membersOf(to) : [to]

  // The sender is among the sides so that his other phones learn of it too. The set keeps him from
  // being told twice as a member of the group.
  function tellAll(event: string, message: Message, except?: Send) {
    for (const side of new Set([...readersOf(message), message.from]))
      tell(side, event, [seenBy(side, message)], except)
  }

  // The order of the spreads matters: what was sent may replace the ID, random number and custom
  // data above it, while the profile and the fields below cannot be set by the sender. The
  // sequence is the place in the list counted from one, so the third message gets 3.
  function post(sent: SentMessage, sentBy?: Send): Message {
    const { from, to, conversationType } = sent
    const profile = profileOf(from)
    const nickInGroup = firm.groups.find(({ id }) => id === to)?.nicknames.get(from)
    const message = {
      ID: randomUUID(),
      random: randomInt(2 ** 32),
      cloudCustomData: '',
      ...sent,
      ...profile,
      nick: nickInGroup || profile.nick,
      conversationID: conversationType + to,
      time: Math.floor(Date.now() / 1000),
      sequence: firm.messages.length + 1,
      flow: 'out',
      status: 'success',
      isRevoked: false,
    } as Message
    // Stored before it is told, so that the count in the outgoing frames includes it. Otherwise a
    // phone returning with that count would receive the message again.
    firm.messages.push(message)
    tellAll('messageReceived', message, sentBy)
    return message
  }

  /** Sends a custom message of the service's own. */
  function notify(to: string, data: string, description: string, extension: object) {
    const payload = { data, description, extension: JSON.stringify(extension) }
    post({ from: noticeAccount, to, conversationType: 'C2C', type: 'TIMCustomElem', payload })
  }

  /** Asks an account's phones whether a new device may sign in. */
  const askForDevice = (account: string, relate_id: number) =>
    notify(account, 'system-dynamic', '[新设备登录]', {
      type_code: 'login_device_confirm',
      type_name: '新设备登录',
      title: '您的账号正在新设备上登录，请确认是否本人操作',
      relate_id,
    })

  // Marks the stored message itself, so a phone that fetches it later as missed sees it revoked as
  // well.
  function revoke(message: Message) {
    message.isRevoked = true
    tellAll('messageRevoked', message)
  }

  /** Lets a phone in with the signature that the login of its account was answered with. */
  function login(send: Send, { appId, userID, userSig, newest }: Record<string, unknown>) {
    // Found by the signature alone; the account that the phone names must then match the
    // session's.
    const session = [...firm.sessions.values()].find(({ im_user_sig }) => im_user_sig === userSig)
    const account = String(session?.person_id)
    if (!session || account !== userID || String(appId) !== process.env.VITE_SDK_APP_ID) {
      return say(send, { event: 'error', data: { code: 70001, message: '签名已过期' } })
    }
    sessions.set(send, session)
    // The count is the phone's last known number of messages: with 5 out of 7, it gets those with
    // sequence 6 and 7. Without a count it gets none.
    const missed = firm.messages.slice(Number(newest ?? firm.messages.length))
    const received = missed
      .filter((message) => message.from !== account && readersOf(message).includes(account))
      .map((message) => seenBy(account, message))
    // The profile goes out first, then all missed messages together in one frame.
    say(send, { id: 0, data: profileOf(account) })
    if (received.length) say(send, { event: 'messageReceived', data: received })
  }

  // Phones whose session has ended drop out, and several phones of one account count once.
  const online = () => [...new Set([...sessions.keys()].flatMap((send) => accountOf(send) ?? []))]

  // The account comes from the session, never from the body, so a phone can act only for itself.
  const calls: Record<string, (account: string, body: unknown, send: Send) => unknown> = {
    updateProfile(account, profile) {
      const { nick, avatar } = profile as Profile
      profiles.set(account, { nick: textOf(nick), avatar: textOf(avatar) })
    },
    getStatus: (_, userIDs) =>
      (userIDs as string[]).map((userID) => ({ userID, online: online().includes(userID) })),
    send(from, body, send) {
      const { ID, random, type, payload, to, conversationType, cloudCustomData } = body as Message
      if (!to) throw failure(20003, '收信人不存在')
      if (conversationType === 'GROUP' && !membersOf(to).includes(from))
        throw failure(10007, '您不在该群聊中')
      // Checked before storing, because the message is later handed to other phones. Five levels
      // of nesting pass, counting the body as the first; a sixth is refused.
      if (!isReadable(payload) || !isShallow(body)) throw failure(20004, '消息内容有误')
      // A phone that missed the answer sends again.
      const known = firm.messages.find((message) => message.ID === ID && message.from === from)
      // Returned before anything is posted, so a repeat is neither stored nor announced again. The
      // sender must match too, so nobody gets another's message by its ID.
      if (known) return known
      const message = post({ ID, random, type, payload, to, from, conversationType, cloudCustomData }, send)
      const readers = readersOf(message).filter((reader) => reader !== from)
      // A reply is sought only when none of the other readers is online: if 1005 is logged in, a
      // message from 1001 is left to him.
      if (!readers.some((reader) => online().includes(reader))) replyTo(message, readers, post)
      return message
    },
  }

  function answer(send: Send, name: string, body: unknown) {
    try {
      const account = accountOf(send)
      // Stands before the lookup of the call, so each of them needs a session that still lasts.
      if (!account) throw failure(2024, '尚未登录')
      return { data: calls[name](account, body, send) }
    } catch (error) {
      // Errors thrown without a code of their own go out as 10000.
      const { code = 10000, message } = error as Partial<ReturnType<typeof failure>>
      return { error: { code, message } }
    }
  }

  return {
    post,
    notify,
    askForDevice,
    revoke,
    tell,
    online,
    /** Serves one phone's socket. */
    link: (send: Send) => ({
      received(text: string) {
        const { id, name, body } = JSON.parse(text)
        // A login sends its own frames; any other call is answered under the id it came with.
        if (name === 'login') login(send, body)
        else say(send, { id, ...answer(send, name, body) })
      },
      // Forgets only the socket. The firm's session remains, so the phone can log in again with
      // the same signature.
      closed: () => void sessions.delete(send),
    }),
  }
}
