/*
 * Joins a task form with the ids of its files and sends both through `useSubmission`, whose
 * `submitting` state goes back to the page.
 */
import type { Ref } from 'vue'
import { $api } from '@/api'
import type { VipTaskForm } from '@/api/vip-task-record'
import { useSubmission, type UploadList } from '@/utils/mixins/use-submission'
import type { StepToast } from '@/utils/page-toast'

type Files = UploadList & { ids(): unknown[] }

/** Sends a task of a membership, new or changed, with its files. */
export function useTaskForm(
  toast: Readonly<Ref<StepToast | null>>,
  files: Readonly<Ref<Files | null | undefined>>,
) {
  const { submitting, submit } = useSubmission(toast)

  function save(form: VipTaskForm, editId?: number | string) {
    // The file list must be mounted when `save` is called; a null ref throws here, before anything
    // is sent.
    const body = { ...form, doc_ids: files.value!.ids() }
    // Only truthiness decides: an `editId` of 0 or an empty string adds a new task.
    const send = () => (editId ? $api.userVip.editTask({ ...body, id: editId }) : $api.userVip.addTask(body))
    return submit(send, { uploads: [files.value], leaves: '提交成功' })
  }

  return { submitting, save }
}
