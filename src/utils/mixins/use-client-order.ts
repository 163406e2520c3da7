import type { Ref } from 'vue'
import { $api } from '@/api'
import type { ApiCallResult } from '@/api/request'
import type { StepToast } from '../page-toast'
import { useLostAnswer } from './use-lost-answer'
import { unreachable, type SubmissionOptions } from './use-submission'

/** Sends an order for a client. A new one must not be there twice; an old one can be written over again. */
export function useClientOrder(toast: Readonly<Ref<StepToast | null>>, user_id: number, isNew: boolean) {
  const {
    submitting,
    prepare,
    send: sendOnce,
  } = useLostAnswer(toast, {
    look: () => $api.order.list({ user_id, all_source: 1, page: 1, page_size: 1 }),
    hasArrived: (now, before) => isNew && !!before && now.total > before.total,
  })
  let known = isNew ? prepare() : Promise.resolve(true)

  async function send<T>(
    call: () => Promise<ApiCallResult<T>>,
    after: () => void,
    options: SubmissionOptions<T>,
  ) {
    // A repeat after a lost answer must be able to tell whether the order is there.
    if (!(await known) && !(await (known = prepare()))) return toast.value?.open({ content: unreachable })
    return sendOnce(call, {
      ...options,
      arrived: () => toast.value?.open({ content: '上次提交的内容已保存，无需重复提交', onClose: after }),
    })
  }

  return { submitting, send }
}
