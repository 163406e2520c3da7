/*
 * Checks the refund rows worked out from changed fee terms, from figures the server sends, and
 * from what a client is released from. Each table sets its input beside the expected rows, which
 * `texts` shortens to label, refund and received amount. The stored record comes from `paid`, and
 * a case overrides only the fields it depends on.
 */
import { expect, test } from 'vitest'
import type { ChangeApplyData, RefundFigures } from '@/api/case-changes-record'
import type { FeeSectionData } from '@/api/case-form-record'
import { figureRows, refundRows, releaseRows, type RefundRow } from './refund-rows'

/**
 * The type of the amount is left open, so one shape serves stored numbers as well as typed text,
 * such as the empty string of a cleared field.
 */
const stage = <Amount>(step_id: number, step_name: string, amount: Amount) => ({
  step_id,
  step_name,
  amount,
})

/**
 * The two stages add up to the 10000 received. `more` is spread last and so replaces any default.
 */
const paid = (pay_type: number, more: Partial<ChangeApplyData> = {}) =>
  ({
    pay_type,
    receipt_amount: 10000,
    receipt_list: [stage(11, '一审', 6000), stage(12, '二审', 4000)],
    basic_amount: 3000,
    risk_amount: 5000,
    risk_type: 1,
    ...more,
  }) as ChangeApplyData

const texts = (rows: RefundRow[]) =>
  rows.map(({ label, refund, received }) => `${label} ${refund}/${received}`)

// A cleared field counts differently by way of payment. For a single fee it is taken as 0 and all
// 10000 goes back, while a cleared stage or basic fee causes no refund by itself. Once the success
// fee drops from 5000 to 4000, though, the basic row is added too, and its cleared amount gives
// 3000/3000.
test.each<[string, ChangeApplyData, Partial<FeeSectionData>, string[]]>([
  ['a lower fee', paid(1), { amount: '8000.5' }, ['退款金额 1999.5/10000']],
  ['a cleared fee', paid(1), { amount: '' }, ['退款金额 10000/10000']],
  ['a higher fee', paid(1), { amount: 12000 }, []],
  [
    'cents that do not add up in binary',
    paid(1, { receipt_amount: 0.3 }),
    { amount: 0.1 },
    ['退款金额 0.2/0.3'],
  ],
  [
    'instalments, one of them still open',
    paid(2),
    { receive_list: [{ amount: 200 }, { amount: '' }] },
    ['退款金额 9800/10000'],
  ],
  [
    'one lower stage beside a cleared one',
    paid(5),
    { receive_list: [stage(11, '一审', 5000), stage(12, '二审', '')] },
    ['一审 1000/6000'],
  ],
  ['a lower success fee', paid(3), { risk_amount: 4000 }, ['风险收费 1000/5000']],
  ['a success fee by percentage', paid(3, { risk_type: 2 }), { risk_amount: 4000 }, []],
  ['a cleared basic fee alone', paid(4), { amount: '', risk_amount: 5000 }, []],
  [
    'a cleared basic fee beside a lower success fee',
    paid(4),
    { amount: '', risk_amount: 4000 },
    ['基础收费 3000/3000', '风险收费 1000/5000'],
  ],
])('what goes back for %s', (_name, stored, terms, rows) => {
  expect(texts(refundRows(stored, terms))).toEqual(rows)
})

// Way 1 keeps its row even with a refund of 0. Way 4 would also list the basic fee, but its refund
// of 0 is filtered out.
test.each<[number, string[]]>([
  [1, ['退款金额 0/900']],
  [3, ['风险收费 50/60']],
  [4, ['风险收费 50/60']],
  [5, ['一审 10/20']],
])('the rows of another way of payment (%i)', (way, rows) => {
  const figures: RefundFigures = {
    amount: 0,
    receipt_amount: 900,
    receipt_list: [{ step_id: 11, step_name: '一审', amount: 10, receipt_amount: 20 }],
    risk_amount: 50,
    receipt_risk_amount: 60,
    receipt_basic_amount: 70,
  }
  expect(texts(figureRows(way, figures))).toEqual(rows)
})

/** A fee of 12,000 in each way of payment, of which `paid` has paid a part. */
const due = { amount: 12000, should_risk_amount: 8000 }
/**
 * Stages are numbered from 11 in the order given, because they are matched with the stored ones by
 * `step_id`; their names play no part.
 */
const released = (
  amount: number | string,
  risk_amount: number | string = '',
  ...stages: (number | string)[]
) => ({
  amount,
  risk_amount,
  receive_list: stages.map((part, index) => stage(11 + index, '', part)),
})
const stages = [stage(11, '一审', 7000), stage(12, '二审', 5000)]

test.each<[string, ChangeApplyData, ReturnType<typeof released>, string[]]>([
  ['less than is still owed', paid(1, due), released(2000), []],
  ['a part of what was paid', paid(1, due), released('2000.55'), ['退款金额 0.55/10000']],
  ['all of it, due in instalments', paid(2, due), released(12000), ['退款金额 10000/10000']],
  [
    'nothing yet of a fee that was overpaid',
    paid(1, { amount: 9000 }),
    released(''),
    ['退款金额 1000/10000'],
  ],
  ['one of two stages', paid(5, { receive_list: stages }), released('', '', 0, 5000), ['二审 4000/4000']],
  [
    'a stage for which nothing came in',
    paid(5, { receive_list: stages, receipt_list: [stage(11, '一审', 7000)] }),
    released('', '', 0, 5000),
    [],
  ],
  ['a success fee', paid(3, due), released('', 4000), ['风险收费 1000/5000']],
  [
    'a success fee by percentage',
    paid(3, { ...due, risk_type: 2 }),
    released('', 8000),
    ['风险收费 5000/5000'],
  ],
  [
    'both parts of a fee',
    paid(4, { ...due, amount: 3000 }),
    released(500, 8000),
    ['基础收费 500/3000', '风险收费 5000/5000'],
  ],
])('what goes back when a client is released from %s', (_name, stored, parts, rows) => {
  expect(texts(releaseRows(stored, parts))).toEqual(rows)
})
