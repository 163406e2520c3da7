/*
 * Mounts the basic information of a bid and checks which address its notice opens and which rows
 * it shows. For a plain bid the type decides on price and term, while an approval carries its own
 * `show_` flags.
 */
import { h } from 'vue'
import { expect, test, vi } from 'vitest'
import type { BidFlags, BidInfo } from '@/api/bid-record'
import { mountPages } from '@/platform/pages/testing'
import BidBasicInfo from './bid-basic-info.vue'

const show = async (data: Partial<BidInfo & BidFlags>, isApproval = false) =>
  (await mountPages({ '/bid': () => h(BidBasicInfo, { data, isApproval }) })).app

test.each([
  ['ggzy.example.com/notice/1', 'http://ggzy.example.com/notice/1'],
  ['https://zb.example.com/', 'https://zb.example.com/'],
  ['HTTP://zb.example.com/', 'http://zb.example.com/'],
  ['javascript:alert(1)', undefined],
])('the notice at %s opens as %s', async (digest, opened) => {
  // The spy outlives a case, so earlier calls are cleared; otherwise calls[0] would be that of the
  // first case.
  const open = vi.spyOn(globalThis, 'open').mockClear().mockReturnValue(null)
  const app = await show({ digest })
  await app.get('button').trigger('click')
  // A missing call also reads as undefined, which is how the javascript: address is expected to
  // end.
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

test('an approval says itself which of the rows it has', async () => {
  const bid = { bid_type: 1, amount: 90000, subject_amount: 2000, show_subject_amount: true }
  const text = (await show(bid, true)).text()
  // Type 1 alone would show the price, but in an approval 预算金额 needs `show_amount`.
  expect([text.includes('预算金额'), text.includes('保证金2000')]).toEqual([false, true])
  expect((await show({ amount: 90000, show_amount: true }, true)).text()).toContain('预算金额90000')
})
