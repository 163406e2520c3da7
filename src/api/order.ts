import { app, BaseApi, type Page } from './base'
import type { CaseRefundInfo } from './case-changes-record'
import type { OrderCaseInfo } from './case-form-record'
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

export class OrderApi extends BaseApi {
  constructor() {
    super('order', app)
  }

  changeLawyer = this.call()('v1/user/api/order/change_lawyer')
  getPaymentDetails = this.call<ReceivedPaymentRecord>()('v1/user/api/order/get_payment_details')
  getLawyerPaymentList = this.call<Page<ReceivedPaymentRecord>>()('v1/user/api/order/get_lawyer_payment_list')
  optionList = this.call<OrderOptions>()('v1/user/app/order/option_list')
  editOrderOrCreateService = this.call<SavedService>()('v1/user/app/order/create')
  list = this.call<Page<ServiceOrderRecord>>()('v1/user/app/order/list')
  recordSend = this.call()('v1/user/app/order/record_send')
  info = this.call<ServiceOrderDetail>()('v1/user/app/order/info')
  close = this.call()('v1/user/app/order/close')
  getCaseInfo = this.call<OrderCaseInfo>()('v1/user/app/order/get_case_info')
  getCaseRefundInfo = this.call<CaseRefundInfo>()('v1/user/app/order/get_case_refund_info')
  getClientInfo = this.call<OrderClientInfo>()('v1/user/app/order/get_client_info')
  createClientDoc = this.call<{ url: string }>()('v1/user/app/order/create_client_doc')
  uploadDoc = this.call()('v1/user/app/order/upload_doc')
  delDoc = this.call()('v1/user/app/order/del_doc')
  invoiceInfo = this.call<InvoiceApplyRecord>()('v1/user/app/order/invoice_info')
  dealInvoice = this.call()('v1/user/app/order/deal_invoice')
  getEditOrderDetail = this.call<OrderServiceInfo>()('v1/user/app/order/info_edit')
  finish_order = this.call()('v1/user/app/order/finish_order')
  del = this.call()('v1/user/app/order/del')
  cancel = this.call()('v1/user/app/order/cancel')
  createOrder = this.call()('v1/user/app/order/create_order')
  cancelGetOrder = this.call()('v1/user/app/order/cancel_get_order')
  waitTotal = this.call()('v1/user/app/order/wait_total')
  waitList = this.call<Page<WaitingOrderRecord>>()('v1/user/app/order/wait_list')
  getOrder = this.call()('v1/user/app/order/get_order')
  writList = this.call<OrderWritRecord[]>()('v1/user/app/order/writ_list')
  appoint = this.call()('v1/user/app/order/appoint')
}
