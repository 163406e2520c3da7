import type { TaskFile } from '@/api/case-task-record'

/** A task's file as file rows and upload lists take it. */
export const shownFile = ({ full_url: url, createtime_text: modificationTime, ...file }: TaskFile) => ({
  ...file,
  url,
  modificationTime,
})
