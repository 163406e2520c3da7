/*
 * Checks that a decision on an approval is not sent twice, even when the answer to the first one
 * was lost. Before each test a page is mounted and `prepare` reads the flow as a baseline; on a
 * repeat, the flow is read again and the user's own decisions are compared with that baseline.
 */
import { defineComponent, h, shallowRef } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import type { FlowStep } from '@/api/flow'
import type { ApiCallResult } from '@/api/request'
import { on } from '@/platform/bus'
import { mountPages, settle } from '@/platform/pages/testing'
import type { PageToastOptions } from '../page-toast'
import { setUserInfoStorage } from '../userInfo'
import { useDecision } from './use-decision'

vi.mock('../system-badge-helper', () => ({ updateBadgeCount: vi.fn() }))

const me = '许明远'
const answer = <T>(data: T) => [null, { data: { code: 1, msg: '', data } }] as unknown as ApiCallResult<T>
/**
 * Only a failure and no response, so nobody knows whether the call had arrived.
 */
const lost = [{ errMsg: 'request:fail timeout' }] as ApiCallResult<never>
/** The application, then who has decided so far. */
const flowOf = (...deciders: string[]) =>
  answer(
    [me, ...deciders].map((name) => ({ admin_info: [{ name, operate_type: 2 }] }) as unknown as FlowStep),
  )
const approval = { id: 8001, approve_type: 'doc_approve_stamp' }

let decision: ReturnType<typeof useDecision>
/**
 * Closes at once, so `settled`, which waits for the toast to close, runs without a user.
 */
const toast = { open: ({ onClose }: PageToastOptions) => onClose?.(), close: vi.fn() }
const send = vi.fn<() => Promise<ApiCallResult>>()
const flow = vi.spyOn($api.flow, 'getFlowContent')

beforeEach(async () => {
  // Decisions are matched by name, so this must equal the name in the flow steps.
  setUserInfoStorage({ name: me })
  send.mockReset().mockResolvedValue(answer(null))
  flow.mockReset().mockResolvedValue(flowOf())
  await mountPages({
    '/page': defineComponent(() => {
      decision = useDecision(shallowRef(toast))
      return () => h('p')
    }),
  })
  await decision.prepare(approval)
})

test('two quick taps send one decision, and pages hear of it', async () => {
  const heard = vi.fn()
  const off = on('approval-decided', heard)
  // Not awaited, so the second tap falls into the running submission.
  void decision.decide(send)
  await decision.decide(send)
  await settle()
  expect(send).toHaveBeenCalledOnce()
  expect(heard).toHaveBeenCalledOnce()
  off()
})

// Columns are the deciders before, those found on the repeat, and the number of sends. With `[me]`
// and `[me, me]` the count rises from 1 to 2, so the decision had arrived. Undefined means that
// the first look failed, which counts as 0.
test.each([
  ['goes out again while nobody has decided', [], [], 2],
  ['goes out again when somebody else has decided', [], ['叶知秋'], 2],
  ['goes out again when only a former decision is his', [me], [me], 2],
  ['is not repeated when it had arrived', [me], [me, me], 1],
  ['goes out again without a first answer, while none is his', undefined, ['叶知秋'], 2],
  ['is not repeated without a first answer, when one is his', undefined, [me], 1],
])('a decision whose answer was lost %s', async (_, before, now, sent) => {
  const settled = vi.fn()
  flow.mockResolvedValue(before ? flowOf(...before) : lost)
  await decision.prepare({ ...approval, id: 8002 })
  send.mockResolvedValueOnce(lost)
  await decision.decide(send, { settled })
  flow.mockResolvedValue(flowOf(...now))
  await decision.decide(send, { settled })
  await settle()
  expect(send).toHaveBeenCalledTimes(sent)
  // `settled` replaces the second send: one send gives one call, two give none.
  expect(settled).toHaveBeenCalledTimes(2 - sent)
})

test('asking again after a lost answer still compares with how the approval stood before', async () => {
  send.mockResolvedValueOnce(lost)
  await decision.decide(send)
  flow.mockResolvedValue(flowOf(me))
  // The flow now holds one own decision. Were it taken as the new baseline, 1 against 1 would look
  // like nothing had arrived, and the decision would go out twice.
  await decision.prepare(approval)
  await decision.decide(send)
  await settle()
  expect(send).toHaveBeenCalledOnce()

  // The doubt is settled, so this baseline is new and the next decision goes out.
  await decision.prepare(approval)
  await decision.decide(send)
  expect(send).toHaveBeenCalledTimes(2)
})
