/*
 * Sends the steps of accepting, allotting and cancelling a task through one shared
 * `useSubmission`. Each hands over `changed` both as `renew` and within its `done` callback, which
 * also opens a short toast.
 */
import type { Ref } from 'vue'
import { $api } from '@/api'
import { useSubmission } from '@/utils/mixins/use-submission'
import type { StepToast } from '@/utils/page-toast'

/** What may be done with a membership task at once. */
export function useVipTaskSteps(toast: Readonly<Ref<StepToast | null>>, changed: () => unknown) {
  const { submit } = useSubmission(toast)

  // Gives back a callback: the text is fixed when the step is called, but `toast.value` is read
  // when the callback runs. Without a mounted toast, `changed` still runs.
  const done = (content: string) => () => {
    toast.value?.open({ content, duration: 1, canClose: false })
    void changed()
  }

  return {
    accept: (id: number | string) =>
      submit(() => $api.userVip.acceptTask({ id }), { renew: changed, done: done('提交成功') }),
    allot: (id: number | string, lawyer_id: number) =>
      submit(() => $api.userVip.allotTask({ id, lawyer_id }), {
        busy: '分配中...',
        renew: changed,
        done: done('提交成功'),
      }),
    cancel: (id: number | string, success = '取消成功') =>
      submit(() => $api.userVip.cancelTask({ id }), {
        unanswered: '取消失败',
        renew: changed,
        done: done(success),
      }),
  }
}
