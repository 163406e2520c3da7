/*
 * Checks how search conditions become removable tags, and how an amount is read, refused and
 * written back.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { amountFault, noAmount, readAmount, wholeNumber, writeAmount } from './amount'
import { bidTags, emptyQuery, recentPeriods } from './bid-query'

const [{ range: lastWeek }] = recentPeriods()
/**
 * A month earlier the range matches no named period, so its tag shows the dates.
 */
const earlierWeek = lastWeek.map((day) => dayjs(day).subtract(1, 'month').format('YYYY-MM-DD'))

// Two spaces between words leave no empty tag, and without loaded choices an amount shows its raw
// range.
test.each([
  [{ query: '采购  合同' }, ['采购', '合同']],
  [{ create_time: lastWeek }, ['更新时间：最近7天']],
  [{ pub_time: earlierWeek }, [`公告时间：${earlierWeek.join('-')}`]],
  [{ bidding_budget: '5-100' }, ['项目金额:5-100万']],
])('%j stands above the results as %j', (conditions, labels) => {
  expect(bidTags({ ...emptyQuery, ...conditions }).map(({ label }) => label)).toEqual(labels)
})

test('a word that is taken away leaves the others', () => {
  // Index 1 is the tag of the middle word, whose rest joins the other two.
  expect(bidTags({ ...emptyQuery, query: '采购 合同 医院' })[1].rest).toBe('采购 医院')
})

const options = [{ code: '2', name: '20-50万' }]

// "2" is a known option and stays a code; "5-100" is none and is split at its hyphen.
test.each([
  ['2', { code: '2', min: '', max: '' }],
  ['5-100', { code: '', min: '5', max: '100' }],
  ['', noAmount],
])('the amount "%s" comes out as it went in', (value, amount) => {
  expect(readAmount(value, options)).toEqual(amount)
  expect(writeAmount(amount)).toBe(value)
})

// 100 to 5 is refused because amounts compare as numbers; as text, "100" would come before "5".
test.each([
  ['', '', undefined],
  ['5', '5', undefined],
  ['', '5', '请输入最小金额'],
  ['5', '', '请输入最大金额'],
  ['100', '5', '请输入合适的金额'],
])('the range "%s" to "%s" is refused with %s', (min, max, fault) => {
  const amount = { code: '', min, max }
  expect(amountFault(amount)).toBe(fault)
  if (fault) expect(writeAmount(amount)).toBe('')
})

test('amounts are whole numbers', () => {
  // The point is dropped, not rounded at, so 1.5 becomes 15; of several zeros the last one stays.
  expect(['007', '1.5', '000', '万'].map(wholeNumber)).toEqual(['7', '15', '0', ''])
})
