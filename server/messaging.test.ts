/*
 * Runs the messaging client against a freshly started local service and compares what the client
 * reports with what the service holds. A test signs an account in, opens a client with the id and
 * signature it gets back, and then acts from either side: through the client's calls, or through
 * service.messaging for notices, revocations and events. Failures of the network are played by cut
 * lines, stubbed sockets and "online" events. Each test gets its own service and an empty message
 * list, so counts and sequence numbers can be written out as plain figures.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { config } from '@/config'
import type { Draft, Profile } from '@/platform/messaging'
import { MessagingClient } from '@/platform/messaging/client'
import type { Service } from './service.ts'
import { signIn, startLocalEdition, startMessaging } from './testing.ts'

let service: Service
let cutLines: () => void
beforeEach(async () => {
  service = startLocalEdition()
  // Emptied in place, so that the counts, indexes and sequence numbers expected below begin at
  // nothing.
  service.firm.messages.splice(0)
  cutLines = await startMessaging(service)
})

/**
 * Every client gets its own set of spies, so a test with two phones can tell which of them was
 * told something.
 */
function createClient(appId = config.SDKAPPID) {
  const client = new MessagingClient(config.imURL, appId)
  const events = {
    ready: vi.fn(),
    notReady: vi.fn(),
    kickedOut: vi.fn(),
    messageReceived: vi.fn(),
    messageRevoked: vi.fn(),
    error: vi.fn(),
  }
  client.subscribe(events)
  return { client, events }
}

/**
 * The account is the phone number to sign in with, while the messaging login takes the id as a
 * string, because the service compares it strictly with a string.
 */
async function logIn(account: string) {
  const { im_user_id, im_user_sig } = await signIn(account)
  const phone = createClient()
  await phone.client.login(String(im_user_id), im_user_sig)
  return phone
}

/**
 * Addressed to 1005 unless a test spreads the draft and overrides a field.
 */
const text = (content: string): Draft<'TIMTextElem'> => ({
  type: 'TIMTextElem',
  to: '1005',
  conversationType: 'C2C',
  payload: { text: content },
  cloudCustomData: '{"from_lawyer":1}',
})
const changeNetwork = () => dispatchEvent(new Event('online'))

test('carries messages and revocations between two accounts', async () => {
  const sender = await logIn('13800000001')
  const receiver = await logIn('13800000005')
  await sender.client.updateMyProfile({ nick: '沈律师', avatar: '' })
  const draft = sender.client.createMessage(text('开庭改期'))
  expect(draft).toMatchObject({ status: 'unSend', conversationID: 'C2C1005', flow: 'out', nick: '沈律师' })
  await sender.client.sendMessage(sender.client.createMessage(text('您好')))
  // Created before the greeting but sent after it, the draft gets sequence 2: the service numbers
  // messages as they arrive. Its random number stays as it was.
  const sent = await sender.client.sendMessage(draft)
  expect(sent).toMatchObject({ status: 'success', sequence: 2, random: draft.random })

  await vi.waitFor(() => expect(receiver.events.messageReceived).toHaveBeenCalledTimes(2))
  // The other side sees the same message as incoming, in a conversation named after the sender
  // instead of the receiver.
  const received = { ...sent, conversationID: 'C2C1001', flow: 'in' }
  expect(receiver.events.messageReceived).toHaveBeenLastCalledWith({ data: [received] })
  // The sending phone has the message as the answer to its call, so the service leaves it out when
  // it spreads the news.
  expect(sender.events.messageReceived).not.toHaveBeenCalled()

  service.messaging.revoke(service.firm.messages[1])
  const revoked = { data: [{ ...received, isRevoked: true }] }
  await vi.waitFor(() => expect(receiver.events.messageRevoked).toHaveBeenCalledWith(revoked))
})

test('survives a change of network: nothing is lost and nothing sent twice', async () => {
  const { client, events } = await logIn('13800000001')
  changeNetwork()
  // Posted right after the change of network, so it may have to reach the phone through the list
  // of missed messages at the next login.
  service.messaging.notify('1001', 'comment', '', {})
  const sent = client.sendMessage(client.createMessage(text('路上')))
  changeNetwork()
  expect(await sent).toMatchObject({ status: 'success' })
  await vi.waitFor(() => expect(events.messageReceived).toHaveBeenCalledOnce())
  changeNetwork()
  // The service answers this only on a logged-in line, so once it resolves, a notice delivered
  // twice would have shown up.
  await client.getUserStatus([])
  expect(events.messageReceived).toHaveBeenCalledOnce()
  expect(service.firm.messages).toHaveLength(2)
})

test('a login without a network stands as soon as there is one', async () => {
  const { im_user_id, im_user_sig } = await signIn()
  const { client, events } = createClient()
  // Only setTimeout is faked, so that the long wait passes at once.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  // A socket that stays in the connecting state and never opens, fails or closes.
  const deadLine = class {
    readyState = 0
    close() {}
  }
  vi.stubGlobal('WebSocket', deadLine)
  const login = client.login(String(im_user_id), im_user_sig)
  // The real socket is back before the time runs out, so a later attempt can succeed.
  vi.unstubAllGlobals()
  vi.advanceTimersByTime(15_000)
  vi.useRealTimers()
  // The call itself fails, yet ready must follow without a second call to login.
  await expect(login).rejects.toMatchObject({ code: 2801 })
  await vi.waitFor(() => expect(events.ready).toHaveBeenCalledOnce())
})

test('sends anew, all at once, what a dead line has swallowed', async () => {
  const { client } = await logIn('13800000001')
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] })
  // The next two frames vanish without an error; after them the spy falls through to the real
  // send.
  vi.spyOn(WebSocket.prototype, 'send').mockReturnValueOnce().mockReturnValueOnce()
  const newLine = vi.fn()
  const CountedSocket = class extends WebSocket {
    constructor(address: string) {
      newLine()
      super(address)
    }
  }
  vi.stubGlobal('WebSocket', CountedSocket)
  const send = (words: string) => client.sendMessage(client.createMessage(text(words)))
  const first = send('路上')
  vi.advanceTimersByTime(1000)
  const sent = Promise.all([first, send('马上到')])
  // By now the first message has waited 8.5 seconds and the second 7.5. Both must succeed, over a
  // single new socket.
  vi.advanceTimersByTime(7500)
  vi.useRealTimers()
  expect(await sent).toMatchObject([{ status: 'success' }, { status: 'success' }])
  expect(newLine).toHaveBeenCalledOnce()
})

test('comes back by itself after the line was cut', async () => {
  const { client } = await logIn('13800000001')
  cutLines()
  // Without this wait, the status below could still be answered over the old line.
  await vi.waitFor(() => expect(service.messaging.online()).toEqual([]))
  expect(await client.getUserStatus(['1001', '1005'])).toEqual([
    { userID: '1001', online: true },
    { userID: '1005', online: false },
  ])
})

test('sends the message again whose answer was lost, and keeps it once', async () => {
  const { client } = await logIn('13800000001')
  const message = client.createMessage(text('路上'))
  // Both calls carry the same ID, by which the service recognises the second and returns the
  // stored message instead of posting another.
  const [first, second] = [await client.sendMessage(message), await client.sendMessage(message)]
  expect(second).toEqual(first)
  expect(service.firm.messages).toHaveLength(1)
})

// An undefined signature stands for the valid one of the account signed in, an undefined
// application for the configured one, so each row breaks just one condition.
test.each([
  ['a wrong signature', '1001', 'wrong', undefined],
  ["another account's signature", '1005', undefined, undefined],
  ['another application', '1001', undefined, 1],
])('refuses %s', async (_, account, signature, appId) => {
  const { im_user_sig } = await signIn()
  const { client, events } = createClient(appId)
  const expired = expect.objectContaining({ code: 70001 })
  await expect(client.login(account, signature ?? im_user_sig)).rejects.toEqual(expired)
  expect(events.error).toHaveBeenCalledExactlyOnceWith({ data: expired })
  expect(events.ready).not.toHaveBeenCalled()
})

// With no session found, the service's account becomes the string "undefined", which equals this
// name; only its separate check for a session refuses the login.
test('lets in nobody without a session, whatever name he gives', async () => {
  const { client } = createClient()
  await expect(client.login('undefined', 'wrong')).rejects.toMatchObject({ code: 70001 })
})

test('ends with the session of its phone', async () => {
  const lost = await logIn('13800000001')
  await $api.admin.logout()
  // The service looks the session up whenever it tells an account something, so this notice no
  // longer finds the phone.
  service.messaging.notify('1001', 'comment', '', {})
  const message = lost.client.createMessage(text('在吗'))
  await expect(lost.client.sendMessage(message)).rejects.toMatchObject({ code: 2024 })
  expect(lost.events.messageReceived).not.toHaveBeenCalled()
  expect(service.messaging.online()).toEqual([])
})

test('reports nothing of a login that was replaced', async () => {
  const { client, events } = await logIn('13800000001')
  const other = await signIn('13800000005')
  const pending = client.getUserStatus([])
  const login = client.login(String(other.im_user_id), other.im_user_sig)
  await expect(pending).rejects.toMatchObject({ code: 2024 })
  // Meant for the account just left, so the client must not report it.
  service.messaging.tell('1001', 'kickedOut')
  await login
  // This one goes to the new account. Its arrival shows that events do come through, which gives
  // the missing kickedOut its meaning.
  service.messaging.tell('1005', 'notReady')
  await vi.waitFor(() => expect(events.notReady).toHaveBeenCalledOnce())
  expect(events.kickedOut).not.toHaveBeenCalled()
})

// The failure has to arrive twice: as the rejected call and as one error event.
test('reports every call without a login as error 2024', async () => {
  const { client, events } = createClient()
  await expect(client.sendMessage(client.createMessage(text('在吗')))).rejects.toMatchObject({ code: 2024 })
  expect(events.error).toHaveBeenCalledExactlyOnceWith({ data: expect.objectContaining({ code: 2024 }) })
})

test('sends to nobody else than an account', async () => {
  const { client } = await logIn('13800000001')
  const draft = { ...text('在吗'), to: '' }
  await expect(client.sendMessage(client.createMessage(draft))).rejects.toMatchObject({
    message: '收信人不存在',
  })
})

test('lets nobody write in the name of another, nor without content', async () => {
  const { client } = await logIn('13800000001')
  // The service keeps only nick and avatar of a profile. A stored "from" would otherwise overwrite
  // the sender, as the profile is spread over the message.
  await client.updateMyProfile({ nick: '沈律师', avatar: '', from: '1009' } as Profile)
  expect(await client.sendMessage(client.createMessage(text('在吗')))).toMatchObject({ from: '1001' })
  const empty = { ...text(''), payload: null } as unknown as Draft<'TIMTextElem'>
  await expect(client.sendMessage(client.createMessage(empty))).rejects.toMatchObject({
    message: '消息内容有误',
  })
})
