import type { ApprovalHeader } from './approval-record'
import type { Code, Option } from './base'
import type { CASE_STATUS_ENUM } from './case-enums'
import type { FileRecord } from './upload'

/** Where a service order stands. */
export const ORDER_STATUS_ENUM = {
  DaiXiaDan: 1,
  DaiZhiFu: 2,
  FuWuZhong: 3,
  YiWanJie: 4,
  YiGuanBi: 5,
} as const

/** What the server allows on an order; an absent flag is off. */
export type OrderAction =
  | 'send'
  | 'again_send'
  | 'get'
  | 'register'
  | 'create_project'
  | 'appoint'
  | 'edit'
  | 'cancel'
  | 'cancel_get'
  | 'consult'
  | 'contact_user'
  | 'view_project'
  | 'refund_schedule'
  | 'agree_refund'
  | 'reject_refund'
  | 'deal_refund'
  | 'refund'
  | 'begin_refund'
  | 'end_service'
  | 'end'
  | 'del_order'
  | 'service'
  | 'pay'

export type OrderActions = Partial<Record<OrderAction, boolean>>

/** What a client has bought. */
export interface OrderedService {
  image: string
  name: string
  item_name?: string
  price: string | number
}

/** A client's order of one of the lawyer's services, as lists show it. */
export interface ServiceOrderRecord {
  order_id: number
  order_no: string
  status: Code<typeof ORDER_STATUS_ENUM>
  status_text: string
  pay_price: string | number
  /** How often it was sent to the client in a chat. */
  send_count: number
  user: { id: number; name: string; avatar: string }
  /** Its case; 0 while none is registered. */
  project_id: number
  /** Without fields while no case is registered. */
  project: {
    id?: number
    /** 0 waits for its approval, -1 is not registered yet. */
    project_status?: number
    project_status_text?: string
    origin_project_status?: Code<typeof CASE_STATUS_ENUM>
    /** An approval that the case waits for. */
    approve_id?: number
    approve_type?: string
  }
  /** What is to be done about the case, and with 2 at once. */
  project_status_msg?: string
  project_status_level?: number
  service_info: OrderedService & {
    item_name: string
    unit: string
    /** 1 asked for, 2 paid back, 3 failed, 4 refused. */
    refund_status: number
    refund_status_text: string
  }
  /** Until when the service is to be done, and when it was. */
  plan_delivery_time: string
  endtime: string
  over_delivery: boolean
  button_option: OrderActions
}

/** A service order that no lawyer has taken yet. */
export interface WaitingOrderRecord {
  id: number
  order_id: number
  order_no: string
  /** Seconds. */
  createtime: number
  order_price: string | number
  user: { user_id: number; name: string; avatar: string }
  service_info: OrderedService
}

type Party = { name: string; id_number: string }

/** A service order as its own page shows it; a part that it lacks has no section there. */
export interface ServiceOrderDetail {
  status: number
  status_text: string
  header: { title: string; content: string }
  /** Belongs to a membership, which serves for a period. */
  is_vip: boolean
  start_end_time: [string, string] | ''
  /** Whether there are deliverables, and whether it cannot end without one. */
  writ: boolean
  need_writ: boolean
  project: {
    id: number
    status: number
    status_text: string
    category_name: string
    name: string
    number: string
    order_admin_name: string
    admin_list: { avatar: string }[]
    /** An approval that the case waits for, if the user can withdraw it. */
    approve_id?: number
    approve_type?: string
  } | null
  client_info?: { mandator_info: Party[]; current_info: Party[]; opposite_current_info: Party[] }
  receive_info?: {
    charge_type_text: string
    pay_type_text: string
    list: {
      field_name: string
      value: string
      rate_list?: { rate_name: string; percent: string | number }[]
    }[]
  }
  service?: OrderedService & { lawyer_name: string }
  order_info?: {
    order_no: string
    createtime: string
    contact_name: string
    contact_mobile: string
    pay_record: { transaction_id: string; paytime: string; pay_price: string | number; pay_method: string }[]
  }
  /** Amounts that do not apply are null. */
  pay_info?: Record<
    'order_price' | 'pay_price' | 'total_pay_price' | 'surplus_pay_price' | 'need_pay_price',
    string | number | null
  >
  user: { id: number }
  button_option: OrderActions
}

/** A choice among orders; the one without a code is all of them. */
export type OrderOption = Omit<Option, 'code'> & { code: number | '' }

export type OrderOptions = Record<'order_status' | 'refund_status' | 'project_status', OrderOption[]>

/** What was agreed with the client about a service. */
export interface OrderServiceInfo {
  /** A code of `CATEGORY_ENUM`. */
  project_type: number
  project_type_text: string
  /** The causes. */
  category: number[]
  category_text: string[]
  /** 1 when the service covers stages of a case. */
  need_step: number
  /** With 1 the service has a period as well. */
  type: number
  /** The stages, or the first and the last day. */
  range: number[] | string[]
  step: number | ''
  content: string
  /** How the client pays: a `CHARGE_TYPE` and a `TYPE_AND_PAY_TYPE`. */
  method: [number, number]
  order_price: string | number
  /** The period of a service that covers stages too. */
  start_end_time: string[]
  service_id: number
  user_id: number
  image_url: string
  status: number
}

/** A service as a chat sends it to the client. */
export interface SavedService {
  id: number
  image_url: string
  title: string
  price: string | number
}

export interface OrderClientInfo {
  name: string
  gender_text: string
  id_number: string
  birthday_date: string
  common_phone: string
  full_address: string
  relation_text: string
  id_number_face_url: string
  id_number_back_url: string
}

/** A file that was delivered to the client. */
export interface OrderWritRecord extends Pick<FileRecord, 'id' | 'filename' | 'url' | 'filesize'> {
  filetype: string
  createtime: string
}

/** A client asks for an invoice. */
export interface InvoiceApplyRecord {
  header: ApprovalHeader
  body: Record<
    | 'price'
    | 'header_type'
    | 'invoice_type'
    | 'invoice_method'
    | 'company_name'
    | 'company_tax'
    | 'opening_bank'
    | 'bank_no'
    | 'invoice_name'
    | 'client_name'
    | 'client_mobile'
    | 'client_address'
    | 'client_email',
    string
  >
  button_option: { pass?: boolean; refuse?: boolean }
}
