/*
 * Tests the loading of departments with answers that are held back and released in a chosen order.
 * That makes it possible to let a later request overtake an earlier one, or to refuse one, and to
 * see what stays listed.
 */
import { expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import type { TeamAnswer } from '@/api/common'
import { CallFailure } from '@/api/request'
import { settle } from '@/platform/pages/testing'
import { useMemberLevels } from './use-member-levels'

const firm = { id: 100, name: '律师事务所' }
const [civil, criminal] = [102, 104].map((id) => ({ id, name: `部门${id}`, total: 0, member_list: [] }))

/** Levels whose answers come when the test says so. */
function heldLevels() {
  // One entry for each request, in the order they were made.
  const calls: { id?: number; answer: (code: number, msg?: string) => Promise<unknown> }[] = []
  const ask = (id?: number) =>
    new Promise<TeamAnswer>((resolve, reject) => {
      const result = { current_node: { ...firm, id: id ?? firm.id }, department_list: [], member_list: [] }
      // Any code but 0 resolves; 0 rejects with the message. Settling afterwards lets the waiting
      // load go on before the test looks.
      const answer = (code: number, msg = '') => {
        if (code) resolve(result)
        else reject(new CallFailure(msg, null))
        return settle()
      }
      calls.push({ id, answer })
    })
  const toast = { open: vi.fn(), close: vi.fn() }
  const levels = useMemberLevels(ask, shallowRef(toast))
  return { ...levels, calls, toast, trail: () => levels.level.value?.trail.map(({ id }) => id) }
}

test('only the department that was opened last is listed, and joins the trail once', async () => {
  const { calls, open, backTo, trail } = heldLevels()
  // The first call is the one useMemberLevels makes by itself.
  await calls[0].answer(1)
  open(civil)
  open(criminal)
  // The later request is answered first, so the answer for 102 comes too late and must be dropped.
  // Both trails were built on [100], as the level changes only with an answer, hence [100, 104]
  // and not [100, 102, 104].
  await calls[2].answer(1)
  await calls[1].answer(1)
  expect(trail()).toEqual([100, 104])
  backTo(0)
  await calls[3].answer(1)
  // Going back to the top asks for 100 by its id; only the first load asks without one.
  expect(calls.map(({ id }) => id)).toEqual([undefined, 102, 104, 100])
  expect(trail()).toEqual([100])
})

test('a refused first load can be tried again, a later one keeps what is listed', async () => {
  const { calls, failure, level, load, open, toast, trail } = heldLevels()
  await calls[0].answer(0, '没有权限')
  expect(failure.value).toBe('没有权限')
  load()
  await calls[1].answer(1)
  expect(failure.value).toBeUndefined()
  const before = level.value
  open(civil)
  await calls[2].answer(0, '部门已停用')
  expect(toast.close).toHaveBeenCalled()
  expect(toast.open).toHaveBeenLastCalledWith({ content: '部门已停用' })
  // The very same object, since a refused load must not replace the level.
  expect(level.value).toBe(before)
  expect(trail()).toEqual([100])
})
