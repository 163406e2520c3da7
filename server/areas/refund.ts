/*
 * Shows the refunds of an order and passes on what the lawyer does about them: asking for one,
 * agreeing, rejecting or cancelling. Reading goes through record, which puts the last refund
 * first, turns one or all of them into entries and works out which buttons are open. The calls
 * that change something fetch the order first and then hand its last refund to the rules, which
 * make the change. Cancelling asks record for the same button the client was shown, so the two
 * cannot disagree.
 */
import type { Code } from '../../src/api/base.ts'
import { RefundStep, type RefundEntry, type RefundRecord } from '../../src/api/refund-record.ts'
import { sum } from '../../src/utils/money.ts'
import { refuse } from '../answer.ts'
import { timeText, type Calls } from '../area.ts'
import { lawyerOf, orderRecord } from '../rules/requests.ts'
import { refundOrder } from '../rules/case-outcomes.ts'
import type { Firm } from '../firm.ts'
import { booksOf, refundsOf } from '../rules/books.ts'
import { askRefund, lastRefund, periodOf, refuseRefund, withdrawRefund } from '../rules/order-refunds.ts'
import { actionsOf, openOrder, orderFor } from '../rules/orders.ts'
import type { Order } from '../records/orders.ts'
import { coded } from '../rules/options.ts'
import { refundReasons, refundStatus, refundTypes, type OrderRefund } from '../records/order-refunds.ts'
import type { Person } from '../records/people.ts'

const { asked, paid, failed, refused, withdrawn } = refundStatus
const { Passed, Ahead, Failed, Waiting } = RefundStep

/** What is said of each status, and how its second and third steps stand. */
const states: Record<
  number,
  {
    header: string
    content: string
    steps: [decision: Code<typeof RefundStep>, payment: Code<typeof RefundStep>]
  }
> = {
  [asked]: { header: '等待处理', content: '请尽快与用户沟通，并处理退款申请', steps: [Waiting, Ahead] },
  [paid]: { header: '退款成功', content: '款项已按原支付方式退回用户', steps: [Passed, Passed] },
  [failed]: {
    header: '退款未全部成功',
    content: '部分款项未能退回，平台客服将联系用户处理剩余款项',
    steps: [Passed, Failed],
  },
  [refused]: { header: '已拒绝退款', content: '用户可以再次申请退款', steps: [Failed, Ahead] },
  [withdrawn]: { header: '退款已取消', content: '订单继续服务', steps: [Failed, Ahead] },
}

/** What the lawyer asked for in the client's name waits for the client. */
const offered = { header: '等待用户确认', content: '用户确认后，款项将原路退回' }

/**
 * Amounts go out as text with two decimals: 1200.5 becomes 1200.50.
 */
const money = (amount: number) => amount.toFixed(2)

/**
 * Builds the three steps from one refund. The first is passed in any case, since the refund
 * exists; the second is named after whoever has to decide, the client when the lawyer asked and
 * the lawyer otherwise. The last two share decide_time: a paid refund shows it on both, a failed
 * one only on the decision, because its money did not arrive.
 */
function stepsOf({ status, createtime, decide_time, is_lawyers }: OrderRefund): RefundEntry['status_detail'] {
  // A new status needs an entry in states; without one, reading its steps here throws.
  const [decision, payment] = states[status].steps
  const decided = decision === Waiting ? '' : timeText(decide_time)
  return [
    { name: '申请退款', code: Passed, deal_time: timeText(createtime) },
    { name: is_lawyers ? '用户确认' : '律师处理', code: decision, deal_time: decided },
    { name: '退款到账', code: payment, deal_time: payment === Passed ? decided : '' },
  ]
}

/**
 * Only a refusal carries an answer and its pictures. Every other status just says who asked, with
 * the content and the pictures left empty.
 */
function contentOf(refund: OrderRefund): RefundEntry['refund_content'] {
  const { status, answer, answer_files, is_lawyers } = refund
  const imgs = answer_files.map(({ fullurl }) => fullurl)
  if (status === refused) return { title: '拒绝理由', content: answer, imgs, is_reject: true }
  const title = is_lawyers ? '您已为用户申请退款' : '用户申请退款'
  return { title, content: '', imgs: [], is_reject: false }
}

function entryOf(firm: Firm, order: Order, refund: OrderRefund): RefundEntry {
  const { status, type, reason, other_reason, amount, agreed, refunded, remark, files } = refund
  // The offer changes only the header and content; the steps still follow the status, so they show
  // the decision as waiting.
  const isOffer = status === asked && refund.is_lawyers
  const { header, content } = isOffer ? offered : states[status]
  // A reason in free words goes before the one picked from the list. The sums of the settlement
  // appear only when agreed is not zero: with 100 agreed and 60 refunded, refund_money is 60.00,
  // wait_money 40.00 and money 100.00.
  return {
    status_remark: { header, content },
    status_detail: stepsOf(refund),
    refund_content: contentOf(refund),
    service: orderRecord(firm, order).service_info,
    order_info: {
      type: refundTypes[type],
      reason: other_reason || refundReasons[reason],
      apply_money: money(amount),
      ...(agreed && {
        refund_money: money(refunded),
        wait_money: money(sum([agreed, -refunded])),
        money: money(agreed),
      }),
      remark,
      apply_img: files.map(({ fullurl }) => fullurl),
    },
    apply_money: money(amount),
    start_end_time: refund.start_end_time,
  }
}

function record(firm: Firm, me: Person, order: Order, isWhole: boolean): RefundRecord {
  // After the reversal the last refund stands first and counts as the current one. An order
  // without refunds leaves it undefined and is refused, so everything below can rely on it.
  const [current, ...earlier] = refundsOf(firm, order).reverse()
  if (!current) refuse('该订单没有退款申请')
  const { deal_refund } = actionsOf(firm, me, order)
  // With three refunds, the short form lists one and sets show_history; the whole form lists three
  // and clears it, as nothing more can be fetched. Agreeing and rejecting hang on one permission.
  // Cancelling is open only to the order's lawyer, for a refund asked for from the lawyers' side,
  // and only until it is decided.
  return {
    list: (isWhole ? [current, ...earlier] : [current]).map((refund) => entryOf(firm, order, refund)),
    show_history: earlier.length > 0 && !isWhole,
    button_option: {
      agree_reject: deal_refund,
      reject_reject: deal_refund,
      cancel: current.status === asked && current.is_lawyers && lawyerOf(firm, order) === me.id,
    },
    pay_info: { total_pay_price: booksOf(firm, order).received },
    start_end_time: periodOf(firm, order),
  }
}

export const calls: Calls = {
  '/v1/user/app/refund/get_option_list': () => ({
    refund_type: coded(refundTypes),
    refund_reason: coded(refundReasons),
  }),
  '/v1/user/app/refund/info': ({ order_id, show_history }, { firm, me }) =>
    record(firm, me, openOrder(firm, me, order_id), !!show_history),

  '/v1/user/app/refund/apply'({ order_id, ...body }, { firm, me }) {
    askRefund(firm, orderFor(firm, me, order_id, 'begin_refund'), body, true)
  },
  '/v1/user/app/refund/deal_refund'({ order_id, money, start_end_time }, { firm, me }) {
    const order = orderFor(firm, me, order_id, 'deal_refund')
    // The assertion presumes that deal_refund is open only for an order that has a refund; a
    // change to that rule has to keep this true.
    refundOrder(firm, lastRefund(firm, order)!, { money, start_end_time })
  },
  '/v1/user/app/refund/reject_refund'({ order_id, ...body }, { firm, me }) {
    const order = orderFor(firm, me, order_id, 'reject_refund')
    // The same presumption holds here for reject_refund.
    refuseRefund(firm, lastRefund(firm, order)!, body)
  },
  '/v1/user/app/refund/cancel'({ order_id }, { firm, me }) {
    const order = openOrder(firm, me, order_id)
    // Building the record also refuses an order without refunds, which is what allows the
    // assertion in the next step. The history is not needed for the button, hence false.
    if (!record(firm, me, order, false).button_option.cancel) refuse('该退款当前不能取消，请刷新后重试')
    withdrawRefund(lastRefund(firm, order)!)
  },
}
