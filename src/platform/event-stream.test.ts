/*
 * Checks how text cut at odd places becomes events, and when a stream fails. A replaced `fetch`
 * stands in for the network.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { eventReader, readEvents } from './event-stream'

afterEach(() => vi.useRealTimers())

// Each row holds the arriving pieces and the data expected. The second row splits a field's name
// and a return from its newline, which must not count as two line ends.
test.each([
  ['one piece', ['data: 一\n\ndata:二\n\n'], ['一', '二']],
  ['pieces that end anywhere', ['da', 'ta: 一\r', '\n\r', '\ndata: 二\r\n\r\n'], ['一', '二']],
  ['several lines', [': hi\ndata: 一\ndata: 二\nid: 7\n\n'], ['一\n二']],
  ['events with names', ['event: ping\ndata: 一\n\nevent: message\ndata: 二\n\n'], ['二']],
  ['an event that is cut off', ['data: 一\n\ndata: 二\n'], ['一']],
])('reads %s', (_, pieces, events) => {
  const taken: string[] = []
  const read = eventReader((data) => taken.push(data))
  pieces.forEach(read)
  expect(taken).toEqual(events)
})

const answer = (body: BodyInit, type = 'text/event-stream') =>
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(body, { headers: { 'content-type': type } }))

test('refuses what is no event stream', async () => {
  answer('<h1>502 Bad Gateway</h1>', 'text/html')
  await expect(readEvents('https://firm.cn', () => {}).ended).rejects.toThrow()
})

test('gives up a stream that has been silent for two minutes', async () => {
  vi.useFakeTimers()
  // Never answers and fails only on abort, so nothing but the watch for silence can end it.
  vi.spyOn(globalThis, 'fetch').mockImplementation(
    (_, init) =>
      new Promise((_, fail) => init!.signal!.addEventListener('abort', () => fail(new Error('aborted')))),
  )
  const ended = vi.fn()
  readEvents('https://firm.cn', () => {}).ended.catch(ended)
  await vi.advanceTimersByTimeAsync(119_000)
  expect(ended).not.toHaveBeenCalled()
  // The watch looks every 5 seconds for more than 120 of silence: not yet at 120, but at 125.
  await vi.advanceTimersByTimeAsync(10_000)
  expect(ended).toHaveBeenCalled()
})
