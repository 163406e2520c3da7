import dayjs from 'dayjs'
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Guarded } from '../area.ts'
import type { Seed } from '../firm.ts'
import type { FileRecord } from './files.ts'

/** How a refund stands, as lists tell it. */
export const refundStatus = { asked: 1, paid: 2, failed: 3, refused: 4, withdrawn: 5 } as const

/** Money for a service order is wanted back. */
export interface OrderRefund {
  id: number
  order_id: number
  /** The lawyer asked for his client, who has to agree. */
  is_lawyers: boolean
  /** One of refundTypes, and of refundReasons. */
  type: number
  reason: number
  other_reason: string
  remark: string
  files: FileRecord[]
  /** What was asked for, and what was agreed on; both can be a part. */
  amount: number
  agreed: number
  /** What has gone back so far. */
  refunded: number
  /** One of refundStatus. */
  status: number
  /** Seconds; 0 until then. */
  createtime: number
  decide_time: number
  /** Why it was refused. */
  answer: string
  answer_files: FileRecord[]
  /** What is left of a membership's period. */
  start_end_time: string[]
}

declare module '../firm.ts' {
  interface Firm {
    orderRefunds: Guarded<OrderRefund>
  }
}

/** The money takes the way on which the client paid for the order. */
export const orderRefundWay = { refund_mode: 1, refund_mode_text: '原路退回' }

/** With it the service ends. */
export const endingRefund = 2
export const refundTypes: Record<number, string> = { 1: '仅退款', [endingRefund]: '退款并终止' }

/** A reason that is in none of the others is written out. */
export const otherReason = 5
export const refundReasons: Record<number, string> = {
  1: '不再需要该服务',
  2: '服务未按时完成',
  3: '对服务内容不满意',
  4: '重复下单',
  [otherReason]: '其他原因',
}

type Row = Partial<OrderRefund> & {
  /** Whose order it is, and of which variant. */
  client: string
  item: string
  /** Days since it was asked for. */
  age: number
  /** The part of the price. */
  share: number
  reason: number
  proof?: string
}

const { asked, paid, failed, refused } = refundStatus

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
      const order = firm.orders.findLast((each) => each.client_id === client_id && each.item_name === item)!
      const amount = order.price * share
      const status = given.status ?? asked
      const isAgreed = status === paid || status === failed
      const since = dayjs().subtract(age, 'day').subtract(2, 'hour')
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
        createtime: since.unix(),
        decide_time: status === asked ? 0 : since.add(1, 'hour').unix(),
        answer: '',
        answer_files: [],
        start_end_time: [],
        ...given,
      }
    }),
}
export default seed
