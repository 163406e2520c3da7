/*
 * Gives task statuses their colours and turns a task record into the assignment fields that a form
 * edits.
 */
import { CaseTaskStatus, type CaseTaskEditInfo, type TaskAssignment } from '@/api/case-task-record'

const { Cancelled, Unconfirmed, Unassigned, UnderWay, Finished } = CaseTaskStatus

/** The colour of each status. */
export const taskThemes: Record<number, string> = {
  [Cancelled]: 'gray',
  [Unconfirmed]: 'orange',
  [Unassigned]: 'orange',
  [UnderWay]: 'blue',
  [Finished]: 'green',
}

/**
 * A `lawyer_id` of 0, or one that is missing or no number, becomes '', while '1011' becomes 1011.
 */
export const assignmentOf = ({ lawyer_id, expect_finish_time_text }: CaseTaskEditInfo): TaskAssignment => ({
  lawyer_id: Number(lawyer_id) || '',
  expect_finish_time: expect_finish_time_text,
})
