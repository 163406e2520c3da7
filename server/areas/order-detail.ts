/*
 * Answers what the app asks about a single order: its full page, the form of its service, its
 * files and the client behind it. A page is put together from the order, the case that may hang on
 * it, the books and the payments by code. Where a case exists it holds the agreed terms, so
 * reading and editing both go to the case first and fall back on the terms of the order itself.
 * The sheet about a client is built from the same answer as the client's info page, so both follow
 * the same rule on who may be looked up.
 */
import dayjs from 'dayjs'
import {
  ORDER_STATUS_ENUM,
  type OrderClientInfo,
  type OrderServiceInfo,
  type ServiceOrderDetail,
} from '../../src/api/order-record.ts'
import { CHARGE_TYPE, lawsuits, TYPE_AND_PAY_TYPE } from '../../src/api/case-enums.ts'
import { amend } from '../rules/amendments.ts'
import { host, refuse } from '../answer.ts'
import { chargeNames, feeTerms } from '../rules/case-fees.ts'
import { listOf, numbersOf, rowOf, timeText, type SentTo, type Caller, type Calls } from '../area.ts'
import { booksOf, caseOfOrder, paymentsOf } from '../rules/books.ts'
import { categoryOf, lawyerOf, orderRecord } from '../rules/requests.ts'
import { editInfo } from '../rules/case-edit-info.ts'
import { feeEntries } from '../rules/case-finance.ts'
import { fill } from '../rules/case-form.ts'
import { baseInfo } from '../rules/case-info.ts'
import { caseRow, optionName } from '../rules/cases.ts'
import { knownClients } from '../rules/clients.ts'
import { paymentRecord } from '../rules/code-payments.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Firm } from '../firm.ts'
import { labelOf } from '../rules/options.ts'
import { lastRefund, periodOf } from '../rules/order-refunds.ts'
import {
  actionsOf,
  addOrder,
  needsDeliverable,
  openOrder,
  orderFor,
  ownOrders,
  projectStatus,
  statusOf,
  statusText,
} from '../rules/orders.ts'
import type { Order } from '../records/orders.ts'
import type { Client } from '../records/clients.ts'
import { refundStatus } from '../records/order-refunds.ts'
import type { Person } from '../records/people.ts'

const { DaiXiaDan, DaiZhiFu, FuWuZhong, YiWanJie, YiGuanBi } = ORDER_STATUS_ENUM

const remarks: Record<number, string> = {
  [DaiXiaDan]: '将订单发送给用户，等待用户确认下单',
  [DaiZhiFu]: '用户已下单，等待用户支付',
  [FuWuZhong]: '请保持与用户的联系，按时完成服务',
  [YiWanJie]: '服务已完成，感谢您的付出',
  [YiGuanBi]: '订单已关闭，如有疑问请联系客服',
}

/**
 * Chooses the line under the title by the first test that fits: nobody has taken the order,
 * another lawyer has it, a refund is being asked for, the case is still to be registered, and last
 * the plain remark for the status.
 */
function headerOf(firm: Firm, me: Person, order: Order): ServiceOrderDetail['header'] {
  const title = statusText(firm, order)
  if (!order.taker_id) return { title, content: '用户已付款，先接单的律师为其提供服务' }
  const lawyer = rowOf(firm.people, lawyerOf(firm, order))
  // Compares the records themselves and not their ids, so the caller has to be the very object
  // held in the firm's list of people.
  if (lawyer !== me) return { title, content: `该订单已由${lawyer.name}律师承办` }
  const refund = lastRefund(firm, order)
  if (refund?.status === refundStatus.asked) {
    return { title, content: refund.is_lawyers ? '退款申请已提交，等待用户确认' : '退款处理中，请及时处理' }
  }
  const status = statusOf(firm, order)
  // An order in service whose deliverable is due but which has no case yet gets a reminder to
  // register one in place of the usual remark.
  const isBare = status === FuWuZhong && !order.project_id && needsDeliverable(firm, order)
  return { title, content: isBare ? '请及时登记案件并为用户提供服务' : remarks[status] }
}

/** What the page tells of an order's case. */
function casePart(firm: Firm, me: Person, order: Order) {
  // Without a case the client and fee parts are left out altogether, and the page gets undefined
  // for them.
  const each = caseOfOrder(firm, order)
  if (!each) return { project: null }
  const row = caseRow(firm, me, each)
  const { mandator_client_list = [], client_list = [], opposite_client_list = [] } = baseInfo(firm, each)
  // The lists of the case are used for their ids alone; name and id number come from the firm's
  // record of each client.
  const parties = (list: { id: number }[]) =>
    list.map((party) => {
      const { name, id_number } = rowOf(firm.clients, party.id)
      return { name, id_number }
    })
  const form = editInfo(firm, each)
  const [charge_type_text, pay_type_text] = chargeNames(firm, form)
  const rates = feeTerms(firm, form).risk_percent_info?.map((band) => ({
    rate_name: band.risk_value_type_text,
    percent: band.percent,
  }))
  // The first of the team is named as the one in charge, so a team must not be empty. In the list
  // of fees a remark takes the place of the fee's own name, and the percentages follow as one
  // extra entry when there are such bands.
  return {
    project: {
      id: each.id,
      // 3 is under way.
      status: projectStatus(firm, order)! + 2,
      status_text: row.status_text,
      category_name: row.category_name,
      name: row.name,
      number: row.number,
      order_admin_name: rowOf(firm.people, each.team[0].admin_id).name,
      admin_list: each.team.map(({ admin_id }) => ({ avatar: rowOf(firm.people, admin_id).avatar })),
      approve_id: row.approve_id,
      approve_type: row.approve_type,
    },
    client_info: {
      mandator_info: parties(mandator_client_list),
      current_info: parties(client_list),
      opposite_current_info: parties(opposite_client_list),
    },
    receive_info: {
      charge_type_text,
      pay_type_text,
      list: [
        ...feeEntries(firm, each).map(({ relate_name, remark, amount }) => ({
          field_name: remark || relate_name,
          value: `¥${amount}`,
        })),
        ...(rates?.length ? [{ field_name: '收费比例', value: '', rate_list: rates }] : []),
      ],
    },
  }
}

const contactOf = ({ clientContacts }: Firm, { id, name, phone }: Client) =>
  clientContacts.find(({ client_id }) => client_id === id) ?? { name, mobile: phone }

/** What was paid when the order was made, and later by codes. */
function payRecords(firm: Firm, me: Person, order: Order) {
  const { id, createtime, price } = order
  const each = caseOfOrder(firm, order)
  // Entries of zero or less are dropped here, since they are no payments by the client. Without a
  // case this stays undefined, and no payment by code is matched either.
  const received = each && paymentsOf(firm, each).filter(({ amount }) => amount > 0)
  const byCode = firm.codePayments.filter(({ received_id }) =>
    received?.some((one) => one.id === received_id),
  )
  // With a case, whatever is not covered by codes counts as the purchase: three entries received
  // and two of them by code leave one, so the purchase is listed. Without a case the purchase is
  // listed once the books are cleared.
  const isBought = received ? received.length > byCode.length : booksOf(firm, order).isCleared
  // The number is put together from the order itself and so stays the same at each call: a
  // createtime of 1700000000 and id 7 give 4200017000000007.
  const purchase = {
    transaction_id: `42000${createtime}${id}`,
    paytime: timeText(createtime + 60),
    pay_price: price,
    pay_method: '微信支付',
  }
  return [
    ...(isBought ? [purchase] : []),
    ...byCode
      .map((payment) => paymentRecord(firm, me, payment))
      .map(({ transaction_id, paytime, total_pay_price, pay_type }) => ({
        transaction_id,
        paytime,
        pay_price: total_pay_price,
        pay_method: pay_type,
      })),
  ]
}

/** A closed order, too, tells what its case still asks for. */
function payInfo(firm: Firm, order: Order): ServiceOrderDetail['pay_info'] {
  const { asked, received, owed } = booksOf(firm, order)
  // Nothing paid shows as null while something is owed. Of 500 asked, 200 received gives 200 paid
  // and 300 both as surplus and as needed; 500 received gives 500 paid, a null surplus and 500 as
  // needed; none received gives null paid and 500 for the other two.
  const paid = received || !owed ? received : null
  return {
    order_price: asked,
    pay_price: null,
    total_pay_price: paid,
    surplus_pay_price: owed || null,
    need_pay_price: owed || paid,
  }
}

function detail(firm: Firm, me: Person, order: Order): ServiceOrderDetail {
  const { order_no, createtime, files } = order
  const contact = contactOf(firm, rowOf(firm.clients, order.client_id))
  // An empty period means that the order is no standing service; the page then gets an empty
  // string instead of a pair of dates.
  const period = periodOf(firm, order)
  const { project, client_info, receive_info } = casePart(firm, me, order)
  return {
    status: statusOf(firm, order),
    status_text: statusText(firm, order),
    header: headerOf(firm, me, order),
    is_vip: period.length > 0,
    start_end_time: period.length ? (period as [string, string]) : '',
    writ: files.length > 0,
    need_writ: needsDeliverable(firm, order),
    project,
    client_info,
    receive_info,
    service: {
      ...orderRecord(firm, order).service_info,
      lawyer_name: order.taker_id ? rowOf(firm.people, lawyerOf(firm, order)).name : '',
    },
    order_info: {
      order_no,
      createtime: timeText(createtime),
      contact_name: contact.name,
      contact_mobile: contact.mobile,
      pay_record: payRecords(firm, me, order),
    },
    pay_info: payInfo(firm, order),
    user: { id: order.client_id },
    button_option: actionsOf(firm, me, order),
  }
}

/** What was agreed about a service: with a case, that holds it. */
function termsOf(firm: Firm, order: Order) {
  // The case wins outright: what the order holds as terms is not merged in, so a later change of
  // the case is what the form shows.
  const each = caseOfOrder(firm, order)
  return each ? { ...editInfo(firm, each) } : { category_id: categoryOf(firm, order), ...order.terms }
}

/**
 * Gives the form its values back in the shape in which it sends them. For a lawsuit the range
 * holds steps of the procedure, for other categories the two dates, which are also sent under
 * their own name.
 */
function serviceInfo(firm: Firm, order: Order): OrderServiceInfo {
  const terms = termsOf(firm, order)
  const category_id = Number(terms.category_id)
  const { category_ids = [], agency_steps = [], start_end_time = [] } = terms
  const needsStep = lawsuits.includes(category_id)
  const { service_info } = orderRecord(firm, order)
  return {
    project_type: category_id,
    project_type_text: optionName(firm, 'case_type', category_id),
    category: category_ids,
    category_text: category_ids.map((cause) => labelOf(firm.causes[category_id] ?? [], cause)),
    need_step: Number(needsStep),
    type: 0,
    range: needsStep ? agency_steps : start_end_time,
    step: terms.current_step ?? '',
    content: terms.content ?? '',
    method: [1, 1],
    order_price: booksOf(firm, order).asked,
    start_end_time,
    service_id: order.service_id,
    user_id: order.client_id,
    image_url: service_info.image,
    status: statusOf(firm, order),
  }
}

type SentService = SentTo<'/v1/user/app/order/create'>

/** What the form of a service sends, as a case holds it. */
function sentTerms(body: SentService) {
  const range = listOf(body.range)
  // One entry with a hyphen makes the whole range a period: '2027-01-01' and '2027-12-31' are kept
  // as dates, while '11' and '12' become the steps 11 and 12. An empty range counts as steps.
  // Dates sent under their own name come later in the spread and win over those from the range.
  const isPeriod = range.some((entry) => String(entry).includes('-'))
  return {
    category_ids: numbersOf(body.category),
    content: String(body.content ?? ''),
    ...(isPeriod ? { start_end_time: range.map(String) } : { agency_steps: range.map(Number) }),
    ...(body.start_end_time ? { start_end_time: listOf(body.start_end_time).map(String) } : {}),
    current_step: Number(body.step) || null,
  }
}

/** Another price is one sum, whatever the terms were before. */
const feeOfPrice = (amount: number) => ({
  charge_type: CHARGE_TYPE.Quota,
  pay_type: TYPE_AND_PAY_TYPE.Disposable,
  amount,
})

/**
 * Changes the terms of an order and, if it differs, the price. All refusals stand before the first
 * write, so a refused call from here changes nothing.
 */
function editService(caller: Caller, body: SentService): Order {
  const { firm, me } = caller
  const order = orderFor(firm, me, body.order_id, 'edit')
  const price = Number(body.price)
  // Written as a negation so that NaN, from a price that is no number, is refused along with zero
  // and negative sums.
  if (!(price > 0)) refuse('委托金额不能为0')
  const { asked, received, isCleared } = booksOf(firm, order)
  // Measured against the sum the books ask for, which need not be the price on the order. Sending
  // the same sum back lets the other terms be changed even after everything is paid.
  const isNewPrice = price !== asked
  if (isNewPrice && isCleared) refuse('用户已付款，不能修改委托金额')
  // A part payment sets the floor: with 500 asked and 200 received, 150 is refused and 200 goes
  // through.
  if (isNewPrice && price < received) refuse(`委托金额不能低于用户已付的${received}元`)
  const each = caseOfOrder(firm, order)
  const terms = sentTerms(body)
  if (each) {
    if (caseRow(firm, me, each).approve_id) refuse('请先撤回案件的审批')
    // Contract and attachments are taken out, and the rest of the present form goes back in, since
    // the service form sends just a few of its fields. Later spreads win: first the sent terms,
    // then the fee if the price is new.
    const { contract_info, attachments_info, ...form } = editInfo(firm, each)
    const fee = isNewPrice ? feeOfPrice(price) : {}
    amend(firm, each, () => fill(caller, each, { ...form, ...terms, ...fee }))
  } else {
    order.terms = terms
  }
  // The order keeps the new price too, with or without a case, because its purchase record and the
  // answer to this call read it from there.
  if (isNewPrice) order.price = price
  return order
}

/** An order that a lawyer puts together for a client in their chat. */
function addService({ firm, me }: Caller, body: SentService): Order {
  // Looked up among the caller's own products, so the id of a colleague's product finds no row
  // here. The order then stores the id of the service behind the product, not that of the product.
  const product = rowOf(
    firm.serviceProducts.filter(({ person_id }) => person_id === me.id),
    body.service_id,
  )
  const price = Number(body.price)
  if (!(price > 0)) refuse('委托金额不能为0')
  return addOrder(firm, me, {
    client_id: rowOf(knownClients(firm, me, 1), body.user_id).id,
    service_id: product.service_id,
    price,
    terms: sentTerms(body),
  })
}

type SentClient = SentTo<`/v1/user/app/order/${'get_client_info' | 'create_client_doc'}`>

/** Who gave the mandate for an order, or stands beside him. */
function clientOf(firm: Firm, me: Person, { order_id, client_id }: SentClient): Client {
  const order = rowOf(ownOrders(firm, me), order_id)
  // The client of the order comes first, then those of its case if there is one; a client outside
  // this list is not found, whatever id is sent.
  const ids = [order.client_id, ...(caseOfOrder(firm, order)?.client_ids ?? [])]
  return rowOf(
    firm.clients.filter(({ id }) => ids.includes(id)),
    client_id,
  )
}

function clientInfo(firm: Firm, me: Person, body: SentClient): OrderClientInfo {
  const client = clientOf(firm, me, body)
  const { name, mobile } = contactOf(firm, client)
  const { id, id_number } = client
  const contact = firm.clientContacts.find(({ client_id }) => client_id === client.id)
  const picture = (side: string) => `${host}/mini/static/images/id-card-${side}.png`
  // Gender and birthday are worked out from the id, not read from a record. Id 3 is odd, so 男, and
  // 3 times 211 days after the start gives 1976-11-30; ids 50 apart share a birthday.
  return {
    name: client.name,
    id_number,
    gender_text: id % 2 ? '男' : '女',
    birthday_date: dayjs('1975-03-08')
      .add((id % 50) * 211, 'day')
      .format('YYYY-MM-DD'),
    common_phone: mobile,
    full_address: contact?.address ?? '',
    relation_text: name === client.name ? '本人' : '单位联系人',
    id_number_face_url: picture('face'),
    id_number_back_url: picture('back'),
  }
}

export const calls: Calls = {
  '/v1/user/app/order/info': ({ order_id }, { firm, me }) => detail(firm, me, openOrder(firm, me, order_id)),

  '/v1/user/app/order/info_edit': ({ order_id }, { firm, me }) =>
    serviceInfo(firm, orderFor(firm, me, order_id, 'edit')),
  '/v1/user/app/order/create'(body, caller) {
    // The presence of an order id alone decides between changing an order and making a new one.
    const order = body.order_id ? editService(caller, body) : addService(caller, body)
    const { image, name } = orderRecord(caller.firm, order).service_info
    return { id: order.id, image_url: image, title: name, price: order.price }
  },

  '/v1/user/app/order/writ_list': ({ order_id }, { firm, me }) => {
    const { files, finish_time } = openOrder(firm, me, order_id)
    // Files carry no time of their own here, so each shows the time at which the order was
    // finished.
    return files.map(({ id, filename, url, filesize, imagetype }) => ({
      id,
      filename,
      url,
      filesize,
      filetype: imagetype,
      createtime: timeText(finish_time),
    }))
  },

  '/v1/user/app/order/get_client_info': (body, { firm, me }) => clientInfo(firm, me, body),
  '/v1/user/app/order/create_client_doc'(body, { firm, me }) {
    // Goes through the info page's own lookup, so the sheet can't name a client whom that page
    // would not show.
    const { name, id_number, common_phone, full_address } = clientInfo(firm, me, body)
    const lines = [
      `姓名：${name}`,
      `身份证号：${id_number}`,
      `联系方式：${common_phone}`,
      `收件地址：${full_address}`,
    ]
    return {
      url: keep(firm, makeFile('委托人信息表.pdf', ['委托人信息表', ...lines], 1), '委托人信息表.pdf').url,
    }
  },
}
