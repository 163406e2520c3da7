/*
 * Makes refund requests for orders that already exist, so clients and orders must be seeded first.
 * Each row names its order by client and item, and the amounts and times follow from its share,
 * age and status.
 */
import { ago } from '../day-time.ts'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Seed } from '../firm.ts'
import { refundStatus, type OrderRefund } from '../records/order-refunds.ts'

const { asked, paid, failed, refused } = refundStatus

/**
 * Fields of the record itself may be given here as well; they replace the defaults when the refund
 * is put together.
 */
type Row = Partial<OrderRefund> & {
  /** Whose order it is, and of which variant. */
  client: string
  item: string
  /** Days since it was asked for. */
  age: number
  /** The part of the price. */
  share: number
  reason: number
  /**
   * The filename of a picture to be made as evidence; without it the refund has no files.
   */
  proof?: string
}

const rows: Row[] = [
  {
    client: '李望舒',
    item: '买卖合同',
    age: 1,
    share: 0.5,
    reason: 1,
    remark: '对方已主动退款，不再需要继续服务',
    proof: '对方退款记录.png',
  },
  {
    client: '郭素心',
    item: '催收欠款',
    age: 3,
    share: 1,
    reason: 2,
    remark: '约定两天内发函，到现在还没有收到',
    status: refused,
    answer: '律师函已于昨日寄出，快递单号见附图，签收后即完成服务',
  },
  {
    client: '郭素心',
    item: '催收欠款',
    age: 0,
    share: 0.5,
    reason: 3,
    remark: '函件中的欠款金额写错了，希望退回一半费用',
    proof: '欠款对账单.png',
  },
  { client: '张若溪', item: '解除合同', age: 6, share: 1, reason: 1, status: failed },
  { client: '谢以南', item: '劳动合同', age: 58, share: 1, reason: 4, status: paid },
]

const seed: Seed = {
  orderRefunds: (firm) =>
    rows.map(({ client, item, age, share, proof, ...given }, index) => {
      const { id: client_id } = firm.clients.find(({ name }) => name === client)!
      // The last matching order is taken, so the two rows of one client for 催收欠款 belong to the
      // same order.
      const order = firm.orders.findLast((each) => each.client_id === client_id && each.item_name === item)!
      const amount = order.price * share
      const status = given.status ?? asked
      // A failed payment had been agreed to as well, so agreed holds the full amount, but refunded
      // only a third rounded down: 100 gives 33.
      const isAgreed = status === paid || status === failed
      return {
        id: 7601 + index,
        order_id: order.id,
        is_lawyers: false,
        type: 1,
        other_reason: '',
        remark: '',
        files: proof ? [keep(firm, makeFile(proof, [], index), proof)] : [],
        amount,
        agreed: isAgreed ? amount : 0,
        refunded: status === failed ? Math.floor(amount / 3) : isAgreed ? amount : 0,
        status,
        createtime: ago(age * 24 + 2, 'hour').unix(),
        decide_time: status === asked ? 0 : ago(age * 24 + 1, 'hour').unix(),
        answer: '',
        answer_files: [],
        start_end_time: [],
        ...given,
      }
    }),
}
export default seed
