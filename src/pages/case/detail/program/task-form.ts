/*
 * Turns a loaded node task into the values its editor binds to, and turns these back into what is
 * sent. `formOf` makes texts of the times and groups the result, and `sentTask` undoes the
 * grouping.
 */
import { $api } from '@/api'
import type { NodeTaskDetail, NodeTaskFile, SentNodeTask } from '@/api/program-record'
import { formatDate } from '@/utils/filters'

const minutes = 'YYYY-MM-DD HH:mm'
const days = 'YYYY-MM-DD'

/** A node task as its editor changes it. */
export const formOf = (task: NodeTaskDetail) => ({
  ...task,
  start_time: formatDate(task.start_time, minutes),
  end_time: formatDate(task.end_time, minutes),
  result: { result_status: task.result_status, result_time: formatDate(task.result_time, days) },
})

export type TaskForm = ReturnType<typeof formOf>

const fileList = (files: NodeTaskFile[]) => files.map(({ id, category_id }) => ({ id, category_id }))

export const attachFiles = (task_id: number, files: NodeTaskFile[]) =>
  $api.progress.uploadToTask({ task_id, file_list: fileList(files) })

/**
 * An empty time goes out as undefined and a missing `result_status` as 0. Files are cut down to id
 * and category and move from `file_list` to `file_ids`.
 */
export const sentTask = ({ result, executor_info, file_list, ...form }: TaskForm): SentNodeTask => ({
  id: form.id,
  name: form.name,
  start_time: form.start_time || undefined,
  end_time: form.end_time || undefined,
  remind_nodes: form.remind_nodes,
  result_status: result.result_status || 0,
  result_time: result.result_time || undefined,
  executor_admin_id: executor_info?.id,
  is_send: form.is_send,
  file_ids: fileList(file_list),
})
