import { h } from 'vue'
import { expect, test, vi } from 'vitest'
import type { BidInfo } from '@/api/bid-record'
import { mountPages } from '@/platform/pages/testing'
import BidBasicInfo from './bid-basic-info.vue'

const show = async (data: Partial<BidInfo>) =>
  (await mountPages({ '/bid': () => h(BidBasicInfo, { data }) })).app

test.each([
  ['ggzy.example.com/notice/1', 'http://ggzy.example.com/notice/1'],
  ['https://zb.example.com/', 'https://zb.example.com/'],
  ['HTTP://zb.example.com/', 'http://zb.example.com/'],
  ['javascript:alert(1)', undefined],
])('the notice at %s opens as %s', async (digest, opened) => {
  const open = vi.spyOn(globalThis, 'open').mockReset()
  const app = await show({ digest })
  await app.get('button').trigger('click')
  expect(open.mock.calls[0]?.[0]).toBe(opened)
})

test.each([
  [1, true],
  [2, false],
])('a bid of type %i shows price and term: %s', async (bid_type, shown) => {
  const bid = { bid_type, amount: 90000, start_end_time: ['2027-02-01', '2028-01-31'] }
  const text = (await show(bid)).text()
  expect([text.includes('90000'), text.includes('2027-02-01至2028-01-31')]).toEqual([shown, shown])
})
