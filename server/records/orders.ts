import type { Code } from '../../src/api/base.ts'
import type { CaseEditInfo } from '../../src/api/case-form-record.ts'
import { ORDER_STATUS_ENUM } from '../../src/api/order-record.ts'
import type { FileRecord } from './files.ts'
import type { Request } from './requests.ts'

/** A service that somebody has bought. */
export interface Order extends Request {
  order_no: string
  /** In the catalogue. */
  service_id: number
  item_name: string
  /** What the service was sold for. With a case, that knows what the client pays. */
  price: number
  /** What the client and the lawyer have made of it; `statusOf` knows what follows from its money and its case. */
  status: Code<typeof ORDER_STATUS_ENUM>
  /** The case that was registered for it; 0 while it has none. */
  project_id: number
  /** How often its lawyer has sent it to the client. */
  send_count: number
  /** The lawyers who passed it on to a colleague. */
  former_ids: number[]
  /** What was delivered, and when the service ended; 0 until then. */
  files: FileRecord[]
  finish_time: number
  /** What was agreed about a service that has no case. */
  terms: Partial<OrderTerms>
  /** Its lawyer has taken it out of his list. */
  is_deleted: boolean
}

export type OrderTerms = Pick<
  CaseEditInfo,
  'category_ids' | 'agency_steps' | 'current_step' | 'content' | 'start_end_time'
>

declare module '../firm.ts' {
  interface Firm {
    orders: Guarded<Order>
  }
}
