import type { CaseTaskEditInfo, CaseTaskForm } from '@/api/case-task-record'
import type { FormRule } from '@/utils/form-validator'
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

interface TextField {
  prop: 'title' | 'contact_name' | 'contact_phone'
  title: string
  maxlength: number
  inputType?: 'tel'
  rules: FormRule[]
}

export const textFields: TextField[] = [
  { prop: 'title', title: '标题', maxlength: 20, rules: [{ required: true, message: '请输入任务标题' }] },
  {
    prop: 'contact_name',
    title: '联系人',
    maxlength: 10,
    rules: [{ required: true, message: '请输入联系人名称' }],
  },
  {
    prop: 'contact_phone',
    title: '联系电话',
    maxlength: 20,
    inputType: 'tel',
    rules: [
      { required: true, message: '请输入联系电话' },
      { pattern: /^1\d{10}$/, message: '请输入正确的手机号码' },
    ],
  },
]
