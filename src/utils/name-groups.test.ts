/*
 * Lets a fake worker fail while two callers wait on it, then checks that both are rejected and
 * that the next call creates a new worker.
 */
import { expect, test, vi } from 'vitest'
import { groupByName } from './name-groups'

test('when the names cannot be read, everybody who waits is told, and the next one asks anew', async () => {
  const workers: EventTarget[] = []
  class Reader extends EventTarget {
    constructor() {
      super()
      workers.push(this)
    }
    postMessage(people: object[], [reply]: MessagePort[]) {
      // The first worker stays silent, so both calls are still pending when its error event comes.
      if (workers.length > 1) reply.postMessage([{ letter: 'A', data: people }])
    }
  }
  vi.stubGlobal('Worker', Reader)
  const people = [{ name: '安然' }]
  const waiting = [groupByName(people), groupByName(people)]
  workers[0].dispatchEvent(new Event('error'))
  const outcomes = await Promise.allSettled(waiting)
  expect(outcomes.map(({ status }) => status)).toEqual(['rejected', 'rejected'])
  expect(await groupByName(people)).toEqual([{ letter: 'A', data: people }])
})
