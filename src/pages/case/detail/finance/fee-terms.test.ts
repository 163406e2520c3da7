/*
 * Runs one fee per way of payment through feeTerms and compares the rows that result. Each case
 * lists just the rows between the first and the last two, which are the same for all of them. The
 * rows are compared as an object keyed by label, so their order is not checked.
 */
import { expect, test } from 'vitest'
import type { CaseFinanceInfo } from '@/api/case-finance-record'
import { feeTerms } from './fee-terms'

const common = { amount: 9000, charge_type_text: '固定', pay_type_text: '分期', risk_type_text: '比例' }
/**
 * Amounts come as numbers and as strings. These add up to 9000.5, more than the fee of 9000, so no
 * former debt is shown.
 */
const parts = [{ amount: 4000 }, { amount: '5000.5' }]

// In the renewal case 9000 less 4000 and 3400.5 leaves 1599.5, which becomes the extra line.
test.each<[string, Partial<CaseFinanceInfo>, object]>([
  ['at once', { pay_type: 1 }, { 收费金额: ['9,000元'] }],
  [
    'in instalments',
    { pay_type: 2, receive_list: parts },
    { 收费金额: ['9,000元', ['一期', '4,000元'], ['二期', '5,000.50元']] },
  ],
  [
    'in instalments, with a debt from before a renewal',
    { pay_type: 2, receive_list: [{ amount: 4000 }, { amount: '3400.5' }] },
    { 收费金额: ['9,000元', ['一期', '4,000元'], ['二期', '3,400.50元'], ['续约前未付', '1,599.50元']] },
  ],
  ['in instalments yet to be agreed', { pay_type: 2 }, { 收费金额: ['9,000元'] }],
  [
    'by success',
    {
      pay_type: 3,
      risk_type: 2,
      refer_obj_text: '按判决金额',
      risk_percent_info: [{ risk_value_type_text: '0至100万元', percent: 18 }],
    },
    { 风险类型: ['比例'], 收费比例: ['按判决金额', ['0至100万元', '18%']] },
  ],
  [
    'by a fixed sum for success',
    { pay_type: 3, basic_final_amount: '', risk_type: 1, risk_amount: '66000.66' },
    { 风险类型: ['比例'], 风险收费: ['66,000.66元'] },
  ],
  [
    'partly by success',
    { pay_type: 4, basic_final_amount: 3000, risk_type: 1, risk_amount: 6000 },
    { 风险类型: ['比例'], 基础收费: ['3,000元'], 风险收费: ['6,000元'] },
  ],
  [
    'by stage',
    { pay_type: 5, receive_list: [{ step_name: '一审', amount: 9000 }] },
    { 收费金额: ['9,000元', ['一审:', '9,000元']] },
  ],
  ['in a way unknown here', { pay_type: 9 }, {}],
])('a fee that is paid %s', (_, fee, shown) => {
  // The shared fields hold no payment method or account, hence the dashes in the last two rows.
  const rows = feeTerms({ ...common, ...fee } as CaseFinanceInfo)
  expect(Object.fromEntries(rows.map(({ label, lines }) => [label, lines]))).toEqual({
    收费模式: ['固定/分期'],
    ...shown,
    收费方式: ['-'],
    收费账号: ['-'],
  })
})
