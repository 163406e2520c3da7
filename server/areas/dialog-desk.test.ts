/*
 * Tests the online desk through the API calls of the client, against a local edition that starts
 * anew for each test. The tests read answers, but also reach into service.firm to find records or
 * to bring about a situation that no call here offers. Signing in again switches the caller, which
 * is how two agents compete for one visitor.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { conversationsOf } from '../chats/conversations.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * Looks at one page of 50, so a text counts as absent when it is not on that page.
 */
const textsIn = async (id: number) =>
  (await answerOf($api.chats.getChatMessageList({ id, page_size: 50 }))).rows.map(
    ({ payload }) => payload.text,
  )

test('each visit holds its own words, whoever served it, and leaves the ordinary chat to others', async () => {
  const { peer: client } = service.firm.dialogs.find(({ visit }) => visit?.state === 'serving')!
  const { rows } = await answerOf($api.consult.userHistoryList({ user_id: client }))
  // One client, two visits, two rows: each names the person who served that visit.
  expect(rows.map(({ service_profile }) => service_profile?.nick)).toEqual(['宋知夏', '沈亦舟'])
  expect((await textsIn(rows[0].dialog_id)).at(-1)).toBe('借条上没有写利息，可以要吗？')

  const me = service.firm.people.find(({ id }) => id === 1001)!
  // A function rather than a value, because the same look is taken before and after the new
  // message.
  const ordinary = () =>
    conversationsOf(service.firm, me).find(({ conversation_id }) => conversation_id === `C2C${client}`)
  expect(ordinary()).toBeUndefined()
  // Status 3 lists the visits still being served, so the id has to be fetched before the visit
  // ends.
  const [{ dialog_id: id }] = (await answerOf($api.dialog.serviceConsultList({ status: 3 }))).rows
  await answerOf($api.dialog.endService({ id }))
  // The end is kept in whole seconds. Moved back by one, it lies before a message posted within
  // the same second, which then belongs to the ordinary chat.
  service.firm.dialogs.find((dialog) => dialog.id === id)!.visit!.end -= 1
  service.messaging.post({
    from: client,
    to: '1001',
    conversationType: 'C2C',
    type: 'TIMTextElem',
    payload: { text: '律师，我还有一个问题' },
  })
  expect(ordinary()?.last_message?.message_for_show).toBe('律师，我还有一个问题')
  expect(await textsIn(id)).not.toContain('律师，我还有一个问题')
})

test('a visitor is handed only to who is online', async () => {
  const agents = async () =>
    (await answerOf($api.OnlineConsultation.getOnlineListForOption({ id: 1 }))).map(({ id }) => id)
  expect(await agents()).toEqual([1008, 1009])
  // The state is set on the record, and the next call already leaves 1009 out.
  service.firm.agentStates.get(1009)!.online_status = 1
  expect(await agents()).toEqual([1008])
})

test('whoever comes second hears that the visitor is served', async () => {
  const [{ id }] = (await answerOf($api.consult.waitList({}))).rows
  await answerOf($api.consult.get({ id }))
  await signIn('13800000009')
  await expect(answerOf($api.consult.get({ id }))).rejects.toThrow('手慢了，该会话已被接走')
  // The visitor taken above no longer waits, and the refused attempt has not changed the count.
  expect((await answerOf($api.dialog.serviceConsultTotal())).wait).toBe(2)
  await signIn('13800000007')
  expect((await answerOf($api.consult.waitList({}))).rows).toEqual([])
})
