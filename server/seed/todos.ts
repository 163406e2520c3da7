/*
 * Builds the to-dos from records that the firm already has, so approvals, cases, payments, tasks,
 * schedules and notices must come first. Most of those for person 1001 stem from a table, in which
 * each row points to a record found by a trait such as its title or status. To these come one for
 * a renewal under approval, those for allotments that wait to be confirmed, and those that the
 * approvals themselves call for. Ids are given last, over the joined list.
 */
import { ToDoStatus } from '../../src/api/to-do-record.ts'
import { timeText } from '../area.ts'
import { ago } from '../day-time.ts'
import type { Firm, Seed } from '../firm.ts'
import { allotStatus, type ReceivedPayment } from '../records/received-payments.ts'
import type { Todo } from '../records/todos.ts'
import { confirmations } from '../rules/allotments.ts'
import { todosOf } from '../rules/todos.ts'

/**
 * Here a positive number lies ahead and a negative one behind, so the sign is turned for `ago`.
 */
const time = (days: number) => ago(-days, 'day').format('YYYY-MM-DD HH:mm')

/** The days are counted from now. */
type Row = [
  type_code: string,
  type_text: string,
  content: string,
  relate_id: number,
  created: number,
  /** Or when what it is about ends. */
  ends: number | string,
  finished?: number,
]

/** The department that their owner leads. */
const ownDepartment = 102

/** One for each way in which a to-do opens, or does not. */
function rows({
  approvals,
  cases,
  receivedPayments,
  nodeTasks,
  schedules,
  caseTasks,
  vipTasks,
  contractBorrowings,
  incomingNotices,
}: Firm): Row[] {
  // These lookups expect a match. If a case, approval or task is renamed or dropped in its own
  // seed, reading `id` or `title` from the missing record throws while the to-dos are built.
  const caseOf = (name: string) => cases.find((each) => each.name.startsWith(name))!.id
  // Finds the first payment that fits and pairs its id with the name of its case, as the to-do
  // points to the payment but its text names the case.
  const payment = (fits: (payment: ReceivedPayment) => boolean) => {
    const { id, project_id } = receivedPayments.find(fits)!
    return { id, name: cases.find((each) => each.id === project_id)!.name }
  }
  const toAllot = payment(({ status }) => status === allotStatus.open)
  // It must hold a share of department 102, since waiting for confirmation alone could also pick a
  // payment that concerns other departments.
  const allotted = payment(
    ({ status, shares }) =>
      status === allotStatus.toConfirm && shares.some(({ relate_id }) => relate_id === ownDepartment),
  )
  // Node tasks only refer to a schedule, so the title and the end are taken from that schedule,
  // and person 1001 must be among its people.
  const nodeTask = schedules.find(({ id, admin_ids }) => {
    const isTask = nodeTasks.some(({ schedule_id }) => schedule_id === id)
    return isTask && admin_ids.includes(1001)
  })!
  const ownTask = (wanted: number) =>
    caseTasks.find(({ type, lawyer_id }) => type === wanted && lawyer_id === 1001)!
  const caseTask = ownTask(3)
  const finishedTask = ownTask(5)
  // Skips the first and takes the second, so at least two tasks must belong to person 1001.
  const [, vipTask] = vipTasks.filter(({ lawyer_id }) => lawyer_id === 1001)
  const [borrowing] = contractBorrowings
  // The first notice is the one to be instructed on and the second the one to be handled, so their
  // order in that seed matters.
  const [toInstruct, toHandle] = incomingNotices
  const decided = (subject: string) => approvals.find(({ title }) => title === subject)!
  const travel = decided('湖州调查取证差旅费')
  const stamp = decided('澜栎建设工程施工合同用印')
  const postponed = approvals.find(({ approve_type }) => approve_type === 'project_approve_postpone')!
  // The numbers are the days of creation, end and, if given, completion: -20, -17, -18 was created
  // twenty days ago, due seventeen days ago and done a day before that. A `relate_id` of 0 points
  // to no record. The renewal below copies the first row, so that one must stay in front.
  return [
    [
      'todo_contract_apply',
      '任务',
      '青檐建材常年法律顾问合同即将到期，请办理续约',
      caseOf('杭州青檐建材有限公司常年'),
      -1,
      12,
    ],
    ['todo_step_task_time', '任务', nodeTask.title, nodeTask.id, -4, timeText(nodeTask.end)],
    ['todo_project_allot', '分配', `${toAllot.name}到账，请分配律师费`, toAllot.id, -6, -1],
    ['todo_project_allot_fenguan_confirm', '分配', `${allotted.name}的律师费分配待确认`, allotted.id, -2, 3],
    [
      'project_task_lawyer',
      '任务',
      `服务任务：${caseTask.title}`,
      caseTask.id,
      -1,
      caseTask.expect_finish_time,
    ],
    [
      'todo_yfw_quick_complete',
      '任务',
      `请尽快完成：${vipTask.title}`,
      vipTask.id,
      -3,
      vipTask.expect_finish_time || 4,
    ],
    ['todo_finance_wages', '工资', '请确认民商事诉讼部上月工资', ownDepartment, -2, 5],
    ['todo_archive_manger', '审批', borrowing.title, borrowing.id, -1, 3],
    ['todo_income_notice', '审批', `请批办来文：${toInstruct.title}`, toInstruct.id, -1, 4],
    ['todo_income_remind', '任务', `请办理来文：${toHandle.title}`, toHandle.id, -2, 3],
    ['todo_inspecte_notice', '年检', '请提交律师年度考核材料', 0, -3, 9],
    ['todo_property_preservate', '保全', '沐桥贸易银行账户的冻结即将到期，请申请续行保全', 0, -5, 6],
    ['todo_case_adjournment', '任务', `${postponed.title}申请延期，请留意`, postponed.id, -1, 7],
    ['todo_payment_apply', '审批', `报销申请：${travel.title}`, travel.id, -20, -17, -18],
    ['todo_affix_apply', '审批', `用印申请：${stamp.title}`, stamp.id, -9, -7, -8],
    ['project_task_lawyer', '任务', `服务任务：${finishedTask.title}`, finishedTask.id, -60, -56, -57],
    ['todo_inspecte_notice', '年检', '请提交上一年度执业证年检材料', 0, -95, -60],
  ]
}

/**
 * Both the type and the id are compared, because ids of different collections may be equal.
 */
const isAbout = (payment: number) => (todo: { type_text: string; relate_id: number }) =>
  todo.type_text === '分配' && todo.relate_id === payment

const seed: Seed = {
  todos: (firm) => {
    // An end given as text is a record's own time and is kept as it is; a number is turned into a
    // time counted from now. Rows without a day of completion get a blank finish time.
    const others = rows(firm).map(([type_code, type_text, content, relate_id, created, ends, finished]) => ({
      person_id: 1001,
      type_code,
      type_text,
      content,
      relate_id,
      status: ToDoStatus.Waiting as Todo['status'],
      create_time: time(created),
      end_time: typeof ends === 'string' ? ends : time(ends),
      finish_time: finished ? time(finished) : '',
    }))
    const renewing = firm.cases.find(({ name }) => name === '金华婺陌电动工具有限公司常年法律顾问')!
    // Takes person, type and times from the first row and replaces the text, the record and the
    // status. It points to the approval of the case, not to the case.
    const renewal = {
      ...others[0],
      content: `${renewing.name}的续约正在审批`,
      relate_id: firm.approvals.find(({ project_id }) => project_id === renewing.id)!.id,
      status: ToDoStatus.InApproval,
    }
    // Leaves out payments that the table already has a to-do for; without this check the payment
    // chosen as `allotted` would be asked about twice.
    const toConfirm = firm.receivedPayments
      .filter(({ status, id }) => status === allotStatus.toConfirm && !others.some(isAbout(id)))
      .flatMap((payment) => confirmations(firm, payment))
      .map((todo) => ({
        ...todo,
        status: ToDoStatus.Waiting as Todo['status'],
        create_time: time(-1),
        end_time: time(3),
        finish_time: '',
      }))
    // What the approvals call for gets a common end, two days from now.
    const toDecide = firm.approvals.flatMap(todosOf).map((todo) => ({ ...todo, end_time: time(2) }))
    // The id stands after the spread, so it replaces one that a to-do might bring along. Ids
    // follow the order of the lists, so a further approval to-do shifts those of the lists behind
    // it.
    return [...toDecide, ...others, renewal, ...toConfirm].map((todo, index) => ({
      ...todo,
      id: 8101 + index,
      is_read: true,
    }))
  },
}
export default seed
