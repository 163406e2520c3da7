/*
 * Checks which rows about money and payee a reimbursement shows, depending on how many expenses it
 * has and how much was paid in advance. Each entry of the table changes part of one basic record,
 * and sumsOf mounts the view on it and keeps just the rows in question.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import type { ReimburseBody } from '@/api/approval-finance-record'
import type { ApiCallResult } from '@/api/request'
import { settle } from '@/platform/pages/testing'
import Reimbursement from './normal_approve_reimburse.vue'

const detail = vi.spyOn($api.approve, 'detailReimburseForApp')

const line = { use: '交通费', amount: 500 }
/**
 * Nothing of the advance is used up yet, so the open amount equals the full one.
 */
const advance = (id: number, amount: string) => ({
  id,
  approve_type: 'normal_approve_payout',
  name: '保全费',
  create_time_text: '2027-01-01',
  amount,
  wait_deal_amount: amount,
})

/** The rows about sums, as they read. */
async function sumsOf(body: Partial<ReimburseBody>) {
  // The total stays 1000 unless an entry replaces it; it is not added up from the lines.
  const record = { body: { son_type: 1, total_amount: 1000, receive_name: '宋知夏', ...body } }
  detail.mockResolvedValue([null, { data: { code: 1, data: record } }] as unknown as ApiCallResult<never>)
  const pageOptions = { id: 1, approve_type: 'normal_approve_reimburse' }
  const view = mount(Reimbursement, { props: { pageOptions } })
  await settle()
  return view
    .findAll('.kx-label')
    .map((row) => row.text())
    .filter((text) => /^(申请总额|核销金额|名称|支付金额)/.test(text))
}

// A total is expected only from two expenses on, whether they share a group or not. With advances,
// 100.10 and 200.20 make 300.30, which leaves 699.70 of 1000 to pay. Where 1000 is covered in
// full, neither a payee nor a payment is shown.
test.each<[string, Partial<ReimburseBody>, string[]]>([
  ['one expense', { info: [{ fee_info: [line] }] }, ['名称宋知夏']],
  ['two expenses of one case', { info: [{ fee_info: [line, line] }] }, ['申请总额1,000元', '名称宋知夏']],
  [
    'two groups of one expense',
    { info: [{ fee_info: [line] }, { fee_info: [line] }] },
    ['申请总额1,000元', '名称宋知夏'],
  ],
  [
    'a part that was paid in advance',
    { payout_list: [advance(1, '100.10'), advance(2, '200.20')] },
    ['核销金额300.30元', '名称宋知夏', '支付金额699.70元'],
  ],
  ['all of it paid in advance', { payout_list: [advance(1, '1000')] }, ['核销金额1,000元']],
])('a reimbursement of %s', async (_, body, sums) => {
  expect(await sumsOf(body)).toEqual(sums)
})
