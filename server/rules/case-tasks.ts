import dayjs from 'dayjs'
import {
  CaseTaskStatus,
  type CaseTaskDetail,
  type CaseTaskRow,
  type ServiceNode,
  type TaskFile,
} from '../../src/api/case-task-record.ts'
import { PROJECT_ROLE_TYPE_ENUM } from '../../src/api/case-enums.ts'
import { refuse } from '../answer.ts'
import { rowOf, timeText } from '../area.ts'
import { hasRole, openCase } from './cases.ts'
import type { Firm } from '../firm.ts'
import { hasLeft } from './organisation.ts'
import { serviceSteps, taskTypes, type CaseTask } from '../records/case-tasks.ts'
import type { Case } from '../records/cases.ts'
import type { FileRecord } from '../records/files.ts'
import type { Person } from '../records/people.ts'
import { giveTask, finishTodos, passTodos } from './todos.ts'

const { Cancelled, Unconfirmed, Unassigned, UnderWay, Finished } = CaseTaskStatus

/**
 * countByStatus walks this table, so tasks with a status missing here would not be counted in
 * status_total.
 */
const statuses: Record<number, string> = {
  [Cancelled]: '已取消',
  [Unconfirmed]: '待确认',
  [Unassigned]: '待受理',
  [UnderWay]: '进行中',
  [Finished]: '已完成',
}

/** A task of a case whose inside the caller may see. */
export function openTask(firm: Firm, me: Person, id: unknown): CaseTask {
  // The result of openCase is dropped: it is called to stop a caller who may not open the case the
  // task belongs to.
  const task = rowOf(firm.caseTasks, Number(id))
  openCase(firm, me, task.project_id)
  return task
}

type TaskAction = keyof NonNullable<CaseTaskDetail['button_option']>

/**
 * Whoever created a task may cancel or edit it while it is open, but only a lead lawyer may allot
 * it, and only the lawyer doing it may finish it. A creator who doesn't lead thus gets cancel and
 * edit for an unconfirmed task, and neither of the others.
 */
function actionsOf({ cases }: Firm, me: Person, task: CaseTask): Record<TaskAction, boolean> {
  const { status, creator_id, lawyer_id, project_id } = task
  const isOpen = status !== Cancelled && status !== Finished
  const leads = hasRole(rowOf(cases, project_id), me, PROJECT_ROLE_TYPE_ENUM.LeadLawyer)
  const decides = isOpen && (leads || creator_id === me.id)
  return {
    cancel: decides,
    edit: decides,
    allot: isOpen && leads,
    finish: status === UnderWay && lawyer_id === me.id,
  }
}

/** One with which the caller may do what is asked. */
export function taskFor(firm: Firm, me: Person, id: unknown, action: TaskAction): CaseTask {
  // Access to the case is checked first, then the action against the task's present status, so a
  // request from a page that is out of date is refused.
  const task = openTask(firm, me, id)
  return actionsOf(firm, me, task)[action] ? task : refuse('该任务当前不能进行此操作，请刷新后重试')
}

/**
 * A task that nobody has taken holds lawyer_id 0; find then gives undefined, and both lawyer
 * fields are left out of the row.
 */
function taskRow({ people }: Firm, task: CaseTask): CaseTaskRow {
  const lawyer = people.find(({ id }) => id === task.lawyer_id)
  return {
    id: task.id,
    create_time_text: timeText(task.createtime),
    status: task.status,
    status_text: statuses[task.status],
    title: task.title,
    contact_name: task.contact_name,
    user_avatar: '',
    ...(lawyer && { lawyer_name: lawyer.name, lawyer_avatar: lawyer.avatar }),
  }
}

/** How many tasks there are of each status that occurs. */
export const countByStatus = (tasks: { status: number }[], names: Record<number, string>) =>
  Object.entries(names)
    .map(([status, status_text]) => ({
      status_text,
      count: tasks.filter((task) => task.status === Number(status)).length,
    }))
    .filter(({ count }) => count)

const typeGroup = (firm: Firm, type: number, tasks: CaseTask[]): ServiceNode['list'][number] => ({
  type,
  type_text: taskTypes[type],
  status_total: countByStatus(tasks, statuses),
  task_list: tasks.map((task) => taskRow(firm, task)),
})

/** The service has reached the first step on which something is left to do. */
export function progressOf(firm: Firm, project_id: number): ServiceNode[] {
  // filter makes a new array, so sorting leaves the order of firm.caseTasks alone. The newest come
  // first, and of those made in the same second the one with the higher id.
  const own = firm.caseTasks
    .filter((task) => task.project_id === project_id)
    .sort((one, other) => other.createtime - one.createtime || other.id - one.id)
  // Cancelled tasks don't hold a step up: two finished and one cancelled count as 2 of 2, and the
  // step is done. A step without tasks is not done. The lists below are built from own instead, so
  // cancelled tasks still appear there.
  const steps = serviceSteps.map(({ name, types }) => {
    const tasks = own.filter(({ type, status }) => types.includes(type) && status !== Cancelled)
    const finished = tasks.filter(({ status }) => status === Finished)
    const isDone = finished.length > 0 && finished.length === tasks.length
    return { name, types, tasks, finished, isDone }
  })
  // Once every step is done this is undefined and no step is lit. A later step that is already
  // done stays unlit, too, while an earlier one is open.
  const current = steps.find(({ isDone }) => !isDone)
  return steps.map((step) => ({
    node_name: step.name,
    is_light: step === current ? 1 : 0,
    total_count: step.tasks.length,
    finish_count: step.finished.length,
    finish_time: step.isDone ? timeText(Math.max(...step.finished.map((task) => task.finish_time))) : '',
    list: step.types
      .map((type) =>
        typeGroup(
          firm,
          type,
          own.filter((task) => task.type === type),
        ),
      )
      .filter(({ task_list }) => task_list.length),
  }))
}

/**
 * All files share one time, since they carry none here: taskDetail passes the task's creation for
 * the files it came with, and its finish for those handed in at the end.
 */
export const shownFiles = (files: FileRecord[], since: number): TaskFile[] =>
  files.map(({ id, filename, filesize, imagetype, fullurl }) => ({
    id,
    filename,
    filesize,
    imagetype,
    full_url: fullurl,
    createtime_text: timeText(since),
  }))

/**
 * user_id is given only if somebody other than the caller created the task. The number joins day
 * and id: task 42 made on 5 March 2024 is FW2024030542.
 */
export function taskDetail(firm: Firm, me: Person, task: CaseTask): CaseTaskDetail {
  const { project_id, status, title, contact_name, contact_phone, content, creator_id, createtime } = task
  const lawyer = firm.people.find(({ id }) => id === task.lawyer_id)
  return {
    task_info: {
      project_id,
      status,
      status_text: statuses[status],
      type_text: taskTypes[task.type],
      title,
      contact_name,
      contact_phone,
      doc_list: shownFiles(task.files, createtime),
      content,
      expect_finish_time_text: task.expect_finish_time,
    },
    do_info: {
      lawyer_avatar: lawyer?.avatar ?? '',
      lawyer_name: lawyer?.name ?? '',
      doc_list: shownFiles(task.finish_files, task.finish_time),
      finish_content: task.finish_content,
      accept_time_text: timeText(task.accept_time),
      finish_time_text: timeText(task.finish_time),
    },
    base_info: {
      ...(creator_id !== me.id && { user_id: creator_id }),
      no: `FW${dayjs.unix(createtime).format('YYYYMMDD')}${task.id}`,
      user_name: rowOf(firm.people, creator_id).name,
      create_time_text: timeText(createtime),
    },
    button_option: actionsOf(firm, me, task),
  }
}

/**
 * Giving, passing on and finishing a reminder all have to use this same code.
 */
const reminder = 'project_task_lawyer'

/** Nobody has the task to do any more. */
export const endTodo = (firm: Firm, task: CaseTask) => finishTodos(firm, task, reminder)

/** Whoever does a task has it to do, else whoever leads its case, and gives it to somebody. */
const remind = (firm: Firm, task: CaseTask) =>
  giveTask(firm, {
    person_id: task.lawyer_id || rowOf(firm.cases, task.project_id).team[0].admin_id,
    type_code: reminder,
    type_text: '任务',
    content: `服务任务：${task.title}`,
    relate_id: task.id,
    end_time: task.expect_finish_time,
  })

/** What somebody did who has left the case waits for another member. Once the case is over, nobody begins it any more. */
export function renewCaseTasks(firm: Firm, each: Case, left: number[]) {
  // The release comes before the status test, since a task still under way would be skipped there.
  // With lawyer 7 in left, his running task gets lawyer_id 0 and becomes Unassigned, then goes on
  // like any waiting one. Tasks under way with a lawyer who stays are untouched, even when the
  // case has ended.
  for (const task of firm.caseTasks.filter(({ project_id }) => project_id === each.id)) {
    const isReleased = task.status === UnderWay && left.includes(task.lawyer_id)
    if (isReleased) Object.assign(task, { lawyer_id: 0, status: Unassigned })
    if (task.status !== Unassigned && task.status !== Unconfirmed) continue
    if (each.end_case_time) {
      task.status = Cancelled
      endTodo(firm, task)
      continue
    }
    // Waiting tasks are the lead's to hand out. A released one gets a new reminder as well, and
    // with lawyer_id now 0 remind picks the same person.
    passTodos(firm, task, each.team[0].admin_id, reminder)
    if (isReleased) remind(firm, task)
  }
}

/** Gives a task to a member of its case, who then has it to do. */
export function assign(firm: Firm, task: CaseTask, member: unknown, expect_finish_time: unknown) {
  // Both checks come before the first write, so a refused member leaves the task as it was.
  const lawyer_id = Number(member)
  const { team } = rowOf(firm.cases, task.project_id)
  if (!team.some(({ admin_id }) => admin_id === lawyer_id)) refuse('办理律师不是该案件的成员')
  if (hasLeft(firm, rowOf(firm.people, lawyer_id))) refuse('办理律师已离职，请选择其他成员')
  task.expect_finish_time = String(expect_finish_time)
  if (lawyer_id !== task.lawyer_id) {
    endTodo(firm, task)
    Object.assign(task, { lawyer_id, status: UnderWay, accept_time: dayjs().unix() })
  }
  // Reached even if the lawyer stays the same: status and accept_time are then kept, and the
  // reminder is given again with the new deadline.
  remind(firm, task)
}
