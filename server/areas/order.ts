/*
 * Answers the calls on service orders, from the waiting list through taking, passing on, sending,
 * cancelling and finishing to deletion. Lists start from ownOrders and are filtered, searched,
 * sorted and paged. Calls that change an order mostly fetch it through orderFor, naming the button
 * the action belongs to, and change the record in place only after their checks, so a refused call
 * leaves it as it was.
 */
import dayjs from 'dayjs'
import { ORDER_STATUS_ENUM, type OrderOption, type OrderOptions } from '../../src/api/order-record.ts'
import { refuse } from '../answer.ts'
import { paged, rowOf, searched, textOf, type Calls } from '../area.ts'
import { introduce } from '../chats/introduction.ts'
import { filesById } from '../files.ts'
import { caseOfOrder } from '../rules/books.ts'
import { release } from '../rules/case-outcomes.ts'
import { orderRecord, requestFor } from '../rules/requests.ts'
import { lastRefund, refundTexts } from '../rules/order-refunds.ts'
import { colleagueOf } from '../rules/organisation.ts'
import {
  listedOrder,
  needsDeliverable,
  orderFor,
  orderStatuses,
  ownOrders,
  passOrder,
  projectStatus,
  projectStatuses,
  statusOf,
} from '../rules/orders.ts'
import { coded } from '../rules/options.ts'

const { YiWanJie, YiGuanBi } = ORDER_STATUS_ENUM

/** One code or several; none leaves all rows in. */
function fits(wanted: unknown, code: number | undefined) {
  // Empty strings are dropped, so a missing value and the code of the 全部 option both end as no
  // codes. With ['1', '2'] a row of status 2 fits; a row without a code is compared as NaN and
  // fits no number.
  const codes = (Array.isArray(wanted) ? wanted : [wanted ?? '']).filter((each) => each !== '')
  return !codes.length || codes.map(Number).includes(code ?? NaN)
}

const withAll = (names: Record<number, string>): OrderOption[] => [
  { code: '', name: '全部' },
  ...coded(names).sort((one, other) => one.code - other.code),
]

export const calls: Calls = {
  '/v1/user/app/order/option_list': (): OrderOptions => ({
    order_status: withAll(orderStatuses),
    refund_status: withAll(refundTexts),
    project_status: withAll(projectStatuses),
  }),
  '/v1/user/app/order/list'({ user_id, search, ...body }, { firm, me }) {
    // The cheap filters run first, and full records are built for searching only from the rows
    // that remain.
    const rows = ownOrders(firm, me).filter(
      (order) =>
        (!user_id || order.client_id === Number(user_id)) &&
        fits(body.order_status, statusOf(firm, order)) &&
        fits(body.refund_status, lastRefund(firm, order)?.status) &&
        fits(body.project_status, projectStatus(firm, order)),
    )
    const found = searched(rows, search, (order) => {
      const { user, order_no, service_info } = orderRecord(firm, order)
      return [user.name, order_no, service_info.name]
    })
    // Newest first, and sorted before paging, since sorting within a page would put orders on the
    // wrong pages.
    return paged(
      found.sort((one, other) => other.createtime - one.createtime),
      body,
      (order) => listedOrder(firm, me, order),
    )
  },
  '/v1/user/app/order/wait_list': (body, { firm, me }) =>
    paged(me.is_lawyer ? firm.orders.filter(({ taker_id }) => !taker_id) : [], body, (order) =>
      orderRecord(firm, order),
    ),

  '/v1/user/app/order/get_order'({ order_id }, caller) {
    const { firm, me } = caller
    // The search is over all orders, because one still waiting has no taker and is not yet among
    // the caller's own.
    const order = requestFor(firm.orders, me, order_id)
    order.taker_id = me.id
    introduce(caller, order.client_id)
  },
  /** Gives an order back, so that another lawyer can take it. */
  '/v1/user/app/order/cancel_get_order'({ order_id, reason }, { firm, me }) {
    const order = orderFor(firm, me, order_id, 'cancel_get')
    if (!textOf(reason)) refuse('请输入取消原因')
    // Zero means nobody has taken the order, which is what puts it back in the waiting list.
    order.taker_id = 0
  },
  '/v1/user/app/order/appoint'({ id, admin_id }, caller) {
    const { firm, me, messaging } = caller
    const order = orderFor(firm, me, id, 'appoint')
    const lawyer = colleagueOf(firm, me, admin_id)
    if (!lawyer.is_lawyer) refuse('只能指派给律师')
    if (lawyer.id === me.id) refuse('您已是该订单的承办律师')
    // The order changes hands only after the colleague is known to be a lawyer other than the
    // caller. The notice and the introduction come later, so a refusal sends nothing.
    passOrder(order, lawyer.id)
    messaging.notify(String(lawyer.id), 'system-notification', '[系统通知]', {
      type: 'noButton',
      title: '您有新的服务订单',
      content: `${me.name}律师将订单${order.order_no}指派给您，请在“服务订单”中查看并及时登记案件。`,
    })
    // The caller is replaced by the new lawyer, so the client gets the introduction from him and
    // not from whoever passed the order on.
    introduce({ ...caller, me: lawyer }, order.client_id)
  },

  '/v1/user/app/order/record_send'({ order_id, user_id }, { firm, me }) {
    const order = rowOf(ownOrders(firm, me), order_id)
    // Either of two buttons permits sending, so the flags are read here instead of naming a single
    // one to orderFor.
    const { send, again_send } = listedOrder(firm, me, order).button_option
    if (order.client_id !== Number(user_id) || !(send || again_send)) refuse('该订单当前不能发送给用户')
    order.send_count++
  },
  '/v1/user/app/order/cancel'({ order_id }, { firm, me }) {
    const order = orderFor(firm, me, order_id, 'cancel')
    // Checked before the status is written; otherwise an order could close while its case is still
    // up for approval.
    if (listedOrder(firm, me, order).project.approve_id) refuse('请先撤回案件的审批')
    order.status = YiGuanBi
    const each = caseOfOrder(firm, order)
    if (each) release(firm, each)
  },
  '/v1/user/app/order/finish_order'({ order_id, doc_list }, { firm, me }) {
    const order = orderFor(firm, me, order_id, 'end')
    const files = filesById(firm, doc_list)
    if (!files.length && needsDeliverable(firm, order)) refuse('请上传交付物')
    Object.assign(order, { status: YiWanJie, finish_time: dayjs().unix(), files })
  },
  '/v1/user/app/order/del'({ order_id }, { firm, me }) {
    // The order is only marked as deleted and stays in firm.orders.
    orderFor(firm, me, order_id, 'del_order').is_deleted = true
  },
}
