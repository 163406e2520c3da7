/** Where a service order stands. */
export const ORDER_STATUS_ENUM = {
  DaiXiaDan: 1,
  DaiZhiFu: 2,
  FuWuZhong: 3,
  YiWanJie: 4,
  YiGuanBi: 5,
} as const

/** What the server allows on an order; an absent flag is off. */
export type OrderAction = 'send' | 'again_send' | 'cancel'

/** A client's order of one of the lawyer's services, as lists show it. */
export interface ServiceOrderRecord {
  order_id: number
  order_no: string
  /** An `ORDER_STATUS_ENUM`. */
  status: number
  status_text: string
  pay_price: string | number
  /** How often it was sent to the client in a chat. */
  send_count: number
  user: { id: number; name: string; avatar: string }
  /** Without fields while no case is registered. */
  project: {
    id?: number
    project_status_text?: string
    /** A `CASE_STATUS_ENUM`. */
    origin_project_status?: number
    /** An approval that the case waits for. */
    approve_id?: number
    approve_type?: string
  }
  service_info: {
    image: string
    name: string
    item_name: string
    price: string | number
    unit: string
    /** 1 asked for, 2 paid back, 4 refused. */
    refund_status: number
    refund_status_text: string
  }
  button_option: Partial<Record<OrderAction, boolean>>
}
