/*
 * Drives the messaging handlers with events raised in the local server edition and watches what
 * comes out of them: bus events, opened addresses, toasts and stored logins. The handlers are
 * subscribed once for the file, while storage, Pinia, server and login are set up anew before each
 * test. Most server events arrive asynchronously, so the tests wait for an effect that must come
 * and only then check what must not have happened.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { ConversationRecord } from '@/api/chat-record'
import { on } from '@/platform/bus'
import { systemLayer } from '@/platform/system'
import { addNavigationInterceptor } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import { messaging, systemAccount, type Message } from '@/platform/messaging'
import { storage } from '@/platform/storage'
import { useBadgeStore } from '@/store/modules/badge'
import {
  getCurrentUserConversationListStorage,
  setCurrentUserConversationListStorage,
} from '@/utils/im-conversation-cache'
import { getImUserInfoStore } from '@/utils/im-helper'
import { loginIM } from '@/utils/im-session'
import { getToken, isLoggedIn } from '@/utils/login'
import { setUserInfo } from '@/utils/userInfo'
import raiseMessage from '../../server/actions/600-message'
import raiseLoginEvent from '../../server/actions/610-messaging-login'
import type { Service } from '../../server/service'
import { signIn, startLocalEdition, startMessaging } from '../../server/testing'
import { getIMLoginStatus, initIM, onMessageReceived } from './messaging-events'

// Subscribed once, outside beforeEach, since the handlers fetch stores and login data at the time
// of each event and so work with the fresh ones of every test.
initIM()

const opened: string[] = []
// Addresses are decoded so that the JSON in a popup's params can be compared as plain text.
addNavigationInterceptor(['navigateTo', 'reLaunch'], ({ url }) => opened.push(decodeURIComponent(url)))

const emptyPage = () => null
const updateConversationList = vi.fn()
const messageReceived = vi.fn()
const messageRevoked = vi.fn()
const getUserProfile = vi.fn()
on('conversations-changed', updateConversationList)
on('messages-received', messageReceived)
on('messages-revoked', messageRevoked)
on('consultation-received', getUserProfile)
const updateMsgTotalCount = vi.fn()

let service: Service
beforeEach(async () => {
  vi.spyOn(console, 'log').mockReturnValue()
  storage.clear()
  setActivePinia(createPinia())
  // The listener of initIM calls useBadgeStore at each event, so the mock has to sit on the store
  // of the Pinia activated just above.
  useBadgeStore().updateMsgTotalCount = updateMsgTotalCount
  await mountPages({ '/pages/index/index': emptyPage, '/pages/login/login': emptyPage })
  service = startLocalEdition()
  await startMessaging(service)
  const login = await signIn()
  await setUserInfo()
  await loginIM(login)
  // Signing in can navigate and emit events too. Both records are emptied last, so that a test
  // counts only what it causes itself; the array is shortened in place because the interceptor
  // keeps pushing to it.
  opened.length = 0
  vi.clearAllMocks()
})
afterEach(() => {
  messaging.logout()
  vi.useRealTimers()
})

const raise = (kind: string) => raiseMessage.run(service, { kind })

test.each([
  ['match', '/pages/global-popup/consult-message?params={"id":'],
  ['demand', '/pages/global-popup/consult-service?params={"id":'],
  ['device', '/pages/global-popup/auth-message?params={"id":'],
])('a message of the kind %s opens its popup', async (kind, address) => {
  raise(kind)
  await vi.waitFor(() => expect(opened).toEqual([expect.stringContaining(address)]))
  expect(messageReceived).toHaveBeenCalledOnce()
})

// The payload is one that opens the consultation popup when the service sends it, so the sender
// alone makes openPopup turn it down.
test('nobody but the service opens a popup', async () => {
  service.messaging.post({
    from: '1003',
    to: '1001',
    conversationType: 'C2C',
    type: 'TIMCustomElem',
    payload: { data: 'TYPE_SERVICE_MATE_LAWYER', description: '', extension: '{"id":1}' },
  })
  // The list event follows the message by 500 ms, so by then a popup would already have been
  // recorded.
  await vi.waitFor(() => expect(updateConversationList).toHaveBeenCalledOnce())
  expect(messageReceived).toHaveBeenCalledOnce()
  expect(opened).toEqual([])
})

test('a message of a consultation refreshes the personal tab', async () => {
  raise('consult')
  await vi.waitFor(() => expect(getUserProfile).toHaveBeenCalledOnce())
  raise('text')
  // This event is emitted after the loop over the messages, so once the second has come, the text
  // message can no longer add a consultation event.
  await vi.waitFor(() => expect(messageReceived).toHaveBeenCalledTimes(2))
  expect(getUserProfile).toHaveBeenCalledOnce()
})

test('a revocation reaches the open chat and the list', async () => {
  raise('text')
  raise('revoked')
  const revoked = expect.objectContaining({ conversationID: 'C2C1003', isRevoked: true })
  await vi.waitFor(() => expect(messageRevoked).toHaveBeenCalledWith({ data: [revoked] }))
  // A revocation emits the list event at once, without the 500 ms debounce of received messages,
  // and ahead of the event for the open chat.
  expect(updateConversationList).toHaveBeenCalledBefore(messageRevoked)
})

// User 1001 is signed in. A notice that names 1002 concerns another member, so GROUP1 stays in the
// cached list.
test.each([
  ['1001', 'C2C2'],
  ['1002', 'GROUP1 C2C2'],
])('the removal of %s from a group leaves the conversations %s', async (to, left) => {
  const rows = ['GROUP1', 'C2C2'].map((conversation_id) => ({ conversation_id }))
  setCurrentUserConversationListStorage(rows as ConversationRecord[])
  const payload = { operationType: 4, groupProfile: { groupID: '1', to } }
  // Handed straight to the handler, which removes the conversation synchronously, so the cache can
  // be read on the next line.
  onMessageReceived({ data: [{ from: systemAccount, payload } as Message] })
  const ids = getCurrentUserConversationListStorage().map(({ conversation_id }) => conversation_id)
  expect(ids.join(' ')).toBe(left)
})

// The first burst at 0 ms would refresh at 500 ms, but the second at 300 ms moves that to 800 ms,
// which is where the two steps of 300 and 500 end. The open chats get each batch at once, hence
// two calls there. The badge follows the list event and is counted once as well.
test('a burst of messages refreshes the lists and the badge once', () => {
  vi.useFakeTimers()
  const data = Array<Message>(3).fill({ from: '1003', type: 'TIMTextElem' } as Message)
  onMessageReceived({ data })
  vi.advanceTimersByTime(300)
  onMessageReceived({ data })
  expect(messageReceived).toHaveBeenCalledTimes(2)
  expect(updateConversationList).not.toHaveBeenCalled()
  vi.advanceTimersByTime(500)
  expect(updateConversationList).toHaveBeenCalledOnce()
  expect(updateMsgTotalCount).toHaveBeenCalledOnce()
})

/**
 * Raises a login event and returns once its toast shows. Only timeouts are faked, and the callers
 * then step 1700 ms ahead to get past the 1500 ms for which the toast stays readable before the
 * login page opens.
 */
async function raiseEvent(event: string, toast: string) {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  raiseLoginEvent.run(service, { event })
  await vi.waitFor(() => expect(systemLayer.toast).toBe(toast))
}

test('a kick-out ends the login here and on the server', async () => {
  // Read beforehand, because the kick-out removes the token from the storage and the server's
  // session can then be looked up only by this copy.
  const token = getToken()!
  await raiseEvent('kickedOut', '您被踢下线...')
  // The expression is falsy only if both the token and the messaging identity are gone, which
  // happens before the login page opens.
  expect(getToken() || getImUserInfoStore()).toBeFalsy()
  await vi.advanceTimersByTimeAsync(1700)
  expect(opened).toEqual(['/pages/login/login'])
  expect(service.firm.sessions.has(token)).toBe(false)
})

test.each(['20002', '70001'])(
  'the error %s leads to the login page, also at the next start, and leaves the token',
  async (code) => {
    await raiseEvent(code, '用户登录已过期，请重新登陆')
    // The identity is still there while the toast is being read; the timeout clears it together
    // with the conversations.
    expect(getImUserInfoStore()).toBeDefined()
    await vi.advanceTimersByTimeAsync(1700)
    expect(opened).toEqual(['/pages/login/login'])
    expect([getToken(), getImUserInfoStore()]).toEqual([expect.any(String), undefined])
    // The token survives, yet the login no longer counts, which is what leads the next start to
    // the login page.
    await vi.waitFor(() => expect(isLoggedIn()).toBe(false))
  },
)

// The timeout remembers the token of the expired login. After the new sign-in it finds another one
// and returns before it clears the storage or navigates.
test('an expired messaging login clears nothing of a newer one', async () => {
  await raiseEvent('70001', '用户登录已过期，请重新登陆')
  await loginIM(await signIn())
  await vi.advanceTimersByTimeAsync(1700)
  expect(opened).toEqual([])
  expect(getImUserInfoStore()).toBeDefined()
})

// Asking for the own status makes a client without a login report error 2024, and onError answers
// that with a login from the stored id and signature. The second half shows that notReady leaves
// this identity in place, although it clears the conversations.
test('a client without a login signs in again with the stored identity', async () => {
  messaging.logout()
  await vi.waitFor(() => expect(service.messaging.online()).toEqual([]))
  getIMLoginStatus()
  await vi.waitFor(() => expect(service.messaging.online()).toEqual(['1001']))

  raiseLoginEvent.run(service, { event: 'notReady' })
  await vi.waitFor(() => expect(service.messaging.online()).toEqual([]))
  getIMLoginStatus()
  await vi.waitFor(() => expect(service.messaging.online()).toEqual(['1001']))
})
