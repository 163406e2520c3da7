/*
 * Checks that the badge total stays a number for odd answers, and that a refusal keeps the earlier
 * counts. The mocked API reads the shared answers object at each call, so a test changes it
 * between calls to play another answer.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { useBadgeStore } from './badge'

const answers = vi.hoisted(() => ({ code: 1, result: null as unknown }))

vi.mock('@/api', () => {
  const call = async () => [null, { data: { code: answers.code }, result: answers.result }]
  // Whatever area and method are asked for, the same call comes back, so both requests of
  // updateMsgTotalCount get one answer.
  const area = new Proxy({}, { get: () => call })
  return { $api: new Proxy({}, { get: () => area }) }
})

// In the last row 2 + 3 + 4 gives 9, as text becomes a number before adding and null rows count 0.
test.each([
  ['nothing', null, 0],
  ['records without counts', { consult: null, rows: [{}] }, 0],
  ['counts as text', { wait_todo: '2', wait_total: '3', consult: { unread_count: '4' }, rows: null }, 9],
])('an answer with %s counts as a number', async (_, result, total) => {
  vi.spyOn(console, 'log').mockReturnValue()
  setActivePinia(createPinia())
  answers.result = result
  const badge = useBadgeStore()
  await badge.updateWaitTodoCount()
  await badge.updateWaitOrderCount()
  await badge.updateMsgTotalCount()
  expect(badge.badgeTotalCount).toBe(total)
})

test('a refusal leaves what is unread', async () => {
  vi.spyOn(console, 'log').mockReturnValue()
  setActivePinia(createPinia())
  const badge = useBadgeStore()
  answers.result = { service: { unread_count: 1 }, rows: [{ unread_count: 2 }] }
  await badge.updateMsgTotalCount()
  Object.assign(answers, { code: 0, result: null })
  await badge.updateMsgTotalCount()
  expect(badge.badgeTotalCount).toBe(3)
})
