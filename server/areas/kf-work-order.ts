/*
 * Answers the calls by which desk agents create, list and move work orders through their states.
 * An order is built by `add`, starts at status 1, goes to 2 when somebody accepts it and to 3 when
 * it is closed; handing it on puts it back to 1, and a restart to 1 or 2. The calls that change an
 * existing order fetch it through `workOrderFor` with the name of the step, then change it, then
 * write the step down with `record`. Creating, handing on and restarting end with `tellHandlers`,
 * which therefore sees the order as it stands after the change.
 */
import dayjs from 'dayjs'
import { WORK_ORDER_TYPE } from '../../src/api/work-order-record.ts'
import { refuse } from '../answer.ts'
import {
  listOf,
  nextId,
  paged,
  rowOf,
  searched,
  textOf,
  type Body,
  type SentTo,
  type Caller,
  type Calls,
} from '../area.ts'
import { readableDialog } from '../chats/conversations.ts'
import type { Firm } from '../firm.ts'
import { agentsIn, isAgent } from '../rules/desk.ts'
import { branchOf, colleaguesOf } from '../rules/organisation.ts'
import {
  isHandledBy,
  memberName,
  record,
  tellHandlers,
  workOrderDetail,
  workOrderFor,
  workOrderOptions,
  workOrderRecord,
} from '../rules/work-orders.ts'
import type { WorkOrder } from '../records/work-orders.ts'

const { Complaint, Order, Appointment } = WORK_ORDER_TYPE

/** As the rows beside it say when something came. */
function shortTime(seconds: number) {
  // Takes Unix seconds. An order from 09:05 today reads "09:05", one from 4 March reads "03-04
  // 09:05"; the year is not shown.
  const time = dayjs.unix(seconds)
  return time.format(time.isSame(dayjs(), 'day') ? 'HH:mm' : 'MM-DD HH:mm')
}

/** Half days, by the code that phones send; a third code stands for a time of its own. */
const halfDays: Record<number, string | undefined> = { 1: '上午', 2: '下午' }

/**
 * Turns what the form sent into the stored appointment. `Object(...)` makes an empty object of
 * null or undefined, so a missing book or time yields empty fields instead of an exception. With
 * date 2031-03-04, type 1 gives "2031-03-04 上午"; a type without a half day falls back to `detail`,
 * so "15:30" gives "2031-03-04 15:30". The filter drops a missing part together with its space.
 */
function appointment(book: unknown): WorkOrder['book'] {
  const { method, username, mobile, expect_time } = Object(book) as Body
  const { date, type, detail } = Object(expect_time) as Body
  const time = halfDays[Number(type)] ?? detail
  return {
    method: Number(method),
    username: String(username ?? ''),
    mobile: String(mobile ?? ''),
    expect_time_text: [date, time].filter(Boolean).join(' '),
  }
}

/** A group or an agent that works for the platform. */
function memberOf({ agentGroups }: Firm, platform_id: number, member_id: unknown): number {
  // Groups and agents share one number field, so `member_id` on an order may be the id of either.
  // Only groups of the order's own platform count, and an agent qualifies by being a member of one
  // of them. A missing value becomes NaN, matches nothing and is refused.
  const own = agentGroups.filter((group) => group.platform_id === platform_id)
  const wanted = Number(member_id)
  return own.some(({ id, members }) => id === wanted || members.includes(wanted))
    ? wanted
    : refuse('请选择受理客服')
}

type Origin = Pick<WorkOrder, 'platform_id' | 'client_id'>

/**
 * Builds an order for both ways of creating one; they differ only in the origin, which the caller
 * has to work out first.
 */
function add(
  caller: Caller,
  body: SentTo<'/v1/user/api/kf_work_order/add' | '/v1/user/api/kf_work_order/record'>,
  { platform_id, client_id }: Origin,
) {
  const { firm, me } = caller
  if (!isAgent(firm, me)) refuse('您不是客服')
  const type = Number(body.type)
  const content = textOf(body.content)
  if (!content) refuse('请输入内容')
  // The lookups and refusals in this literal run before anything is stored, so a bad order number
  // or handler leaves the list as it was. Fields that do not fit the type are emptied: only a
  // complaint keeps its object, only complaints and orders keep an order id (0 for none), only an
  // appointment gets a book.
  const order: WorkOrder = {
    id: nextId(),
    platform_id,
    client_id,
    user_name: String(body.user_name ?? ''),
    user_phone: String(body.user_phone ?? ''),
    type,
    priority: Number(body.priority),
    status: 1,
    content,
    complaint_object: type === Complaint ? String(body.complaint_object ?? '') : '',
    order_id:
      (type === Complaint || type === Order) && body.order_id
        ? rowOf(firm.orders, Number(body.order_id)).id
        : 0,
    book: type === Appointment ? appointment(body.book) : undefined,
    expect_time_text: String(body.expect_time_text ?? ''),
    creator_id: me.id,
    member_id: memberOf(firm, platform_id, body.member_id),
    createtime: dayjs().unix(),
    log: [],
  }
  // The creation is entered first and the handlers are told last, when the order can already be
  // found in `firm.workOrders`.
  record(order, me, { type: 1 })
  firm.workOrders.push(order)
  tellHandlers(caller, order)
}

/**
 * A filter that is empty, 0 or missing lets everything through; otherwise "2" matches 2, as the
 * comparison is numeric.
 */
const isOrNone = (own: number, wanted: unknown) => !wanted || own === Number(wanted)

function isWanted(order: WorkOrder, body: SentTo<'/v1/user/api/kf_work_order/get_my_list'>) {
  // Both ends are inclusive and either may be missing. The days are compared as strings, which
  // works because YYYY-MM-DD sorts like the dates; the bounds have to come in that form. An order
  // of 2031-03-04 at 23:00 is thus within an end of "2031-03-04".
  const [start, end] = listOf(body.start_end_time)
  const day = dayjs.unix(order.createtime).format('YYYY-MM-DD')
  const isWithin = (!start || day >= String(start)) && (!end || day <= String(end))
  return (
    isWithin &&
    isOrNone(order.status, body.status) &&
    isOrNone(order.type, body.type) &&
    isOrNone(order.priority, body.priority) &&
    isOrNone(order.platform_id, body.lawfirm_id)
  )
}

export const calls: Calls = {
  '/v1/user/api/kf_work_order/get_to_me_count'(_, { firm, me }) {
    // Waiting and accepted orders count, closed ones (3) do not.
    const own = firm.workOrders.filter((order) => order.status < 3 && isHandledBy(firm, me, order))
    // New orders are pushed at the end, so the last one is the newest; with none, the time is sent
    // as an empty string.
    const newest = own.at(-1)
    return {
      count: own.length,
      has_card: isAgent(firm, me),
      time: newest ? shortTime(newest.createtime) : '',
    }
  },
  '/v1/user/api/kf_work_order/get_option_list': (_, { firm }) => workOrderOptions(firm),
  '/v1/user/api/kf_work_order/get_group_member_tree'({ lawfirm_id }, { firm, me }) {
    // Cut down to id and name once, then shared out by membership; an agent in two groups shows up
    // under both.
    const agents = agentsIn(firm, me).map(({ id, name }) => ({ id, name }))
    return firm.agentGroups
      .filter(({ platform_id }) => platform_id === Number(lawfirm_id))
      .map(({ id, name, members }) => ({
        id,
        name,
        children: agents.filter((agent) => members.includes(agent.id)),
      }))
  },
  '/v1/user/api/kf_work_order/get_order_option'({ search, ...body }, { firm, me }) {
    // Somebody who is no agent gets an empty list here, not a refusal.
    const rows = (isAgent(firm, me) ? firm.orders : []).map(({ id, order_no, service_id }) => ({
      id,
      order_no,
      service_name: rowOf(firm.serviceCatalogue, service_id).name,
    }))
    // Number and service name form one text to search in; what remains of the body goes to
    // `paged`.
    return paged(
      searched(rows, search, ({ order_no, service_name }) => [`${order_no} ${service_name}`]),
      body,
    )
  },
  '/v1/user/api/kf_work_order/get_lawyer_option': ({ search }, { firm, me }) =>
    searched(
      colleaguesOf(firm, me).filter(({ is_lawyer }) => is_lawyer),
      search,
      ({ name }) => [name],
    )
      .slice(0, 10)
      .map(({ id, name, mobile, department_id }) => ({
        code: id,
        name,
        mobile,
        lawfirm_address: branchOf(firm, department_id).address,
      })),

  /** Those of the caller, or the single one that he asks for. */
  '/v1/user/api/kf_work_order/get_my_list'({ id, tab, ...body }, { firm, me }) {
    // Without the tab "from_me" the list holds what the caller handles, not what he created.
    const isOwn = (order: WorkOrder) =>
      tab === 'from_me' ? order.creator_id === me.id : isHandledBy(firm, me, order)
    // A given id bypasses tab and filters and relies on `workOrderFor` alone. Otherwise the newest
    // comes first; `filter` has made a new array, so `reverse` leaves the stored order of
    // `firm.workOrders` untouched.
    const rows = id
      ? [workOrderFor(firm, me, id)]
      : firm.workOrders.filter((order) => isOwn(order) && isWanted(order, body)).reverse()
    return paged(rows, body, (order) => workOrderRecord(firm, me, order))
  },
  '/v1/user/api/kf_work_order/detail': ({ id }, { firm, me }) =>
    workOrderDetail(firm, me, workOrderFor(firm, me, id)),

  '/v1/user/api/kf_work_order/add'(body, caller) {
    const { platforms } = caller.firm
    // Client 0 below marks an order that was not opened from a visitor's dialog.
    const platform = platforms.find(({ id }) => id === Number(body.lawfirm_id)) ?? refuse('请选择平台')
    add(caller, body, { platform_id: platform.id, client_id: 0 })
  },
  /** For a visitor of the online desk, which belongs to the first platform. */
  '/v1/user/api/kf_work_order/record'(body, caller) {
    const { firm, me } = caller
    // The dialog's peer becomes the order's `client_id`, by which the online desk later finds a
    // visitor's orders.
    const { peer } = readableDialog(firm, me, body.entrance_id)
    add(caller, body, { platform_id: firm.platforms[0].id, client_id: Number(peer) })
  },
  '/v1/user/api/kf_work_order/accept'({ id }, { firm, me }) {
    const order = workOrderFor(firm, me, id, 'accept')
    // Replaces a group as handler by the agent who accepts, so from here on the order names a
    // person.
    Object.assign(order, { status: 2, member_id: me.id })
    record(order, me, { type: 2 })
  },
  '/v1/user/api/kf_work_order/change'({ id, member_id }, caller) {
    const { firm, me } = caller
    const order = workOrderFor(firm, me, id, 'change')
    // `memberOf` runs before `Object.assign` changes anything, so a refused handler leaves status
    // and member alone. Status 1 means the new handler has to accept it again.
    Object.assign(order, { status: 1, member_id: memberOf(firm, order.platform_id, member_id) })
    // Reads the name after the assignment, hence that of the new handler.
    record(order, me, { type: 3, change_name: memberName(firm, order.member_id) })
    tellHandlers(caller, order)
  },
  '/v1/user/api/kf_work_order/follow'({ id, solve_status, content, result, notice }, { firm, me }) {
    const order = workOrderFor(firm, me, id, 'follow')
    // Only 2 means solved; anything else is entered as 1. The order's own status does not change
    // here, that is left to `close`.
    const isSolved = Number(solve_status) === 2
    const { method: way, expect_date, lawyer_name, mobile, address } = Object(result) as Body
    // The notice nests twice: its `content` is itself an object with a type and a result, taken
    // apart on the next line.
    const { is_notice, method, content: told, contact } = Object(notice) as Body
    const { type, result: outcome } = Object(told) as Body
    const channels: Record<string, string> = { sms: '短信', im: '站内信' }
    // The agreed appointment overwrites the requested one, but only once solved and only where
    // `add` has stored a book.
    if (isSolved && order.book)
      Object.assign(order.book, {
        method: Number(way),
        expect_time_text: textOf(expect_date),
        lawyer_name: textOf(lawyer_name),
      })
    // A condition that is false, 0 or NaN spreads to nothing, so `result` and `notice` are absent
    // from the entry rather than empty. With type "预约" and outcome "已到访" the notice reads
    // "您的预约工单已处理完毕， 结果为已到访"; without an outcome it ends after "完毕".
    record(order, me, {
      type: 4,
      solve_status: isSolved ? 2 : 1,
      content: String(content ?? ''),
      ...(isSolved &&
        order.type === Appointment && {
          result: { lawyer_name: String(lawyer_name), mobile: String(mobile), address: String(address) },
        }),
      ...(isSolved &&
        Number(is_notice) && {
          notice: {
            method_text: listOf(method).map((name) => channels[String(name)]),
            content_text: `您的${type}工单已处理完毕${outcome ? `， 结果为${outcome}` : ''}`,
            contact: listOf(contact).map(String).filter(Boolean),
          },
        }),
    })
  },
  '/v1/user/api/kf_work_order/close'({ id }, { firm, me }) {
    const order = workOrderFor(firm, me, id, 'close')
    order.status = 3
    record(order, me, { type: 5 })
  },
  /** Goes on with whom it had before; a group has to take it again. */
  '/v1/user/api/kf_work_order/restart'({ id, content }, caller) {
    const { firm, me } = caller
    const order = workOrderFor(firm, me, id, 'restart')
    // Closing leaves `member_id` in place, so it still tells who had the order: the id of a group
    // gives 1, that of an agent gives 2, without another accept.
    order.status = firm.agentGroups.some((group) => group.id === order.member_id) ? 1 : 2
    record(order, me, { type: 6, content: String(content ?? '') })
    tellHandlers(caller, order)
  },
}
