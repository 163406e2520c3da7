/*
 * Runs `splitPayment` over a table of plans and flattens each result into one array: basic amount,
 * risk amount, then the stages.
 */
import { expect, test } from 'vitest'
import type { ReceivableCaseRow } from '@/api/application-record'
import { splitPayment } from './split-payment'

/**
 * The cast allows a row with just the three fields that `splitPayment` reads.
 */
const split = (paid: number, pay_type: number, unreceipt_basic_amount: number, stages: number[] = []) => {
  const unreceipt_list = stages.map((amount) => ({ amount }))
  const row = { pay_type, unreceipt_basic_amount, unreceipt_list } as ReceivableCaseRow
  const { basic_amount, risk_amount, receive_list } = splitPayment(paid, row)
  return [basic_amount, risk_amount, ...receive_list.map(({ amount }) => amount)]
}

// A single stage of 300 gets all of the 400 paid, because the last stage takes the rest.
test.each([
  [1000, 4, 600, [], [600, 400]],
  [500, 4, 600, [], [500, 0]],
  [1000, 3, 0, [], [0, 1000]],
  [1234.56, 4, 1000.01, [], [1000.01, 234.55]],
  [1000, 5, 0, [300, 300, 300], [undefined, undefined, 300, 300, 400]],
  [400, 5, 0, [300, 300, 300], [undefined, undefined, 300, 100, 0]],
  [400, 5, 0, [300], [undefined, undefined, 400]],
  [400, 1, 600, [300], [undefined, undefined]],
])('%d paid by plan %d, with %d and %j due, makes %j', (paid, plan, basic, stages, parts) => {
  expect(split(paid, plan, basic, stages)).toEqual(parts)
})
