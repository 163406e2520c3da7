/*
 * Tests how typed rates and amounts become shares, and which fault is told of the result. split
 * builds a payment with two members, enter types for them in turn, and restOf gives what is left.
 * The tables cover refunds, fractions of a cent and payments with nothing to share.
 */
import { expect, test } from 'vitest'
import { cents } from '@/utils/money'
import { batchFaultOf, faultOf } from './faults'
import { enterAmount, enterRate, restOf, startSplit, type Split } from './split'

const departments = [{ id: 102, name: '民商事诉讼部' }]

/**
 * The rates are fixed at 20 and 80, while the amounts come from the caller and need not match
 * them. An empty offered list makes a split that calls for a department but finds none.
 */
function split(received: number, canAllot: number, hasDepartment = true, offered = departments): Split {
  const member = (relate_id: number, relate_name: string) => ({
    relate_id,
    relate_name,
    project_role_text_list: [],
  })
  const name = '杭州青檐建材有限公司与苏州沐桥贸易有限公司买卖合同纠纷'
  const data = {
    id: 7,
    name,
    project_info: { id: 1, category_name: '民事', name, number: '' },
    final_amount: 9000,
    receipt_amount: received,
    lawfirm_rate: 20,
    lawfirm_amount: received - canAllot,
    can_allot_rate: 80,
    can_allot_amount: canAllot,
    has_department_rate: hasDepartment,
    member_list: [member(1, '沈亦舟'), member(2, '宋知夏')],
  }
  return startSplit(data, offered)
}

/** Types for one member after the other, a rate where the text ends in "%". */
function enter(entered: Split, ...typed: string[]) {
  // Texts go to the members by position; with fewer texts than members, the remaining rows stay
  // empty.
  typed.forEach((text, index) => {
    const row = entered.member_list[index]
    if (text.endsWith('%')) enterRate(entered, row, text)
    else enterAmount(entered, row, text)
  })
  return entered
}

// Of 10000, a typed 12.345% is cut to 12.34% and gives 1234, while a typed 1234.5 gives a rate
// rounded to 12.35%; the rest is 8000 - 1234 - 1234.5 = 5531.50. Of 100.03, 50% is 50.015, rounded
// to 50.02; 30% would round to 30.01 but gets 30, so that the shares do not pass 80.02.
test.each([
  [10000, 8000, '', '', '% ', '% ', '80% 8000'],
  [10000, 8000, '12.345%', '1234.5', '12.34% 1234', '12.35% 1234.5', '55.31% 5531.50'],
  [1234.56, 987.65, '33.33%', '010%', '33.33% 411.48', '10% 123.46', '36.67% 452.71'],
  [0.05, 0.04, '33.33%', '33.33%', '33.33% 0.02', '33.33% 0.02', '13.34% 0'],
  [100.03, 80.02, '50%', '30%', '50% 50.02', '30% 30', '0% 0'],
  [-100.03, -80.02, '50%', '30%', '50% -50.02', '30% -30', '0% 0'],
  [1000, 800, '799.96', '0%', '80% 799.96', '0% 0', '0% 0.04'],
  [1000, 800, '80%', '1%', '80% 800', '1% 10', '-1% -10'],
  [-1000, -800, '500', '10%', '50% -500', '10% -100', '20% -200'],
  [-1000, -800, '-0.5', '0', '0.05% -0.5', '0% 0', '79.95% -799.50'],
  [0, 0, '0', '50%', '0% 0', '50% 0', '30% 0'],
])(
  'of %d received, %d are split to the cent by typing "%s" and "%s"',
  (received, canAllot, one, other, ...shares) => {
    const entered = enter(split(received, canAllot), one, other)
    // The rest counts as a third share, so the three must make up the whole.
    const rows = [...entered.member_list, restOf(entered)]
    expect(rows.map(({ rate, amount }) => `${rate}% ${amount}`)).toEqual(shares)
    // Added in cents, since sums of decimal fractions drift; no cent may be lost or left over.
    expect(rows.reduce((sum, { amount }) => sum + cents(amount), 0)).toBe(cents(canAllot))
  },
)

test('clearing one field clears the other', () => {
  // The first round fills both fields of each row, 10% with 100 and 20 with 2%; the second empties
  // the rate of one row and the amount of the other.
  const entered = enter(enter(split(1000, 800), '10%', '20'), '%', '')
  expect(entered.member_list.map(({ rate, amount }) => `${rate}${amount}`)).toEqual(['', ''])
})

const tooMuch = '分配金额超过最大允许的可分配金额'
const noDepartment = '没有可接收剩余金额的部门'
/**
 * A batch cuts the name of the case after fifteen characters.
 */
const named = '案件【杭州青檐建材有限公司与苏州沐桥...】'

// With 0.1 and 0.2 out of 0.3, plain addition would give 0.30000000000000004 and a false fault, so
// this row fails unless the sum is exact to the cent.
test.each([
  ['more than there is', split(1000, 800), '800', '0.01', `当前${tooMuch}`, `${named}的${tooMuch}`],
  ['more than a refund', split(-1000, -800), '800', '0.01', `当前${tooMuch}`, `${named}的${tooMuch}`],
  ['a rest for nobody', split(1, 0.31, false), '0.1', '0.2', '金额未分配完', `${named}的金额未分配完`],
  ['no department', split(10, 8, true, []), '1', '2', noDepartment, named + noDepartment],
  ['all of it', split(1000, 800), '800', '0', undefined, undefined],
  ['all of it without a department', split(1, 0.3, false), '0.1', '0.2', undefined, undefined],
  ['nothing of nothing', split(0, 0), '0', '0', undefined, undefined],
])('%s', (_, entered, one, other, alone, among) => {
  enter(entered, one, other)
  // A split without a fault stands first in the batch, so the search has to go on to the second.
  expect([faultOf(entered), batchFaultOf([enter(split(1, 1), '0', '0'), entered])]).toEqual([alone, among])
})

test('a member without a part is told of first', () => {
  // The first split shares out 9 of 8 and the second lacks its second entry; the missing entry is
  // told although it stands later.
  const [overdrawn, empty] = [enter(split(10, 8), '9', '0'), enter(split(10, 8), '1')]
  expect(batchFaultOf([overdrawn, empty])).toBe('成员【宋知夏】的分配情况不能空')
})
