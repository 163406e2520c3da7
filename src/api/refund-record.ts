import type { Code, Option } from './base'
import type { OrderedService } from './order-record'

/** How a step of a refund stands. */
export const RefundStep = { Passed: 1, Ahead: 2, Failed: 3, Waiting: 4 } as const

/** One request for money back, the current one or an earlier one. */
export interface RefundEntry {
  status_remark: { header: string; content: string }
  status_detail: {
    name: string
    code: Code<typeof RefundStep>
    /** Empty until it has passed. */
    deal_time: string
  }[]
  refund_content: { title: string; content: string; imgs: string[]; is_reject: boolean }
  service: OrderedService
  order_info: Partial<
    Record<'type' | 'reason' | 'apply_money' | 'refund_money' | 'wait_money' | 'money' | 'remark', string>
  > & { apply_img: string[] }
  apply_money: string
  /** What is left of a membership's period after the refund. */
  start_end_time: string[]
}

/** The refund of a service order. */
export interface RefundRecord {
  /** The current request leads. */
  list: RefundEntry[]
  /** There are earlier ones, which can be loaded. */
  show_history: boolean
  button_option: { agree_reject?: boolean; reject_reject?: boolean; cancel?: boolean }
  pay_info: { total_pay_price: string | number }
  /** The order's own period. */
  start_end_time: string[]
}

export interface RefundOptions {
  refund_type: Option[]
  refund_reason: Option[]
}
