import dayjs from 'dayjs'
import type {
  NodeTaskDetail,
  NodeTaskFile,
  ProgramNode as ShownNode,
  ProgramNodeTask,
} from '../../src/api/program-record.ts'
import { ScheduleCategory, ScheduleStatus } from '../../src/api/schedule-record.ts'
import { PROJECT_ROLE_TYPE_ENUM } from '../../src/api/case-enums.ts'
import { refuse } from '../answer.ts'
import { records, rowOf, timeText, today } from '../area.ts'
import { hasRole, logActivity, openCase } from './cases.ts'
import type { Firm } from '../firm.ts'
import { labelOf, leavesOf } from './options.ts'
import { hasLeft } from './organisation.ts'
import { asksForResult, dayText, remindersText, setFinished, takesPart, whoFinished } from './schedules.ts'
import type { Case } from '../records/cases.ts'
import type { Person } from '../records/people.ts'
import { scopes } from '../records/schedule-options.ts'
import type { Schedule } from '../records/schedules.ts'
import type { NodeTask, ProgramNode, TaskFile } from '../records/program.ts'
import { finishTodos, giveTask } from './todos.ts'

const { Open, Finished } = ScheduleStatus

/** What whoever is given a task has to do, under the number of its schedule. */
export const taskTodo = 'todo_step_task_time'

/** A node of a case whose inside the caller may see. */
export function openNode(firm: Firm, me: Person, id: unknown): ProgramNode {
  const node = rowOf(firm.programNodes, Number(id))
  openCase(firm, me, node.project_id)
  return node
}

/** A task with its schedule, its node and its case, whose inside the caller may see. */
export function openTask(firm: Firm, me: Person, task: NodeTask) {
  const schedule = rowOf(firm.schedules, task.schedule_id)
  const node = rowOf(firm.programNodes, task.node_id)
  const each = openCase(firm, me, node.project_id)
  const isFinished = whoFinished(schedule, '').length > 0
  const mayWork = takesPart(schedule, me) || hasRole(each, me, PROJECT_ROLE_TYPE_ENUM.LeadLawyer)
  return { task, schedule, node, each, isFinished, mayWork: mayWork && !each.end_case_time }
}

export type OpenedTask = ReturnType<typeof openTask>

const taskOf = (firm: Firm, me: Person, id: unknown) => openTask(firm, me, rowOf(firm.nodeTasks, Number(id)))

export const taskOnSchedule = (firm: Firm, me: Person, schedule_id: unknown) =>
  openTask(
    firm,
    me,
    firm.nodeTasks.find((task) => task.schedule_id === Number(schedule_id)) ?? refuse('此任务已被取消'),
  )

/** One on which the caller may work. */
export function taskAtWork(firm: Firm, me: Person, id: unknown): OpenedTask {
  const opened = taskOf(firm, me, id)
  return opened.mayWork ? opened : refuse('只有执行人或主办律师可以处理该任务')
}

const actionsOf = ({ task, node, mayWork, isFinished }: OpenedTask) => ({
  can_finish: mayWork && task.applies && node.applies,
  can_send: mayWork && !(isFinished && task.is_send),
  edit: mayWork,
  // What the program asks for can only be declared not to apply.
  del: mayWork && !task.is_from_temp,
})

function personOf({ people }: Firm, wanted: number) {
  const { id, name, gender, avatar } = rowOf(people, wanted)
  return { id, name, nickname: name, gender, avatar }
}

/** Until when, or since when, by the kinds of `date_type`. */
function dateOf({ task, schedule, isFinished }: OpenedTask) {
  if (task.result_status && isFinished) return { date: task.result_time, date_type: task.result_status }
  if (isFinished) return { date: task.finish_time, date_type: 3 }
  return schedule.end ? { date: timeText(schedule.end), date_type: 4 } : {}
}

function limitOf({ schedule: { start, end }, isFinished }: OpenedTask) {
  if (isFinished || !end) return {}
  const isAhead = start < end && start > dayjs().unix()
  return { time_type: isAhead ? 1 : 2, time_date: timeText(isAhead ? start : end) }
}

const commonFields = ({ task, schedule, isFinished }: OpenedTask) => ({
  id: task.id,
  schedule_id: schedule.id,
  name: schedule.title,
  status: isFinished ? Finished : Open,
  is_send: task.is_send ? 1 : 0,
  need_dialog: asksForResult(task, schedule),
})

export function taskRow(firm: Firm, me: Person, task: NodeTask): ProgramNodeTask {
  const opened = openTask(firm, me, task)
  const { schedule, mayWork, isFinished } = opened
  const { can_finish, can_send } = actionsOf(opened)
  return {
    ...commonFields(opened),
    transactor: schedule.admin_ids.length ? personOf(firm, schedule.admin_ids[0]) : undefined,
    ...limitOf(opened),
    ...dateOf(opened),
    button_option: {
      can_finish,
      can_send,
      apply_show: task.is_from_temp,
      apply_operate: mayWork && !isFinished,
      apply_switch: task.applies,
    },
    children: firm.nodeTasks.filter(({ pid }) => pid === task.id).map((part) => taskRow(firm, me, part)),
  }
}

/** Parts of a task stand under it. */
export const tasksOf = ({ nodeTasks }: Firm, { id }: ProgramNode) =>
  nodeTasks.filter(({ node_id, pid }) => node_id === id && !pid)

export function nodeRow(firm: Firm, me: Person, node: ProgramNode): ShownNode {
  const tasks = tasksOf(firm, node).map((task) => openTask(firm, me, task))
  const open = tasks.filter(({ isFinished, task }) => !isFinished && task.applies)
  const finish_task_num = tasks.filter(({ isFinished }) => isFinished).length
  const mayWork = tasks.some((task) => task.mayWork)
  return {
    id: node.id,
    name: node.name,
    is_finish: finish_task_num > 0 && !open.length,
    task_num: tasks.length,
    finish_task_num,
    button_option: {
      apply_show: !finish_task_num,
      apply_operate: mayWork,
      apply_switch: node.applies,
      go_finish: mayWork && node.applies && open.length > 0,
    },
  }
}

export const docTypeName = ({ docTypes }: Firm, category_id: number) =>
  labelOf(leavesOf(docTypes), category_id)

export const fileRow = (firm: Firm, { file, category_id, sync }: TaskFile): NodeTaskFile => ({
  ...file,
  category_id,
  category_name: docTypeName(firm, category_id),
  sync,
  button_option: { del: true, edit: true, sync: !sync },
})

/** The files that a client names; those of the task keep what is known of them. */
export const sentFiles = (firm: Firm, { task }: OpenedTask, files: unknown): TaskFile[] =>
  records(files).map(({ id, category_id }) => ({
    sync: false,
    ...task.files.find(({ file }) => file.id === Number(id)),
    file: rowOf(firm.files, id),
    category_id: Number(category_id) || 0,
  }))

export function taskDetail(firm: Firm, opened: OpenedTask): NodeTaskDetail {
  const { task, schedule, each } = opened
  return {
    ...commonFields(opened),
    is_from_temp: task.is_from_temp ? 1 : 0,
    start_time: timeText(schedule.start),
    end_time: timeText(schedule.end),
    remind_nodes: schedule.remind_nodes,
    remind_nodes_text: remindersText(schedule.remind_nodes, firm.scheduleOptions.remind_node_list),
    has_result_status: task.needs_result,
    result_status: task.result_status,
    result_time: task.result_time,
    is_send_text: task.is_send ? '抄送' : '不抄送',
    executor_info: schedule.admin_ids.length ? personOf(firm, schedule.admin_ids[0]) : undefined,
    create_info: personOf(firm, schedule.creator_id),
    file_list: task.files.map((file) => fileRow(firm, file)),
    project_info: { id: each.id, name: each.name },
    button_option: actionsOf(opened),
  }
}

/** Seconds in which a slip can be put right. */
const slip = 60

/** When a task was finished; one that was opened again by a slip has its old date. */
function finishTime({ reopened }: NodeTask) {
  const isSlip = reopened && dayjs().unix() - reopened.at < slip
  return isSlip ? reopened.finish_time : today()
}

/**
 * Whoever a task is given to has it to do, until it is finished. What does not apply to its case, or was left open when
 * that ended, is nobody's, and leaves the calendar.
 */
export function renewTodo(firm: Firm, task: NodeTask) {
  const schedule = rowOf(firm.schedules, task.schedule_id)
  const { id, title, start, end, admin_ids } = schedule
  const node = rowOf(firm.programNodes, task.node_id)
  const { team, end_case_time } = rowOf(firm.cases, node.project_id)
  if (whoFinished(schedule, '').length) return
  const isDue = task.applies && node.applies && !end_case_time
  schedule.removed = isDue ? [] : [{ day: dayText(start), scope: scopes.all }]
  if (!isDue) return finishTodos(firm, schedule, taskTodo)
  if (!admin_ids.length) return
  // Whoever had finished what is opened again may have left since.
  const isThere = (id: number) =>
    team.some(({ admin_id }) => admin_id === id) && !hasLeft(firm, rowOf(firm.people, id))
  const person_id = admin_ids.find(isThere) ?? team[0].admin_id
  if (!admin_ids.includes(person_id)) schedule.admin_ids = [person_id]
  giveTask(firm, {
    person_id,
    type_code: taskTodo,
    type_text: '任务',
    content: title,
    relate_id: id,
    end_time: timeText(end),
  })
}

/** Where the tasks of a case stand in the calendar. */
export const taskDaysOf = ({ schedules }: Firm, { id }: Case): Schedule[] =>
  schedules.filter(({ category, relate_id }) => category === ScheduleCategory.Task && relate_id === id)

/** A node task is finished for all, and with its result where it needs one. */
export function switchTask(
  firm: Firm,
  me: Person,
  { task, schedule }: OpenedTask,
  isFinished: boolean,
  { result_status, result_time }: { result_status?: unknown; result_time?: unknown },
) {
  if (result_status)
    Object.assign(task, { result_status: Number(result_status), result_time: String(result_time ?? '') })
  if (!isFinished && task.finish_time) task.reopened = { at: dayjs().unix(), finish_time: task.finish_time }
  task.finish_time = isFinished ? task.finish_time || finishTime(task) : ''
  setFinished(schedule, me, '', isFinished)
  if (isFinished) finishTodos(firm, schedule, taskTodo)
  else renewTodo(firm, task)
  logActivity(firm, me, schedule.id, {
    relate_type: 'schedule',
    title: isFinished ? '完成了任务' : '重新打开了任务',
  })
}
