import type { Ref } from 'vue'
import { answerOf, type ApiCallResult } from '@/api/request'
import { usePage } from '@/platform/pages'
import { waitingToast, type StepToast } from '../page-toast'
import { loadFailure } from './use-loaded'

/** The second tap of a double one does not take the sign away that the first has brought. */
const doubleTap = 300

/**
 * Reads what a tap needs before it can go on. The user need not wait: after a tap on the sign, or a step to another
 * page, no answer comes.
 */
export function useReading(toast: Readonly<Ref<StepToast | null>>) {
  const { isTop } = usePage()
  let newest = 0

  return async function read<T>(call: Promise<ApiCallResult<T>>, busy = '加载中'): Promise<T | undefined> {
    const own = ++newest
    const begun = Date.now()
    const wait = () =>
      toast.value?.open({
        ...waitingToast(busy),
        onClose: () => (Date.now() - begun < doubleTap ? wait() : void newest++),
      })
    wait()
    const outcome = await answerOf(call).then(
      (answer) => ({ answer }),
      (reason) => ({ failure: loadFailure(reason) }),
    )
    if (own !== newest) return undefined
    toast.value?.close()
    if ('answer' in outcome) return isTop() ? outcome.answer : undefined
    if (outcome.failure) toast.value?.open({ content: outcome.failure })
  }
}
