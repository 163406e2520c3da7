/*
 * Follows one selection through ticking, loading more rows and losing rows, to see that only open
 * payments stay ticked.
 */
import { expect, test } from 'vitest'
import { nextTick, shallowRef } from 'vue'
import type { AllotItem } from '@/api/cases'
import { useAllotTicks } from './use-allot-ticks'

/** None is shared out yet, and some are for others to share out. */
const payments = (...own: boolean[]) =>
  own.map((allot, index) => ({ id: index + 1, status: 1, button_option: { allot } }) as AllotItem)

test('everything means what the user may share out, also on the next page', async () => {
  const rows = shallowRef(payments(true, false, true))
  const { ticked, all, tick, tickAll } = useAllotTicks(rows)
  tick(1)
  expect(all.value).toBe(false)
  tick(3)
  expect(all.value).toBe(true)
  // All is still true, so the new payment 5 gets ticked, while 4 is not the user's to share out.
  rows.value = payments(true, false, true, false, true)
  await nextTick()
  expect(ticked.value).toEqual([1, 3, 5])
  tick(1)
  expect([ticked.value, all.value]).toEqual([[3, 5], false])
  // Payment 3 is closed now and loses its tick; all is false, so 1 is not added again.
  rows.value = payments(true, false, false, false, true)
  await nextTick()
  expect(ticked.value).toEqual([5])
  tickAll(false)
  expect(ticked.value).toEqual([])
})
