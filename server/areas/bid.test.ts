import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import type { Tender } from '../seed/tenders.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

test('a tender is taken once the firm has applied for it, also when the application is sent again', async () => {
  const { type, url_id } = service.firm.tenders.find(({ sub_type }) => sub_type === '招标')!
  const flags = () => answerOf($api.bid.detail({ type, url_id }))
  expect(await flags()).toEqual({ show_bid: true, can_bid: true })
  const [{ client_id }] = service.firm.bids
  const application = { name: '法律顾问服务采购', client_id }
  await answerOf($api.project.addBid({ ...application, url_id }))
  expect(await flags()).toEqual({ show_bid: true, can_bid: false })
  await answerOf($api.project.editBid({ ...application, id: service.firm.bids.at(-1)!.id }))
  expect(await flags()).toEqual({ show_bid: true, can_bid: false })
})

test.each<[name: string, conditions: object, fits: (tender: Tender) => boolean]>([
  ['a province', { area_code: ['330000'] }, ({ province }) => province === '浙江省'],
  ['a range of amounts', { bidding_budget: '50-90' }, ({ budget }) => budget >= 50 && budget <= 90],
  ['an amount of the list', { bidding_budget: '5' }, ({ budget }) => budget >= 500],
  ['words, of which one is enough', { query: '医院 教育局' }, ({ title }) => /医院|教育局/.test(title!)],
])('finds tenders by %s', async (_, conditions, fits) => {
  const { total, list } = await answerOf($api.bid.getList({ ...conditions, page: 1, page_size: 100 }))
  const wanted = service.firm.tenders.filter(fits).map(({ url_id }) => url_id)
  expect(wanted.length).toBeGreaterThan(0)
  expect(list.map(({ url_id }) => url_id)).toEqual(wanted)
  expect(total).toBe(wanted.length)
})

test('holds ten subscriptions, the newest first', async () => {
  const add = (query: string) => answerOf($api.bid.addSubscribe({ query }))
  for (const query of '甲乙丙丁戊己庚') await add(query)
  const subscriptions = await answerOf($api.bid.getSubscribeList())
  expect([subscriptions.length, subscriptions[0].query]).toEqual([10, '庚'])
  await expect(add('辛')).rejects.toThrow('订阅数量已达上限')
})
