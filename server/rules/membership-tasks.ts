import dayjs from 'dayjs'
import { PROJECT_ROLE_TYPE_ENUM } from '../../src/api/case-enums.ts'
import {
  VipTaskStatus,
  type VipRightOption,
  type VipTaskAction,
  type VipTaskActions,
  type VipTaskListRecord,
  type VipTaskLogDay,
  type VipTaskRecord,
} from '../../src/api/vip-task-record.ts'
import { refuse } from '../answer.ts'
import { rowOf, timeText } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Case } from '../records/cases.ts'
import { rightTypes, type Membership, type VipTask, type TaskLog } from '../records/memberships.ts'
import type { Person } from '../records/people.ts'
import { shownFiles } from './case-tasks.ts'
import { hasRole, isInsider } from './cases.ts'
import { colleagueOf, hasLeft } from './organisation.ts'
import { finishTodos, giveTask, passTodos } from './todos.ts'

const { Cancelled, Unconfirmed, Waiting, UnderWay, Finished } = VipTaskStatus

/**
 * Keyed by status; the list and the detail both take their status text from here.
 */
export const vipStatuses: Record<number, string> = {
  [Cancelled]: '已取消',
  [Unconfirmed]: '待确认',
  [Waiting]: '待接单',
  [UnderWay]: '进行中',
  [Finished]: '已完成',
}

const membershipOf = ({ memberships }: Firm, { membership_id }: VipTask) => rowOf(memberships, membership_id)
/**
 * A task holds no case id of its own; the way goes through its membership's `project_id`.
 */
const caseOf = (firm: Firm, task: VipTask) => rowOf(firm.cases, membershipOf(firm, task).project_id)

/** The team of a membership sees its tasks, and so does whoever serves one. */
export const mySeen = (firm: Firm, me: Person) =>
  firm.vipTasks.filter((task) => task.lawyer_id === me.id || isInsider(firm, caseOf(firm, task), me))

/**
 * Searches only what the caller sees, so a task of another team is not found even if its id
 * exists.
 */
export const openVipTask = (firm: Firm, me: Person, id: unknown): VipTask => rowOf(mySeen(firm, me), id)

/** The lead lawyer gives tasks out, and who has one does it. */
export function actionsOf(firm: Firm, me: Person, task: VipTask): VipTaskActions {
  const { status, lawyer_id, creator_id } = task
  // Finished and cancelled tasks are closed for good: accepting, allotting, cancelling and editing
  // all need this.
  const isOpen = status !== Cancelled && status !== Finished
  const leads = hasRole(caseOf(firm, task), me, PROJECT_ROLE_TYPE_ENUM.LeadLawyer)
  // Being the task's lawyer is not enough; once it is finished or cancelled, following it up and
  // contacting the client end too.
  const serves = status === UnderWay && lawyer_id === me.id
  // Whoever created a task may cancel or edit it without leading the case.
  const decides = isOpen && (leads || creator_id === me.id)
  return {
    accept: isOpen && !lawyer_id && me.is_lawyer && (leads || hasRole(caseOf(firm, task), me)),
    allot: isOpen && leads,
    follow: serves,
    finish: serves,
    cancel: decides,
    edit: decides,
    contact_user: serves,
    view: true,
  }
}

/** Those that the caller can take. */
export const tasksFor = (firm: Firm, me: Person) =>
  mySeen(firm, me).filter((task) => actionsOf(firm, me, task).accept)

/** One with which the caller may do what is asked. */
export function vipTaskFor(firm: Firm, me: Person, id: unknown, action: VipTaskAction): VipTask {
  // Two checks in turn: whether the caller sees the task at all, then whether its present state
  // allows the action.
  const task = openVipTask(firm, me, id)
  return actionsOf(firm, me, task)[action] ? task : refuse('该任务当前不能进行此操作，请刷新后重试')
}

/** There is one right of each type in a membership. */
export const rightId = ({ id }: Membership, type: number) => id * 100 + type

/**
 * Types that `rightOptions` leaves out, so that no task can be chosen for them there.
 */
const consultations = [1, 2]

export function rightOptions(firm: Firm, membership: Membership): (VipRightOption & { type: number })[] {
  // Counted from the tasks each time, not stored, so cancelling a task gives its use of the right
  // back.
  const used = (type: number) =>
    firm.vipTasks.filter(
      (task) => task.membership_id === membership.id && task.type === type && task.status !== Cancelled,
    ).length
  return membership.rights
    .filter(({ type }) => !consultations.includes(type))
    .map(({ type, limit }) => {
      // A limit of 10 with 3 used leaves 7, and 12 used leaves 0, not -2. A limit of 0 means no
      // limit: the count is null, and since null is not 0 the option stays enabled.
      const leave_count = limit ? Math.max(limit - used(type), 0) : null
      return {
        id: rightId(membership, type),
        type,
        type_text: rightTypes[type],
        disabled: leave_count === 0,
        leave_count,
      }
    })
}

/**
 * Task 57 created on 6 May 2030 becomes RW2030050657.
 */
const numberOf = ({ id, createtime }: VipTask) => `RW${dayjs.unix(createtime).format('YYYYMMDD')}${id}`

const lawyerOf = ({ people }: Firm, { lawyer_id }: VipTask) => {
  // A task that nobody has carries `lawyer_id` 0; `find` then gives nothing and the name and
  // avatar stay empty.
  const lawyer = people.find(({ id }) => id === lawyer_id)
  return { lawyer_name: lawyer?.name ?? '', lawyer_avatar: lawyer?.avatar ?? '' }
}

export function listedTask(firm: Firm, me: Person, task: VipTask): VipTaskListRecord {
  const { id, status, type, title, user_id, createtime } = task
  return {
    id,
    no: numberOf(task),
    status,
    status_text: vipStatuses[status],
    type_text: rightTypes[type],
    title,
    project_id: membershipOf(firm, task).project_id,
    user_id,
    user_name: rowOf(firm.clients, user_id).name,
    user_avatar: '',
    ...lawyerOf(firm, task),
    create_time: createtime,
    button_option: actionsOf(firm, me, task),
  }
}

/**
 * `do_info` is left out while the task has no lawyer, because spreading 0 adds nothing. A
 * `creator_id` of 0 means that the client made the task, so his name stands as its creator.
 */
export function vipTaskDetail(firm: Firm, me: Person, task: VipTask): VipTaskRecord {
  const { status, type, title, contact_name, contact_phone, content, files, logs, creator_id } = task
  const lawyer = lawyerOf(firm, task)
  // The result is not kept on the task; it is the content and files of the last log marked
  // `is_finish`.
  const result = logs.findLast(({ is_finish }) => is_finish)
  const user_name = rowOf(firm.clients, task.user_id).name
  const [, vip_end_time = ''] = caseOf(firm, task).start_end_time
  return {
    task_info: {
      project_id: membershipOf(firm, task).project_id,
      status,
      status_text: vipStatuses[status],
      type_text: rightTypes[type],
      title,
      contact_name,
      contact_phone,
      content,
      doc_list: shownFiles(files, task.createtime),
      expect_finish_time_text: task.expect_finish_time,
      ...lawyer,
    },
    ...(task.lawyer_id && {
      do_info: {
        ...lawyer,
        finish_content: result?.content ?? '',
        doc_list: shownFiles(result?.files ?? [], task.finish_time),
        accept_time_text: timeText(task.accept_time),
        finish_time_text: timeText(task.finish_time),
      },
    }),
    feedback_list: task.feedback.map(({ content, createtime }) => ({
      content,
      create_time_text: timeText(createtime),
    })),
    base_info: {
      user_id: task.user_id,
      no: numberOf(task),
      create_by_name: creator_id ? rowOf(firm.people, creator_id).name : user_name,
      create_by_type: creator_id ? 2 : 1,
      create_time_text: timeText(task.createtime),
      user_name,
      thali_name: membershipOf(firm, task).name,
      vip_end_time,
    },
    button_option: actionsOf(firm, me, task),
  }
}

/** The newest day leads, and on it what was done last. */
export function logDays({ people }: Firm, { logs }: VipTask): VipTaskLogDay[] {
  const dayOf = ({ createtime }: TaskLog) => dayjs.unix(createtime).format('YYYY-MM-DD')
  // Logs are appended as things happen, so the reverse runs from the newest. `toReversed` copies,
  // which leaves the task's own order alone.
  const newest = logs.toReversed()
  // A Set keeps the order of first appearance: logs of 1, 1 and 2 May give the days 2 May, 1 May.
  return [...new Set(newest.map(dayOf))].map((date) => ({
    date,
    log_list: newest
      .filter((log) => dayOf(log) === date)
      .map(({ admin_id, type_text, is_finish, createtime, content, files }) => {
        const { name, avatar } = rowOf(people, admin_id)
        return {
          lawyer_name: name,
          lawyer_avatar: avatar,
          type_text,
          is_finish,
          create_time_text: timeText(createtime),
          content,
          doc_list: shownFiles(files, createtime),
        }
      }),
  }))
}

/**
 * `more` is spread last and so replaces the defaults, such as `is_finish`. New logs have to go to
 * the end, as `logDays` and `vipTaskDetail` rely on that order.
 */
export const logTask = (me: Person, task: VipTask, type_text: string, more: Partial<TaskLog> = {}) =>
  void task.logs.push({
    admin_id: me.id,
    type_text,
    is_finish: false,
    createtime: dayjs().unix(),
    content: '',
    files: [],
    ...more,
  })

/**
 * The first code asks the case's lead for a lawyer, the second asks the lawyer to finish;
 * `endVipTodos` closes both.
 */
const toAllot = 'todo_yfw_allot_lawyer'
const toFinish = 'todo_yfw_quick_complete'

/** Nobody has the task to do any more. */
export const endVipTodos = (firm: Firm, task: VipTask) => finishTodos(firm, task, toAllot, toFinish)

function remind(firm: Firm, task: VipTask, person_id: number, type_code: string, call: string) {
  giveTask(firm, {
    person_id,
    type_code,
    type_text: '任务',
    content: `${call}：${task.title || rightTypes[task.type]}`,
    relate_id: task.id,
    end_time: task.expect_finish_time,
  })
}

/** Somebody has to be found for a new task. */
export const askForLawyer = (firm: Firm, task: VipTask) =>
  remind(firm, task, caseOf(firm, task).team[0].admin_id, toAllot, '请分配服务律师')

/**
 * Whoever leads a case finds lawyers for its membership's tasks, also for those whose own has left the firm. Once it is
 * over, nobody begins them any more.
 */
export function renewVipTasks(firm: Firm, each: Case) {
  for (const task of firm.vipTasks.filter((task) => caseOf(firm, task) === each)) {
    passTodos(firm, task, each.team[0].admin_id, toAllot)
    // The status is tested first, so the lawyer is looked up only for a task that has one.
    const isReleased = task.status === UnderWay && hasLeft(firm, rowOf(firm.people, task.lawyer_id))
    // Release comes before the check for an ended case. A task whose lawyer left and whose case is
    // over thus goes from UnderWay to Waiting to Cancelled in one pass, and nobody is asked to
    // find a lawyer.
    if (isReleased) {
      endVipTodos(firm, task)
      Object.assign(task, { lawyer_id: 0, status: Waiting })
    }
    // Tasks under way with a lawyer who is still there are left to be finished even after the case
    // has ended.
    if (each.end_case_time && (task.status === Waiting || task.status === Unconfirmed)) {
      endVipTodos(firm, task)
      task.status = Cancelled
    } else if (isReleased) askForLawyer(firm, task)
  }
}

/** Gives a task to a lawyer, who then has it to do. */
export function allotTask(firm: Firm, me: Person, task: VipTask, lawyer: unknown) {
  // Naming the lawyer who already has the task changes and logs nothing; it only reminds him.
  // `Number` lets an id sent as text match.
  if (!task.lawyer_id || Number(lawyer) !== task.lawyer_id) {
    const { id, is_lawyer, name } = colleagueOf(firm, me, lawyer)
    if (!is_lawyer) refuse('只能分配给律师')
    endVipTodos(firm, task)
    Object.assign(task, { lawyer_id: id, status: UnderWay, accept_time: dayjs().unix() })
    // Taking a task oneself and giving it to another end in the same state; only the log tells
    // them apart.
    if (id === me.id) logTask(me, task, '接单')
    else logTask(me, task, '分配', { content: `服务律师：${name}` })
  }
  remind(firm, task, task.lawyer_id, toFinish, '请尽快完成')
}

/**
 * Writes no log: the result that `vipTaskDetail` shows has to be logged separately with
 * `is_finish` set.
 */
export function finishVipTask(firm: Firm, task: VipTask) {
  Object.assign(task, { status: Finished, finish_time: dayjs().unix() })
  endVipTodos(firm, task)
}
