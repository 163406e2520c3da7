import type { OrderOption, OrderOptions } from '@/api/order-record'

type Codes = Record<keyof OrderOptions, OrderOption['code']>

/** What the list of orders shows; an empty code shows all. */
export type OrderQuery = Codes & { search: string }

export const noFilter: Codes = { order_status: '', refund_status: '', project_status: '' }
