import type { Ref } from 'vue'
import { answerOf, type ApiCallResult } from '@/api/request'
import type { StepToast } from '../page-toast'
import { useSubmission, type SubmissionOptions } from './use-submission'

interface Enquiry<State, Subject> {
  /** Reads the place where the service would show what had arrived. */
  look: (subject: Subject) => Promise<ApiCallResult<State>>
  /**
   * Whether the last one had arrived, by what stands there now and what stood there before. Each caller decides what
   * holds without a `before`, which a bad line may have withheld.
   */
  hasArrived: (now: State, before: State | undefined) => boolean
}

interface SendOptions<T> extends SubmissionOptions<T> {
  /** Runs instead of a repeat, when the former one had arrived after all. */
  arrived: () => void
}

/**
 * Sends what must not reach the service twice. It may have arrived though its answer was lost, so before it is
 * repeated, the service is asked.
 */
export function useLostAnswer<State, Subject = void>(
  toast: Readonly<Ref<StepToast | null>>,
  { look, hasArrived }: Enquiry<State, Subject>,
) {
  const { submitting, submit } = useSubmission(toast)
  let subject: Subject
  let before: State | undefined
  let isLost = false
  let newest = 0

  /**
   * To be called each time that the user is asked, or begins to fill in the form. Tells whether it is known how things
   * stand.
   */
  async function prepare(asked: Subject): Promise<boolean> {
    // How it stood before the lost one still counts.
    if (isLost && JSON.stringify(asked) === JSON.stringify(subject)) return before !== undefined
    const own = ++newest
    subject = asked
    before = undefined
    isLost = false
    const state = await answerOf(look(asked)).catch(() => undefined)
    if (own === newest) before = state
    return state !== undefined
  }

  function deliver<T>(send: () => Promise<ApiCallResult<T>>, options: SubmissionOptions<T>) {
    const sendOnce = async () => {
      // What is read from now on tells nothing of how it stood before.
      newest++
      const answer = await send()
      const code = answer[1]?.data.code
      isLost = code === undefined
      if (code === 1) before = undefined
      return answer
    }
    return submit(sendOnce, options)
  }

  function send<T>(send: () => Promise<ApiCallResult<T>>, { arrived, ...options }: SendOptions<T>) {
    if (!isLost) return deliver(send, options)
    return submit(() => look(subject), {
      done(now) {
        if (!hasArrived(now, before)) return deliver(send, options)
        isLost = false
        arrived()
      },
    })
  }

  return { submitting, prepare, send }
}
