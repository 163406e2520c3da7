/*
 * Exercises a lawyer's card, profile and public page together, through the typed API on the
 * lawyer's side and through a plain request on the visitor's. A service is started and signed in
 * to before each test, and the edits are then checked by visiting person 1001 as a client would. A
 * visit with source 4 shows the card, one without a source the shared home page.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { keep } from '../files.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

const { lawyer, user } = $api

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/** What a client sees who opens a link. */
async function visit(id: number, source?: number) {
  // `JSON.stringify` leaves out an undefined `source`, so `visit(1001)` really sends none.
  const body = JSON.stringify({ source, visitor: 'somebody' })
  const answer = await service.app.request(`/h5/data/lawyer-cards/${id}`, { method: 'POST', body })
  return (await answer.json()).data
}

test('a new number stands on the card and behind its old links, and leaves the login alone', async () => {
  // `practice_info` is split off because the rest is sent back as the body of the edit.
  const { practice_info, ...card } = await answerOf(lawyer.cardEditPost())
  await answerOf(lawyer.cardEdit({ ...card, basic: { ...card.basic, phone: '13900001111' } }))
  expect((await answerOf(lawyer.card({ id: 1001 }))).basic.phone).toBe('13900001111')
  expect((await visit(1001, 4)).basic.phone).toBe('13900001111')
  // Signing in with the defaults still works, which shows that the new number on the card did not
  // touch the login.
  await signIn()
  // Called without `answerOf`, so that the refusal arrives as the second element and can be
  // examined.
  const [, refused] = await lawyer.cardEdit({ ...card, basic: { ...card.basic, phone: '' } })
  expect(refused!.data).toMatchObject({ code: 0, msg: '请输入手机号' })
})

test('a visit counts for its source, and hidden sections stay hidden', async () => {
  const before = await answerOf(lawyer.cardStatTotal({ source: 4 }))
  const all = await answerOf(lawyer.cardStatTotal({}))
  const { show_set } = await answerOf(lawyer.cardEditPost())
  // The code of a section in `show_set`; it has nothing to do with the visit source 4 used around
  // it.
  const introduction = 4
  // The call takes the sections that stay visible, hence everything except the introduction.
  await answerOf(lawyer.cardHidden({ list: show_set.filter((code) => code !== introduction) }))
  const card = await visit(1001, 4)
  expect(card).toMatchObject({ lawyer_introduce: '', basic: { name: '沈亦舟' } })
  // The single visit above has to raise both totals by exactly one, the one for its source and the
  // one over all sources.
  expect((await answerOf(lawyer.cardStatTotal({ source: 4 }))).view_total).toBe(before.view_total + 1)
  expect((await answerOf(lawyer.cardStatTotal({}))).view_total).toBe(all.view_total + 1)
})

test('a profile keeps what an update does not name', async () => {
  const profile = () => answerOf($api.lawyerDetail.getLawyerDetailInfo({ id: 1001 }))
  const { avatar, index_info } = await profile()
  await answerOf(user.updateDetail({ lawyer_introduce: '<b>新</b>' }))
  // Sent apart from the introduction on purpose: the second update must not clear what the first
  // one set.
  await answerOf(user.updateDetail({ incident_list: [1, 2] }))
  const changed = await profile()
  expect(changed.avatar).toBe(avatar)
  expect(changed.index_info!.lawyer_introduce).toBe('<b>新</b>')
  expect(changed.index_info!.incident_list.map(({ name }) => name)).toEqual(['合同纠纷', '婚姻家事'])
  // Three entries before and two after show that the list was replaced, not added to.
  expect(index_info!.incident_list).toHaveLength(3)
})

test('a shared home page tells what its lawyer has changed there, the card what he wrote for it', async () => {
  const before = await visit(1001, 4)
  await answerOf(user.updateDetail({ lawyer_introduce: '新' }))
  await answerOf(user.updateDetail({ incident_list: [1] }))
  // The card has its own texts, so changes to the profile must leave it equal in every field.
  expect(await visit(1001, 4)).toEqual(before)
  expect(await visit(1001)).toMatchObject({ lawyer_introduce: '新', incident_list: [{ name: '合同纠纷' }] })
  // Set directly in the firm's data; the hidden block then comes back as an empty text.
  service.firm.hiddenBlocks.set(1001, new Set(['introduce']))
  expect((await visit(1001)).lawyer_introduce).toBe('')
})

test("an uploaded portrait stands on the card, too, and is kept under no single phone's address", async () => {
  const { url } = keep(service.firm, new Blob(['picture']), 'avatar.png')
  // Same path as the kept file but under another host, as a phone on the local network might send
  // it; the stored address must be the one that `keep` gave.
  await answerOf(user.updateDetail({ avatar: `http://10.0.0.7:5173${new URL(url).pathname}` }))
  expect(service.firm.people.find(({ id }) => id === 1001)!.avatar).toBe(url)
  expect((await visit(1001, 4)).basic.avatar).toContain(new URL(url).pathname)
})
