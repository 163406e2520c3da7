import { md5 } from 'js-md5'
import { storage } from '@/platform/storage'

/** The last thing that was submitted, while its answer is missing. */
interface OpenSubmission {
  /** A digest of its path and content. */
  content: string
  time: number
  /** The calls that show how things stand, by their paths. */
  shownBy?: string[]
}

const openSubmission = 'openSubmission'
/** So long a repeat counts as the same. */
export const lifetime = 3_600_000

let lastTime = 0
/** The service takes two calls of the same time and content for one. */
export const nextTime = () => (lastTime = Math.max(Date.now(), lastTime + 1))

type Purpose = 'reading' | 'submission' | 'renewal'
let purpose: Purpose = 'reading'

function callsFor<T>(given: Purpose, send: () => T): T {
  purpose = given
  try {
    return send()
  } finally {
    purpose = 'reading'
  }
}

/** The calls that `send` makes at once, repeated unchanged after a lost answer, reach the service as the same ones. */
export const asSubmission = <T>(send: () => T) => callsFor('submission', send)

/** Once what `read` calls has shown how things stand, now or on another page, the same can be meant again. */
export const asRenewal = <T>(read: () => T) => callsFor('renewal', read)

export const forgetSubmission = () => storage.remove(openSubmission)

/** Eight digits are soon guessed from a digest. */
const withoutPasswords = (name: string, value: unknown) => (/password/i.test(name) ? undefined : value)

/** Forgets the submission of that time, unless another one has taken its place. */
function forget(time?: number) {
  if (storage.get<OpenSubmission>(openSubmission)?.time === time) forgetSubmission()
}

/** When the call counts as sent, and what its answer ends. */
export function register(url: string, data?: object): { time: number; answered?: () => void } {
  const open = storage.get<OpenSubmission>(openSubmission)
  if (purpose !== 'submission') {
    const { shownBy = [] } = open ?? {}
    if (open && purpose === 'renewal') storage.set(openSubmission, { ...open, shownBy: shownBy.concat(url) })
    const shows = purpose === 'renewal' || shownBy.includes(url)
    return { time: nextTime(), answered: shows ? () => forget(open?.time) : undefined }
  }
  const content = md5(url + JSON.stringify(data, withoutPasswords))
  const isRepeat = open?.content === content && Date.now() - open.time < lifetime
  const time = isRepeat ? open.time : nextTime()
  storage.set(openSubmission, { content, time } satisfies OpenSubmission)
  return { time, answered: () => forget(time) }
}
