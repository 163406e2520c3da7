/*
 * Shows work orders to customer service agents and decides which steps each of them may take.
 * Codes are positions in the text lists, counted from 1. What is allowed follows from the order's
 * status and from whether the agent handles or raised it; the same answer draws the buttons and
 * guards the actions. The log is extended here, but an order's status is left as it is.
 */
import dayjs from 'dayjs'
import type {
  WorkOrderAction,
  WorkOrderActions,
  WorkOrderDetail,
  WorkOrderOptions,
  WorkOrderRecord,
} from '../../src/api/work-order-record.ts'
import { refuse } from '../answer.ts'
import { rowOf, timeText, type Caller } from '../area.ts'
import { lawyerOf } from './requests.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../records/people.ts'
import type { WorkOrder, WorkOrderEntry } from '../records/work-orders.ts'
import { isAgent, tellAgent } from './desk.ts'

/**
 * Entry types index this list directly, so the first place is a filler: type 1 is 创建工单 and type 3
 * is 转交给.
 */
const logTypes = ['', '创建工单', '受理工单', '转交给', '跟进', '关闭工单', '重启工单']

/** What codes mean, from 1 on. */
const texts = {
  status: ['待受理', '处理中', '已关闭'],
  question_type: ['业务咨询', '投诉建议', '订单问题', '退款问题', '技术问题', '预约咨询'],
  priority: ['紧急', '一般', '较低'],
  book_method: ['电话咨询', '到所面谈', '视频咨询'],
  solve_status: ['未解决', '已解决'],
}

const optionsOf = (names: string[]) => names.map((name, index) => ({ code: index + 1, name }))

/**
 * These codes are the ones optionText turns back into text, except for lawfirm_id, which carries
 * the platforms' own ids.
 */
export const workOrderOptions = ({ platforms }: Firm): WorkOrderOptions => ({
  status: optionsOf(texts.status),
  question_type: optionsOf(texts.question_type),
  priority: optionsOf(texts.priority),
  book_method: optionsOf(texts.book_method),
  solve_status: optionsOf(texts.solve_status),
  lawfirm_id: platforms.map(({ id, name }) => ({ code: id, name })),
})

/**
 * Undoes the count from 1: status 2 reads the second text, 处理中. A code that is missing or out of
 * range gives an empty text.
 */
const optionText = (list: keyof typeof texts, code: unknown) => texts[list][Number(code) - 1] ?? ''

/** What was handed to a group is everybody's in it. */
export function isHandledBy({ agentGroups }: Firm, { id }: Person, { member_id }: WorkOrder) {
  // member_id holds the id of either a group or a person. Groups are looked up first, so the two
  // must not share ids.
  const group = agentGroups.find((each) => each.id === member_id)
  return group ? group.members.includes(id) : member_id === id
}

/** Who raised it can follow it to its end. */
export const isConcernedWith = (firm: Firm, me: Person, order: WorkOrder) =>
  isHandledBy(firm, me, order) || order.creator_id === me.id

function actionsOf(firm: Firm, me: Person, order: WorkOrder): WorkOrderActions {
  const isHandler = isHandledBy(firm, me, order)
  const isConcerned = isConcernedWith(firm, me, order)
  // Status 1 waits to be accepted, 2 is in progress, 3 is closed. At 2 a handler may close, hand
  // over or follow up, while somebody who only raised the order may just close it. Once closed,
  // restarting is all that is left to either.
  const isOpen = order.status < 3
  return {
    close: isOpen && isConcerned,
    change: isOpen && isHandler,
    accept: order.status === 1 && isHandler,
    follow: order.status === 2 && isHandler,
    restart: !isOpen && isConcerned,
  }
}

/** One that the caller may see, and with which he may do what is asked. */
export function workOrderFor(firm: Firm, me: Person, id: unknown, action?: WorkOrderAction): WorkOrder {
  // Without an action, being an agent is enough to open any order. With one, the rights are worked
  // out again from the current status, since the page that asks may have been loaded before the
  // order changed.
  if (!isAgent(firm, me)) refuse('您不是客服')
  const order = rowOf(firm.workOrders, Number(id))
  if (action && !actionsOf(firm, me, order)[action]) refuse('该工单当前不能进行此操作，请刷新后重试')
  return order
}

export function workOrderRecord(firm: Firm, me: Person, order: WorkOrder): WorkOrderRecord {
  const { id, status, priority, type, content, user_name, platform_id, createtime } = order
  return {
    id,
    status,
    status_text: optionText('status', status),
    priority,
    priority_text: optionText('priority', priority),
    type,
    type_text: optionText('question_type', type),
    content,
    avatar: '',
    user_name,
    lawfirm_id: platform_id,
    lawfirm_name: rowOf(firm.platforms, platform_id).name,
    create_time: createtime,
    button_option: actionsOf(firm, me, order),
  }
}

/** A group's name, and the agent's once he has it. */
function handlers({ agentGroups, people }: Firm, { member_id, platform_id }: WorkOrder) {
  // Finds the group itself when the order lies with a group, or else a group of the same platform
  // that the agent belongs to. If he is in several, the first in the list gives the name.
  const group = agentGroups.find(
    ({ id, platform_id: own, members }) =>
      id === member_id || (own === platform_id && members.includes(member_id)),
  )
  return {
    group_name: group?.name ?? '',
    kf_name: people.find(({ id }) => id === member_id)?.name ?? '',
  }
}

/**
 * Looks through groups before people, in keeping with isHandledBy.
 */
export function memberName({ agentGroups, people }: Firm, member_id: number) {
  return rowOf<{ id: number; name: string }>([...agentGroups, ...people], member_id).name
}

export function workOrderDetail(firm: Firm, me: Person, order: WorkOrder): WorkOrderDetail {
  const { user_name, user_phone, order_id, book, expect_time_text, creator_id, log } = order
  const {
    avatar: _,
    lawfirm_name,
    create_time: __,
    button_option,
    ...info
  } = workOrderRecord(firm, me, order)
  const service = order_id ? rowOf(firm.orders, order_id) : undefined
  // Gives an empty name when there is no id or no such person, so an order without a purchase
  // behind it simply shows no lawyer.
  const nameIn = (id?: number) => firm.people.find((person) => person.id === id)?.name ?? ''
  // Later parts of a spread win: the empty lawyer_name in book_desc is only a default that the
  // booking may replace.
  return {
    user: { user_name, user_phone, lawfirm_name },
    info: {
      ...info,
      user_phone,
      ...(book && {
        book_desc: { lawyer_name: '', ...book, method_text: optionText('book_method', book.method) },
      }),
      expect_time_text,
      order_id,
      order_no: service?.order_no ?? '',
      lawyer_name: nameIn(service && lawyerOf(firm, service)),
      create_name: nameIn(creator_id),
      ...handlers(firm, order),
    },
    log_list: log.map(({ createtime, person_id, ...entry }) => ({
      ...entry,
      create_time_text: timeText(createtime),
      create_name: nameIn(person_id),
      type_text: logTypes[entry.type],
      solve_status_text: entry.solve_status ? optionText('solve_status', entry.solve_status) : undefined,
    })),
    button_option,
  }
}

export function record(
  order: WorkOrder,
  me: Person,
  entry: Omit<WorkOrderEntry, 'createtime' | 'person_id'>,
) {
  // Entries are appended, so the log runs from oldest to newest. Time and writer are set here, and
  // the entry's type keeps callers from passing their own.
  order.log.push({ createtime: dayjs().unix(), person_id: me.id, ...entry })
}

/** Whoever has it now, or can take it, hears of it. */
export function tellHandlers({ firm, me, messaging }: Caller, order: WorkOrder) {
  // The wording is read from the order, so its new status must be set before this is called.
  const state = order.status === 1 ? '等待受理' : '已重启'
  // Everybody is tested because the order may lie with a whole group. Whoever caused the change is
  // left out.
  for (const person of firm.people)
    if (person !== me && isHandledBy(firm, person, order))
      tellAgent({ messaging }, person.id, '客服工单', `${order.user_name}的工单${order.id}${state}`)
}
