/*
 * Checks how periods are named and how the chips mirror an allotment filter. The clock is set by
 * hand, since a range counts as a recent period only relative to today.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { recentDays } from '@/components/filter-sheet/recent-days'
import { chipsOf, noAllotFilter, withoutChip } from './allot-filter'

afterEach(() => vi.useRealTimers())

const options = {
  status: [
    { code: 1, name: '未分配' },
    { code: 3, name: '已分配' },
  ],
  category_id: [{ code: 1, name: '民事' }],
}

// Both ends count: 24 February to 1 March 2024 makes seven days because of the 29th, and 2 to 31
// March makes thirty.
test.each([
  ['2024-03-01', '近一周', ['2024-02-24', '2024-03-01']],
  ['2024-03-31', '近一月', ['2024-03-02', '2024-03-31']],
])('on %s, %s is %j', (today, name, range) => {
  vi.setSystemTime(`${today}T20:00`)
  expect(recentDays().find((period) => period.name === name)!.range).toEqual(range)
})

test('a chip names its part of the filter, and takes only that away', () => {
  vi.setSystemTime('2024-03-01T20:00')
  const filter = { status: [3, 1], category_id: [1], start_end_time: ['2024-02-24', '2024-03-01'] }
  const chips = chipsOf(filter, options)
  // The status is given as [3, 1], yet the chip for 1 comes first, because chips follow the order
  // of the options.
  expect(chips.map(({ name }) => name)).toEqual(['未分配', '已分配', '民事', '近一周'])
  expect(withoutChip(filter, chips[0])).toEqual({ ...filter, status: [3] })
  expect(withoutChip(filter, chips[3])).toEqual({ ...filter, start_end_time: [] })
})

test('a period of its own is named by its days', () => {
  const filter = { ...noAllotFilter, start_end_time: ['2024-01-05', '2024-01-20'] }
  expect(chipsOf(filter, options)).toMatchObject([{ name: '2024-01-05至2024-01-20' }])
})
