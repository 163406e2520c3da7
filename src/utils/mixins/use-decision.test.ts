import { defineComponent, h, shallowRef } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import type { FlowStep } from '@/api/flow'
import type { ApiCallResult } from '@/api/request'
import { on } from '@/platform/bus'
import { mountPages, settle } from '@/platform/pages/testing'
import type { PageToastOptions } from '../page-toast'
import { useDecision } from './use-decision'

vi.mock('../system-badge-helper', () => ({ updateBadgeCount: vi.fn() }))

const answer = <T>(data: T) => [null, { data: { code: 1, msg: '', data } }] as unknown as ApiCallResult<T>
const lost = [{ errMsg: 'request:fail timeout' }] as ApiCallResult
const flowAt = (current: number) =>
  answer(
    [0, 1].map(
      (place) => ({ operate_type: place === current ? 1 : 0, admin_info: [] }) as unknown as FlowStep,
    ),
  )
const approval = { id: 8001, approve_type: 'doc_approve_stamp' }

let decision: ReturnType<typeof useDecision>
const toast = { open: ({ onClose }: PageToastOptions) => onClose?.(), close: vi.fn() }
const send = vi.fn<() => Promise<ApiCallResult>>()
const flow = vi.spyOn($api.flow, 'getFlowContent')

beforeEach(async () => {
  send.mockReset().mockResolvedValue(answer(null))
  flow.mockReset().mockResolvedValue(flowAt(0))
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
  void decision.decide(send)
  await decision.decide(send)
  await settle()
  expect(send).toHaveBeenCalledOnce()
  expect(heard).toHaveBeenCalledOnce()
  off()
})

test.each([
  ['is sent again while the approval stands as before', 0, 2, 0],
  ['is not repeated when it had arrived', 1, 1, 1],
])('a decision whose answer was lost %s', async (_, current, sent, settledTimes) => {
  const settled = vi.fn()
  send.mockResolvedValueOnce(lost)
  await decision.decide(send, { settled })
  flow.mockResolvedValue(flowAt(current))
  await decision.decide(send, { settled })
  await settle()
  expect(send).toHaveBeenCalledTimes(sent)
  expect(settled).toHaveBeenCalledTimes(settledTimes)
})

test('without knowing how the approval stood, a lost decision is not repeated', async () => {
  flow.mockReturnValue(new Promise(() => {}))
  void decision.prepare(approval)
  send.mockResolvedValueOnce(lost)
  await decision.decide(send)
  flow.mockResolvedValue(flowAt(0))
  await decision.decide(send)
  await settle()
  expect(send).toHaveBeenCalledOnce()
})

test('asking again after a lost answer still compares with how the approval stood before', async () => {
  send.mockResolvedValueOnce(lost)
  await decision.decide(send)
  flow.mockResolvedValue(flowAt(1))
  await decision.prepare(approval)
  await decision.decide(send)
  await settle()
  expect(send).toHaveBeenCalledOnce()

  await decision.prepare(approval)
  await decision.decide(send)
  expect(send).toHaveBeenCalledTimes(2)
})
