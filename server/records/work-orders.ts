export interface WorkOrderEntry {
  /** Seconds. */
  createtime: number
  person_id: number
  /** One of `logTypes`. */
  type: number
  /** Who got a work order that was handed on. */
  change_name?: string
  solve_status?: number
  content?: string
  result?: { lawyer_name: string; mobile: string; address: string }
  notice?: { method_text: string[]; content_text: string; contact: string[] }
}

export interface Appointment {
  method: number
  username: string
  mobile: string
  expect_time_text: string
  /** Who receives the client, once that is agreed. */
  lawyer_name?: string
}

/** A client's problem, on which customer service works. */
export interface WorkOrder {
  id: number
  platform_id: number
  /** The client; 0 when only his name is known. */
  client_id: number
  user_name: string
  user_phone: string
  type: number
  priority: number
  /** 1 waits, 2 under way, 3 closed. */
  status: number
  content: string
  complaint_object: string
  /** The service that it is about, or 0. */
  order_id: number
  book?: Appointment
  expect_time_text: string
  /** Who raised it. */
  creator_id: number
  /** Whose it is: a group's or an agent's. */
  member_id: number
  /** Seconds. */
  createtime: number
  log: WorkOrderEntry[]
}

declare module '../firm.ts' {
  interface Firm {
    workOrders: Guarded<WorkOrder>
  }
}
