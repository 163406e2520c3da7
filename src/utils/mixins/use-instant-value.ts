import type { Ref } from 'vue'
import { asSubmission } from '@/api/open-submission'
import type { ApiCallResult } from '@/api/request'
import { unreachable } from './use-submission'

/**
 * Shows a tapped value before the server has taken it. A refused one gives way to the last that was taken, unless
 * a newer tap has changed it since.
 */
export function useInstantValue<T>(
  value: Ref<T>,
  send: (value: T) => Promise<ApiCallResult>,
  refused: (msg: string) => void,
  /** Runs once the server has taken the last tap. */
  done?: (value: T) => void,
) {
  let taken: T
  let waiting = 0
  let last = Promise.resolve()

  async function deliver(wanted: T) {
    const [failure, response] = await asSubmission(() => send(wanted))
    waiting--
    if (response?.data.code === 1) {
      taken = wanted
      if (!waiting) done?.(wanted)
    } else if (!waiting) {
      value.value = taken
      if (!failure?.loginEnded) refused(response?.data.msg || unreachable)
    }
  }

  return (wanted: T) => {
    if (!waiting++) taken = value.value
    value.value = wanted
    last = last.then(() => deliver(wanted))
  }
}
