import type { Ref } from 'vue'
import { forgetSubmission } from '@/api/open-submission'
import { answerOf, type ApiCallResult } from '@/api/request'
import { on } from '@/platform/bus'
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
  /** Names the place where not even a page that is left may forget a lost answer. */
  place?: string
}

interface SendOptions<T> extends SubmissionOptions<T> {
  /** Runs instead of a repeat, when the former one had arrived after all. */
  arrived: () => void
}

/** What is sent, and how things stood before. */
interface Attempt<State, Subject> {
  subject: Subject
  before?: State
}

/** The attempts without an answer that outlast their pages, by place. */
const lasting = new Map<string, unknown>()
on('login-ended', () => lasting.clear())

/**
 * Sends what must not reach the service twice. It may have arrived though its answer was lost, so before it is
 * repeated, the service is asked.
 */
export function useLostAnswer<State, Subject = void>(
  toast: Readonly<Ref<StepToast | null>>,
  { look, hasArrived, place }: Enquiry<State, Subject>,
) {
  const { submitting, submit } = useSubmission(toast)
  const unanswered = (place ? lasting : new Map()) as Map<string, Attempt<State, Subject>>
  const key = place ?? ''
  let attempt = {} as Attempt<State, Subject>

  /**
   * To be called each time that the user is asked, or begins to fill in the form. Tells whether it is known how things
   * stand.
   */
  async function prepare(subject: Subject): Promise<boolean> {
    const lost = unanswered.get(key)
    if (lost && !place) {
      // How it stood before the lost one still counts.
      if (JSON.stringify(subject) === JSON.stringify(lost.subject)) return lost.before !== undefined
      unanswered.delete(key)
    }
    const own: typeof attempt = (attempt = { subject })
    own.before = await answerOf(look(subject)).catch(() => undefined)
    return own.before !== undefined
  }

  /** Another page may have sent it too. */
  const doubt = () => void unanswered.set(key, attempt)

  function deliver<T>(send: () => Promise<ApiCallResult<T>>, options: SubmissionOptions<T>) {
    const sendOnce = async () => {
      // A copy, since what is read from now on tells nothing of how it stood before.
      const own = (attempt = { ...attempt })
      unanswered.set(key, own)
      const answer = await send()
      const code = answer[1]?.data.code
      if (code !== undefined && unanswered.get(key) === own) unanswered.delete(key)
      if (code === 1) own.before = undefined
      return answer
    }
    return submit(sendOnce, options)
  }

  function send<T>(send: () => Promise<ApiCallResult<T>>, { arrived, ...options }: SendOptions<T>) {
    const lost = unanswered.get(key)
    if (!lost) return deliver(send, options)
    return submit(() => look(lost.subject), {
      asks: true,
      done(now) {
        if (!hasArrived(now, lost.before, lost.subject)) {
          attempt = { ...attempt, before: now }
          return deliver(send, options)
        }
        unanswered.delete(key)
        forgetSubmission()
        arrived()
      },
    })
  }

  return { submitting, prepare, doubt, send }
}
