/*
 * Follows the code button under fake timers, from the click through the pending answer and the
 * countdown, and checks the event that carries a refusal.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { ApiCallResult } from '@/api/request'
import SmsCodeButton from './sms-code-button.vue'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const answer = (code: number, msg = '') => [null, { data: { code, msg } }] as unknown as ApiCallResult

test('counts down a minute from the answer on, also past a sleep of the phone', async () => {
  // Does nothing until the click calls `send`, which puts the resolver of the pending promise
  // here.
  let sent = (_: ApiCallResult) => {}
  const send = vi.fn(() => new Promise<ApiCallResult>((resolve) => (sent = resolve)))
  const button = mount(SmsCodeButton, { props: { send } })
  const state = () => [button.text(), button.attributes('disabled') !== undefined]
  await button.trigger('click')
  expect(state()).toEqual(['发送验证码', true])
  sent(answer(1))
  // Advancing by zero lets the settled promise take effect without using up any of the minute.
  await vi.advanceTimersByTimeAsync(0)
  expect(state()).toEqual(['60s后重发', true])
  await vi.advanceTimersByTimeAsync(1000)
  expect(state()).toEqual(['59s后重发', true])
  // Moves the clock without running a timer, as a sleep does. One second has passed already; 57
  // more and the next tick make 59, which leaves 1.
  vi.setSystemTime(Date.now() + 57_000)
  await vi.advanceTimersByTimeAsync(1000)
  expect(state()).toEqual(['1s后重发', true])
  await vi.advanceTimersByTimeAsync(1000)
  expect(state()).toEqual(['发送验证码', false])
  expect(send).toHaveBeenCalledOnce()
})

test('tells why no message was sent', async () => {
  const button = mount(SmsCodeButton, { props: { send: async () => answer(0, '发送过于频繁') } })
  await button.trigger('click')
  await vi.advanceTimersByTimeAsync(0)
  expect(button.emitted('refused')).toEqual([['发送过于频繁']])
})
