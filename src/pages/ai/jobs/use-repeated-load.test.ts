/*
 * Drives `useRepeatedLoad` with a fake clock and with promises that each test settles by hand.
 * This makes the order of ticks and answers exact: late answers, overtaken ones, failures and an
 * ended scope.
 */
import { effectScope } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useRepeatedLoad } from './use-repeated-load'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** A question whose answers the test gives, in any order. */
function open() {
  // One entry for each question asked, so the length tells how many there were.
  const answers: { resolve: (text: string) => void; reject: (reason: Error) => void }[] = []
  const scope = effectScope()
  const load = scope.run(() =>
    useRepeatedLoad(
      () => new Promise<string>((resolve, reject) => void answers.push({ resolve, reject })),
      1000,
    ),
  )!
  return { answers, scope, load }
}

/**
 * Passing 0 milliseconds moves no clock but lets settled promises take effect.
 */
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

test('waits for an answer that is slower than its ticks', async () => {
  const { answers, load } = open()
  // The ticks at 1000, 2000 and 3000 all fall while the first answer is awaited, so none of them
  // asks.
  await pass(3500)
  expect(answers).toHaveLength(1)
  answers[0].resolve('late')
  // The tick at 4000 finds nothing awaited and asks the second time.
  await pass(1000)
  expect([load.loaded.value, answers.length]).toEqual(['late', 2])
})

test('asks anew at once when it has to, and drops the older answer', async () => {
  const { answers, load } = open()
  void load.askNow()
  answers[1].resolve('new')
  // The older answer comes last on purpose, as it would win if the latest arrival counted.
  answers[0].resolve('old')
  await pass(0)
  expect(load.loaded.value).toBe('new')
})

test('keeps telling of a failure until the next answer', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const { answers, load } = open()
  answers[0].reject(new Error('no line'))
  // The tick at 1000 has asked again by now, yet the failure must still stand.
  await pass(1500)
  expect(answers).toHaveLength(2)
  expect(load.failure.value).toBeTruthy()
  answers[1].resolve('there')
  await pass(0)
  expect([load.failure.value, load.loaded.value]).toEqual([undefined, 'there'])
})

test('ends with its component', async () => {
  const { answers, scope, load } = open()
  scope.stop()
  answers[0].resolve('too late')
  // Long enough for five ticks, had the timer gone on.
  await pass(5000)
  expect([answers.length, load.loaded.value]).toEqual([1, undefined])
})
