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
