/*
 * Runs the message list and the store of unsent messages against a local service. The service's
 * own messages are the measure: what a chat shows is compared with them by sequence, after live
 * messages, deletions, lost connections and restarts. A new Pinia plays the restarted app or
 * another window, since localStorage outlives it. Each test begins with empty storage, a fresh
 * service and a login, in this order, and ends with a logout.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import type { MessageRecord } from '@/api/chat-record'
import { answerOf } from '@/api/request'
import { fileAddress } from '@/platform/files'
import { messaging } from '@/platform/messaging'
import * as unsentFiles from '@/platform/unsent-files'
import { rowOf, useImStore } from '@/store/modules/im'
import { loginIM } from '@/utils/im-session'
import { camelToUnderline } from '@/utils/plain'
import { seenBy } from '../../../../server/messaging'
import type { Service } from '../../../../server/service'
import { signIn, startLocalEdition, startMessaging } from '../../../../server/testing'
import { useMessages } from './use-messages'

let service: Service
let id: number
beforeEach(async () => {
  localStorage.clear()
  setActivePinia(createPinia())
  service = startLocalEdition()
  await startMessaging(service)
  await loginIM(await signIn())
  id = (await answerOf($api.dialog.getInfo({ conversation_id: 'C2C1009' }))).id
})
afterEach(() => messaging.logout())

const openChat = () => useMessages({ query: () => ({ id }), liveId: () => 'C2C1009', isService: false })

const letter = (text: string) =>
  ({ type: 'TIMTextElem', payload: { text }, from: '1009', to: '1001', conversationType: 'C2C' }) as const

const sequences = ({ rows }: ReturnType<typeof openChat>) => rows.value.map(({ sequence }) => sequence)

/** The newest of the conversation, as the server has them. */
function kept(count: number) {
  // Both ends must be among the two, which takes either direction and leaves out other chats. A
  // count of 0 would give all messages, since slice(-0) starts at the front.
  const sides = ['1001', '1009']
  const own = service.firm.messages.filter(({ from, to }) => sides.includes(from) && sides.includes(to))
  return own.slice(-count).map(({ sequence }) => sequence)
}

test('reads on without a gap or a repetition while messages come and go', async () => {
  const chat = openChat()
  await chat.reload()
  // More than one page of 30, so the server's pages shift by over a page. With 30 rows read and 35
  // added, 65 are held: floor(65 / 30) + 1 asks for page 3, rows 61 to 90, of which 5 are known
  // and 25 are new.
  for (let count = 0; count < 35; count++) {
    const row = camelToUnderline<MessageRecord>(seenBy('1001', service.messaging.post(letter('新'))))
    chat.add(row)
    // The same row again has the same key and must be ignored.
    chat.add(row)
  }
  await chat.loadOlder()
  await chat.loadOlder()
  expect(sequences(chat)).toEqual(kept(chat.rows.value.length))
  expect(chat.rows.value.length).toBeGreaterThan(90)

  // The newest row, taken from the end of the list.
  const [first] = chat.rows.value.slice(-1)
  await $api.chats.delMessage({ message_ids: [first.sequence], type: 'C2C' })
  chat.drop(first)
  await chat.loadOlder()
  // The service still keeps the deleted message as its newest, so one more is fetched and the last
  // is cut off.
  expect(sequences(chat)).toEqual(kept(chat.rows.value.length + 1).slice(0, -1))
})

test('takes what it has missed, also while older messages are on their way', async () => {
  const chat = openChat()
  await chat.reload()
  // Changed directly in the service's data, so no live event tells the chat. Sequences start at 1,
  // hence the index is one less.
  service.firm.messages[kept(1)[0] - 1].isRevoked = true
  const { sequence } = service.messaging.post(letter('漏掉的'))
  // The new message has moved the pages by one, so the older page begins with a row that is
  // already held, while catchUp brings in the newest page.
  await Promise.all([chat.catchUp(), chat.loadOlder()])
  expect(sequences(chat).at(-1)).toBe(sequence)
  expect(chat.rows.value.at(-2)!.is_revoked).toBe(true)
})

/**
 * Leaves a message in the store's unsent list without delivering it; tests that want it sent call
 * deliver themselves.
 */
const write = (text: string) => {
  const message = messaging.createMessage({ ...letter(text), to: '1009' })
  const row = rowOf(message)
  useImStore().write(message, row)
  return row
}
const texts = ({ rows }: ReturnType<typeof openChat>) =>
  rows.value.slice(-2).map(({ payload }) => payload.text)

test('what could not be sent outlives the app, and arrives once however often it is tried', async () => {
  const row = write('在路上')
  // Without a login the delivery must fail, and the message stays in storage.
  messaging.logout()
  await expect(useImStore().deliver(row)).rejects.toBeTruthy()

  // The restarted app finds the message in storage and shows it as failed, even before a login.
  setActivePinia(createPinia())
  const chat = openChat()
  await chat.reload()
  expect(chat.rows.value.at(-1)).toMatchObject({ status: 'fail', payload: { text: '在路上' } })

  await loginIM(await signIn())
  const again = chat.rows.value.at(-1)!
  // Two attempts at once on the same row must leave a single message at the service.
  await Promise.all([useImStore().deliver(again), useImStore().deliver(again)])
  expect(again).toMatchObject({ status: 'success', sequence: service.firm.messages.length })
  expect(
    service.firm.messages.filter(({ payload }) => 'text' in payload && payload.text === '在路上'),
  ).toHaveLength(1)
  // Another restart shows that the sent message has gone from storage, too.
  setActivePinia(createPinia())
  expect(useImStore().unsent).toEqual([])
})

test('two windows keep what the other one could not send', () => {
  const windows = [createPinia(), createPinia()]
  // Both stores exist before either writes, so neither starts out with the other's message. The
  // second write must not replace the first.
  windows.forEach((pinia) => useImStore(pinia))
  for (const [index, pinia] of windows.entries()) {
    setActivePinia(pinia)
    write(`窗口${index}`)
  }
  setActivePinia(createPinia())
  expect(useImStore().unsent.map(({ row }) => row.payload.text)).toEqual(['窗口0', '窗口1'])
})

test('a picture goes out again, however long the phone looks for it after a restart', async () => {
  const picture = new File(['picture'], '现场.png', { type: 'image/png' })
  const message = messaging.createMessage({
    ...letter(''),
    type: 'TIMImageElem',
    payload: { url: '' },
    to: '1009',
  })
  useImStore().write(message, rowOf(message), fileAddress(picture))

  // The promise hands its resolve function to find as soon as it is made, so the test decides when
  // the file turns up.
  let find = (_file: File) => {}
  vi.spyOn(unsentFiles, 'unsentFile').mockReturnValue(new Promise((resolve) => (find = resolve)))
  setActivePinia(createPinia())
  const [{ row }] = useImStore().unsent
  const sent = useImStore().deliver(row)
  // Delivery is already waiting for the file here; awaiting it before this call would never end.
  find(picture)
  await sent
  expect(row.status).toBe('success')
})

test('a message whose answer was lost shows as sent', async () => {
  const row = write('收到')
  // Sent past the store, which therefore still counts the message as unsent, just as when the
  // answer got lost.
  await messaging.sendMessage(useImStore().unsent[0].message)
  const chat = openChat()
  await chat.reload()
  expect(texts(chat)).toEqual([expect.stringContaining('青檐客户来访'), '收到'])
  // The service's row has taken the place of the local one, which newOf recognises by its random
  // number and sender.
  expect(chat.rows.value.at(-1)).not.toBe(row)
  expect(useImStore().unsent).toEqual([])
})

test('rows stand as the service has them, whatever came late', async () => {
  const chat = openChat()
  // Only the first request fails; the spy lets later ones through to the real call.
  const ask = vi
    .spyOn($api.chats, 'getChatMessageList')
    .mockResolvedValueOnce([{ errMsg: 'request:fail' }] as never)
  await chat.reload()
  expect(chat.failure.value).toBeTruthy()
  const receive = (text: string) =>
    chat.add(camelToUnderline<MessageRecord>(seenBy('1001', service.messaging.post(letter(text)))))
  receive('网络好了吗')
  // One live row is held, so the newest page brings 29 others: fewer than 30, hence they are added
  // without a reload. They come after a newer row and have to be sorted in front of it. The
  // failure still stands then, so older messages are loaded, too, which clears it.
  await chat.catchUp()
  ask.mockRestore()
  expect(chat.failure.value).toBeUndefined()
  expect(sequences(chat)).toEqual(kept(chat.rows.value.length))

  const row = write('同意')
  // Marked by hand, without an attempt to send.
  row.status = 'fail'
  chat.add(row)
  receive('对方改口了')
  // An unsent row stays last, even behind messages that arrive after it was written.
  expect(texts(chat)).toEqual(['对方改口了', '同意'])
  // Once delivered, the row is ordered by the service's time and sequence, so the next message
  // comes after it.
  await useImStore().deliver(row)
  receive('好的')
  expect(texts(chat)).toEqual(['同意', '好的'])
  expect(sequences(chat)).toEqual(kept(chat.rows.value.length))
})
