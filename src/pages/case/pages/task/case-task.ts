import {
  CaseTaskStatus,
  type CaseTaskEditInfo,
  type TaskAssignment,
  type TaskFile,
} from '@/api/case-task-record'

const { Cancelled, Unconfirmed, Unassigned, UnderWay, Finished } = CaseTaskStatus

/** The colour of each status. */
export const taskThemes: Record<number, string> = {
  [Cancelled]: 'gray',
  [Unconfirmed]: 'orange',
  [Unassigned]: 'orange',
  [UnderWay]: 'blue',
  [Finished]: 'green',
}

/** A task's file as file rows and upload lists take it. */
export const shownFile = ({ full_url: url, createtime_text: modificationTime, ...file }: TaskFile) => ({
  ...file,
  url,
  modificationTime,
})

export const assignmentOf = ({ lawyer_id, expect_finish_time_text }: CaseTaskEditInfo): TaskAssignment => ({
  lawyer_id: Number(lawyer_id) || '',
  expect_finish_time: expect_finish_time_text,
})
