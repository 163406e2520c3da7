/*
 * Answers the calls about the service tasks of a case, from the list and the forms to allotting,
 * cancelling, finishing and commenting. A call that reads goes through `openCase` or `openTask`;
 * one that changes an existing task goes through `taskFor` with the name of the action. The task
 * record is then changed in place, and the last step writes a line to the activity log of the
 * case. A call that is refused on the way therefore leaves no such line.
 */
import dayjs from 'dayjs'
import {
  CaseTaskStatus,
  type CaseTaskDetail,
  type CaseTaskEditInfo,
  type CaseTaskOptions,
  type ServiceProcess,
} from '../../src/api/case-task-record.ts'
import { refuse } from '../answer.ts'
import { nextId, textOf, type SentTo, type Calls } from '../area.ts'
import {
  assign,
  endTodo,
  openTask,
  progressOf,
  shownFiles,
  taskDetail,
  taskFor,
} from '../rules/case-tasks.ts'
import { hasRole, logActivity, openCase } from '../rules/cases.ts'
import { filesById } from '../files.ts'
import type { Firm } from '../firm.ts'
import { taskTypes, type CaseTask } from '../records/case-tasks.ts'
import { coded } from '../rules/options.ts'
import type { Person } from '../records/people.ts'
import { commentCalls } from '../rules/comments.ts'

/** What a form says of a task beside who does it. */
function fieldsOf(
  firm: Firm,
  body: SentTo<'/v1/user/app/project_task/add' | '/v1/user/app/project_task/edit'>,
) {
  // The names on the left and the values on the right are matched by position, so both lists must
  // keep the same order.
  const [title, contact_name, contact_phone, content] = [
    body.title,
    body.contact_name,
    body.contact_phone,
    body.content,
  ].map(textOf)
  // Only the content may stay empty.
  if (!title || !contact_name || !contact_phone) refuse('请填写完整的任务信息')
  return { title, contact_name, contact_phone, content, files: filesById(firm, body.doc_ids) }
}

/**
 * Without a last argument the log line carries the task's own files; callers pass an empty list or
 * the finishing files to replace them.
 */
const log = (firm: Firm, me: Person, task: CaseTask, title: string, files = task.files) =>
  logActivity(firm, me, task.project_id, { title, files, info: [{ label: '服务任务', value: task.title }] })

const comments = commentCalls('caseTasks', openTask)

export const calls: Calls = {
  '/v1/user/app/project_task/get_list'({ project_id }, { firm, me }): ServiceProcess {
    const each = openCase(firm, me, project_id)
    // A task can be added only by somebody with a role on the case, and only while the case has no
    // end time.
    return { add: hasRole(each, me) && !each.end_case_time, progress_list: progressOf(firm, each.id) }
  },
  '/v1/user/app/project_task/get_option_list': (): CaseTaskOptions => ({ type: coded(taskTypes) }),
  '/v1/user/app/project_task/detail': ({ id }, { firm, me }): CaseTaskDetail =>
    taskDetail(firm, me, openTask(firm, me, id)),
  '/v1/user/app/project_task/edit_info'({ id }, { firm, me }): CaseTaskEditInfo {
    const task = openTask(firm, me, id)
    const { project_id, title, contact_name, contact_phone, content, lawyer_id } = task
    // The answer uses the form's names: `type` goes out as `project_task_set_id`, and the expected
    // time gets the ending `_text`.
    return {
      project_id,
      project_task_set_id: task.type,
      title,
      contact_name,
      contact_phone,
      content,
      lawyer_id,
      expect_finish_time_text: task.expect_finish_time,
      doc_list: shownFiles(task.files, task.createtime),
    }
  },

  '/v1/user/app/project_task/add'(body, { firm, me }) {
    // Here the id is that of the case; in edit, allot, cancel and finish it is that of the task.
    const each = openCase(firm, me, body.id)
    const type = Number(body.project_task_set_id)
    // A missing choice becomes NaN, which finds no type and is refused like an unknown one.
    if (!taskTypes[type]) refuse('请选择任务类型')
    const task: CaseTask = {
      id: nextId(),
      project_id: each.id,
      type,
      ...fieldsOf(firm, body),
      lawyer_id: 0,
      expect_finish_time: '',
      status: CaseTaskStatus.Unassigned,
      creator_id: me.id,
      createtime: dayjs().unix(),
      accept_time: 0,
      finish_time: 0,
      finish_content: '',
      finish_files: [],
    }
    // The lawyer and the time are filled in before the task joins the list, so a failure here adds
    // no task.
    assign(firm, task, body.lawyer_id, body.expect_finish_time)
    firm.caseTasks.push(task)
    log(firm, me, task, '添加了服务任务')
  },
  '/v1/user/app/project_task/edit'(body, { firm, me }) {
    const task = taskFor(firm, me, body.id, 'edit')
    // The edit is prepared on a copy, so a refused field or a failing `assign` leaves the stored
    // task as it was. Copying back into the same object keeps other references to it valid.
    const changed = { ...task, ...fieldsOf(firm, body) }
    assign(firm, changed, body.lawyer_id, body.expect_finish_time)
    Object.assign(task, changed)
    log(firm, me, task, '修改了服务任务')
  },
  '/v1/user/app/project_task/allot'({ id, lawyer_id, expect_finish_time }, { firm, me }) {
    const task = taskFor(firm, me, id, 'allot')
    assign(firm, task, lawyer_id, expect_finish_time)
    log(firm, me, task, '分配了服务任务', [])
  },
  '/v1/user/app/project_task/cancel'({ id }, { firm, me }) {
    const task = taskFor(firm, me, id, 'cancel')
    // The record stays in the list; only its status tells that it was cancelled.
    task.status = CaseTaskStatus.Cancelled
    endTodo(firm, task)
    log(firm, me, task, '取消了服务任务', [])
  },
  '/v1/user/app/project_task/finish'({ id, finish_content, doc_ids }, { firm, me }) {
    const task = taskFor(firm, me, id, 'finish')
    const text = textOf(finish_content)
    if (!text) refuse('请输入任务说明内容')
    // The text is checked and the files are looked up before anything is written, so a failure in
    // either leaves the task unfinished.
    Object.assign(task, {
      status: CaseTaskStatus.Finished,
      finish_time: dayjs().unix(),
      finish_content: text,
      finish_files: filesById(firm, doc_ids),
    })
    endTodo(firm, task)
    log(firm, me, task, '完成了服务任务', task.finish_files)
  },
  '/v1/user/app/project_task/get_comment_list': comments.list,
  '/v1/user/app/project_task/get_reply_list': comments.replies,
  '/v1/user/app/project_task/add_comment': comments.add,
  '/v1/user/app/project_task/del_comment': comments.del,
}
