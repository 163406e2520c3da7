/*
 * Tests bidding, tender search and subscriptions by calling $api against a local service and
 * comparing the answers with the records in service.firm. Every test gets a new service and a
 * fresh sign-in, so the bids and subscriptions one test adds don't reach the next.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import type { Tender } from '../records/tenders.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  // The service has to be running before signIn, which already calls it.
  service = startLocalEdition()
  await signIn()
})

test('a tender is applied for once, before its deadline', async () => {
  const open = service.firm.tenders.filter(({ sub_type }) => sub_type === '招标')
  // Deadlines are in seconds and Date.now() in milliseconds, hence the division.
  const isOver = ({ bid_deadline_time }: Tender) => bid_deadline_time! < Date.now() / 1000
  const { url_id } = open.find((tender) => !isOver(tender))!
  // Without an argument it asks about the open tender; the last part of the test passes the late
  // one.
  const flags = (tender = url_id) => answerOf($api.bid.detail({ url_id: tender }))
  const [{ client_id }] = service.firm.bids
  const apply = (tender = url_id) =>
    answerOf($api.project.addBid({ name: '法律顾问服务采购', client_id, url_id: tender }))
  expect(await flags()).toEqual({ show_bid: true, can_bid: true })
  await apply()
  expect(await flags()).toEqual({ show_bid: true, can_bid: false })
  await expect(apply()).rejects.toThrow('本所已创建该项目的投标')

  const { url_id: late } = open.find(isOver)!
  expect(await flags(late)).toEqual({ show_bid: false, can_bid: false })
  await expect(apply(late)).rejects.toThrow('投标已截止')
})

test('whoever takes his bid back leaves the tender to his colleagues, and comes back only if none has applied', async () => {
  const { approvals, bids, tenders } = service.firm
  // The deadline has to lie ahead, or the bid would be refused for that reason instead.
  const { url_id } = tenders.find(
    ({ sub_type, bid_deadline_time }) => sub_type === '招标' && bid_deadline_time! > Date.now() / 1000,
  )!
  const form = { name: '法律顾问服务采购', client_id: bids[0].client_id, url_id }
  const apply = () => answerOf($api.project.addBid(form))
  // Takes the last approval for the one just filed, so it has to follow directly on an application
  // by the same person.
  const takeBack = () => answerOf($api.flow.cancel({ id: approvals.at(-1)!.id }))
  await apply()
  const { id } = bids.at(-1)!
  // Sends the id of the bid taken back, so it renews that bid instead of adding another.
  const applyAgain = () => answerOf($api.project.editBid({ ...form, id }))
  await takeBack()
  await applyAgain()
  await takeBack()
  // The second time, a colleague applies in between, and so the first person's return is refused.
  await signIn('13800000009')
  await apply()
  await signIn()
  await expect(applyAgain()).rejects.toThrow('本所已创建该项目的投标')
})

// Each row pairs the conditions sent with a test of the same meaning on the records. The range
// 50-90 includes both ends.
test.each<[name: string, conditions: object, fits: (tender: Tender) => boolean]>([
  ['a province', { area_code: ['330000'] }, ({ province }) => province === '浙江省'],
  ['a range of amounts', { bidding_budget: '50-90' }, ({ budget }) => budget >= 50 && budget <= 90],
  ['an amount of the list', { bidding_budget: '5' }, ({ budget }) => budget >= 500],
  ['a city', { query: '杭州', query_scope: 'all' }, ({ city }) => city === '杭州市'],
  ['words, of which one is enough', { query: '医院 教育局' }, ({ title }) => /医院|教育局/.test(title!)],
  ['words with a comma between them', { query: '医院、教育局' }, ({ title }) => /医院|教育局/.test(title!)],
])('finds tenders by %s', async (_, conditions, fits) => {
  const { total, list } = await answerOf($api.bid.getList({ ...conditions, page: 1, page_size: 100 }))
  const wanted = service.firm.tenders.filter(fits).map(({ url_id }) => url_id)
  // Without this, a condition that matches nothing would pass by comparing two empty lists.
  expect(wanted.length).toBeGreaterThan(0)
  // Compares the order too: results come in the order of firm.tenders.
  expect(list.map(({ url_id }) => url_id)).toEqual(wanted)
  expect(total).toBe(wanted.length)
})

test('holds ten subscriptions, the newest first', async () => {
  const add = (query: string) => answerOf($api.bid.addSubscribe({ query }))
  // The loop adds one subscription per character, seven in all. The ten expected below therefore
  // include three that were there from the start.
  for (const query of '甲乙丙丁戊己庚') await add(query)
  const subscriptions = await answerOf($api.bid.getSubscribeList())
  expect([subscriptions.length, subscriptions[0].query]).toEqual([10, '庚'])
  await expect(add('辛')).rejects.toThrow('订阅数量已达上限')
})
