/*
 * Handles what can be done with one task of a case: reading, editing, deleting, attaching files
 * and presenting it to the client. A task is kept as two records, a node task and a schedule
 * entry, and taskAtWork or taskOnSchedule returns both together with the case. Title, times,
 * reminders and executor belong to the schedule; files, result and client texts belong to the
 * task. A handler that changes who has to do the task, or removes it, must also bring the to-dos
 * into line.
 */
import dayjs from 'dayjs'
import type { SentTaskInfo } from '../../src/api/program-record.ts'
import { refuse } from '../answer.ts'
import { listOf, remove, rowOf, textOf, type Calls } from '../area.ts'
import { logActivity } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import { addFiles, folderIn } from '../rules/library.ts'
import { hasLeft } from '../rules/organisation.ts'
import {
  docTypeName,
  fileRow,
  renewTodo,
  sentFiles,
  switchTask,
  taskAtWork,
  taskDetail,
  taskOnSchedule,
  taskTodo,
  type OpenedTask,
} from '../rules/program.ts'
import { sentReminders } from '../rules/reminders.ts'
import { whoFinished } from '../rules/schedules.ts'
import type { Person } from '../records/people.ts'
import { finishTodos } from '../rules/todos.ts'

/**
 * Unix seconds of a sent time, read in the server's time zone. A missing or empty time gives 0,
 * which edit_task treats as not set.
 */
const seconds = (time: unknown) => (time ? dayjs(String(time)).unix() : 0)

const log = (firm: Firm, me: Person, { schedule }: OpenedTask, title: string) =>
  logActivity(firm, me, schedule.id, { relate_type: 'schedule', title })

/** A finished task stays so for whoever takes it over; an open one he has to do. */
function giveTo(firm: Firm, { task, schedule }: OpenedTask, executor: number) {
  // Asked before admin_ids changes, because the answer decides whether the new executor is also
  // entered as the one who finished it.
  const isFinished = whoFinished(schedule, '').length > 0
  if (schedule.admin_ids[0] !== executor) {
    schedule.admin_ids = [executor]
    if (isFinished) schedule.finished = { '': schedule.admin_ids }
    // Closes the former executor's to-do before renewTodo below sets up the current one; the other
    // way round the new to-do would be closed as well.
    finishTodos(firm, schedule, taskTodo)
  }
  renewTodo(firm, task)
}

/** One task: read by its schedule, changed by its own number. */
export const calls: Calls = {
  '/api/progress/task_info_for_app': ({ id }, { firm, me }) => taskDetail(firm, taskOnSchedule(firm, me, id)),
  '/api/progress/edit_task'(body, { firm, me }) {
    const opened = taskAtWork(firm, me, body.id)
    const { task, schedule, each } = opened
    const [start, end] = [seconds(body.start_time), seconds(body.end_time)]
    // A missing executor becomes NaN, which is falsy: the membership checks and giveTo are then
    // skipped and the present executor stays.
    const executor = Number(body.executor_admin_id)
    if (!textOf(body.name)) refuse('请输入任务标题')
    // Both times or neither: a start without an end is refused, two empty times pass as 0 and 0,
    // and an end equal to the start is allowed.
    if (!start !== !end || end < start) refuse('请选择正确的开始和结束时间')
    // Whoever has finished it stays named after he has left.
    if (executor && executor !== schedule.admin_ids[0]) {
      if (!each.team.some(({ admin_id }) => admin_id === executor)) refuse('办理人不是该案件的成员')
      if (hasLeft(firm, rowOf(firm.people, executor))) refuse('办理人已离职，请选择其他成员')
    }
    // Looked up before the first assignment, so that a refusal here leaves schedule and task as
    // they were.
    const files = sentFiles(firm, opened, body.file_ids)
    // A task that came from the template keeps its title, although a name must still be sent.
    Object.assign(schedule, {
      title: task.is_from_temp ? schedule.title : textOf(body.name),
      start,
      end,
      remind_nodes: sentReminders(body.remind_nodes),
      quiet_until: dayjs().unix(),
    })
    // Has to follow the new title and times, since renewTodo carries them into the to-do.
    if (executor) giveTo(firm, opened, executor)
    Object.assign(task, {
      result_status: Number(body.result_status) || 0,
      result_time: textOf(body.result_time),
      is_send: Number(body.is_send) === 1,
      files,
    })
    log(firm, me, opened, '编辑了任务')
  },
  '/api/progress/del_task'({ id }, { firm, me }) {
    const opened = taskAtWork(firm, me, id)
    if (opened.task.is_from_temp) refuse('办案程序中的任务不能删除')
    // Both halves go; the schedule object is still needed afterwards to find its to-dos.
    remove(firm.nodeTasks, opened.task)
    remove(firm.schedules, opened.schedule)
    finishTodos(firm, opened.schedule, taskTodo)
  },

  '/api/progress/upload_to_task'({ task_id, file_list }, { firm, me }) {
    const opened = taskAtWork(firm, me, task_id)
    // Adds to the files already there, whereas edit_task replaces the whole list.
    opened.task.files.push(...sentFiles(firm, opened, file_list))
  },
  '/api/progress/sync_to_project'({ task_id, file_id }, { firm, me }) {
    const { task, each } = taskAtWork(firm, me, task_id)
    const entry = task.files.find(({ file }) => file.id === Number(file_id)) ?? refuse('该文件不属于此任务')
    // A repeated request ends here, so the same file is not added to the documents twice.
    if (entry.sync) return
    const { file, category_id } = entry
    const category_name = docTypeName(firm, category_id)
    addFiles(firm, me, folderIn(firm, me, each.id, undefined), [{ file, category_name }])
    // Set last: if addFiles fails, the file stays unsynced and the request can be repeated.
    entry.sync = true
  },

  /** The client only gets what is among the documents of the case. */
  '/api/progress/get_send_user_task_info_for_app'({ id }, { firm, me }): SentTaskInfo {
    const { task, node, mayWork } = taskOnSchedule(firm, me, id)
    return {
      node_info: { name: node.external_name },
      external_name: task.external_name,
      external_desc: task.external_desc,
      file_list: task.files.filter(({ sync }) => sync).map((file) => fileRow(firm, file)),
      can_edit: mayWork,
      can_send: mayWork,
      button_option: { edit: mayWork },
    }
  },
  '/api/progress/send_user_task_app'(body, { firm, me }) {
    const opened = taskAtWork(firm, me, body.id)
    const { task, node } = opened
    const [node_name, external_name, external_desc] = [
      body.node_external_name,
      body.external_name,
      body.external_desc,
    ].map(textOf)
    if (!node_name || !external_name) refuse('请填写节点名称和任务对外名称')
    node.external_name = node_name
    Object.assign(task, { external_name, external_desc, is_send: true })
    // The number just words the log entry: two documents give 和2个文件, none leaves that part out.
    const files = listOf(body.doc_ids).length
    log(firm, me, opened, `向客户抄送了任务${files ? `和${files}个文件` : ''}`)
    if (body.operate === 'finish') switchTask(firm, me, opened, true, body)
  },
}
