import { shallowRef, watch, type Ref } from 'vue'
import { $api } from '@/api'
import type { NodeTaskRecord } from '@/api/program'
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

  const refuse = (msg: string) => toast.value!.open(errorToast(msg))
  const tell = (text: string) =>
    toast.value!.open({ ...successToast(text), paddingBottom: '204rpx', low: true })
  const tellStatus = (status: number) => tell(status === Finished ? '已完成任务' : '已取消完成任务')

  function send<T>(call: Promise<ApiCallResult<T>>) {
    const all = (open = Promise.all([open, call]))
    void all.then(() => all === open && reload())
    return call
  }

  /** Whether a change of the status begins with a question, or with the form for the client. */
  function asksFirst(task: NodeTaskRecord, status: number): boolean {
    if (task.is_send && status === Finished) openSendForm(task, 'finish')
    else if (task.need_dialog) dialog!.value!.open({ onOk: (result) => sendResult(task.id, status, result) })
    else return false
    return true
  }

  const sendResult = (id: number, status: number, result: TaskResult) =>
    submit(() => send($api.progress.taskSwitch({ id, status, ...result })), {
      done: () => tellStatus(status),
    })

  /** Finishes a task and opens it again. */
  function useStatus(task: () => NodeTaskRecord | undefined) {
    const status = shallowRef<number>(Open)
    watch(task, (record) => record && (status.value = record.status), { immediate: true })
    const set = useInstantValue(
      status,
      (wanted) => send($api.progress.taskSwitch({ id: task()!.id, status: wanted })),
      refuse,
      tellStatus,
    )
    return {
      status,
      setStatus: (wanted: number, record = task()!) => asksFirst(record, wanted) || set(wanted),
    }
  }

  /** An answer that was asked for before a change would take it back; by then the next one is asked for. */
  const settled = () => open

  return { send, settled, refuse, tell, useStatus }
}

export type TaskChanges = ReturnType<typeof useTaskChanges>
