/*
 * Checks that a tapped value shows at once, and what remains after the server has taken or refused
 * it.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { shallowRef } from 'vue'
import type { ApiCallResult } from '@/api/request'
import { useInstantValue } from './use-instant-value'

const answer = (code: number): ApiCallResult => {
  const body = { code, msg: code ? '' : '稍后再试', data: null }
  return [null, { statusCode: 200, header: {}, data: body, result: null }]
}
const noAnswer: ApiCallResult = [{ errMsg: 'request:fail timeout' }]

// Columns are start, taps, answers, final value and refusals told. In the fourth case `c` is still
// waiting when `b` is refused, so nothing is reset or told.
test.each([
  ['a taken value stays', 'a', ['b'], [answer(1)], 'b', []],
  ['a refused one goes back', 'a', ['b'], [answer(0)], 'a', ['稍后再试']],
  ['so does one without an answer', 'a', ['b'], [noAnswer], 'a', ['网络异常，请稍后重试']],
  ['a newer tap outlives a refusal', 'a', ['b', 'c'], [answer(0), answer(1)], 'c', []],
  ['back to the last that was taken', 'a', ['b', 'c'], [answer(1), answer(0)], 'b', ['稍后再试']],
  ['both refused', 'a', ['b', 'a'], [answer(0), answer(0)], 'a', ['稍后再试']],
])('%s', async (_, start, taps, answers, end, said) => {
  const value = shallowRef(start)
  const sent: string[] = []
  const refusals: string[] = []
  const set = useInstantValue(
    value,
    async (wanted) => {
      // Answers are matched by order of sending.
      sent.push(wanted)
      return answers[sent.length - 1]
    },
    (msg) => refusals.push(msg),
  )
  // The taps come in one go, before any answer.
  for (const tap of taps) {
    set(tap)
    expect(value.value).toBe(tap)
  }
  await flushPromises()
  expect([value.value, sent, refusals]).toEqual([end, taps, said])
})
