/*
 * Checks what becomes of an awaited answer when the user acts before it arrives. `read` holds the
 * answer back in a promise, lets `act` run, then lets the answer arrive and gives the result with
 * the text on the toast. The toast is a single ref, so an empty one means that nothing is shown.
 */
import { defineComponent, shallowRef } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { ApiCallResult } from '@/api/request'
import { navigateTo } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import type { PageToastOptions } from '../page-toast'
import { useReading } from './use-reading'

// The clock goes on by itself, so that timers still fire, and can also be moved forward by hand.
beforeEach(() => void vi.useFakeTimers({ shouldAdvanceTime: true }))
afterEach(() => void vi.useRealTimers())

/** Reads something, lets the user act meanwhile, and gives what arrives and what the toast says in the end. */
async function read(code: number, act: (tapSign: () => void) => unknown) {
  const sign = shallowRef<PageToastOptions>()
  const toast = shallowRef({
    open: (options: PageToastOptions) => void (sign.value = options),
    close: () => void (sign.value = undefined),
  })
  let ask!: ReturnType<typeof useReading>
  const page = defineComponent(() => {
    ask = useReading(toast)
    return () => null
  })
  await mountPages({ '/page': page, '/other': () => null })
  const data = { code, msg: '服务繁忙', data: '图' }
  let arrive!: (answer: ApiCallResult<string>) => void
  // The sign is opened before the first `await` inside, so `act` already finds it.
  const answer = ask(new Promise<ApiCallResult<string>>((resolve) => (arrive = resolve)))
  await act(() => {
    const { onClose } = sign.value!
    // Cleared before `onClose`, which may open the sign anew; the other way round, that new one
    // would be lost.
    sign.value = undefined
    onClose!()
  })
  arrive([null, { statusCode: 200, header: {}, data, result: data.data }])
  return [await answer, sign.value?.content]
}

test.each<[string, number, (tapSign: () => void) => unknown, [string?, string?]]>([
  ['waits', 1, () => {}, ['图', undefined]],
  ['waits for a refusal', 0, () => {}, [undefined, '服务繁忙']],
  ['has tapped twice to open it', 1, (tapSign) => tapSign(), ['图', undefined]],
  [
    'has taken the sign away',
    0,
    (tapSign) => {
      // Beyond the 300 ms of a double tap, so the tap gives up the reading and even the refusal
      // goes unsaid.
      vi.advanceTimersByTime(1000)
      tapSign()
    },
    [undefined, undefined],
  ],
  [
    'has gone on to another page',
    1,
    () => new Promise<void>((success) => navigateTo({ url: '/other', success })),
    [undefined, undefined],
  ],
])('what a user gets who %s', async (_, code, act, outcome) => {
  expect(await read(code, act)).toEqual(outcome)
})
