import type { CaseTaskEditInfo, CaseTaskForm } from '@/api/case-task-record'
import { $mapperObj } from '@/utils/plain'
import { assignmentOf } from './case-task'

/** A new task of a case, or the one that is changed. */
export function formOf(project_id: number, record?: CaseTaskEditInfo): CaseTaskForm {
  const empty: CaseTaskForm = {
    project_id,
    project_task_set_id: null,
    title: '',
    contact_name: '',
    contact_phone: '',
    lawyer_id: '',
    expect_finish_time: '',
    content: '',
  }
  return record ? $mapperObj(empty, { ...record, ...assignmentOf(record) }) : empty
}
