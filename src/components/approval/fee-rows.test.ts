/*
 * Checks the rows in which a case's fee and its refund are shown. Each row is flattened by `told`
 * to its label followed by its lines, so an expectation reads like the screen. The table sends one
 * fee after another through `feeRows`, and the last test calls `refundRows` with and without an
 * account.
 */
import { expect, test } from 'vitest'
import type { FeeInfo, RefundTerms } from '@/api/approval-case-record'
import { feeRows, refundRows, type FeeRow } from './fee-rows'

/**
 * flat() opens the lines that have two ends, so ['100万以内', '8%'] reads '100万以内 8%'.
 */
const told = (rows: FeeRow[]) => rows.map(({ label, lines }) => [label, ...lines.flat()].join(' '))

test.each<[string, FeeInfo, string[]]>([
  ['a single payment', { pay_type: 1, amount: '1000.00' }, ['收费金额 1,000元']],
  [
    'instalments',
    { pay_type: 2, receive_list: [{ amount: 1000 }, { amount: '' }, { amount: 2500.5 }] },
    ['收费金额 3,500.50元 一期：1,000元 二期：0元 三期：2,500.50元'],
  ],
  ['instalments without any', { pay_type: 2, receive_list: [] }, ['收费金额 0元']],
  [
    'stages, one of them unclear',
    { pay_type: 5, receive_list: [{ step_name: '一审', amount: '面议' }] },
    ['收费金额 0元 一审：0元'],
  ],
  [
    'a share of what is won',
    {
      pay_type: 3,
      amount: 0,
      risk_type: 2,
      refer_obj_text: '按回款',
      risk_percent_info: [
        { risk_value_type_text: '100万以内', percent: 8 },
        { risk_value_type_text: '以上', percent: '' },
      ],
    },
    ['收费比例 按回款 100万以内 8%'],
  ],
  [
    'a basic and a fixed part',
    { pay_type: 4, amount: 5000, risk_type: 1, risk_amount: 20000 },
    ['基础收费 5,000元', '风险收费 20,000元'],
  ],
])('the fee as %s', (_, fee, rows) => {
  // No fee here has a charge_type_text, so the first row is '收费模式 -' throughout.
  expect(told(feeRows(fee))).toEqual(['收费模式 -', ...rows])
})

test('money goes back to an account only where one is named', () => {
  const terms: RefundTerms = { amount: 300, risk_amount: 0, refund_mode: 1, refund_mode_text: '现金' }
  // Way of payment 4 labels its basic part, and the risk part of 0 gets no line.
  expect(told(refundRows(4, terms))).toEqual(['退款金额 基础：300元', '退款方式 现金'])
  const account = {
    ...terms,
    refund_mode: 3,
    client_name: '青檐',
    name: '青檐',
    bank_account: '6222021202018844',
  }
  expect(told(refundRows(1, account))).toEqual([
    '退款金额 300元',
    '退款方式 现金',
    '客户 青檐',
    '收款人名称 青檐',
    '开户行 -',
    '银行账号 6222 0212 0201 8844',
    '联系电话 -',
  ])
})
