import { expect, test } from 'vitest'
import { nextTick, shallowRef } from 'vue'
import type { AllotItem } from '@/api/cases'
import { useAllotTicks } from './use-allot-ticks'

const payments = (...statuses: (number | string)[]) =>
  statuses.map((status, index) => ({ id: index + 1, status }) as AllotItem)

test('everything means the open payments, also those of the next page', async () => {
  const rows = shallowRef(payments(1, 3, '1'))
  const { ticked, all, tick, tickAll } = useAllotTicks(rows)
  tick(1)
  expect(all.value).toBe(false)
  tick(3)
  expect(all.value).toBe(true)
  rows.value = payments(1, 3, '1', 2, 1)
  await nextTick()
  expect(ticked.value).toEqual([1, 3, 5])
  tick(1)
  expect([ticked.value, all.value]).toEqual([[3, 5], false])
  tickAll(false)
  expect(ticked.value).toEqual([])
})
