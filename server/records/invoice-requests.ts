import type { Code } from '../../src/api/base.ts'
import type { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'

/** A client asks its lawyer for the invoice of an order. */
export interface InvoiceRequest {
  id: number
  order_id: number
  status: Code<typeof APPROVE_STATUS_ENUM>
  create_time: string
  comment: string
  header_type: string
  invoice_type: string
  invoice_method: string
  company_name: string
  company_tax: string
  opening_bank: string
  bank_no: string
  email: string
  /** Whether it is sent on paper. */
  is_paper: boolean
}

declare module '../firm.ts' {
  interface Firm {
    invoiceRequests: Guarded<InvoiceRequest>
  }
}
