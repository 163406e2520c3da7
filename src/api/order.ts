/*
 * Binds the calls around service orders: listing and reading them, taking or closing them,
 * registering a case, and handling invoices and payments. Each field is a function made by
 * `this.call` from a path, typed by its answer and by what it sends. Calls without type arguments
 * leave both to the defaults of `BaseApi`.
 */
import { app, BaseApi, type Page, type Id, type PageQuery } from './base'
import type { CaseRefundInfo } from './case-changes-record'
import type { OrderCaseInfo, SentCase } from './case-form-record'
import type {
  InvoiceApplyRecord,
  OrderClientInfo,
  OrderOptions,
  OrderServiceInfo,
  OrderWritRecord,
  SavedService,
  ServiceOrderDetail,
  ServiceOrderRecord,
  WaitingOrderRecord,
} from './order-record'
import type { ReceivedPaymentRecord } from './payment-record'
import type { Price } from './service'

/** An order as it is registered together with its case. */
export interface SentOrder {
  order_id?: number | null
  service_id?: number
  item_id?: number
  price?: Price | null
}

export class OrderApi extends BaseApi {
  constructor() {
    super('order', app)
  }

  /**
   * Takes the order as `id`, while most calls below name it `order_id`; the two keys are not
   * interchangeable.
   */
  changeLawyer = this.call<unknown, { id: Id; lawyer_id: Id }>()('v1/user/api/order/change_lawyer')
  getPaymentDetails = this.call<ReceivedPaymentRecord, { id: Id }>()('v1/user/api/order/get_payment_details')
  getLawyerPaymentList = this.call<Page<ReceivedPaymentRecord>, Partial<PageQuery>>()(
    'v1/user/api/order/get_lawyer_payment_list',
  )
  optionList = this.call<OrderOptions>()('v1/user/app/order/option_list')
  /**
   * One call for both purposes: `order_id` and `service_id` are optional, and the answer is a
   * `SavedService`, the form in which a chat sends it.
   */
  editOrderOrCreateService = this.call<
    SavedService,
    {
      step: number | string
      method?: [number, number]
      price: string | number
      service_id?: Id
      start_end_time?: string[]
      project_type?: number
      category: number[]
      content: string
      range: string[] | number[]
      order_id?: Id
      user_id?: Id
    }
  >()('v1/user/app/order/create')
  /**
   * The filters for refund and case also take '', the code that `OrderOption` uses for all orders.
   * Paging may be left out here, unlike in `waitList`.
   */
  list = this.call<
    Page<ServiceOrderRecord>,
    Partial<PageQuery> & {
      user_id?: Id
      pageSize?: number
      order_status?: number | number[] | string
      all_source?: number
      refund_status?: number | ''
      project_status?: number | ''
      search?: string
    }
  >()('v1/user/app/order/list')
  recordSend = this.call<unknown, { user_id: Id; order_id: Id }>()('v1/user/app/order/record_send')
  info = this.call<ServiceOrderDetail, { order_id?: Id; form_get_order?: number }>()('v1/user/app/order/info')
  close = this.call()('v1/user/app/order/close')
  getCaseInfo = this.call<OrderCaseInfo, { order_id: Id }>()('v1/user/app/order/get_case_info')
  getCaseRefundInfo = this.call<CaseRefundInfo, { order_id: Id }>()('v1/user/app/order/get_case_refund_info')
  getClientInfo = this.call<OrderClientInfo, { order_id: Id; client_id: Id }>()(
    'v1/user/app/order/get_client_info',
  )
  createClientDoc = this.call<{ url: string }, { order_id: Id; client_id: Id }>()(
    'v1/user/app/order/create_client_doc',
  )
  uploadDoc = this.call()('v1/user/app/order/upload_doc')
  delDoc = this.call()('v1/user/app/order/del_doc')
  invoiceInfo = this.call<InvoiceApplyRecord, { id: Id }>()('v1/user/app/order/invoice_info')
  dealInvoice = this.call<unknown, { id: Id; comment?: string; operate: string }>()(
    'v1/user/app/order/deal_invoice',
  )
  /**
   * Gives `step`, `range`, `category` and `method` in shapes that `editOrderOrCreateService`
   * accepts, so a change to one type should be matched in the other.
   */
  getEditOrderDetail = this.call<OrderServiceInfo, { order_id: Id }>()('v1/user/app/order/info_edit')
  finish_order = this.call<unknown, { order_id: Id; doc_list?: number[] }>()('v1/user/app/order/finish_order')
  del = this.call<unknown, { order_id: Id }>()('v1/user/app/order/del')
  cancel = this.call<unknown, { order_id: Id }>()('v1/user/app/order/cancel')
  /**
   * Sends the order and its case as two nested objects in one request. The case's `project_id` may
   * be a number, '' or absent.
   */
  createOrder = this.call<
    unknown,
    {
      user_id?: Id
      order: SentOrder
      case: SentCase & { project_id?: number | '' }
    }
  >()('v1/user/app/order/create_order')
  cancelGetOrder = this.call<unknown, { order_id: Id; reason: string }>()(
    'v1/user/app/order/cancel_get_order',
  )
  waitTotal = this.call()('v1/user/app/order/wait_total')
  /**
   * Both `page` and `pageSize` are required. These records carry `id` as well as `order_id`, and
   * `getOrder` wants the latter.
   */
  waitList = this.call<Page<WaitingOrderRecord>, { page: number; pageSize: number }>()(
    'v1/user/app/order/wait_list',
  )
  getOrder = this.call<unknown, { order_id: Id }>()('v1/user/app/order/get_order')
  writList = this.call<OrderWritRecord[], { order_id: Id }>()('v1/user/app/order/writ_list')
  appoint = this.call<unknown, { id: Id; admin_id: Id }>()('v1/user/app/order/appoint')
}
