import type { Ref } from 'vue'
import { forgetSubmission, lifetime } from '@/api/open-submission'
import { answerOf, type ApiCallResult } from '@/api/request'
import { storage } from '@/platform/storage'
import type { StepToast } from '../page-toast'
import { useSubmission, type SubmissionOptions } from './use-submission'

interface Enquiry<State, Subject> {
  /** Reads the place where the service would show what had arrived. */
  look: (subject: Subject) => Promise<ApiCallResult<State>>
  /**
   * Whether the last one had arrived, by what stands there now and what stood there before. Each caller decides what
   * holds without a `before`, which a bad line may have withheld.
   */
  hasArrived: (now: State, before: State | undefined, subject: Subject) => boolean
  /** The key under which the phone remembers lost answers, for what must not go out twice even after a restart. */
  place?: string
}

interface SendOptions<T> extends SubmissionOptions<T> {
  /** Runs instead of a repeat, when the former one had arrived after all. */
  arrived: () => void
  /** Asks first whether it shall. The former one is remembered until this is answered. */
  confirm?: () => Promise<boolean>
}

/** What is sent, and how things stood before. */
interface Attempt<State, Subject> {
  subject: Subject
  before?: State
  sentAt?: number
  /** How they stood when the next thing went out to the same place. */
  after?: State
}

function dropOutdated(attempts: Record<string, { sentAt?: number }>) {
  for (const [content, { sentAt = 0 }] of Object.entries(attempts))
    if (Date.now() - sentAt > lifetime) delete attempts[content]
}

/**
 * Sends what must not reach the service twice. It may have arrived though its answer was lost, so before it is
 * repeated, the service is asked.
 */
export function useLostAnswer<State, Subject = void>(
  toast: Readonly<Ref<StepToast | null>>,
  { look, hasArrived, place }: Enquiry<State, Subject>,
) {
  const { submitting, submit } = useSubmission(toast)
  type Attempts = Record<string, Attempt<State, Subject>>
  const ofPage: Attempts = {}
  let attempt = {} as Attempt<State, Subject>
  /** What is about to be sent, as text. */
  let key = ''

  /** The attempts without an answer, by content. Another page may have changed those that the phone remembers. */
  const unanswered = () => (place ? (storage.get<Attempts>(place) ?? {}) : ofPage)

  function change(act: (attempts: Attempts) => unknown) {
    const attempts = unanswered()
    act(attempts)
    if (place) storage.set(place, attempts)
  }

  /**
   * To be called each time that the user is asked, or begins to fill in the form. Tells whether it is known how things
   * stand.
   */
  async function prepare(subject: Subject): Promise<boolean> {
    key = JSON.stringify(subject) ?? ''
    if (place) change(dropOutdated)
    const lost = unanswered()[key]
    // How it stood before the lost one still counts.
    const own = (attempt = lost ?? { subject })
    if (!lost) own.before = await answerOf(look(subject)).catch(() => undefined)
    return own.before !== undefined
  }

  /** Another page may have sent it too. */
  const doubt = () => change((attempts) => (attempts[key] = Object.assign(attempt, { sentAt: Date.now() })))

  /** Unless the same has gone out anew. */
  const forget = (content: string, { sentAt }: Attempt<State, Subject>) =>
    change((attempts) => attempts[content]?.sentAt === sentAt && delete attempts[content])

  function deliver<T>(send: () => Promise<ApiCallResult<T>>, options: SubmissionOptions<T>) {
    const sendOnce = async () => {
      // A copy, since what is read from now on tells nothing of how it stood before.
      const own = (attempt = { ...attempt, sentAt: Date.now() })
      const sent = key
      change((attempts) => {
        if (place) for (const lost of Object.values(attempts)) lost.after ??= own.before
        attempts[sent] = own
      })
      const answer = await send()
      const code = answer[1]?.data.code
      if (code !== undefined) forget(sent, own)
      if (code === 1) own.before = undefined
      return answer
    }
    return submit(sendOnce, options)
  }

  function send<T>(send: () => Promise<ApiCallResult<T>>, { arrived, confirm, ...options }: SendOptions<T>) {
    const sent = key
    const lost = unanswered()[sent]
    if (!lost) return deliver(send, options)
    return submit(() => look(lost.subject), {
      asks: true,
      async done(now) {
        // What came after the next thing may be that one's.
        if (!hasArrived(lost.after ?? now, lost.before, lost.subject)) {
          attempt = { subject: lost.subject, before: now }
          return deliver(send, options)
        }
        forgetSubmission()
        const isWanted = !confirm || (await confirm())
        forget(sent, lost)
        if (isWanted) arrived()
      },
    })
  }

  return { submitting, prepare, doubt, send }
}
