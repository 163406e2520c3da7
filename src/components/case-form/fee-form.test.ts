/*
 * Tests the rules behind the fee section without mounting it: what is sent for each way of
 * payment, how bands of percentages join and are judged, which cap applies, and how a total is
 * written. The tests share one set of rates and the bands derived from it.
 */
import { expect, test } from 'vitest'
import {
  bandFault,
  bandText,
  capOf,
  defaultBands,
  emptyFee,
  feeData,
  joinBands,
  totalOf,
  type FeeForm,
} from './fee-form'

/**
 * Code 0 marks the band without an upper bound, whose cap holds for whatever exceeds the others.
 */
const rates = [
  { code: 100, max: 18 },
  { code: 500, max: 15 },
  { code: 0, max: 6 },
]
const stages = [{ step_id: 11, step_name: '一审', amount: 5 }]
const bands = defaultBands(rates)

test.each<[string, Partial<FeeForm>, object]>([
  ['nothing is chosen', {}, {}],
  ['it is paid at once', { pay_type: 1 }, { amount: 7 }],
  ['it is paid in instalments', { pay_type: 2 }, { receive_list: [{ amount: 5 }] }],
  ['it is paid by stage', { pay_type: 5 }, { receive_list: stages }],
  ['success alone is paid', { pay_type: 3, risk_type: 1 }, { risk_type: 1, risk_amount: 9 }],
  [
    'success is paid by percentage, too',
    { pay_type: 4, risk_type: 2 },
    { risk_type: 2, refer_obj: 3, risk_percent_info: bands, amount: 7 },
  ],
])('only what belongs to the way of payment is sent when %s', (_name, chosen, terms) => {
  // Every term is filled in, so one that does not belong to the chosen way would show up in what
  // is sent.
  const filled = { amount: 7, receive_list: stages, risk_amount: 9, refer_obj: 3, risk_percent_info: bands }
  const { charge_type, pay_type, pay_mode_type, pay_mode, ...sent } = feeData({
    ...emptyFee(),
    ...filled,
    ...chosen,
  })
  expect(sent).toEqual(terms)
})

// A percentage of 0 counts as none. In [10, 0, 5.5] the gap lies between two filled bands and is a
// fault; in ['', 0, 5.5] only the last is filled, so nothing lies between.
test.each([
  [['', '', ''], '至少输入一个比例'],
  [[10, '', 5.5], '不可跨行输入比例'],
  [[10, 0, 5.5], '不可跨行输入比例'],
  [[10, 8, ''], undefined],
  [['', 0, 5.5], undefined],
])('bands with the percentages %j', (percents, fault) => {
  expect(bandFault(bands.map((band, index) => ({ ...band, percent: percents[index] })))).toBe(fault)
})

test('bands follow each other whatever is changed, put between or taken out', () => {
  expect(bands.map((band, index) => bandText(band, index, 3))).toEqual([
    '不超过100万元',
    '超过 100 万元 至 500 万元',
    '超过500万元',
  ])
  // Raising the first bound from 100 to 200 moves the start of the second band along with it.
  const changed = joinBands([{ ...bands[0], max_value: 200 }, ...bands.slice(1)])
  expect(changed.map(({ min_value }) => min_value)).toEqual([0, 200, 500])
  expect(joinBands(bands.toSpliced(1, 1)).map(({ min_value }) => min_value)).toEqual([0, 100])
})

// The first rate whose code reaches the bound decides: 101 passes over 100 and takes 15 from 500,
// while 900 exceeds both and falls to code 0.
test.each([
  ['', undefined],
  ['50', 18],
  ['100', 18],
  [101, 15],
  [900, 6],
  [0, 6],
])('a band up to %s allows %s percent', (bound, cap) => {
  expect(capOf(bound, rates)).toBe(cap)
})

test('a total waits for the first amount', () => {
  expect(totalOf([{ amount: '' }, { amount: '' }])).toBe('自动计算')
  expect(totalOf([{ amount: '0.1' }, { amount: 0.2 }])).toBe('0.3元')
})
