import { shallowRef, watch, type Ref } from 'vue'
import { $api } from '@/api'
import type { NodeTaskRecord } from '@/api/program-record'
import type { ApiCallResult } from '@/api/request'
import { ScheduleStatus } from '@/api/schedule-record'
import type { TaskResult } from '@/components/kx-task-complete/task-result'
import { pageUrl } from '@/platform/pages'
import { useInstantValue } from '@/utils/mixins/use-instant-value'
import { useSubmission } from '@/utils/mixins/use-submission'
import { $navigateTo } from '@/utils/navigator'
import { errorToast, successToast, type PageToast } from '@/utils/page-toast'

const { Open, Finished } = ScheduleStatus

interface ResultDialog {
  open(options: { onOk: (result: TaskResult) => unknown }): void
}

/** The form in which the client's copy of a task is prepared. */
export const openSendForm = (
  { id, schedule_id, need_dialog }: NodeTaskRecord,
  operate: 'finish' | 'send',
) => {
  const params = { id: schedule_id, taskId: id, need_dialog, operate }
  $navigateTo({ url: pageUrl('/pages/case/detail/program/finish-send-task-form', params) })
}

/** What a page changes on node tasks. It reloads after the last change that was on its way. */
export function useTaskChanges(
  toast: Readonly<Ref<PageToast | null>>,
  reload: () => unknown,
  dialog?: Readonly<Ref<ResultDialog | null>>,
) {
  const { submit } = useSubmission(toast)
  let open: Promise<unknown> = Promise.resolve()

  const refuse = (msg: string) => toast.value?.open(errorToast(msg))
  const tell = (text: string) =>
    toast.value?.open({ ...successToast(text), paddingBottom: '204rpx', low: true })
  const tellStatus = (status: number) => tell(status === Finished ? '已完成任务' : '已取消完成任务')

  function send<T>(call: Promise<ApiCallResult<T>>) {
    const all = (open = Promise.all([open, call]))
    void all.then(() => all === open && reload())
    return call
  }

  /** Finishes a task and opens it again. */
  function useStatus(task: () => NodeTaskRecord | undefined) {
    const status = shallowRef<number>(Open)
    watch(task, (record) => record && (status.value = record.status), { immediate: true })

    const sendStatus = (wanted: number, result?: TaskResult) =>
      send($api.progress.taskSwitch({ id: task()!.id, status: wanted, ...result }))
    const setAtOnce = useInstantValue(status, sendStatus, refuse, tellStatus)
    const setWithResult = (wanted: number, result: TaskResult) =>
      submit(() => sendStatus(wanted, result), {
        done() {
          status.value = wanted
          tellStatus(wanted)
        },
      })

    function setStatus(wanted: number, record = task()!) {
      if (record.is_send && wanted === Finished) openSendForm(record, 'finish')
      else if (record.need_dialog) dialog!.value!.open({ onOk: (result) => setWithResult(wanted, result) })
      else setAtOnce(wanted)
    }
    return { status, setStatus }
  }

  /** An answer that was asked for before a change would take it back; by then the next one is asked for. */
  const settled = () => open

  return { send, settled, refuse, tell, useStatus }
}

export type TaskChanges = ReturnType<typeof useTaskChanges>
