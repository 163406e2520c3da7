import { keepSocket } from '../socket'
import type { Profile } from './message'

export interface ServiceError {
  code: number
  message: string
}

export type EventName = 'ready' | 'notReady' | 'kickedOut' | 'messageReceived' | 'messageRevoked' | 'error'

/** An answer carries the `id` of its call, everything else an `event`. */
interface Frame {
  id: number
  event?: EventName
  data: unknown
  error?: ServiceError
  newest?: number
}

interface Call {
  name: string
  body: unknown
  answer: (frame: Pick<Frame, 'data' | 'error'>) => void
}

const loginId = 0
/** So long a call waits on each of two lines: a phone that has changed its network may keep a dead one. */
const patience = 7500
const noAnswer = { code: 2801, message: '网络异常，请稍后再试' }
const ended = { code: 2024, message: '登录已结束' }

export type Session = ReturnType<typeof startSession>

/**
 * One login, tried until the service has answered. It survives breaks of the line: it is reported ready anew, open calls
 * are sent again, missed messages arrive late.
 */
export function startSession(
  address: string,
  credentials: object,
  report: (event: EventName, data: unknown) => void,
) {
  const calls = new Map<number, Call>()
  let lastId = loginId
  let newest: number | undefined
  /** When a call without an answer got a new line. */
  let renewed = 0

  const line = keepSocket(address, {
    opened() {
      line.send({ id: loginId, name: 'login', body: { ...credentials, newest } })
      for (const [id, { name, body }] of calls) if (id !== loginId) line.send({ id, name, body })
    },
    received({ id, event, data, error, newest: latest }: Frame) {
      newest = latest ?? newest
      if (event) report(event, data)
      else calls.get(id)?.answer({ data, error })
      if (id === loginId) report('ready', data)
    },
  })

  function call<Answer>(name: string, body?: unknown): Promise<Answer> {
    return new Promise((resolve, reject) => {
      const id = lastId++
      const begun = Date.now()
      let timer = setTimeout(() => {
        // Calls that have waited side by side go out together on one new line.
        if (renewed < begun) {
          renewed = Date.now()
          line.reopen()
        }
        timer = setTimeout(() => answer({ data: undefined, error: noAnswer }), patience)
      }, patience)
      const answer: Call['answer'] = ({ data, error }) => {
        clearTimeout(timer)
        calls.delete(id)
        if (error) reject(error)
        else resolve(data as Answer)
      }
      calls.set(id, { name, body, answer })
      line.send({ id, name, body })
    })
  }

  return {
    loggedIn: call<Profile>('login'),
    call,
    close(error: ServiceError = ended) {
      line.close()
      for (const { answer } of calls.values()) answer({ data: undefined, error })
    },
  }
}
